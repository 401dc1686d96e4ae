/*
 * Runs the timers for automatic order taking, its rest and fast cooking, all kept in MallData as
 * the second at which they end, with 0 for off. UpdateAutoReciveTime first lets NoticeAbsence push
 * running ends back by the time away, and only then looks for those that are over.
 */
#include "mall/orders/OrderServices.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"

namespace Nuvor::Game {

static int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

bool OrderServices::IsAutoRecive() const { return The<MallData>().OrderAutoReciveTimer > Now(); }
bool OrderServices::IsProductFast() const { return The<MallData>().OrderProductFastTimer > Now(); }
int64_t OrderServices::GetAutoReciveTimer() const { return The<MallData>().OrderAutoReciveTimer; }

void OrderServices::SetAutoReciveByShop(int64_t sec) {
  NoticeAbsence();
  MallData& data = The<MallData>();
  // Time is added to what is left: with an end at 1050, a clock at 1000 and 60 s more, it ends at
  // 1110; when it is off, at 1060.
  data.OrderAutoReciveTimer = std::max(data.OrderAutoReciveTimer, Now()) + sec;
  data.SaveData();
  for (const uint32_t id : data.DicStore.Keys()) The<MallModel>().orders.ReciveStoreOldOrder(id);
}

void OrderServices::RequestAutoRecive() {
  if (The<MallData>().OrderAutoReciveTimer == 0 && The<MallData>().OrderAutoReciveCDTime == 0)
    SetAutoReciveByShop(tGlobal::NumberOf(Setting::OrderTaking, 0));
}

void OrderServices::RequestProductFast() {
  if (The<MallData>().OrderProductFastTimer != 0) return;
  The<MallData>().OrderProductFastTimer = Now() + tGlobal::NumberOf(Setting::FastCookingTime);
  The<MallData>().SaveData();
}

void OrderServices::NoticeAbsence() {
  constexpr int64_t shortestAbsence = 10;  // seconds; less is a slow moment
  MallData& data = The<MallData>();
  // SeenTime is renewed before the test, so one absence counts once.
  const int64_t now = Now(), before = std::exchange(data.SeenTime, now);
  data.SaveData();
  if (before == 0 || now - before < shortestAbsence) return;
  for (int64_t* const end : {&data.OrderAutoReciveTimer, &data.OrderProductFastTimer}) {
    // Last seen at 1000 and back at 1100, an end of 1030 becomes 1130: the 30 s that were left are
    // left still.
    if (*end > before) *end += now - before;
  }
  The<MallModel>().orders.EarnDue();
}

void OrderServices::UpdateAutoReciveTime() {
  NoticeAbsence();
  MallData& data = The<MallData>();
  const int64_t now = Now();
  const auto isOver = [now](int64_t& end) {
    if (end <= 0 || end > now) return false;
    end = 0;
    return true;
  };
  const bool hasEnded = isOver(data.OrderAutoReciveTimer);
  if (hasEnded) data.OrderAutoReciveCDTime = now + tGlobal::NumberOf(Setting::OrderTaking, 1);
  // A single | runs every check; with || the first timer to end would keep the others from being
  // cleared.
  if (hasEnded | isOver(data.OrderAutoReciveCDTime) | isOver(data.OrderProductFastTimer)) data.SaveData();
}

}  // namespace Nuvor::Game
