/*
 * Checks how lessons move between three sets, waiting, running and finished, which State() prints
 * in that order. A test fills the lesson table, adds lessons and emits game events; a waiting
 * lesson begins when the event named by its keepEvent comes. The fixture hears each start and
 * keeps the callback that came with it, and Finish() calls that callback in place of a screen.
 * Restart() followed by LoadGuideData() stands for a player who left in the middle and returned,
 * which is where broken lessons are sorted out.
 */
#include <map>

#include "building/BuildingTest.h"
#include "core/events/ClockEvents.h"
#include "core/events/CompanyEvents.h"
#include "core/events/GuideEvents.h"
#include "core/events/MallEvents.h"
#include "core/events/MergeEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "foundation/settings/SystemSetting.h"
#include "lessons/GuideData.h"
#include "lessons/GuideModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::LocalCode;

// Lessons without screens. What begins waits to be ended by the test.
class GuideModelTest : public BuildingTest, public Engine::Referable {
 protected:
  static constexpr uint32_t sauce = 6901;  // enough for a dish

  void SetUp() override {
    BuildingTest::SetUp();
    // The sauce is both the special and the universal ingredient, and one piece is needed, so a
    // single AddItem is enough to make a dish possible.
    Set(Setting::SpecialIngredients, 0, {sauce});
    Set(Setting::UniversalIngredient, sauce);
    Set(Setting::UniversalNeed, 1);
    // From 400 stars on, lessons 1, 2 and 3 count as known. Tests that use these ids must stay
    // below 400 stars if their lessons are to run.
    Set(Setting::BeginnersLessons, 400, {1, 2, 3});
    // Keeps 1011 out of the finished set, as the expected texts after "done" list just the ids
    // that a test itself brings about.
    Data().RemoveFinishGuideGroup(1011);
    EventEmitter::Register<&GuideModelTest::Hear>(this);
  }

  // The callback is stored by lesson id and a later start of the same lesson replaces it. Nothing
  // removes it when a lesson is broken off, so a test can still call an outdated one.
  void Hear(StartNewGuideGroupEvent& event) {
    begun += std::to_string(event.EventRecord->TableData->id) + ' ';
    finish[event.EventRecord->TableData->id] = event.FinishCallback;
  }
  std::string TakeBegun() { return std::exchange(begun, ""); }
  // The lesson must have begun before in the same test, otherwise the map makes an empty delegate
  // for it and there is no callback to run.
  void Finish(uint32_t gid, LocalCode code = LocalCode::SUCCESS) {
    finish[gid](gid, static_cast<int32_t>(code));
  }

  static GuideModel& Lessons() { return The<GuideModel>(); }
  static GuideData& Data() { return The<GuideData>(); }
  static std::string Ids(const Engine::OrderedSet<uint32_t>& groups) {
    std::string text;
    for (const uint32_t gid : groups) text += std::to_string(gid) + ' ';
    return text;
  }
  // The ids appear in the order in which they were added, not sorted: "done 7 1 8 " means that 7
  // was finished first. An empty set leaves only its word, as in "waits runs 1 done 7 ".
  static std::string State() {
    return "waits " + Ids(Data().AcceptedGuideGroupIds) + "runs " + Ids(Data().RunningGuideGroupIds) +
           "done " + Ids(Data().FinishedGuideGroupIds);
  }
  // Emits the event alone and puts no star into the bag. Tests that depend on the number of stars
  // use BagController::AddItem instead.
  static void Star() { EventEmitter::Emit(StarChangeEvent()); }

  std::string begun;
  std::map<uint32_t, Engine::Delegate<void(uint32_t, int32_t)>> finish;
};

