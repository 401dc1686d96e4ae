/*
 * Follows a dish from order to good mood. LookForFood matches delivered orders with his own and
 * sends him to the room's food queue, or notes that the dish is missing. Fetch starts the trip,
 * whose legs are chained by arrival callbacks: door, rack, a short stay, and back. TakeFood turns
 * the meal into a joy, which PassSecond feeds into his mood until its time is over. What he has to
 * say waits in `news` until EmployeeTalk gives him a turn.
 */
#include "people/minds/FoodOrders.h"

#include <algorithm>
#include <utility>

#include "building/RoomController.h"
#include "building/paths/FloorPathManager.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MallTables.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "foundation/log/ULogger.h"
#include "mall/MallModel.h"
#include "mall/orders/TakeOutRackManager.h"
#include "people/figures/EntityEmployee.h"
#include "people/minds/SmallTalk.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;

}  // namespace

// --- What comes

void FoodOrders::AddOrderAndMenu(uint32_t orderId, uint32_t menuId) {
  // One dish for each order: a second call with the same orderId is ignored and the first dish
  // stays.
  if (std::ranges::find(ordered, orderId, &Meal::order) == ordered.end())
    ordered.push_back({orderId, menuId});
}

uint32_t FoodOrders::TakeMenuOf(uint32_t orderId) {
  const auto mine = std::ranges::find(ordered, orderId, &Meal::order);
  // Looks without removing; the entry stays until Clear. 0 means that he has no share in this
  // order.
  return mine == ordered.end() ? 0 : mine->menu;
}

void FoodOrders::LookForFood() {
  if (delivered.empty()) return;
  const uint32_t orderId = delivered.front();
  // Removed before it is examined, so each delivery is handled once, and one per call.
  delivered.erase(delivered.begin());
  const auto* const order = The<MallModel>().orders.GetOrderInfo(orderId);
  if (!order) FirmWare::ULogger::Warn(0, "订单列表空了");
  const uint32_t menu = TakeMenuOf(orderId);
  if (menu == 0) return;
  // The order may have come without his dish; then, or if his room has no entity, he gets bad news
  // instead of a trip.
  const bool isThere = order && std::ranges::find(order->orderProduct, menu) != order->orderProduct.end();
  RoomEntity* const room = RoomController::GetRoomEntity(person.RoomName);
  if (isThere && room) {
    room->food.NotifyTakeFoodEmployeePush(person, {orderId, menu});
  } else {
    news.push_back({menu, false});
  }
}

bool FoodOrders::PopFoodState() {
  if (news.empty() || !person.bubbleMsg) return false;
  const News first = news.front();
  // Gone even if no dish or line is found below. Without a bubble it isn't touched and waits. On
  // false, EmployeeTalk::TakeTurn chats about something else.
  news.erase(news.begin());
  const auto* const dish = Table<Tables::tMenu>::FindItemByID(first.menu);
  const std::string line = DrawLine(first.hasCome ? Setting::FoodHereTexts : Setting::FoodMissingTexts);
  if (!dish || line.empty()) return false;
  constexpr int32_t foodSign = 4;
  person.bubbleMsg->ShowPersonMenuTalkingPop(Engine::Format(line, LanguageUtility::ToWords(dish->Name)),
                                             person.MoodState(), foodSign, 4);
  return true;
}

// --- Fetching it

void FoodOrders::Fetch(Meal meal) {
  const auto* const order = The<MallModel>().orders.GetOrderInfo(meal.order);
  if (!order) return;
  const Engine::Vector3 place =
      TakeOutRackManager::GetTakeOutRackPosByEmployee(person.FloorBelong, order->takeOutRackInfo.first);
  path =
      FloorPathManager::GetWorkPosToDoorPathIndex(FloorPathByName("TakeOutRackTo" + person.RoomName), place);
  // The checks come before anything is changed, so a trip that can't begin leaves no news and
  // IsFetching false.
  if (path < 0) return;
  news.push_back({meal.menu, true});
  fetched = meal;
  person.ShowActivity("TakeFoodBumble");
  person.WalkToDoor(false, Then<&FoodOrders::LeaveRoom>(this));
}

void FoodOrders::LeaveRoom() {
  // The path runs from rack to door, so he walks it backwards on the way out and forwards with the
  // food. If he is to go home by now, he gives up the trip and the dish with it.
  if (!person.IsGoingHome())
    return person.Walk({.path = path, .isBack = true}, Then<&FoodOrders::ReachRack>(this));
  EndTrip();
  person.ReturnToDoor();
}

void FoodOrders::ReachRack() {
  person.Stay("idle", 1, Then<&FoodOrders::TakeFood>(this), StateType::TakeFood);
}

// The same dish again begins its time anew.
void FoodOrders::TakeFood() {
  std::erase_if(joys, [&](const Joy& joy) { return joy.menu == fetched.menu; });
  joys.push_back({fetched.menu});
  person.ShowActivity("");
  // `fetched` stays set while he carries the dish; EndTrip clears it.
  person.Walk({.path = path, .ani = "carry"}, Then<&EntityEmployee::ReturnToDoor>(&person));
}

void FoodOrders::EndTrip() {
  // Without a trip it leaves the activity alone, which may show something else.
  if (!IsFetching()) return;
  fetched = {};
  person.ShowActivity("");
}

// --- Joy

// Every 10 s the mood rises a little more.
void FoodOrders::PassSecond() {
  if (joys.empty()) return;
  const auto length = static_cast<int32_t>(tGlobal::NumberOf(Setting::FoodMood));
  for (Joy& joy : joys) {
    ++joy.seconds;
    const auto* const dish = Table<Tables::tMenu>::FindItemByID(joy.menu);
    if (joy.seconds % 10 != 0 || !dish) continue;
    const auto rise = static_cast<float>(dish->moodUp);
    // Counts from the present mood, not from the one at the start: with moodUp 2, a mood of 50 at
    // second 10 gives the target 52, and one of 52 at second 20 gives 54.
    person.mood.SetTarget({MoodSource::Food, joy.menu}, person.GetMood() + rise, rise);
  }
  // A separate pass, since erasing inside the loop above would upset its iteration. A joy that
  // ends takes its mood source with it.
  std::erase_if(joys, [&](const Joy& joy) {
    if (joy.seconds >= length) person.mood.Remove({MoodSource::Food, joy.menu});
    return joy.seconds >= length;
  });
}

// Leaves a trip under way alone: `fetched` is the business of EndTrip.
void FoodOrders::Clear() {
  ordered.clear();
  delivered.clear();
  news.clear();
  joys.clear();
  person.mood.RemoveFood();
}

}  // namespace Nuvor::Game
