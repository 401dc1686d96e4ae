/*
 * Checks what the wallet counts, which events it raises and what it reports to analytics. Gains
 * and spends go through BagController; the fixture collects the events as words in one string and
 * the analytics calls in another, so that a single comparison covers content and order. The last
 * test moves the frame clock and the wall clock to watch stamina grow.
 */
#include "core/PlayerTest.h"
#include "core/SDKStartUpModel.h"
#include "core/events/WalletEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/CityTables.h"
#include "core/wallet/BagController.h"
#include "engine/scene/Life.h"
#include "town/CityMapModel.h"

namespace Nuvor::Game {
namespace {

using testing::ElementsAre;

// Notes what the wallet reports and raises, in order.
class BagControllerTest : public PlayerTest {
 protected:
  // Writes straight into the fixture's string through the reference, so a test can read and clear
  // the reports although NativeMgr owns this object.
  class Analytics : public NativeImpl {
   public:
    explicit Analytics(std::string& heard) : heard(heard) {}
    void BusinessEvent(const std::string& name, const std::string& value) override {
      heard += name + value + ' ';
    }
    std::string& heard;
  };

  // The word that a lambda returns lands in events, followed by a space. A count change reads as
  // id:old>new, so "2:5>12 " means that item 2 went from 5 to 12.
  void SetUp() override {
    PlayerTest::SetUp();
    NativeMgr::SetCurrent(std::make_unique<Analytics>(reports));
    Note<DisplayFlyIconEvent>([](const DisplayFlyIconEvent&) { return "fly"; });
    Note<DiamondChangeEvent>([](const DiamondChangeEvent&) { return "diamonds"; });
    Note<StarChangeEvent>([](const StarChangeEvent&) { return "stars"; });
    Note<BagItemNumChangeEvent>([](const BagItemNumChangeEvent& change) {
      return Engine::Format("{0}:{1}>{2}", change.id, change.oldCount, change.count);
    });
  }

  // Steps in frames of one second instead of one long frame, so that the stamina tick runs as it
  // would in play.
  static void SkipSeconds(int seconds) {
    for (int i = 0; i < seconds; ++i) Frame(1);
  }