TEST_F(GuideModelTest, EachLessonBeginsWithItsOwnMoment) {
  // Each id equals its keepEvent, so the expected text shows directly which event was recognized.
  // Lesson 20 has no keepEvent and must not begin at all, neither when it is added nor later.
  Fill<Tables::tGuideGroup>(R"([{"id":4,"keepEvent":4},{"id":5,"keepEvent":5,"roomId":102104},
      {"id":6,"keepEvent":6},{"id":7,"keepEvent":7,"roomId":102104},{"id":8,"keepEvent":8,"roomId":102104},
      {"id":9,"keepEvent":9},{"id":10,"keepEvent":10},{"id":11,"keepEvent":11,"roomId":102104},
      {"id":12,"keepEvent":12},{"id":13,"keepEvent":13},{"id":14,"keepEvent":14},{"id":15,"keepEvent":15},
      {"id":16,"keepEvent":16},{"id":17,"keepEvent":17},{"id":20}])");
  // The moments share one set of lessons and run in order. An empty text marks a near miss: the
  // wrong room (102101 where the row asks for 102104), power that suffices, or a dish without
  // ingredients. Where a row names no room, as with 6, an event from 102101 is enough.
  struct {
    std::function<void()> happen;
    const char* begun;
  } const moments[]{
      {[] { EventEmitter::Emit(StarChangeEvent()); }, "4 "},
      {[] { EventEmitter::Emit(CompanySettleEvent{.roomId = 102101}); }, ""},
      {[] { EventEmitter::Emit(CompanySettleEvent{.roomId = 102104}); }, "5 "},
      {[] { EventEmitter::Emit(SceneShowCompanyLvUpEvent{.roomId = 102101}); }, "6 "},
      {[] { EventEmitter::Emit(BuildRoomEndEvent{.roomId = 102101}); }, ""},
      {[] { EventEmitter::Emit(BuildRoomEndEvent{.roomId = 102104}); }, "7 "},
      {[] { EventEmitter::Emit(BuildRoomStartEvent{.roomId = 102106}); }, ""},
      {[] { EventEmitter::Emit(BuildRoomStartEvent{.roomId = 102104}); }, "8 "},
      {[] { EventEmitter::Emit(SceneShowRoomBrokerEvent{.roomId = 102101}); }, "9 14 "},
      {[] { EventEmitter::Emit(PowerChangeEvent{.notEnoughtPower = false}); }, ""},
      {[] { EventEmitter::Emit(PowerChangeEvent{.notEnoughtPower = true}); }, "10 "},
      {[] { EventEmitter::Emit(CanContractCompanyEvent{.roomId = 102101}); }, ""},
      {[] { EventEmitter::Emit(CanContractCompanyEvent{.roomId = 102104}); }, "11 "},
      {[] { EventEmitter::Emit(StartGameTimeEvent()); }, "12 "},
      {[] { EventEmitter::Emit(StoreCanUnlockEvent()); }, "13 "},
      {[] { EventEmitter::Emit(ComposeTimesEvent()); }, ""},
      {[] {
         // The moment before emitted the same event with no sauce in the bag and began nothing;
         // with one sauce lesson 15 begins.
         BagController::AddItem(EAddWay::Task, sauce, 1);
         EventEmitter::Emit(ComposeTimesEvent());
       },
       "15 "},
      {[] { EventEmitter::Emit(CreatOrderEvent()); }, "16 "},
  };
  for (const uint32_t gid : Table<Tables::tGuideGroup>::TableKeys()) Lessons().AddGuideGroup(gid);
  for (size_t i = 0; i < std::size(moments); ++i) {
    moments[i].happen();
    EXPECT_EQ(TakeBegun(), moments[i].begun) << i;
    moments[i].happen();
    EXPECT_EQ(TakeBegun(), "") << "what runs doesn't begin again: " << i;
  }
}

