/*
 * Checks tasks from three sides: how each kind measures its progress in the live game, how the
 * model lists them in three chains and pays them, and what goal the player is told. Tasks are read
 * from small JSON rows, and the building fixture supplies the rooms, companies and furniture to
 * measure. Progress is a snapshot that Refresh takes, while the chains change when tasks are
 * claimed or finished. Most cases therefore change the game first and then look at the task again.
 */
#include "building/BuildingTest.h"
#include "core/events/HostEvents.h"
#include "core/tables/TaskTables.h"
#include "mainscreen/tasks/TaskGoal.h"
#include "mainscreen/tasks/TaskModel.h"
#include "story/NPCEventModel.h"
#include "town/CityMapData.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

class TaskModelTest : public BuildingTest {
 protected:
  static TaskModel& Tasks() { return The<TaskModel>(); }
  // Writes the chains one after the other, each closed by a bar, so "1 3 | | 2 | " means that the
  // middle one is empty.
  static std::string Ids() {
    std::string ids;
    for (const auto& chain : Tasks().allTask) {
      for (const Task& task : chain) ids += std::to_string(task.Config().id) + ' ';
      ids += "| ";
    }
    return ids;
  }
};

// One of two offices stands, with two desks of level 1 and one of level 2.
TEST_F(TaskModelTest, EachKindMeasuresTheGame) {
  Companies().NotifyCompanySettle("Office_1", post);
  Companies().GetCompanyData(post).Lvl = 2;
  Companies().GetCompanyData(socks).Lvl = 1;
  SetLevel("Office_1", desk, 2, 2);
  // This office isn't built, so its desk must not count, whatever its level. The buyFur case below
  // finds three desks, not four.
  RoomController::GetFurnitureData(Room("Office_2"), desk, 0).Lvl = 3;
  // Item 3 is the stars, so the upgStar cases measure against 4.
  BagController::AddItem(EAddWay::Task, 3, 4);
  The<NPCEventModel>().SetCashTimes();
  The<PropertyData>().boughtList = {101302, 101501};
  The<CityMapData>().dicBuildingData.Set(101501, {.buildingId = 101501, .buildingLv = 3});
  Fill<Tables::tCompany>(R"([{"id":104001,"company_quality":3},{"id":104002,"company_quality":1}])");
  const struct {
    const char* task;
    const char* process;
    float value;
    bool isFinish;
  } cases[] = {{R"("taskType":"unlockRoom","taskRequire":[102101])", "1/1", 1, true},
               {R"("taskType":"unlockRoom","taskRequire":[102104])", "0/1", 0, false},
               {R"("taskType":"getStreamer","taskRequire":[1])", "1/1", 1, true},
               {R"("taskType":"AD","taskRequire":[4])", "1/4", 0.25f, false},
               {R"("taskType":"upgStreamer","taskRequire":[2,1])", "2/2", 1, true},
               {R"("taskType":"upgStreamer","taskRequire":[2,2])", "1/2", 0.5f, false},
               {R"("taskType":"upgTargetStreamer","taskRequire":[2,2,1])", "1/2", 0.5f, false},
               {R"("taskType":"upgStar","taskRequire":[10])", "4/10", 0.4f, false},
               {R"("taskType":"upgStar","taskRequire":[3])", "3/3", 1, true},
               {R"("taskType":"upgStar","taskRequire":[0])", "0/0", 1, true},
               {R"("taskType":"buyBuilding","taskRequire":[101302])", "1/1", 1, true},
               {R"("taskType":"buyBuilding","taskRequire":[101301])", "0/1", 0, false},
               {R"("taskType":"buyBuilding","taskRequire":[101501,4])", "3/4", 0.75f, false},
               {R"("taskType":"buyFur","taskRequire":[4,1,103104])", "3/4", 0.75f, false},
               {R"("taskType":"getStaff","taskRequire":[1,1,106011])", "1/1", 1, true},
               {R"("taskType":"getStaff","taskRequire":[1,2,106011])", "0/1", 0, false},
               {R"("taskType":"targetAD","taskRequire":[1])", "0/1", 0, false},
               {R"("taskType":"roomBuyFur","taskRequire":[102101,1,2,103104])", "1/1", 1, true},
               {R"("taskType":"roomBuyFur","taskRequire":[102104,1,1,103104])", "0/1", 0, false}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.task);
    // Doubled braces are how Format writes a single one; {0} takes the fields of the case.
    const auto row = Engine::ReadJson<Tables::tTask>(Engine::Format("{{\"id\":1,{0}}}", each.task));
    Task task(row);
    // Nothing is measured before Refresh, so even a task whose goal is already met starts as
    // unfinished.
    EXPECT_FALSE(task.IsFinish());
    task.Refresh();
    EXPECT_EQ(task.GetProcess(), each.process);
    EXPECT_EQ(task.GetProcessValue(), each.value);
    EXPECT_EQ(task.IsFinish(), each.isFinish);
  }
}

