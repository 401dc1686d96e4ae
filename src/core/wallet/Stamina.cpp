/*
 * Gives stamina back over time in two ways: Step counts down once a second while the game runs,
 * and CatchUp works out what is due after a start or a pause. They share untilNext, the seconds
 * left until the next point, and the saved VitTime, from which CatchUp measures the gap.
 */
#include "core/wallet/Stamina.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "core/wallet/BagController.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::TimerMgr;

uint32_t Stamina::Limit() { return tGlobal::NumberOf(Setting::StaminaLimit); }

void Stamina::Start() {
  // A second ticker would count down twice a second, so a repeated call does nothing.
  if (TimerMgr::GetTicker(ticker)) return;
  untilNext = static_cast<float>(tGlobal::NumberOf(Setting::StaminaPause));
  const auto catchUp = [](Framework::TickInfoBase&) { CatchUp(); };
  const auto step = [](Framework::TickInfoBase&) { Step(); };
  ticker = TimerMgr::StartTimeTick(0, catchUp, step, {}, INT32_MAX, 1);
  Framework::GlobalAdaptor::loopAdaptor().onApplicationPause.Add([](bool isPause) {
    if (!isPause) CatchUp();
  });
}

// Adds what has grown back while nobody counted.
void Stamina::CatchUp() {
  const auto period = static_cast<int64_t>(tGlobal::NumberOf(Setting::StaminaPause));
  const int64_t now = DateTimeExtensions::NowSeconds();
  BaseData& data = The<BaseData>();
  const int64_t elapsed = now - data.VitTime;
  if (data.VitTime <= 0 || elapsed <= 0 || period == 0) return;
  // With a period of 120, 30 s left and 300 s gone, late is 270: one point for the 30 s, two for
  // whole periods, and 90 s remain until the next.
  const int64_t late = elapsed - static_cast<int64_t>(untilNext);
  if (late < 0) {
    untilNext -= static_cast<float>(elapsed);
  } else {
    const uint32_t limit = Limit(), held = BagController::GetVitNum();
    // These numbers are unsigned: with more held than the limit, a plain subtraction would wrap to
    // a huge room.
    const int64_t room = held < limit ? limit - held : 0;
    untilNext = static_cast<float>(period - late % period);
    BagController::AddItem(EAddWay::VitInCome, BagController::id_SOURCE_VIT,
                           static_cast<uint32_t>(std::min(1 + late / period, room)));
  }
  data.SetVitTime(now);
}

void Stamina::Step() {
  const auto period = static_cast<float>(tGlobal::NumberOf(Setting::StaminaPause));
  if (BagController::GetVitNum() >= Limit()) {
    untilNext = period;
    return;
  }
  if (untilNext > 0) {
    --untilNext;
  } else {
    BagController::AddItem(EAddWay::VitInCome, BagController::id_SOURCE_VIT, 1);
    untilNext = period;
  }
  The<BaseData>().SetVitTime(DateTimeExtensions::NowSeconds());
}

}  // namespace Nuvor::Game
