/*
 * Tests MallModel with its orders, workers, pets, dishes and timed order taking, and the purchases
 * of StoreUpgrade and NewDish, against small tables written as JSON. A test usually opens the
 * kitchen, changes something through the model and reads the result from the store's data, the bag
 * or the noted events. Time is a wall clock moved by ShiftWall, and the model notices a change
 * when UpdateAutoReciveTime runs. Restart loads the game again from its save, while the entities
 * in StoreManager::DicStore stand for the scene and are put there by hand.
 */
#include "building/GameClock.h"
#include "core/PlayerTest.h"
#include "core/events/MallEvents.h"
#include "core/save/PlayerClock.h"
#include "core/tables/MallTables.h"
#include "foundation/events/StartEvents.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "mall/NewDish.h"
#include "mall/StoreUpgrade.h"
#include "mall/stores/StoreManager.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "shop/Business.h"

namespace Nuvor::Game {
namespace {

// A kitchen with soup, rice and, from the second level on, cake. It has a post for a worker at once and
// another for 10 stars, and a place for a pet.
class MallModelTest : public PlayerTest {
 protected:
  static constexpr uint32_t kitchen = 105101, bar = 105102;
  static constexpr uint32_t soup = 107001, rice = 107002, cake = 107003, tea = 107101;
  static constexpr uint32_t steamy = 4101, scale = 4104;
  static constexpr uint32_t post = 104001;  // company

  // The tables are filled before Begin and the settings after it. Some tests call Begin again
  // inside a loop to start each case with a new player, and rely on the tables staying as they
  // are.
  void SetUp() override {
    PlayerTest::SetUp();
    Fill<Tables::tMenu>(R"([
      {"id": 107001, "sellPrice": 10, "cookTime": 22, "unlockLevel": [105101, 1], "menuStyle": 1,
       "menuStylename": 14301},
      {"id": 107002, "sellPrice": 15, "unlockLevel": [105101, 1], "menuStyle": 2, "menuStylename": 14302},
      {"id": 107003, "sellPrice": 90, "unlockLevel": [105101, 2], "menuStyle": 1, "menuStylename": 14309},
      {"id": 107101, "sellPrice": 20, "unlockLevel": [105102, 1], "menuStyle": 1}])");
    Fill<Tables::tStoretype>(R"([
      {"id": 105101, "Menu": [107001, 107002, 107003], "defaultMenu": [107001, 107002],
       "shopworkerUnlockstar": [0, 10], "shopworkerDefault": 4101, "petLimit": 1, "incomeLimit": 1000, "maxLvl": 3},
      {"id": 105102, "Menu": [107101], "petLimit": 1}])");
    // A row holds the price of leaving its level: 5 stars and 100 cash lead from level 1 to 2, and
    // 300 cash from 2 to 3. The last row has no price, as 3 is the maxLvl of the kitchen.
    Fill<Tables::tStorelevel>(R"([
      {"id": 1, "storeID": 105101, "level": 1, "netWorthBonus": 10, "unlockMenu": [107001],
       "levelupStarneed": 5, "levelupCost": [2, 100], "starBonus": 1},
      {"id": 2, "storeID": 105101, "level": 2, "netWorthBonus": 15, "incomeRate": 5, "speedRate": 4,
       "unlockMenu": [107003], "levelupCost": [2, 300]},
      {"id": 3, "storeID": 105101, "level": 3, "netWorthBonus": 20, "incomeRate": 10, "speedRate": 8}])");
    Fill<Tables::tShopworker>(R"([{"id": 4101, "cookingSpeed": 10}, {"id": 4104, "incomeUP": 10}])");
    Fill<Tables::tPets>(R"([{"id": 2001, "max_hungry": 100, "bonus_effect": [3, 12]}])");
    Begin();
    // The second number is the rest in seconds after the help has ended: help that ends at 1800
    // may be asked for again from 1800 + 1200 = 3000 on.
    Set(Setting::OrderTaking, 0, {600, 1200});
    Set(Setting::MallOpening, 0, {9, 30});
    Set(Setting::MallClosing, 0, {18, 0});
    // A pet above this value counts as fed. Hunger 61 therefore brings the 12 percent of its
    // bonus_effect, where a hungry pet brings 3.
    Set(Setting::WellFed, 60);
    GameTimeManager::Init();
  }
  void TearDown() override {
    // The dictionary is static and outlives the fixture, so a store left in it would show up in
    // the next test.
    StoreManager::DicStore.Clear();
    PlayerTest::TearDown();
  }
  static MallModel& Mall() { return The<MallModel>(); }
  static StoreData& Kitchen() { return *Mall().GetStoreData(kitchen); }
  // Open, with a scene around it.
  static StoreEntity& Open() {
    // The entity is registered before the store opens, and the reference returned below belongs to
    // the dictionary. It ends when the entry is replaced or cleared.
    StoreManager::DicStore.Set(kitchen, std::make_unique<StoreEntity>(kitchen, nullptr));
    Mall().AddStore(kitchen);
    Mall().OpenStore(kitchen);
    return *StoreManager::GetStoreEntity(kitchen);
  }
  // Gives the id of the new order, or 0 if it is refused, as happens with cake alone on the first
  // level.
  static uint32_t Order(std::vector<uint32_t> dishes) {
    return Mall().orders.NotifyOrder(post, kitchen, std::move(dishes), {1, 700}, false);
  }
  // Goes second by second, because a long jump of the clock counts as time away and not as played.
  // The update runs once more than the clock moves: Play(0) updates once and leaves the time
  // alone, Play(1) updates before and after its second.
  static void Play(int64_t seconds) {
    for (; seconds >= 0; --seconds) {
      Mall().UpdateAutoReciveTime();
      if (seconds > 0) Engine::ClockControl::ShiftWall(1000);
    }
  }
  // Their states, in the order in which they came.
  static std::string Orders() {
    // One digit for an order: 0 waits for the player, 1 is being cooked, 2 waits for the cook, 3
    // is cooked and 4 is over.
    std::string text;
    for (const MallOrder& order : Mall().orders.ListOrders)
      text += std::to_string(static_cast<int>(order.orderState));
    return text;
  }
};