TEST_F(GuideModelTest, OneLessonLeadsToTheNext) {
  Fill<Tables::tGuideGroup>(
      R"([{"id":1,"keepEvent":4,"nextId":2,"completedIdOnStart":[7],"completedIdOnFinish":[8]},
      {"id":2,"keepEvent":9,"nextId":3},{"id":3,"keepEvent":4}])");
  // Starting lesson 1 finishes 7 at once through completedIdOnStart, while 8 has to wait for the
  // end of the lesson.
  Lessons().AddGuideGroup(1);
  Star();
  EXPECT_EQ(State(), "waits runs 1 done 7 ");
  // A break undoes the start completely: 1 waits again and 7 is taken out of the finished set.
  Lessons().BreakGuideGroup(1);
  EXPECT_EQ(State(), "waits 1 runs done ");
  Finish(1);
  EXPECT_EQ(State(), "waits 1 runs done ") << "what was broken off can't end any more";
  Restart();
  Lessons().LoadGuideData();
  Star();
  // The end adds 1 itself, then 8 from completedIdOnFinish, and puts the next lesson, 2, among
  // those that wait.
  Finish(1);
  EXPECT_EQ(State(), "waits 2 runs done 7 1 8 ");
  // A finished lesson can't be added again.
  Lessons().AddGuideGroup(1);
  EXPECT_EQ(State(), "waits 2 runs done 7 1 8 ");

  // This begins lesson 2. The star then comes while 3 isn't even waiting yet, but it is
  // remembered, so 3 runs as soon as 2 ends. Skipping finishes 2 as success would, since it names
  // no learntBy.
  EventEmitter::Emit(SceneShowRoomBrokerEvent());
  Star();
  Finish(2, LocalCode::SKIP);
  EXPECT_EQ(State(), "waits runs 3 done 7 1 8 2 ") << "a star during the lesson before counts";
}

TEST_F(GuideModelTest, LessonsCutShortComeBack) {
  Fill<Tables::tGuideGroup>(
      R"([{"id":1,"keepEvent":4,"reGuideIdOnBreak":1},{"id":2,"keepEvent":4,"reGuideIdOnBreak":3},
      {"id":3,"keepEvent":9},{"id":4,"keepEvent":4,"breakRestartType":2},{"id":5,"keepEvent":4},{"id":6,"keepEvent":9}])");
  for (const uint32_t gid : {1, 2, 4, 5, 6}) Lessons().AddGuideGroup(gid);
  // A real star, not just the event, because lesson 1 has to find it again after the restart.
  BagController::AddItem(EAddWay::Task, BagController::id_SOURCE_STAR, 1);
  EXPECT_EQ(State(), "waits 6 runs 1 2 4 5 done ");
  Restart();
  Lessons().LoadGuideData();
  // Each broken lesson takes its own way: 1 returns to itself and begins at once, 2 is replaced by
  // 3, which waits for its event, 4 with breakRestartType 2 counts as done, and 5, which names
  // neither, is in no set any more. Lesson 6 had not begun and simply goes on waiting.
  EventEmitter::Emit(StartGameTimeEvent());
  EXPECT_EQ(State(), "waits 6 3 runs 1 done 4 ") << "the star of the first one is still there";
}

// However often that happens.
TEST_F(GuideModelTest, WhatWasCutShortInARoomLeadsThereFirst) {
  Fill<Tables::tGuideGroup>(R"([{"id":1,"keepEvent":12,"roomId":102101,"nextId":2,"reGuideIdOnBreak":1},
      {"id":2,"keepEvent":11,"roomId":102101,"reGuideIdOnBreak":1}])");
  Lessons().AddGuideGroup(2);
  // The first round breaks lesson 2 with nothing finished, the second with 1 already done. Both
  // times 1 has to run again, so it must also leave the finished set.
  for (int i = 0; i < 2; ++i) {
    EventEmitter::Emit(CanContractCompanyEvent{.roomId = 102101});
    EXPECT_EQ(State(), i == 0 ? "waits runs 2 done " : "waits runs 2 done 1 ");
    Restart();
    Lessons().LoadGuideData();
    EventEmitter::Emit(StartGameTimeEvent());
    EXPECT_EQ(State(), "waits runs 1 done ");
    Finish(1);
  }
  // This time lesson 2 was only waiting, not running, and still it is replaced by 1.
  Restart();
  Lessons().LoadGuideData();
  EXPECT_EQ(State(), "waits 1 runs done ") << "it hadn't begun again";
}

