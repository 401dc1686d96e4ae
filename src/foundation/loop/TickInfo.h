#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Delegate.h"
#include "engine/base/Record.h"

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

  // For the log.
  virtual std::string ToString() const = 0;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"TickId", 1, &TickInfoBase::TickId},
                             Engine::Field{"TotalCount", 2, &TickInfoBase::TotalCount},
                             Engine::Field{"CurCount", 3, &TickInfoBase::CurCount},
                             Engine::Field{"IsPause", 4, &TickInfoBase::IsPause},
                             Engine::Field{"IsLock", 5, &TickInfoBase::IsLock},
                             Engine::Field{"FristCalled", 6, &TickInfoBase::FristCalled});
  }
};

// Its count tells the calls after the first.
struct TimeTickInfo final : TickInfoBase {
  double Start = 0;  // the delay before the first call
  double IntervalSecond = 0;
  double CurrentRemainingTime = 0;
  bool IsRealTime = false;  // goes on while the application is paused

  void Pass() override;
  std::string ToString() const override;

  static constexpr auto Fields() {
    return TickInfoBase::Fields() +
           Engine::FieldList(Engine::Field{"Start", 7, &TimeTickInfo::Start},
                             Engine::Field{"IntervalSecond", 8, &TimeTickInfo::IntervalSecond},
                             Engine::Field{"IsRealTime", 9, &TimeTickInfo::IsRealTime},
                             Engine::Field{"CurrentRemainingTime", 10, &TimeTickInfo::CurrentRemainingTime});
  }
};

// Its count tells all calls.
struct FrameTickInfo final : TickInfoBase {
  int32_t StartFrame = 0;  // the delay before the first call
  int32_t IntervalFrame = 0;
  int32_t CurrentRemainingFrame = 0;

  void Pass() override;
  std::string ToString() const override;

  static constexpr auto Fields() {
    return TickInfoBase::Fields() +
           Engine::FieldList(
               Engine::Field{"StartFrame", 7, &FrameTickInfo::StartFrame},
               Engine::Field{"IntervalFrame", 8, &FrameTickInfo::IntervalFrame},
               Engine::Field{"CurrentRemainingFrame", 9, &FrameTickInfo::CurrentRemainingFrame});
  }
};

}  // namespace Nuvor::Framework
