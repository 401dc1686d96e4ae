/*
 * Buys goods for money through a fake phone shop and checks that whatever was paid for arrives
 * exactly once, even if the answer is late, doubled, lost or wrong, or the game dies halfway.
 * Shopkeeper holds what the shop remembers across starts; Counter stands between it and the game,
 * gives one kind of Reply and can die at one Death step, which copies the preferences file.
 * StartAgain puts that copy back and has CheckOrder look for open orders. Answers come by timer,
 * so Wait has to run before their results can be seen. The later tests cover events, offers and
 * the contents of packs.
 */
#include <unistd.h>

#include "core/PlayerTest.h"
#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/ShopTables.h"
#include "core/wallet/KnownItems.h"
#include "engine/base/Background.h"
#include "engine/storage/Files.h"
#include "foundation/loop/TimerMgr.h"
#include "shop/PaidGoods.h"
#include "shop/ShopEmployeeData.h"
#include "shop/ShopEmployeeModel.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

// With late and lateNo the answer takes 100 seconds instead of 1. With never and damaged the money
// is taken, but the answer doesn't say so, and the goods can be learned of from the open orders.
enum class Reply { yes, no, late, lateNo, twice, never, damaged };
// These follow the course of a purchase. The second "purchase" event reaches whileGrantingMore, so
// it takes goods that are granted in several parts, such as a bundle.
enum class Death { none, whenAsked, whenPaid, whileGranting, whileGrantingMore, whenGranted, whenEnded };

// The phone's shop: it outlives the game, and knows one order that the game can't have.
struct Shopkeeper {
  std::vector<OrderInfo> open{{"X0", "from another shop"}};
  int paid = 0;
};

// How the game hears of it, until it dies.
class Counter final : public NativeImpl {
 public:
  Counter(Shopkeeper& keeper, Reply reply, Death death, std::function<void()> die)
      : keeper(keeper), reply(reply), death(death), die(std::move(die)) {}

  // The order is open at the shopkeeper before whenPaid is reached, so a death there leaves a paid
  // order that the game has heard nothing of. A death at whenAsked returns earlier, and nothing is
  // paid.
  void Pay(const std::string& iapId, int32_t, NativeCallback result, const std::string&) override {
    Reach(Death::whenAsked);
    if (isDead) return;
    const bool pays = reply != Reply::no && reply != Reply::lateNo;
    NativeCallbackObject answer{.iapResult = IapResult::Fail};
    if (pays) {
      answer = {.businessId = "A" + std::to_string(++keeper.paid), .iapResult = IapResult::Success};
      keeper.open.push_back({answer.businessId, iapId});
    }
    Reach(Death::whenPaid);
    if (isDead || reply == Reply::never) return;
    if (reply == Reply::damaged) answer = {.iapResult = IapResult::Fail};
    const int times = reply == Reply::twice ? 2 : 1;
    const double delay = reply == Reply::late || reply == Reply::lateNo ? 100 : 1;
    for (int i = 0; i < times; ++i) {
      // The answer is copied into the timer. With twice, the same order id is reported after 1 and
      // again after 2 seconds and must be granted once.
      Framework::TimerMgr::StartTimeTick(delay + i, [=](Framework::TickInfoBase&) { result(answer); });
    }
  }
  // The exchange returns the old value, so the first grant is whileGranting and those after it are
  // whileGrantingMore.
  void BusinessEvent(const std::string& name, const std::string&) override {
    if (name == "purchase")
      Reach(std::exchange(hasGranted, true) ? Death::whileGrantingMore : Death::whileGranting);
  }
  void QueryOrder(Answer<bool, const std::vector<OrderInfo>&> orders) override {
    // The list is copied when the question is asked and delivered a second later. An order paid in
    // between is missing from it, as at a real shop that answers slowly.
    const std::vector<OrderInfo> open = keeper.open;
    if (!isDead) Framework::TimerMgr::StartTimeTick(1, [=](Framework::TickInfoBase&) { orders(true, open); });
  }
  void EndOrder(const std::string& orderId, const std::string&, int32_t) override {
    if (isDead) return;
    // Written out before whenGranted takes its copy, so that this death leaves granted goods on
    // the disk while the shop still has the order open. The next start must end that order without
    // granting it again.
    Engine::Preferences::Flush();
    Reach(Death::whenGranted);
    if (isDead) return;
    std::erase_if(keeper.open, [&](const OrderInfo& order) { return order.order_id == orderId; });
    Reach(Death::whenEnded);
  }