  std::string reports;
};

TEST_F(BagControllerTest, TellsOfEachGainAsItsKindWants) {
  struct Case {
    EAddWay way;
    uint32_t id;
    const char* events;
  };
  // The way and the item together decide which events come. Diamonds from a task fly and raise
  // their own event without a count change, while those from the shop don't fly but tell of the
  // count too.
  for (const Case& gain : std::initializer_list<Case>{{EAddWay::Earn30, 2, "2:5>12 "},
                                                      {EAddWay::Task, 2, "fly "},
                                                      {EAddWay::Task, 1, "fly diamonds "},
                                                      {EAddWay::Shop, 1, "diamonds 1:5>12 "},
                                                      {EAddWay::CompanyLvlUp, 3, "stars "},
                                                      {EAddWay::Task, 3004, "fly 3004:5>12 "},
                                                      {EAddWay::VitInCome, 3004, "3004:5>12 3004:5>12 "},
                                                      {EAddWay::Wheel, 3005, "fly "},
                                                      {EAddWay::Task, 6, "6:5>12 "}}) {
    SCOPED_TRACE(Engine::Format("{0} {1}", gain.way, gain.id));
    // The first 5 go into the model directly and their events are dropped, so that only the 7
    // added through the controller are compared.
    BagController::bagModel->AddItem(gain.id, 5);
    events.clear();
    BagController::AddItem(gain.way, gain.id, 7);
    EXPECT_EQ(events, gain.events);
    // Empties the bag again, 5 + 7 = 12, because several cases share an item and expect to start
    // from the same count.
    BagController::bagModel->TryPurchase(gain.id, 12);
  }
}

TEST_F(BagControllerTest, ReportsGainsAndSpends) {
  BagController::AddItem(EAddWay::Shop, 1, 30);
  EXPECT_TRUE(BagController::TryPurchase(EPurchaseWay::Wheel, 1, 10));
  EXPECT_EQ(reports, R"(virtual_currency{"currency_type":1,"pos":"Shop","behaviour":1,"num":30,"total":30} )"
                     R"(diamond_get{"get_type":"Shop","get_number":30} )"
                     R"(diamond_consume{"consume_type":"Wheel","consume_number":10} )"
                     R"(virtual_currency{"currency_type":1,"pos":"Wheel","behaviour":2,"num":10} )");
  // The count from before the purchase: 30 were there and 10 were spent, which leaves the 20
  // checked below.
  EXPECT_EQ(BagController::oldDiamondNum, 30u);

  reports.clear(), events.clear();
  // One more than the 20 left. A refused purchase must neither report, nor raise an event, nor
  // take anything.
  EXPECT_FALSE(BagController::TryPurchase(EPurchaseWay::Wheel, 1, 21));
  EXPECT_EQ(reports + events, "");
  EXPECT_EQ(BagController::GetDiamondNum(), 20u);

  BagController::AddItem(EAddWay::CompanyLvlUp, 3, 4);
  EXPECT_EQ(reports,
            R"(virtual_currency{"currency_type":3,"pos":"CompanyLvlUp","behaviour":1,"num":4,"total":4} )"
            R"(level_up{"level_num":4,"source_tyep":"CompanyLvlUp"} )");
  EXPECT_EQ(GamePlayer::MainPlayer()->SDKStartUpModel->SDKStartUpData->DataVersion, 4u);
}

TEST_F(BagControllerTest, StopsAtTheLargestCount) {
  BagController::AddItem(EAddWay::Earn30, 2, 4'000'000'000);
  // The sum of 8,000,000,000 doesn't fit into 32 bits. Without the limit it would wrap round to
  // 3,705,032,704, and the player would lose money by earning some.
  BagController::AddItem(EAddWay::Earn30, 2, 4'000'000'000);
  EXPECT_EQ(BagController::GetCashString(), "4,294,967,295");
}

TEST_F(BagControllerTest, NetWorthNeverFalls) {
  Fill<Tables::tProperty>(R"([{"id": 101301, "type": 2, "wealth_buff": 700}])");
  Begin();
  EXPECT_EQ(BagController::GetNetWorth(), 0u);
  The<CityMapModel>().SetBuildingState(101301, 1);
  EXPECT_EQ(BagController::GetNetWorth(), 700u);
  // Taking the building back removes its 700 from the town, but the net worth keeps the highest
  // value it reached.
  The<CityMapModel>().SetBuildingState(101301, 0);
  EXPECT_EQ(BagController::GetNetWorth(), 700u);
}

// One point every 300 s, at most 100.
TEST_F(BagControllerTest, StaminaGrowsBackAlsoWhileNobodyPlays) {
  BagController::AddItem(EAddWay::Shop, 3004, 90);
  // 700 s ago: two whole points of 300 s make 90 into 92, and 100 s remain. Of the next 300 s, 200
  // are left, and the frame below takes one more.
  The<BaseData>().SetVitTime(morning - 2 * 300 - 100);
  BagController::StartVitTick();
  Frame(1);
  EXPECT_EQ(BagController::GetVitNum(), 92u);
  EXPECT_EQ(BagController::GetVitCD(), 199);
  SkipSeconds(202);
  EXPECT_EQ(BagController::GetVitNum(), 93u);

  Engine::Life::Pause(true);
  // The wall clock counts in milliseconds, so this is a break of 5 s, too short for another point.
  Engine::ClockControl::ShiftWall(5000);
  Engine::Life::Pause(false);
  EXPECT_EQ(BagController::GetVitNum(), 93u);
  EXPECT_NEAR(BagController::GetVitCD(), 295, 2);
  Engine::Life::Pause(true);
  // A whole day would bring 86,400 / 300 = 288 points, so the limit of 100 has to hold for time
  // away as well.
  Engine::ClockControl::ShiftWall(86'400'000);
  Engine::Life::Pause(false);
  EXPECT_EQ(BagController::GetVitNum(), 100u);
}

}  // namespace
}  // namespace Nuvor::Game