TEST_F(GuideModelTest, WhoHasClosedTheRoomIsLedBack) {
  Fill<Tables::tGuideGroup>(R"([{"id":1,"keepEvent":12,"roomId":102101,"nextId":2,"reGuideIdOnBreak":1},
      {"id":2,"keepEvent":11,"roomId":102101,"reGuideIdOnBreak":1,"learntBy":"Tenant","nextId":1008},
      {"id":3,"keepEvent":4},{"id":1008,"keepEvent":4}])");
  // Lesson 3 names no lesson to return to and doesn't lead on to 1008, so LeadBack() finds nothing
  // to do.
  Lessons().AddGuideGroup(3);
  EXPECT_FALSE(Lessons().LeadBack()) << "it isn't one of the first hour";
  Lessons().AddGuideGroup(2);
  EventEmitter::Emit(CanContractCompanyEvent{.roomId = 102101});
  // Lesson 2 has learntBy, so skipping doesn't finish it while its condition is unmet: it waits
  // again instead of passing on to 1008.
  Finish(2, LocalCode::SKIP);
  EXPECT_EQ(State(), "waits 3 2 runs done ") << "nobody has moved in";
  // Replaces the waiting lesson 2 by 1 and begins that at once, without the clock event that 1
  // would otherwise wait for.
  EXPECT_TRUE(Lessons().LeadBack());
  EXPECT_EQ(State(), "waits 3 runs 1 done ");
}

TEST_F(GuideModelTest, WhoKnowsItAllIsLeftAlone) {
  Fill<Tables::tGuideGroup>(
      R"([{"id":1,"keepEvent":4,"reGuideIdOnBreak":1},{"id":2,"keepEvent":4},{"id":3,"keepEvent":4}])");
  Lessons().AddGuideGroup(1);
  Star();
  // 399 stars are one short of the setting, so after the restart lesson 1 is still running. The
  // next star makes 400, and then 2 and 3 are finished too, though they were never added.
  BagController::AddItem(EAddWay::GM, BagController::id_SOURCE_STAR, 399);
  Restart();
  EXPECT_EQ(State(), "waits runs 1 done ");
  BagController::AddItem(EAddWay::GM, BagController::id_SOURCE_STAR, 1);
  Restart();
  EXPECT_EQ(State(), "waits runs done 1 2 3 ");
}

TEST_F(GuideModelTest, WhereNobodyTeachesNothingStaysClosed) {
  // The finished ids come from the setting alone; this test fills no lesson table.
  Framework::SystemSetting::Instance().UseGuide = false;
  Restart();
  EXPECT_EQ(State(), "waits runs done 1 2 3 ");
}

// Whoever was faster than his teacher goes on with what comes next.
TEST_F(GuideModelTest, WhatThePlayerHasDoneAloneIsLearnt) {
  Fill<Tables::tGuideGroup>(R"([{"id":1,"keepEvent":11,"roomId":102101,"nextId":2,"learntBy":"Tenant"},
      {"id":2,"keepEvent":4,"guides":[20],"nextId":3,"learntBy":"Room"},{"id":3,"keepEvent":9}])");
  Fill<Tables::tGuideLogic>(R"([{"id":20,"funcType":2,"roomAregionId":102106}])");
  Lessons().AddGuideGroup(1);
  Floor().CompanySettle(Room("Office_1"), post);
  // The star makes the model look at what is learnt already. Lesson 1 is finished without ever
  // running and passes on to 2, which stays waiting although this star is the event it names.
  Star();
  EXPECT_EQ(State(), "waits 2 runs done 1 ");
  // A room under construction is enough for lesson 2, it needn't be ready.
  Room("Toilet_102").RoomState = RoomState::Building;
  Star();
  EXPECT_EQ(State(), "waits 3 runs done 1 2 ");
}

TEST_F(GuideModelTest, LessonsGiveWhatThePlayerLacks) {
  BagController::AddItem(EAddWay::GM, 2, 3);
  // Fills up to the wanted number instead of adding it: with 3 in the bag and 5 wanted, 2 are
  // added. The shorter lists below leave the count as it is.
  GuideModel::CheckPlayerItemNum({2, 5, 1});
  EXPECT_EQ(BagController::GetItemCount(2), 5u);
  GuideModel::CheckPlayerItemNum({2, 4});
  GuideModel::CheckPlayerItemNum({2});
  EXPECT_EQ(BagController::GetItemCount(2), 5u);
}

}  // namespace
}  // namespace Nuvor::Game