// An order is worth as long in rent as it takes to cook, also in a rich house.
TEST_F(MallModelTest, DishesFollowTheRent) {
  Tables::tMenu dish;
  // With 20 s of cooking the price is half the rent, but at least sellPrice: 1700 gives 850, while
  // 1600 gives just the 800 that a rent of 0 gives as well. In the last case the rent times the
  // cook time is 40'000'000'000, which doesn't fit into 32 bits.
  dish.sellPrice = 800, dish.cookTime = 20;
  const struct {
    int32_t rent, price;
  } cases[] = {{0, 800}, {1600, 800}, {1700, 850}, {2'000'000'000, 1'000'000'000}};
  for (const auto& [rent, price] : cases) EXPECT_EQ(MallOrders::PriceOf(dish, rent), price) << rent;
}

TEST_F(MallModelTest, StoreOpensWithAllThatItNeeds) {
  EXPECT_FALSE(Mall().HasStoreBuilt());
  EXPECT_EQ(Mall().GetStoreIncomeBuf(kitchen), 0);
  Open();
  // The first round looks at the store just opened, the second at the one loaded from the save.
  // Whatever opening sets has to be saved, or the second round fails.
  for (int start = 0; start < 2; ++start) {
    EXPECT_EQ(Kitchen().Lvl, 1u);
    EXPECT_EQ(Mall().StoreCount(), 1);
    EXPECT_EQ(Kitchen().ListMenu, (std::vector<uint32_t>{soup, rice}));
    EXPECT_EQ(Mall().GetStoreWorkerNum(kitchen), 1);
    EXPECT_EQ(Mall().GetStoreWorkerData(steamy)->GetSettleState(), std::pair(kitchen, 0u));
    EXPECT_EQ(Mall().GetStoreIncomeBuf(kitchen), 1);
    // The 10 is the cookingSpeed of steamy, the default worker. He has no incomeUP, which is why
    // the income factor above stays at 1.
    EXPECT_EQ(Mall().HasProductBufByStoreWorker(kitchen), 10);
    Restart();
  }
}

