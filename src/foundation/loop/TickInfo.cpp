#include "foundation/loop/TickInfo.h"

#include <utility>

#include "engine/base/Clock.h"

namespace Nuvor::Framework {

void TimeTickInfo::Pass() {
  CurrentRemainingTime -= Engine::Clock::frameTime;
  if (CurrentRemainingTime > 0) return;
  CurrentRemainingTime = IntervalSecond;  // a long frame calls once and makes nothing up
  if (!std::exchange(FristCalled, true)) return OnStartCallBack(*this);
  ++CurCount;
  OnStepCallBack(*this);
}

void FrameTickInfo::Pass() {
  if (--CurrentRemainingFrame > 0) return;
  CurrentRemainingFrame = IntervalFrame;
  ++CurCount;
  std::exchange(FristCalled, true) ? OnStepCallBack(*this) : OnStartCallBack(*this);
}

}  // namespace Nuvor::Framework