TEST_F(TaskModelTest, ListsWhatIsLeftAndPaysEachOnce) {
  Fill<Tables::tTask>(R"([{"id":1,"taskType":"upgStar","taskRequire":[1],"reward":450,"currencyType":2},
      {"id":2,"type":2,"taskType":"upgStar","taskRequire":[9]},{"id":3,"taskType":"upgStar","taskRequire":[5]},
      {"id":4,"type":3,"taskType":"upgStar"}])");
  // Listing twice must not double the entries. The type chooses the chain: 0 the first and 2 the
  // third, while the task of type 3 is in none.
  for (int opening = 0; opening < 2; ++opening) Tasks().InitTaskList();
  EXPECT_EQ(Ids(), "1 3 | | 2 | ");
  EXPECT_FALSE(Tasks().ContainsFinishTask());
  EXPECT_FALSE(Tasks().Claim(1, {0, 0}, 0)) << "not done yet";
  BagController::AddItem(EAddWay::Task, 3, 1);
  EXPECT_TRUE(Tasks().ContainsFinishTask());
  const uint32_t before = BagController::GetCashNum();
  // Task 3 isn't done and pays nothing, task 1 pays its 450, and the second claim of it pays
  // nothing.
  for (const uint32_t id : {3, 1, 1}) Tasks().Claim(id, {0, 0}, 0);
  EXPECT_EQ(BagController::GetCashNum() - before, 450u);
  EXPECT_FALSE(Tasks().ContainsFinishTask());
  EXPECT_EQ(Ids(), "3 | | 2 | ");
  // A new listing leaves out what was claimed, so task 1 doesn't return.
  Tasks().InitTaskList();
  EXPECT_EQ(Ids(), "3 | | 2 | ");
}

// The player sees three tasks as long as there are as many.
TEST_F(TaskModelTest, FurnitureTakesThePlaceOfWhatIsOver) {
  Fill<Tables::tTask>(
      R"([{"id":1,"taskType":"upgStar","taskRequire":[0]},{"id":2,"type":1,"taskType":"buyFur"},
      {"id":3,"type":1,"taskType":"buyFur"},{"id":4,"type":1,"taskType":"buyFur"}])");
  Tasks().InitTaskList();
  // Furniture tasks have type 1, but the third chain has none of its own and borrows 3. Task 4
  // waits behind 2 as a spare.
  EXPECT_EQ(Ids(), "1 | 2 4 | 3 | ");
  Tasks().Claim(1, {0, 0}, 0);
  // The first chain ran empty, so the waiting 4 moves there. Chains 2 and 3 keep their only tasks.
  EXPECT_EQ(Ids(), "4 | 2 | 3 | ");
  Tasks().InitTaskList();
  // With no spare left the chains stay empty, and finishing the last tasks must not fail.
  for (const uint32_t id : {2, 3, 4}) Tasks().AddFinishTask(id);
  EXPECT_EQ(Ids(), "| | | ");
}

// Office 2 needs 2 stars and costs 2,000.
TEST_F(TaskModelTest, TellsWhatIsMissingUntilARoomCanBeBuilt) {
  const auto row = Engine::ReadJson<Tables::tTask>(R"({"taskType":"unlockRoom","taskRequire":[102104]})");
  Task task(row);
  EXPECT_TRUE(TaskGoal::Of(task).text.ends_with("· 0/2"));
  // Stars come first: until there are two, the text counts them. After that it turns to the cash,
  // and 500 of 2,000 make 25%.
  BagController::AddItem(EAddWay::Task, 3, 2);
  BagController::AddItem(EAddWay::Task, 2, 500);
  EXPECT_TRUE(TaskGoal::Of(task).text.ends_with("· 25%"));
  // The task is never refreshed here, so the goal has to come from the room itself: a time while
  // it is being built, the reward once it stands.
  Room("Office_2").RoomState = RoomState::Building;
  EXPECT_EQ(TaskGoal::Of(task).unit, TaskGoal::Unit::Time);
  Room("Office_2").RoomState = RoomState::Built;
  EXPECT_EQ(TaskGoal::Of(task).unit, TaskGoal::Unit::Reward);
}

}  // namespace
}  // namespace Nuvor::Game