TEST_F(MallModelTest, StoreFoundHalfOpenIsFinished) {
  // Ten stars open the second post. If the repair settled the default worker a second time, there
  // would be room for him, and the count below would be 2.
  BagController::AddItem(EAddWay::Task, 3, 10);
  Mall().AddStore(kitchen);
  Mall().OpenStore(kitchen);
  // Leaves a save in which the store is open but has no level. After the restart AddStore has to
  // bring the level back without adding a store, a worker or a dish a second time.
  Kitchen().Lvl = 0;
  The<MallData>().SaveData();
  Restart();
  Mall().AddStore(kitchen);
  EXPECT_EQ(Mall().GetStoreWorkerNum(kitchen), 1) << "nobody works at two posts";
  EXPECT_EQ(Kitchen().Lvl, 1u);
  EXPECT_EQ(Mall().StoreCount(), 1);
  EXPECT_EQ(Mall().MenuHadCount(), 2);
}

TEST_F(MallModelTest, DishesBelongToStores) {
  Open();
  // The style's name is taken from the first row that has the style: cake's own row says 14309,
  // but its menuStyle is 1, and soup comes first there with 14301. Dish 99 has no row, and style 9
  // isn't used, so both answers are 0.
  const struct {
    uint32_t dish;
    bool isCooked, canBeInvented;
    uint32_t store, style;
  } cases[] = {{soup, true, true, kitchen, 14301},
               {cake, false, false, kitchen, 14301},
               {tea, false, false, bar, 14301},
               {99, false, false, 0, 0}};
  for (const auto& each : cases) {
    EXPECT_EQ(Mall().MenuIsUnLocked(each.dish), each.isCooked) << each.dish;
    EXPECT_EQ(Mall().CanGetMenuByCompose(each.dish), each.canBeInvented) << each.dish;
    EXPECT_EQ(MallModel::GetStoreIdByMenu(each.dish), each.store) << each.dish;
    const auto* const row = Table<Tables::tMenu>::FindItemByID(each.dish);
    EXPECT_EQ(MallModel::GetMenuStyleName(row ? row->menuStyle : 9), each.style) << each.dish;
  }
  // To unlock a dish isn't to cook it: the count of unlocked dishes rises to 3, while
  // MenuIsUnLocked stays false until a store has the dish. Inventing cake needs the kitchen's
  // second level besides.
  Mall().UnLockMenu(cake);
  EXPECT_FALSE(Mall().MenuIsUnLocked(cake)) << "nobody cooks it yet";
  EXPECT_EQ(Mall().MenuUnLockedCount(), 3);
  Mall().NotifyStoreLvlUp(kitchen);
  EXPECT_TRUE(Mall().CanGetMenuByCompose(cake));
  EXPECT_FALSE(Mall().HasAllMenus());
  // HasAllMenus also asks for tea, though its store, the bar, was never added.
  for (const uint32_t dish : {cake, tea}) Mall().SetMenuHad(kitchen, dish);
  EXPECT_TRUE(Mall().HasAllMenus());
}

