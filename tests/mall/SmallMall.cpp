/*
 * Sets up a small mall for other tests: one office with a company and three employees, and a
 * kitchen they can order from. SetUp fills the tables, starts the house and then adds settings,
 * clock and people; OnStep drives clock, rooms and stores while a test lets time pass. The stores
 * and the takeout rack are kept by static managers, so TearDown has to release them.
 */
#include "mall/SmallMall.h"

#include "building/GameTimeManager.h"
#include "core/tables/CompanyTables.h"
#include "mall/orders/TakeOutRackManager.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {

void SmallMall::SetUp() {
  // The player knows his dishes from the start.
  Fill<Tables::tMenu>(R"([{"id":107001,"sellPrice":10,"cookTime":14,"oderRate":100,"menuStyle":1},
      {"id":107002,"sellPrice":15,"cookTime":20,"oderRate":100,"menuStyle":2},
      {"id":107003,"sellPrice":90,"cookTime":30,"oderRate":100,"menuStyle":3}])");
  Fill<Tables::tStoretype>(R"([{"id":105101,"Menu":[107001,107002,107003],"defaultMenu":[107001,107002],
      "shopworkerUnlockstar":[0,10],"shopworkerDefault":4101,"incomeLimit":1000,"defaultOderrate":[60,100],
      "pathType":[2,5,10],"negativePath":[102,105],"storeWorkerPath":300,"buildingTime":600,
      "buildingcost":[2,500]}])");
  Fill<Tables::tStorelevel>(
      R"([{"id":1,"storeID":105101,"level":1},{"id":2,"storeID":105101,"level":2,"speedRate":10}])");
  Fill<Tables::tShopworker>(
      R"([{"id":4101,"prefab":"steamy"},{"id":4102,"prefab":"kettle","cookingSpeed":20}])");
  Fill<Tables::tEvent>(R"([{"id":1,"prefeb":"umbrella","CD":7200,"touchTimes":5,"duration":120,"touchDrop":1},
      {"id":2,"prefeb":"whirl","CD":1200,"cookspeedDown":20,"touchTimes":8,"duration":90}])");
  Fill<Tables::tPets>("[]");
  // The mall's tables have to be filled by now. Rooms and companies are filled afterwards, so that
  // the rows below hold, whatever the house has put there.
  SmallHouse::SetUp();
  Fill<Tables::tRoomList>(R"([{"id":101201,"room_list":[102101],"floor_count":1,"storeList":[105101]}])");
  Fill<Tables::tCompany>(R"([{"id":104001,"base_rent":[100],"starWork":[9,0],"endWork":[18,0],"expMax":[100],
      "odertime":[9,0,17,0],"oderovertime":[17,30],"menu1":[107001,107002,107003]}])");
  Set(Setting::FastCooking, 50);
  Set(Setting::OrderTaking, 0, {600, 1200});
  Set(Setting::OrderStars, 0, {0, 10, 20});
  Set(Setting::OrderSeconds, 0, {0, 10, 20});
  Set(Setting::OrderKnowers, 50);
  Set(Setting::MallVisitingHours, 0, {9, 20});
  Set(Setting::MallOpening, 0, {8, 0});
  Set(Setting::MallClosing, 0, {20, 0});
  Set(Setting::FrogPause, 30);
  Set(Setting::FrogStay, 10);
  Set(Setting::CookSpeed, 3000);
  Set(Setting::CourierSpeed, 3000);
  Set(Setting::CourierTexts, 0);
  Set(Setting::CookTexts, 0);
  Set(Setting::TalkPause, 20);
  // Comes after the settings, and the time is calculated once so that it is right before the first
  // step.
  GameTimeManager::Init();
  GameTimeManager::CalculateCurrGameTime();
  // The tenant is put in directly, without the events and checks of moving in. The employees come
  // after that, one for each of the three desks.
  Room("Office_1").CompanyId = post;
  for (const uint32_t desk : {0, 1, 2}) Employ(desk);
}

void SmallMall::TearDown() {
  // The stores and the rack go first, while the house they stand beside is still there.
  StoreManager::OnRelease();
  TakeOutRackManager::OnRelease();
  SmallHouse::TearDown();
}

void SmallMall::OnStep() {
  FinishLoading();
  // The clock goes before rooms and stores, so that both work with the time of this step.
  GameTimeManager::CalculateCurrGameTime();
  RoomController::OnUpdate();
  StoreManager::OnUpdate();
}

// The entity has to exist already, as the pointer isn't checked.
StoreEntity& SmallMall::Kitchen() { return *StoreManager::GetStoreEntity(kitchen); }

// Goes straight to the open store, without the 500 cash and the 600 s that building it takes.
void SmallMall::Open() {
  Mall().AddStore(kitchen);
  Mall().OpenStore(kitchen);
}

uint32_t SmallMall::Order(std::vector<uint32_t> dishes) {
  const uint32_t order = Mall().orders.NotifyOrder(post, kitchen, std::move(dishes), {0, 1440}, false);
  // An ASSERT can't be used in a function that returns a value. If the order is refused, the test
  // fails but goes on with the id.
  EXPECT_TRUE(Mall().orders.ReciveOrder(order));
  return order;
}

}  // namespace Nuvor::Game