 private:
  void Reach(Death step) {
    // One death per Counter. The test process runs on afterwards, but the shop stays silent, and
    // what the game still writes is lost when StartAgain puts the copy back.
    if (death != step || isDead) return;
    isDead = true;
    die();
  }

  Shopkeeper& keeper;
  Reply reply;
  Death death;
  std::function<void()> die;
  bool isDead = false, hasGranted = false;
};

class ShopOrdersTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    Set(Setting::MonthCardDays, 30);
    Set(Setting::MonthCardAtOnce, 300);
    Fill<Tables::tItem>(R"([{"id":1},{"id":2},{"id":4021,"itemType":"ShopEmployee","diamondValue":1000},
        {"id":6,"itemType":"Prop","diamondValue":250},{"id":7,"itemType":"MonthCard"},
        {"id":3008,"itemType":"Prop"}])");
    Fill<Tables::tShopEmployee>(R"([{"id":4021}])");
    // Group 1 is an employee with 60 diamonds (item 1), group 2 is 100 diamonds, and group 3 is
    // the bonus that shop item 2 names in param2; its 7.9 arrives as 7.
    Fill<Tables::tDropGroup>(R"([{"id":1,"itemIdGroups":[4021,1],"itemsCount":[1,60]},
        {"id":2,"itemIdGroups":[1],"itemsCount":[100]},{"id":3,"itemIdGroups":[1],"itemsCount":[7.9]},
        {"id":4,"itemIdGroups":[6],"itemsCount":[1]},{"id":5,"itemIdGroups":[7],"itemsCount":[1]},
        {"id":6,"itemIdGroups":[3008],"itemsCount":[60]}])");
    Fill<Tables::tShopItem>(R"([{"id":1,"payType":"Money","payNum":1,"numLimit":99999,"dropId":1},
        {"id":2,"payType":"Money","payNum":2,"dropId":2,"param2":[3]},
        {"id":3,"payType":"Diamond","payNum":50,"numLimit":1,"dropId":4},
        {"id":4,"payType":"Money","payNum":4,"numLimit":99999,"dropId":2,"combination":1,"item_content":[3,5]},
        {"id":5,"payType":"Money","payNum":5,"dropId":5},{"id":6,"payType":"Ad","dropId":2},{"id":7,"payType":"Diamond","payNum":20,"dropId":6}])");
    Fill<Tables::tShopPrice>(
        R"([{"id":1,"iapId_wx":"pack","pricePay_wx":600},{"id":2,"iapId_wx":"gold","pricePay_wx":99},
        {"id":4,"iapId_wx":"bundle"},{"id":5,"iapId_wx":"card"}])");
  }
  void TearDown() override {
    Engine::Preferences::Close();
    Engine::Background::Finish();  // a copy may still be on its way
    Engine::Files::Delete(folder);
    PlayerTest::TearDown();
  }

  static ShopModel& Shop() { return The<ShopModel>(); }
  static uint32_t Diamonds() { return BagController::GetDiamondNum(); }

  // The keeper is held by reference and must live as long as the game may call this Counter.
  void Visit(Shopkeeper& keeper, Reply reply = Reply::yes, Death death = Death::none) {
    NativeMgr::SetCurrent(std::make_unique<Counter>(
        keeper, reply, death, [this] { Engine::Files::Copy(path, folder + "/left.db"); }));
  }
  // The game dies with what is on the disk, or ends properly, and starts again.
  void StartAgain(Shopkeeper& keeper) {
    // Order matters here. Tickers go first, so that no answer meant for the dead game reaches the
    // new one, and the preferences are closed before their file is replaced. Without a copy the
    // game ended properly and its own file is opened again. The two seconds at the end leave time
    // for the answer to CheckOrder, which takes one.
    GamePlayer::Clear();
    Framework::TimerMgr::CancelAllTicker();
    Engine::Preferences::Close();
    if (Engine::Files::Exists(folder + "/left.db")) Engine::Files::Move(folder + "/left.db", path);
    Engine::Preferences::Open(path);
    Visit(keeper);
    GamePlayer::CreatMainPlayer(std::make_shared<SDKStartUpModel>());
    BagController::Init();
    Shop().CheckOrder();
    Wait(2);
  }
  static void Wait(int seconds) {
    for (int i = 0; i < seconds; ++i) Frame(1);
  }

  // The process id keeps test runs side by side out of each other's files.
  std::string folder = "/dev/shm/orders_test_" + std::to_string(getpid());
  std::string path = folder + "/preferences.db";
};