TEST_F(MallModelTest, WorkersPetsAndLevelsRaiseTheIncome) {
  Open();
  The<PetModel>().AddNewPet(2001);
  Mall().AddWorker(scale);
  // The second post costs 10 stars, and the step with the clever worker opens it.
  BagController::AddItem(EAddWay::Task, 3, 10);
  // The order is made once, before the bonuses. IncomeOf works with the factor of the moment, so
  // the same order is worth more or less after a step.
  const uint32_t order = Order({soup, rice});
  // The steps build on each other, so their order matters. Bonuses are added, not multiplied: 10
  // for the worker, 12 for the fed pet and 5 for level 2 make 1.27. The income is the 10 + 15 of
  // the two dishes times the factor, rounded up: 25 * 1.13 = 28.25 gives 29.
  const struct {
    const char* what;
    std::function<void()> happens;
    float factor;
    int32_t income;
  } steps[] = {
      {"at first", [] {}, 1, 25},
      {"a clever worker", [] { Mall().UnLockDutyPos(kitchen), Mall().SettleWorker(kitchen, scale, 1); }, 1.1f,
       28},
      {"a hungry pet", [] { Mall().BuyPet(2001); }, 1.13f, 29},
      {"a fed one", [] { The<PetModel>().SetPetHunger(2001, 61), Mall().RefreshStoreIncomeBuf(kitchen); },
       1.22f, 31},
      {"another level", [] { Mall().NotifyStoreLvlUp(kitchen); }, 1.27f, 32},
      {"the worker goes", [] { Mall().RemoveSettleWorker(kitchen, scale, 1); }, 1.17f, 30},
      {"so does the pet", [] { Mall().RemoveSettlePet(kitchen, 0, 2001); }, 1.05f, 27},
      {"levels beyond the table",
       [] {
         // The kitchen is at level 2 here, so nine more go past the table's last row. The income
         // bonus stays at the 10 percent of level 3.
         for (int i = 0; i < 9; ++i) Mall().NotifyStoreLvlUp(kitchen);
       },
       1.1f, 28},
  };
  for (const auto& step : steps) {
    step.happens();
    EXPECT_FLOAT_EQ(Mall().GetStoreIncomeBuf(kitchen), step.factor) << step.what;
    EXPECT_EQ(Mall().orders.IncomeOf(*Mall().orders.GetOrderInfo(order)), step.income) << step.what;
  }
  EXPECT_EQ(The<PetModel>().GetPetInfo(2001)->SettleStoreId, 0u);
  // The bonuses of the three levels, 10 + 15 + 20. The level-ups beyond the table add nothing.
  EXPECT_EQ(Mall().GetMallNetWorth(), 45u);
  EXPECT_EQ(BagController::GetNetWorth(), 45u);
}

TEST_F(MallModelTest, NextLevelIsPaidOnceAndBringsItsDishes) {
  using Answer = StoreUpgrade::Answer;
  EXPECT_EQ(StoreUpgrade::MayBuy(StoreUpgrade::OfferFor(kitchen)), Answer::Outdated) << "isn't open";
  Open();
  // Kept from level 1 and used again after the purchase, like a second tap on a window that still
  // shows the old price. It has to be refused as outdated and cost nothing.
  const StoreUpgrade::Offer first = StoreUpgrade::OfferFor(kitchen);
  // Stars are needed but not spent: the 5 are still there after the purchase, and the starBonus of
  // level 1 makes them 6. Cash is spent: 500 - 100 = 400, then 400 - 300 = 100.
  const struct {
    const char* what;
    uint32_t item, count;
    StoreUpgrade::Offer offer;
    Answer answer;
    uint32_t level, cash, stars;
  } steps[] = {{"no stars", 2, 500, first, Answer::Stars, 1, 500, 0},
               {"all there", 3, 5, first, Answer::Yes, 2, 400, 6},
               {"a second tap", 0, 0, first, Answer::Outdated, 2, 400, 6},
               {"the last level", 0, 0, {}, Answer::Yes, 3, 100, 6},
               {"the top", 2, 900, {}, Answer::TopLevel, 3, 1000, 6}};
  for (const auto& step : steps) {
    if (step.count > 0) BagController::AddItem(EAddWay::Task, step.item, step.count);
    // An empty offer in a step asks for a fresh one, made after the step's items are in the bag.
    const StoreUpgrade::Offer offer = step.offer.left ? step.offer : StoreUpgrade::OfferFor(kitchen);
    EXPECT_EQ(StoreUpgrade::MayBuy(offer), step.answer) << step.what;
    EXPECT_EQ(StoreUpgrade::Buy(offer), step.answer == Answer::Yes) << step.what;
    EXPECT_EQ(Kitchen().Lvl, step.level) << step.what;
    EXPECT_EQ(BagController::GetCashNum(), step.cash) << step.what;
    EXPECT_EQ(BagController::GetStarNum(), step.stars) << step.what;
    EXPECT_EQ(Mall().GetMenuData(cake)->State == MenuData::unlocked, step.level > 1) << step.what;
  }
}

