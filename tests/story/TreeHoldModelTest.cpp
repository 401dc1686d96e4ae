/*
 * Plays the stories that employees tell, second by second, and checks who tells which one and
 * when. The fixture seats employees, registers a screen and emits InitFurFinishEvent, which sets
 * the stories going. Pass then drives the clock and OnUpdate, Finish ends the running story, and
 * Told asks everybody present and writes the answers as one string. The tests turn on the pause of
 * 300 seconds, the limit of two stories a day and what survives a restart or the loss of a teller.
 */
#include "building/BuildingTest.h"
#include "core/events/RoomEvents.h"
#include "core/tables/StoryTables.h"
#include "foundation/systems/ControllerManager.h"
#include "people/figures/EntityEmployee.h"
#include "presentation/badges/BadgeEvents.h"
#include "story/TreeHoldData.h"
#include "story/TreeHoldModel.h"

namespace Nuvor::Game {
namespace {

// Two stories that begin by themselves, told by people of look 3; one about a car, by look 9.
class TreeHoldModelTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    Set(Setting::StoriesADay, 2);
    Set(Setting::StoryPause, 300);
    Fill<Tables::tTreeholeCondition>(R"([
      {"id": 1, "characterPrefab": 3, "triggerName": [0], "starneed": 5},
      {"id": 4, "characterPrefab": 3, "triggerName": []},
      {"id": 2, "characterPrefab": 3, "triggerName": [0]},
      {"id": 3, "characterPrefab": 9, "triggerName": [2]}])");
    // Five stars, just what story 1 needs.
    BagController::AddItem(EAddWay::Task, 3, 5);
    for (const uint32_t look : {3, 3, 9}) Employ(look);
    The<CompanyData>().SaveData();
    Sit(1);  // the others are on their way
    Sit(2);
    ControllerManager::RegisterController(SystemEntry::TreeHold, std::make_shared<Controller>());
    Framework::EventEmitter::Emit(InitFurFinishEvent());
    Note<DisplayTreeChatEvent>(
        [](const DisplayTreeChatEvent& event) { return std::to_string(event.conditionId); });
  }
  void TearDown() override {
    ControllerManager::Clear();
    BuildingTest::TearDown();
  }
  static TreeHoldModel& Stories() { return The<TreeHoldModel>(); }

  static void Employ(uint32_t look) {
    auto& employees = Companies().GetCompanyData(post).ListComployee;
    // The desk number is the size of the list before this employee joins it, so the desks are 0, 1
    // and 2.
    employees.push_back(std::make_shared<EmployeeData>(EmployeeData{
        .Category = desk, .FurIndex = static_cast<uint32_t>(employees.size()), .PrefabId = look}));
  }
  static void Sit(uint32_t place) {
    PersonManager::AddEntity(std::make_unique<EntityEmployee>(
                                 "Office_1", post, Companies().GetCompanyData(post).ListComployee[place]),
                             Engine::Object::Create("employee"));
  }
  // What people have to tell, in the order of their desks; x for who isn't there.
  std::string Told() {
    std::string text = "xxx";
    for (const auto& person : PersonManager::Persons()) {
      const auto& employee = static_cast<const EntityEmployee&>(*person);
      Framework::EventEmitter::Emit(EmployeeTreeHoleEvent{.uid = static_cast<int32_t>(employee.UId)});
      // Each question must bring an event, with 0 for nothing to tell. Only its first character is
      // kept, so story ids need to have one digit.
      text[employee.FurIndex.second] = TakeEvents()[0];
    }
    return text;
  }
  static void Pass(int seconds) {
    for (; seconds > 0; --seconds) {
      Frame(1);
      Stories().OnUpdate();
    }
  }
  static void BuyCar() {
    Framework::EventEmitter::Emit(ActiveTreeHoleEvent{.eTreeHoldType = ETreeHoldType::BuyCar});
  }
  static void Finish() {
    // Sent for everybody present, so the tests needn't know who is telling.
    for (const auto& person : PersonManager::Persons())
      Framework::EventEmitter::Emit(TreeChatFinishEvent{.hashCode = person->Root->Id()});
  }
};

