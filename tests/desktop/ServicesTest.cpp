/*
 * Plays through payment, pocket money, account, cloud save, gift codes and adverts against the
 * services that run inside the program itself. The fixture gives them a folder of their own with
 * templates, settings and preferences; the tests call the SDK, tap in the windows it opens and let
 * time pass until the answers come. Restart throws away what was only in memory, so whatever a
 * test still finds afterwards was stored.
 */
#include <filesystem>

#include "core/PlayerTest.h"
#include "core/native/DomesticImpl.h"
#include "core/tables/ShopTables.h"
#include "desktop/Services.h"
#include "engine/app/RegisterEngine.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Package.h"
#include "engine/storage/Files.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Desktop {
namespace {

using namespace Game;
using Engine::Files, Engine::Format;

class ServicesTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    Engine::RegisterEngineClasses();
    Framework::Foundation::RegisterClasses();
    std::filesystem::create_directories(folder + "/package");
    // The path is relative, so the tests have to run from the directory that holds content.
    std::filesystem::copy("content/templates/Services", folder + "/package/Services",
                          std::filesystem::copy_options::recursive);
    Files::Write(folder + "/package/Setting/ServiceSetting.json",
                 R"({"giftCodes":{"HELLO":[{"id":"tItem_1","num":5}]}})");
    Engine::Package::Open(folder + "/package");
    Files::SetPlaces({.package = folder + "/package", .data = folder});
    Engine::Preferences::Open(folder + "/preferences.db");
    // 5000 is the dearest price and therefore also the limit that the pocket money test runs into.
    Fill<Tables::tShopPrice>(R"([{"id":1,"iapId_wx":"gold","pricePay_wx":400,"pricePay_en":400},
        {"id":2,"iapId_wx":"pass","pricePay_wx":50,"pricePay_en":50},
        {"id":3,"iapId_wx":"castle","pricePay_wx":5000,"pricePay_en":5000}])");
    Restart();
  }
  void TearDown() override {
    PlayerTest::TearDown();
    Engine::Preferences::Close();
    Files::Delete(folder);
  }

  // What was only in memory is gone, as after a crash.
  void Restart() {
    // Drops the timers first, so that answers still on their way to the old SDK object never
    // arrive.
    Framework::TimerMgr::Clear();
    Services::Start();
    auto native = std::make_unique<DomesticImpl>();
    // Taken before the move, because NativeMgr owns the object from then on. A pointer kept from
    // before a Restart is no longer valid.
    sdk = native.get();
    NativeMgr::SetCurrent(std::move(native));
    sdk->Init({}, {}, {});
    sdk->Login(LoginPlatform::Visitor,
               [](LoginPlatform, bool isIn, const std::string&) { EXPECT_TRUE(isIn); });
    Wait();
  }

  // Answers come only while frames run. The default of 0.5 s makes five frames of 0.1 s.
  static void Wait(double seconds = 0.5) {
    for (double passed = 0; passed < seconds; passed += 0.1) Frame(0.1);
  }

  static void Tap(const char* button) {
    const auto adaptor = Engine::Scene::FindInAll(button)->Get<FirmWare::EventAdaptor>();
    adaptor->onPointerClick.Raise(*adaptor, {});
  }

  // Asks for the open orders and waits for the answer before it returns, since the callback writes
  // into a local string. The id of the last order is kept for EndOrder; an empty list leaves the
  // old one in place.
  std::string OpenOrders() {
    std::string orders;
    sdk->QueryOrder([&](bool isKnown, const std::vector<OrderInfo>& open) {
      EXPECT_TRUE(isKnown);
      for (const OrderInfo& order : open) orders += order.product_id + ' ';
      if (!open.empty()) lastOrder = open.back().order_id;
    });
    Wait();
    return orders;
  }

  std::string folder = testing::TempDir() + "phone_test_" + std::to_string(getpid());
  DomesticImpl* sdk = nullptr;
  std::string heard, lastOrder;
};