TEST_F(MallModelTest, SomeDishesCanBeBought) {
  Fill<Tables::tMenu>(R"([
      {"id": 107001, "unlockLevel": [105101, 1], "mixtureWay": 2, "learnPrice": 30},
      {"id": 107002, "unlockLevel": [105101, 1], "mixtureWay": 2, "learnPrice": 30},
      {"id": 107003, "unlockLevel": [105101, 2], "mixtureWay": 3, "learnPrice": 30},
      {"id": 107101, "unlockLevel": [105101, 1], "mixtureWay": 1}])");
  Open();
  // Rice is one of the default dishes and would count as cooked already. Without it in the list
  // there is something to buy.
  Kitchen().ListMenu = {soup};
  BagController::AddItem(EAddWay::Task, 1, 50);
  const struct {
    uint32_t dish;
    NewDish::Answer way;
    uint32_t diamonds;
  } cases[] = {{soup, NewDish::Answer::Cooked, 50},
               {cake, NewDish::Answer::LevelFirst, 50},
               {tea, NewDish::Answer::Invent, 50},
               {rice, NewDish::Answer::Buy, 20},
               {rice, NewDish::Answer::Cooked, 20}};
  // The cases share one purse: rice costs 30 of the 50 diamonds, and the second try finds it
  // cooked and leaves the 20 alone.
  for (const auto& [id, way, diamonds] : cases) {
    const Tables::tMenu& dish = *Table<Tables::tMenu>::FindItemByID(id);
    EXPECT_EQ(NewDish::WayTo(kitchen, dish), way) << id;
    EXPECT_EQ(NewDish::Buy(kitchen, dish), way == NewDish::Answer::Buy) << id;
    EXPECT_EQ(BagController::GetDiamondNum(), diamonds) << id;
  }
}

TEST_F(MallModelTest, PostsOpenWithStars) {
  Open();
  // The answer is the index of the first post that is open and empty, or -1 if there is none. An
  // unknown store, like 99 below, also gives -1.
  EXPECT_EQ(Mall().HasEmptyDutyPos(kitchen), -1) << "the second is closed";
  BagController::AddItem(EAddWay::Task, 3, 10);
  // Adding the store again leaves its worker in place but looks at the stars anew, which opens the
  // second post.
  Mall().AddStore(kitchen);
  EXPECT_EQ(Mall().HasEmptyDutyPos(kitchen), 1) << "earned in another place";
  Mall().RemoveSettleWorker(kitchen, steamy, 0);
  EXPECT_EQ(Mall().HasEmptyDutyPos(kitchen), 0);
  EXPECT_EQ(Mall().HasEmptyDutyPos(99), -1);
}

TEST_F(MallModelTest, IncomeWaitsUpToALimit) {
  Open();
  // The cases add up in one store: 900 + 300 is cut to the limit of 1000. In the last two the sum
  // would wrap around in 32 bits, so it has to stop at UINT32_MAX.
  const struct {
    uint32_t income, limit, waits;
  } cases[] = {
      {900, 1000, 900}, {300, 1000, 1000}, {UINT32_MAX, UINT32_MAX, UINT32_MAX}, {1, UINT32_MAX, UINT32_MAX}};
  for (const auto& [income, limit, waits] : cases) {
    Mall().AddOrderIncome(kitchen, income, limit);
    EXPECT_EQ(Kitchen().OrderCanTakeTotalIncome, waits);
  }
  Mall().TakeOrderTotalIncome(kitchen);
  EXPECT_EQ(Kitchen().OrderCanTakeTotalIncome, 0u);
  EXPECT_TRUE(The<MallData>().ClickIncomeGuide);
}