TEST_F(TreeHoldModelTest, OneAtATimeWithPausesAndAFewADay) {
  const struct {
    const char* what;
    std::function<void()> happens;
    const char* told;
  } steps[] = {
      {"nobody talks at once", [] { Pass(299); }, "x00"},
      {"who isn't there is passed over", [] { Pass(2); }, "x10"},
      {"the others wait", [] { BuyCar(), Pass(1000); }, "x10"},
      {"until it is over", [] { Finish(), Pass(301); }, "x20"},
      {"enough for today", [] { Finish(), Pass(1000); }, "x00"},
      {"nor after a restart", [] { Restart(); }, "x00"},
  };
  for (const auto& step : steps) {
    step.happens();
    EXPECT_EQ(Told(), step.told) << step.what;
  }
  // The restarted game needs this signal again, as in SetUp. Still nothing is told, so the count
  // of the day has been saved.
  Framework::EventEmitter::Emit(InitFurFinishEvent());
  Pass(1000);
  EXPECT_EQ(Told(), "x00");
  Engine::ClockControl::ShiftWall(86'400'000);
  // One second is enough, because the pause has long passed.
  Pass(1);
  EXPECT_EQ(Told(), "x03") << "a new day";
}

TEST_F(TreeHoldModelTest, StoriesWaitForAScreenToBeToldOn) {
  ControllerManager::Clear();
  Sit(0);
  BuyCar();
  Pass(1000);
  EXPECT_EQ(Told(), "000");
  // Bought before any story has begun, the car puts its story ahead of the two that begin by
  // themselves.
  EXPECT_EQ(The<TreeHoldData>().ListWait, (std::vector<uint32_t>{3, 1, 2}));
  ControllerManager::RegisterController(SystemEntry::TreeHold, std::make_shared<Controller>());
  Pass(1);
  EXPECT_EQ(Told(), "003") << "the first one begins at once";
}

TEST_F(TreeHoldModelTest, StoryCanBeginAgainWhenItsTellerLeaves) {
  Pass(301);
  ASSERT_EQ(Told(), "x10");
  // Everybody leaves in the middle of story 1. It goes behind story 2 and doesn't count for the
  // day: with two allowed, both are still told.
  PersonManager::OnRelease();
  Sit(0);
  Pass(301);
  EXPECT_EQ(Told(), "2xx") << "who has waited is first";
  Finish();
  Pass(301);
  EXPECT_EQ(Told(), "1xx");
}

TEST_F(TreeHoldModelTest, StoryThatNobodyHeardIsToldAfterARestart) {
  BuyCar();
  Pass(301);
  ASSERT_EQ(Told(), "x03");
  // Story 3 has begun but wasn't finished, so it has to be kept over the restart; BuyCar isn't
  // called again.
  PersonManager::OnRelease();
  Restart();
  Sit(2);
  Framework::EventEmitter::Emit(InitFurFinishEvent());
  Pass(301);
  EXPECT_EQ(Told(), "xx3") << "though there is no new car";
}

TEST_F(TreeHoldModelTest, EndingsBringARewardLater) {
  Note<TreeHoleRedPointEvent>([](const TreeHoleRedPointEvent&) { return "badge"; });
  EXPECT_FALSE(Stories().CheckEndInfo());
  Stories().AddEndInfo(11, morning + 60);
  Stories().AddEndInfo(11, morning + 5);  // the first time counts
  EXPECT_TRUE(Stories().CheckEndInfo());
  const struct {
    int64_t seconds;
    int32_t state;
  } cases[] = {{60, 0}, {1, 1}};
  // The shifts add up. After exactly 60 seconds the reward isn't due yet, after 61 it is. Had the
  // second AddEndInfo counted, it would be due in the first case already.
  for (const auto& [seconds, state] : cases) {
    Engine::ClockControl::ShiftWall(seconds * 1000);
    EXPECT_EQ(Stories().RefreshRedPointState(), state);
  }
  Stories().SetEndInfoAwardTime(11, 0);
  EXPECT_EQ(Stories().RefreshRedPointState(), 1);
  Stories().SetEndInfoAward(11, true);
  EXPECT_EQ(Stories().RefreshRedPointState(), 0);
  // Four refreshes but two events, as the state changes twice, to 1 and back to 0.
  EXPECT_EQ(TakeEvents(), "badge badge ");
}

}  // namespace
}  // namespace Nuvor::Game
