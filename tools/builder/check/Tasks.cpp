#include "builder/check/Content.h"
#include "builder/check/Rows.h"

namespace Builder {
namespace {

using Nuvor::Game::TaskType;

// How many values a task needs, which of them is the row of what is counted, and how many more it may have.
constexpr struct {
  TaskType type;
  size_t count, place = 0;
  std::string_view table = {};
  size_t more = 0;
} needs[] = {
    {TaskType::unlockRoom, 1, 0, "tRoomType"},
    {TaskType::getStreamer, 1},
    {TaskType::AD, 1},
    {TaskType::upgStreamer, 2},
    {TaskType::upgTargetStreamer, 3},
    {TaskType::upgStar, 1},
    {TaskType::buyBuilding, 1, 0, "tProperty", 1},
    {TaskType::buyFur, 3, 2, "tFurnitureType"},
    {TaskType::getStaff, 3, 2, "tPropertyStaffType"},
    {TaskType::roomBuyFur, 4, 0, "tRoomType"},
    {TaskType::roomBuyFur, 4, 3, "tFurnitureType"},
};

}  // namespace

void CheckTasks(const Content& content, Problems& problems) {
  const Rows rows(content.tables);
  for (const auto& task : content.tables.tTask.items) {
    const std::string place = PlaceOf("tTask", task.id, "taskRequire");
    if (task.taskType == TaskType::targetAD)
      problems.Add(PlaceOf("tTask", task.id, "taskType"), "can never be finished");
    for (const auto& need : needs) {
      if (need.type != task.taskType) continue;
      if (task.taskRequire.size() < need.count || task.taskRequire.size() > need.count + need.more) {
        problems.Add(place, "must have {0} values, not {1}", need.count, task.taskRequire.size());
      } else if (!need.table.empty() && !rows.Has(need.table, task.taskRequire[need.place])) {
        problems.Add(place, "{0} has no row {1}", need.table, task.taskRequire[need.place]);
      }
    }
  }
}

}  // namespace Builder