// What a player is promised when he takes an order comes, also beyond the limit.
TEST_F(MallModelTest, FullStoreTakesNoMoreOrders) {
  StoreEntity& store = Open();
  const uint32_t taken = Order({soup}), late = Order({soup});
  // 995 is just below the incomeLimit of 1000, so one more order may be taken. Its 10 are paid in
  // full and make 1005, and from then on orders are refused until the income is collected.
  Mall().AddOrderIncome(kitchen, 995, UINT32_MAX);
  EXPECT_TRUE(Mall().orders.ReciveOrder(taken));
  store.Earn(taken);
  EXPECT_EQ(Kitchen().OrderCanTakeTotalIncome, 1005u);
  EXPECT_FALSE(Mall().orders.ReciveOrder(late));
  Mall().TakeOrderTotalIncome(kitchen);
  EXPECT_TRUE(Mall().orders.ReciveOrder(late));
}

// Of three orders one is being cooked for 20 s, one waits for the cook, and one for the player. A computer
// that sleeps pays as much as a game that is closed.
TEST_F(MallModelTest, TakenOrdersOutliveTheGame) {
  // The save holds the orders, but not the scene. A new entity with nothing in its hands has to be
  // there before Resume deals with the kitchen's orders.
  const auto comeBack = [] {
    Restart();
    StoreManager::DicStore.Set(kitchen, std::make_unique<StoreEntity>(kitchen, nullptr));
    Mall().orders.Resume(kitchen);
  };
  // Soup takes 22 s, or 22 / 1.1 = 20 s with steamy's 10 percent. The first order is therefore
  // still on the stove after 19 s, and done after 20, when the second begins; after 40 both are
  // done, at 10 each. Cake can't be cooked yet and adds neither time nor money. A clock put back
  // changes nothing.
  const struct {
    int64_t secondsAway;
    const char *orders, *ordersNextTime;
    uint32_t income;
  } cases[] = {{0, "12", "12", 0}, {19, "12", "12", 0},    {20, "31", "1", 10},
               {40, "33", "", 20}, {90'000, "33", "", 20}, {-90'000, "12", "12", 0}};
  const auto leave = [this](int64_t seconds) {
    Begin();
    Open();
    // The elements of a braced list are evaluated from left to right, so the order with cake is
    // the older one and is cooked first.
    for (const uint32_t id : {Order({soup, cake}), Order({soup})}) Mall().orders.ReciveOrder(id);
    Order({soup});
    // The model has to see the clock before the jump, so that the time away is counted from here.
    Mall().UpdateAutoReciveTime();
    Engine::ClockControl::ShiftWall(seconds * 1000);
  };
  for (const auto& [secondsAway, orders, ordersNextTime, income] : cases) {
    leave(secondsAway);
    Mall().UpdateAutoReciveTime();
    // The game is still running, so the order that nobody took is there as the last digit, 0.
    // After a restart, below, it is gone.
    EXPECT_EQ(Orders(), orders + std::string("0")) << secondsAway;
    EXPECT_EQ(Kitchen().OrderCanTakeTotalIncome, income) << "asleep for " << secondsAway;
    leave(secondsAway);
    comeBack();
    EXPECT_EQ(Orders(), orders) << secondsAway;
    EXPECT_EQ(Kitchen().OrderCanTakeTotalIncome, income) << secondsAway;
    // Loading again drops the orders that were finished last time, so "31" becomes "1", and their
    // income must not be added once more.
    comeBack();
    EXPECT_EQ(Orders(), ordersNextTime) << secondsAway;
    EXPECT_EQ(Kitchen().OrderCanTakeTotalIncome, income) << "paid twice after " << secondsAway;
  }
}

