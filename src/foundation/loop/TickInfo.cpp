/*
 * Counts a ticker down frame by frame, and at zero winds it up again before calling back, first
 * OnStartCallBack, then OnStepCallBack.
 */
#include "foundation/loop/TickInfo.h"

#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/Json.h"

namespace Nuvor::Framework {

void TimeTickInfo::Pass() {
  CurrentRemainingTime -= Engine::Clock::frameTime;
  if (CurrentRemainingTime > 0) return;
  CurrentRemainingTime = IntervalSecond;  // a long frame calls once and makes nothing up
  // Returns before counting: a TotalCount of 3 gives the first call and three steps here, but
  // three calls in all for frame tickers.
  if (!std::exchange(FristCalled, true)) return OnStartCallBack(*this);
  ++CurCount;
  OnStepCallBack(*this);
}

std::string TimeTickInfo::ToString() const { return Engine::WriteJson(*this); }

void FrameTickInfo::Pass() {
  if (--CurrentRemainingFrame > 0) return;
  CurrentRemainingFrame = IntervalFrame;
  ++CurCount;
  std::exchange(FristCalled, true) ? OnStepCallBack(*this) : OnStartCallBack(*this);
}

std::string FrameTickInfo::ToString() const { return Engine::WriteJson(*this); }

}  // namespace Nuvor::Framework
