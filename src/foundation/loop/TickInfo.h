#pragma once

#include <cstdint>

#include "engine/base/Delegate.h"

namespace Nuvor::Framework {

struct TickInfoBase;
using TickCallback = Engine::Delegate<void(TickInfoBase&)>;

// What TimerMgr knows of a running ticker. It is gone with the ticker: keep the id.
struct TickInfoBase {
  int64_t TickId = 0;
  int32_t TotalCount = 0;
  int32_t CurCount = 0;
  bool IsPause = false;
  bool IsLock = false;  // neither CancelTicker nor the count ends it
  bool FristCalled = false;
  TickCallback OnStartCallBack, OnStepCallBack, OnEndCallBack;

  bool beganWithCallback = false;
  // Set when it is cancelled: it leaves with the next pass, and may call OnEndCallBack then.
  bool isLeaving = false, endsWithCallback = false;

  // False as well when all that it called is gone.
  bool HasCallback() const { return OnStartCallBack || OnStepCallBack || OnEndCallBack; }

  virtual ~TickInfoBase() = default;

  // Lets one frame go by, and calls back when it is time.
  virtual void Pass() = 0;
};

// Its count tells the calls after the first.
struct TimeTickInfo final : TickInfoBase {
  double IntervalSecond = 0;
  double CurrentRemainingTime = 0;
  bool IsRealTime = false;  // goes on while the application is paused

  void Pass() override;
};

// Its count tells all calls.
struct FrameTickInfo final : TickInfoBase {
  int32_t IntervalFrame = 0;
  int32_t CurrentRemainingFrame = 0;

  void Pass() override;
};

}  // namespace Nuvor::Framework