TEST_F(MallModelTest, OrdersAreCookedOneAfterAnother) {
  StoreEntity& store = Open();
  Note<HostBtnOrderEvent>([](const HostBtnOrderEvent& event) { return event.isActive ? "waits" : "none"; });
  EXPECT_EQ(Order({cake}), 0u) << "nobody can cook it";
  const uint32_t first = Order({soup, cake, soup}), second = Order({rice}), third = Order({rice});
  EXPECT_EQ(Orders(), "000");
  EXPECT_EQ(Mall().orders.GetOrderInfo(first)->orderLackProduct, std::vector<uint32_t>{cake});
  for (const uint32_t id : {first, second, second, 99u}) Mall().orders.ReciveOrder(id);
  EXPECT_EQ(Orders(), "120");
  EXPECT_EQ(store.CurOrderId, first);
  // Five events: three orders came and two were taken. Taking the second one again and the unknown
  // 99 add none.
  EXPECT_EQ(TakeEvents(), "waits waits waits waits waits ");

  Note<RefreshProductProgressEvent>([](const RefreshProductProgressEvent& event) {
    return Engine::Format("{0}/{1}", event.curNum, event.totalNum);
  });
  // The first order has two soups that can be cooked. A third one doesn't lift the count above
  // 2/2, and rice, which isn't part of it, gives 0/0.
  for (const uint32_t dish : {soup, soup, soup, rice}) Mall().orders.NotifyProcessOrder(first, dish);
  EXPECT_EQ(TakeEvents(), "1/2 2/2 2/2 0/0 ");
  EXPECT_EQ(Mall().orders.HasCanDeliverOrder(kitchen), 0u);
  Mall().orders.NotifyFinishOrder(kitchen, first);
  EXPECT_TRUE(The<MallData>().OpenWaEvent);
  // The next order has to be one that was taken. The third still waits for the player, so the
  // second call finds none.
  EXPECT_EQ(Mall().orders.NotifyNextOrder(kitchen), second);
  EXPECT_EQ(Mall().orders.NotifyNextOrder(kitchen), 0u);
  // Asking also hands the order over, so the same call gives 0 the next time.
  EXPECT_EQ(Mall().orders.HasCanDeliverOrder(kitchen), first);
  EXPECT_EQ(Mall().orders.HasCanDeliverOrder(kitchen), 0u) << "a courier has it";
  // The third order, which nobody took, goes from 0 to 4 and can't be taken any more. The second
  // is on the stove and stays at 1.
  Mall().orders.ClearOneDayOrder();
  EXPECT_EQ(Orders(), "414") << "what is being cooked stays";
  EXPECT_FALSE(Mall().orders.ReciveOrder(third));
  Framework::EventEmitter::Emit(SceneReleaseEvent());
  EXPECT_EQ(Orders(), "") << "nothing is taken along to another building";
}

TEST_F(MallModelTest, OrdersAreTakenByThemselvesForATime) {
  StoreEntity& store = Open();
  const uint32_t first = Order({soup}), second = Order({soup});
  Mall().SetAutoReciveByShop(600);
  EXPECT_EQ(Orders(), "21") << "the latest first";
  EXPECT_EQ(store.CurOrderId, second);
  Order({soup});
  EXPECT_EQ(Orders(), "210") << "not before the very first order is done";
  // This acts on orders that come later: the fourth is taken at once, the third keeps waiting.
  Mall().SetGuideOrderFinish();
  Order({soup});
  EXPECT_EQ(Orders(), "2102");
  EXPECT_LT(first, second);

  // The times follow on from each other, counted from morning. 1200 s bought at 100 s are added to
  // the end at 600 and make 1800; then comes the rest until 3000. What is bought during or after
  // help needs no rest, so 60 s at 3000 end at 3060.
  const struct {
    int64_t seconds, bought, end, coolDown;
  } cases[] = {{100, 0, 600, 0},   {0, 1200, 1800, 0}, {1699, 0, 1800, 0}, {1, 0, 0, 3000},
               {1199, 0, 0, 3000}, {1, 0, 0, 0},       {0, 60, 3060, 0}};
  for (const auto& [seconds, bought, end, coolDown] : cases) {
    Play(seconds);
    if (bought > 0) Mall().SetAutoReciveByShop(bought);
    EXPECT_EQ(Mall().GetAutoReciveTimer(), end > 0 ? morning + end : 0) << seconds;
    EXPECT_EQ(The<MallData>().OrderAutoReciveCDTime, coolDown > 0 ? morning + coolDown : 0) << seconds;
    EXPECT_EQ(Mall().IsAutoRecive(), end > 0) << seconds;
  }

  Mall().RequestAutoRecive();
  EXPECT_EQ(Mall().GetAutoReciveTimer(), morning + 3060) << "it is on already";
  // The help ends at 3060 and the rest at 4260. The first round asks at 4200 and is refused, the
  // second at 5400 and succeeds.
  for (const bool isRested : {false, true}) {
    Play(1200);
    Mall().RequestAutoRecive();
    EXPECT_EQ(Mall().IsAutoRecive(), isRested);
  }
}