TEST_F(ShopOrdersTest, PaidGoodsArriveOnceWhateverHappens) {
  for (const Reply reply :
       {Reply::yes, Reply::no, Reply::late, Reply::lateNo, Reply::twice, Reply::never, Reply::damaged}) {
    for (const Death death : {Death::none, Death::whenAsked, Death::whenPaid, Death::whileGranting,
                              Death::whenGranted, Death::whenEnded}) {
      for (const bool isChecked : {true, false}) {
        // Deaths are tried only with a check at the start, which makes 7 * 6 + 7 = 49 rounds.
        if (!isChecked && death != Death::none) continue;
        SCOPED_TRACE(testing::Message() << "reply " << static_cast<int>(reply) << ", death "
                                        << static_cast<int>(death) << ", checked at the start " << isChecked);
        Engine::Preferences::Close();
        Engine::Files::Delete(folder);
        Engine::Preferences::Open(path);
        Begin();
        The<ShopData>().SaveData(true);
        Shopkeeper keeper;
        Visit(keeper, reply, death);
        if (isChecked) Shop().CheckOrder();

        Shop().BuyShopItem(1, true);
        // Longer than the 100 seconds that the late answers take.
        Wait(130);
        // Everything is measured by keeper.paid, which is 0 after a refusal or an early death and
        // 1 otherwise, so missing goods and doubled ones both fail. Order X0 has to stay open.
        const auto expectGoods = [&] {
          const int32_t* const times = The<ShopData>().BuyTimes.Find(1u);
          EXPECT_EQ(times ? *times : 0, keeper.paid);
          EXPECT_EQ(Diamonds(), keeper.paid * 60u);
          EXPECT_EQ(The<ShopEmployeeData>().employees.Count(), static_cast<size_t>(keeper.paid));
          EXPECT_EQ(keeper.open.size(), 1u) << "only what nobody knows";
        };
        if (death == Death::none && isChecked) expectGoods();
        // The first start may still have to deliver; the second shows that nothing is delivered
        // again.
        for (int start = 0; start < 2; ++start) {
          StartAgain(keeper);
          expectGoods();
          EXPECT_FALSE(The<ShopData>().needQueryOrder);
        }
        EXPECT_TRUE(The<ShopData>().GrantedOrders.empty()) << "the store has forgotten them, too";
      }
    }
  }
}

TEST_F(ShopOrdersTest, BundlesArriveWhole) {
  Engine::Preferences::Open(path);
  The<ShopData>().SaveData(true);
  Shopkeeper keeper;
  // The game dies when the second part of the bundle is granted. After the restart there must be
  // 100 diamonds from the bundle itself and 300 from the month card, each once, and 30 days rather
  // than 60.
  Visit(keeper, Reply::yes, Death::whileGrantingMore);
  Shop().BuyShopItem(4, true);
  Wait(2);
  StartAgain(keeper);
  EXPECT_EQ(Diamonds(), 100 + 300u);
  EXPECT_EQ(The<ShopData>().MonthCardDay, 30);
}