TEST_F(ServicesTest, PaidOrderOutlivesCrashesUntilItEnds) {
  const NativeCallback note = [this](const NativeCallbackObject& result) {
    heard += result.iapResult == IapResult::Success ? "paid " : "refused ";
  };
  sdk->Pay("gold", 499, note, "Gold");
  Tap("Payment/Window/BtnNotNow");
  Wait();
  EXPECT_EQ(OpenOrders(), "");

  sdk->Pay("gold", 499, note, "Gold");
  Tap("Payment/Window/BtnBuy");
  // The order is paid but its callback dies with the old SDK. It has to turn up among the open
  // orders instead, which is why "paid" is heard only once below, for the pass.
  Restart();  // before the answer
  EXPECT_EQ(OpenOrders(), "gold ");
  sdk->Pay("pass", 99, note, "Pass");
  Tap("Payment/Window/BtnBuy");
  Wait();
  EXPECT_EQ(heard, "refused paid ");

  EXPECT_EQ(OpenOrders(), "gold pass ");
  // The id is that of the pass, the last order in the list just read. Ending it must be stored as
  // well, and gold must stay open.
  sdk->EndOrder(lastOrder, "pass", 99);
  Restart();
  EXPECT_EQ(OpenOrders(), "gold ");
}

TEST_F(ServicesTest, PocketMoneyGrowsDayByDayUpToTheDearestPrice) {
  const auto tryToBuy = [this](const char* product) {
    bool isAffordable = false;
    // The price passed is 0, so whether the buy button shows depends on the price table alone.
    sdk->Pay(product, 0, {}, product);
    isAffordable = Engine::Scene::FindInAll("Payment/Window/BtnBuy")->IsActive();
    Tap(isAffordable ? "Payment/Window/BtnBuy" : "Payment/Window/BtnNotNow");
    Wait();
    return isAffordable;
  };
  EXPECT_FALSE(tryToBuy("castle"));
  EXPECT_TRUE(tryToBuy("gold"));
  // A product of 64 bits: 100 days are 8,640,000,000 ms, more than an int holds.
  Engine::ClockControl::ShiftWall(int64_t{100} * 86'400'000);
  EXPECT_TRUE(tryToBuy("castle"));
  Restart();
  // The castle used up all 5000, so 100 days brought no more than the dearest price, and not even
  // 50 are left. The restart shows that the spending was stored.
  EXPECT_FALSE(tryToBuy("pass"));
  // Turning the clock back brings no money, but it must not block it either: one day counted from
  // the new date is enough for the pass.
  Engine::ClockControl::ShiftWall(int64_t{-50} * 86'400'000);
  EXPECT_FALSE(tryToBuy("pass"));
  Engine::ClockControl::ShiftWall(86'400'000);
  EXPECT_TRUE(tryToBuy("pass"));
  EXPECT_EQ(OpenOrders(), "gold castle pass ");
}

TEST_F(ServicesTest, KeepsAccountCloudSaveAndUsedCodes) {
  const std::string account = sdk->openId();
  sdk->SaveData("all I have", "12", {});
  Wait();
  const auto redeem = [this] {
    // Lower case and blanks around the code must not matter, as HELLO is what the settings hold.
    sdk->ExchangeCode(" hello ", [this](int32_t code, const std::string& gifts) {
      heard += Format("{0}{1} ", code, gifts);
    });
    Wait();
  };
  sdk->ExchangeCode("HELLO", {});
  Restart();  // before the answer: the code is still good
  redeem();
  Restart();
  EXPECT_EQ(sdk->openId(), account);
  redeem();
  // The first attempt gives 200 and the gifts. The second comes after a restart and gives -1
  // without any, so the use of the code was stored.
  EXPECT_EQ(heard, R"(200[{"id":"tItem_1","num":5}] -1 )");
  sdk->GetRemoteData([this](auto, const std::string& data, const std::string& version, int64_t time) {
    heard = Format("{0} {1} {2}", data, version, time > 0);
  });
  Wait();
  EXPECT_EQ(heard, "all I have 12 True");
}

TEST_F(ServicesTest, AdvertIsWatchedWhenItsCountdownEnds) {
  const NativeCallback note = [this](const NativeCallbackObject& result) {
    heard += Format("{0} ", static_cast<int>(result.adResult));
  };
  sdk->PlayAdvertising(ADType::RewardAD, {}, note);
  Wait(2);
  // Closed after 2 s, before the countdown ends: the callback brings 4 and 5, but not the 1 that
  // the second advert brings by itself.
  Tap("Advert/BtnClose");
  Wait();
  sdk->PlayAdvertising(ADType::RewardAD, {}, note);
  Wait(7);
  EXPECT_EQ(heard, "4 5 4 1 ") << "who ends the game now has the reward";
  Tap("Advert/BtnClose");
  Wait();
  EXPECT_EQ(heard, "4 5 4 1 5 ");
}

}  // namespace
}  // namespace Nuvor::Desktop