// Whatever happens to the game and the clock: of ten minutes that were bought, only those played are gone.
TEST_F(MallModelTest, HelpForATimeWaitsForThePlayer) {
  constexpr int64_t day = 86'400'000;
  const struct {
    const char* what;
    std::function<void()> happens;
    int64_t left;
  } cases[] = {{"played", [] { Play(60); }, 540},
               {"closed", [] { Engine::ClockControl::ShiftWall(day), Restart(); }, 600},
               {"asleep, or behind an advert", [] { Engine::ClockControl::ShiftWall(day); }, 600},
               {"clock put back", [] { Engine::ClockControl::ShiftWall(-day); }, 600},
               {"clock put back while closed", [] { Engine::ClockControl::ShiftWall(-day), Restart(); }, 600},
               {"more is bought on waking",
                [] { Engine::ClockControl::ShiftWall(day), Mall().SetAutoReciveByShop(30); }, 630}};
  for (const auto& [what, happens, left] : cases) {
    Begin();
    Mall().SetAutoReciveByShop(600);
    // In the last case more is bought before the lost day has been noticed. The old 600 s must not
    // be taken for used up: 600 + 30 = 630.
    happens();
    PlayerClock::Follow();
    Mall().UpdateAutoReciveTime();
    // The end is a point in time that moves with the clock when the player was away, so the
    // distance from now is what can be compared.
    EXPECT_EQ(Mall().GetAutoReciveTimer() - Framework::DateTimeExtensions::NowSeconds(), left) << what;
  }
}

TEST_F(MallModelTest, OpensByTheGamesClock) {
  const auto isOpenAt = [](int hour, int minute) {
    SetGameClock(hour, minute);
    return Mall().CheckStoreWorkState();
  };
  EXPECT_TRUE(isOpenAt(8, 0)) << "always before the first order is done";
  Mall().SetGuideOrderFinish();
  EXPECT_TRUE(isOpenAt(8, 0)) << "and on its day";
  // The opening hours count from the day after the first order on. Both ends belong to them: 9:30
  // and 18:00 are open, 9:29 and 18:01 are closed.
  Engine::ClockControl::ShiftWall(86'400'000);
  const struct {
    int hour, minute;
    bool isOpen;
  } cases[] = {{9, 29, false}, {9, 30, true}, {18, 0, true}, {18, 1, false}};
  for (const auto& [hour, minute, isOpen] : cases)
    EXPECT_EQ(isOpenAt(hour, minute), isOpen) << hour << minute;
  // The offset is static, so it is put back for the tests that follow.
  GameTimeManager::offsetTime = 0;
}

TEST_F(MallModelTest, RewardsBringWorkersAndMinutes) {
  Tables::tItem worker, minutes;
  worker.id = scale, worker.itemType = EnumDefine::ItemType::StoreWorker, worker.diamondValue = 40;
  minutes.id = 3008, minutes.itemType = EnumDefine::ItemType::Prop;
  Table<Tables::tItem>::Fill({.items = {worker, minutes}});
  // The first reward brings the worker. The second finds him there and pays his diamondValue of 40
  // instead.
  for (int i = 0; i < 2; ++i) Business::GetReward(scale, 1, {.way = EAddWay::Shop});
  EXPECT_TRUE(Mall().BoughtWorkerBefor(scale));
  EXPECT_EQ(BagController::GetDiamondNum(), 40u);
  // The count of this item is in minutes: 30 * 60 = 1800 s of help.
  Business::GetReward(3008, 30, {.way = EAddWay::Shop});
  EXPECT_EQ(Mall().GetAutoReciveTimer(), morning + 1800);
}

}  // namespace
}  // namespace Nuvor::Game