TEST_F(ShopOrdersTest, TellsEachOutcomeOnce) {
  Note<ShopPurchaseResultEvent>([](const ShopPurchaseResultEvent& event) {
    return Engine::Format("{0}:{1}{2}", event.itemId, event.result == 0 ? "bought" : "failed",
                          event.showItemWindow ? "+window" : "");
  });
  Note<TipsEvent>([](const TipsEvent&) { return "tip"; });
  Note<ActivityChangeEvent>([](const ActivityChangeEvent& event) { return std::to_string(event.id); });
  const struct {
    Reply reply;
    const char* events;
  } cases[] = {{Reply::yes, "1008 1:bought+window "},
               {Reply::no, "1:failed tip "},
               {Reply::late, "1008 1:bought+window "},
               {Reply::lateNo, "1:failed tip "},
               {Reply::twice, "1008 1:bought+window "},
               {Reply::never, "1008 1:bought+window "},
               {Reply::damaged, "1:failed tip 1008 1:bought+window "}};
  for (const auto& each : cases) {
    Begin();
    Shopkeeper keeper;
    Visit(keeper, each.reply);
    Shop().CheckOrder();
    Wait(2);
    // Drops what the check at the start has caused, so that each comparison sees one purchase.
    TakeEvents();
    for (const bool isJustAsked : {false, true}) {
      if (isJustAsked) Shop().CheckOrder();  // and hears of it while the player is paying
      Shop().BuyShopItem(1, true);
      Wait(130);
      EXPECT_EQ(TakeEvents(), each.events) << isJustAsked;
    }
  }

  // Found at the start: quietly.
  Shopkeeper keeper{{{"A1", "pack"}}, 1};
  // Order A1 was paid before this game began, so its goods come without the window that follows a
  // purchase.
  Begin();
  Visit(keeper);
  Shop().CheckOrder();
  Wait(2);
  EXPECT_EQ(TakeEvents(), "1008 1:bought ");
}

TEST_F(ShopOrdersTest, NobodyIsOfferedWhatTheyHave) {
  const auto isOfUse = [](uint32_t item) {
    return Shop().IsOfUse(*Table<Tables::tShopItem>::FindItemByID(item));
  };
  EXPECT_TRUE(isOfUse(1) && isOfUse(3));
  // Now the player has the employee of pack 1 and the prop of pack 3.
  The<ShopEmployeeModel>().GetNewShopEmployee(4021);
  BagController::AddItem(EAddWay::Task, 6, 1);
  EXPECT_TRUE(isOfUse(1)) << "there are diamonds in it, too";
  EXPECT_FALSE(isOfUse(3));

  const auto whyNot = [](uint32_t item) {
    return Shop().WhyNot(*Table<Tables::tShopItem>::FindItemByID(item));
  };
  // Zero means that nothing is in the way; each obstacle has a number of its own.
  EXPECT_EQ(whyNot(1), 0u);
  EXPECT_EQ(whyNot(7), 18424u) << "there is no store that takes orders";
  BagController::AddItem(EAddWay::Task, KnownItems::permanentOrders, 1);
  EXPECT_EQ(whyNot(7), 18425u) << "all of them are taken for good";
}

TEST_F(ShopOrdersTest, PacksBringWhatTheyPromise) {
  Note<ShopPurchaseResultEvent>([](const ShopPurchaseResultEvent& event) {
    std::string text = std::to_string(event.itemId);
    for (const RewardItem& got : event.getItems) text += Engine::Format("/{0}x{1}", got.id, got.count);
    return text;
  });
  // The events are taken without a frame in between, so the goods have to come within the call
  // itself.
  const auto buy = [this](uint32_t item) {
    Shop().BuyShopItem(item, true);
    return TakeEvents();
  };
  EXPECT_EQ(buy(3), "3 ") << "too few diamonds";
  EXPECT_EQ(buy(2), "2/1x200 ") << "double, the first time";
  // 100 and the bonus of 7.9, cut to 7.
  EXPECT_EQ(buy(2), "2/1x107 ") << "with a bonus from then on";
  EXPECT_EQ(buy(3), "3/6x1 ");
  // The prop is already there, so its diamondValue of 250 comes instead, for the price of 50.
  EXPECT_EQ(buy(3), "3/1x250 ") << "nobody needs a second one";
  const auto promise = PaidGoods::Preview(*Table<Tables::tShopItem>::FindItemByID(4));
  ASSERT_EQ(promise.size(), 2u) << "diamonds together, and the month card";
  // The preview knows that the prop would be a duplicate, too, and adds its 250 to the bundle's
  // own 100.
  EXPECT_EQ(promise[0].count, 100 + 250);
  EXPECT_EQ(buy(4), "4/1x100 3/1x250 5/7x1 ") << "a bundle brings its own things, then its members";
  EXPECT_EQ(buy(6), "") << "not for sale";
  // The last 300 come with the month card, though its event names just the card.
  EXPECT_EQ(Diamonds(), 200 + 107 - 50 - 50 + 250 + 100 + 250 + 300u);
  EXPECT_EQ(The<ShopData>().MonthCardDay, 30);
}

}  // namespace
}  // namespace Nuvor::Game
