/*
 * Checks where TaskWay::To sends the player for a task, by running the trip it returns and
 * comparing the events this emits. Recorders registered with Note turn an event into a short text.
 * TakeEvents hands back the texts gathered so far, each followed by a space, and starts afresh, so
 * events from the preparation have to be taken before the step under test. The rows come from JSON
 * in the form the tables use, and the last test keeps the delegate from an event to ask on while
 * the rooms change.
 */
#include "building/BuildingTest.h"
#include "core/events/FloorEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "mainscreen/tasks/TaskWay.h"

namespace Nuvor::Game {
namespace {

class TaskWayTest : public BuildingTest {
 protected:
  // A task may have no way, in which case the trip is empty and nothing is called. The tests see
  // this as an empty text from TakeEvents.
  static void Go(const Tables::tTask& task) {
    if (const Trip way = TaskWay::To(task)) way();
  }
};

// Office 1 stands, with a third desk to buy; the property centre is built, too, Office 2 is not.
TEST_F(TaskWayTest, LeadsToThePlaceOfATask) {
  Room("PropertyCenter_100").RoomState = RoomState::Built;
  // Both desks stand in Office 2, which isn't built. The buyFur case below still leads to 102101
  // with index 2, the third desk of Office 1 counted from 0.
  SetLevel("Office_2", desk, 0, 1);
  SetLevel("Office_2", desk, 1, 1);
  Note<JumpToRoomEvent>([](const JumpToRoomEvent& event) { return std::to_string(event.roomid); });
  Note<ChangeFurIndexEvent>([](const ChangeFurIndexEvent& event) { return std::to_string(event.index); });
  const auto toOffice2 =
      Engine::ReadJson<Tables::tTask>(R"({"taskType":"unlockRoom","taskRequire":[102104],"ifIndex":1})");
  // This has to run before the stars are given: with two stars in the bag the same task answers
  // 102106, as the first case below shows.
  Go(toOffice2);
  EXPECT_EQ(TakeEvents(), "102101 0 ") << "two stars are missing, and can be had there";
  Give(BagController::id_SOURCE_STAR, 2);
  const struct {
    const char* task;
    const char* way;
  } cases[] = {{R"("taskType":"unlockRoom","taskRequire":[102104])", "102106 "},  // that comes first
               {R"("taskType":"unlockRoom","taskRequire":[102210])", ""},
               {R"("taskType":"getStreamer","taskRequire":[1])", "102101 "},
               {R"("taskType":"buyFur","taskRequire":[9,1,103104])", "102101 2 "},
               {R"("taskType":"buyFur","taskRequire":[9,1,103199])", ""},
               {R"("taskType":"getStaff","taskRequire":[1,1,106001])", "102103 2 "},
               {R"("taskType":"getStaff","taskRequire":[3,1,106001])", ""},
               {R"("taskType":"roomBuyFur","taskRequire":[102104,2,2,103104])", "102106 "},
               {R"("taskType":"roomBuyFur","taskRequire":[102101,9,1,103104])", ""},
               {R"("taskType":"upgStar","taskRequire":[9])", "102101 0 "},
               {R"("taskType":"upgStreamer","taskRequire":[1,2])", "102101 "}};  // to let
  for (const auto& each : cases) {
    SCOPED_TRACE(each.task);
    // Format turns doubled braces into single ones, so the upgStar case becomes
    // {"taskType":"upgStar","taskRequire":[9],"ifIndex":1}.
    auto row = Engine::ReadJson<Tables::tTask>(Engine::Format("{{{0},\"ifIndex\":1}}", each.task));
    Go(row);
    EXPECT_EQ(TakeEvents(), each.way);
    // The same row with ifIndex 0 has to emit nothing, also where it has just led somewhere.
    row.ifIndex = 0;
    Go(row);
    EXPECT_EQ(TakeEvents(), "");
  }
}

TEST_F(TaskWayTest, LeadsToTheTenantWithTheShortestWay) {
  Note<JumpToRoomEvent>([](const JumpToRoomEvent& event) { return std::to_string(event.roomid); });
  Note<MainCameraFocusEvent>(
      [](const MainCameraFocusEvent& event) { return Engine::Format("see {0}", event.targetId); });
  Room("Office_2").RoomState = Room("Office_3").RoomState = RoomState::Built;
  Companies().NotifyCompanySettle("Office_1", post);
  Companies().NotifyCompanySettle("Office_2", socks);
  // The head start in experience makes socks the nearer tenant for level 1, so the first answer is
  // its office, 102104, and not 102101, where post lives.
  Companies().GetCompanyData(socks).Exp = 95;
  const auto go = [&](int32_t level) {
    Go(Engine::ReadJson<Tables::tTask>(
        Engine::Format(R"({{"taskType":"upgStreamer","taskRequire":[1,{0}],"ifIndex":1}})", level)));
    return TakeEvents();
  };
  // Drops what was noted while the tenants moved in, so that the first answer holds the events of
  // its own trip alone.
  TakeEvents();
  EXPECT_EQ(go(1), "102104 ");
  EXPECT_EQ(go(2), "102101 ") << "the other one has a single level";
  EXPECT_EQ(go(3), "102105 ") << "somebody else has to move in";
  // A level listed here changes the answer to the same task from a jump into the room to a focus
  // of the main camera on it.
  Companies().GetCompanyData(socks).ListAwardLvl = {1};
  EXPECT_EQ(go(1), "see 102104 ") << "the level waits for a tap";
}

// Office 2 needs two stars and the toilets, which can be built at once. The others are let.
TEST_F(TaskWayTest, TellsWhatAnotherCompanyWaitsFor) {
  Room("Office_3").RoomState = RoomState::Built;
  Companies().NotifyCompanySettle("Office_1", post);
  Companies().NotifyCompanySettle("Office_3", socks);
  Note<JumpToRoomEvent>([](const JumpToRoomEvent& event) { return std::to_string(event.roomid); });
  Note<TipsEvent>([](const TipsEvent&) { return "tip"; });
  const auto row =
      Engine::ReadJson<Tables::tTask>(R"({"taskType":"getStreamer","taskRequire":[2],"ifIndex":1})");
  TakeEvents();
  Go(row);
  EXPECT_EQ(TakeEvents(), "102106 ");
  // With the toilets built, the stars are what is left to get. The unchanged row now leads to
  // 102101, and a tip comes with it.
  Room("Toilet_102").RoomState = RoomState::Built;
  Go(row);
  EXPECT_EQ(TakeEvents(), "102101 tip ") << "stars are missing";
}

TEST_F(TaskWayTest, LeadsOnUntilTheTaskIsDone) {
  Engine::Delegate<std::optional<size_t>()> next;
  Note<ChangeFurIndexEvent>([&](const ChangeFurIndexEvent& event) {
    // Copied out of the event, because the test calls it after Go has returned and the levels have
    // changed.
    next = event.next;
    return "";
  });
  const auto row =
      Engine::ReadJson<Tables::tTask>(R"({"taskType":"buyFur","taskRequire":[2,2,103104],"ifIndex":1})");
  for (uint32_t i = 0; i < 2; ++i) SetLevel("Office_2", desk, i, 2);  // isn't built, and doesn't count
  Go(row);
  // Two desks of level 2 are wanted. Once desk 0 has it, next names index 1; once desk 1 has it
  // too, next is empty and the leading ends.
  SetLevel("Office_1", desk, 0, 2);
  EXPECT_EQ(next(), 1u);
  SetLevel("Office_1", desk, 1, 2);
  EXPECT_EQ(next(), std::nullopt) << "a third desk isn't asked for";
}

}  // namespace
}  // namespace Nuvor::Game
