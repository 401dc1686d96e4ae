/*
 * Checks that tasks can be fulfilled and that the gifts of a day can be reached. CheckTasks first
 * looks at tasks one by one: their type, the way to them, the values they require and the
 * companies they count on. Then CheckOrder compares tasks within a chain, and CheckDay adds up the
 * points of deeds that never run out. The first pass skips tasks whose type has no name.
 */
#include <algorithm>
#include <cctype>

#include "builder/check/Content.h"
#include "builder/check/Rows.h"
#include "mainscreen/tasks/TaskKind.h"

namespace Builder {
namespace {

using namespace Nuvor::Game::Tables;
using Nuvor::Game::PropertyType, Nuvor::Game::TaskKind, Nuvor::Game::TaskType;

// Needs such as tItem name a table, while a plain word such as times doesn't, because its second
// letter is small. The cast is there because isupper is undefined for negative values.
bool IsTable(std::string_view need) {
  return need.size() > 1 && need[0] == 't' && std::isupper(static_cast<unsigned char>(need[1]));
}

void CheckNeeds(const tTask& task, const Rows& rows, Problems& problems) {
  const std::string place = PlaceOf("tTask", task.id, "taskRequire");
  const auto& needs = TaskKind::Of(task).needs;
  // The needs end at the first empty string, and those that begin with a bracket may be left out.
  // So tItem, count, [level] and an empty one allow at most 3 values and at least 2.
  const auto most = static_cast<size_t>(std::ranges::find(needs, "") - needs.begin());
  const auto least = most - static_cast<size_t>(std::ranges::count_if(
                                needs, [](std::string_view need) { return need.starts_with('['); }));
  const size_t count = task.taskRequire.size();
  // Leaving here also keeps the loop below within needs, since count is then no more than most.
  if (count < least || count > most)
    return problems.Add(place, "must have {0} values, not {1}", least, count);
  for (size_t i = 0; i < count; ++i) {
    if (IsTable(needs[i]) && !rows.Has(needs[i], task.taskRequire[i]))
      problems.Add(place, "{0} has no row {1}", needs[i], task.taskRequire[i]);
  }
}

// The player sees one task of a chain at a time: one for stars would hide that he can move already.
void CheckOrder(const tTableRoot& tables, Problems& problems) {
  // Relies on the rows of a chain, those with the same type, standing in the order in which they
  // are played.
  const auto& tasks = tables.tTask.items;
  for (size_t i = 0; i < tasks.size(); ++i) {
    if (tasks[i].taskType != TaskType::upgStar || tasks[i].taskRequire.empty()) continue;
    for (const tTask& later : std::span(tasks).subspan(i + 1)) {
      if (later.type != tasks[i].type || later.taskType != TaskType::buyBuilding || later.taskRequire.empty())
        continue;
      const tProperty* const building = FindRow(tables.tProperty, later.taskRequire[0]);
      const bool isMove =
          building && (building->type == PropertyType::Office || building->type == PropertyType::House);
      // A star task for 10 before a building that needs 8 is reported; one that needs 10 is fine.
      // cmp_less compares rightly even if the two types differ in sign.
      if (isMove && std::cmp_less(building->starNeed, tasks[i].taskRequire[0]))
        problems.Add(PlaceOf("tTask", tasks[i].id), "asks for {0} stars before row {1}, which needs only {2}",
                     tasks[i].taskRequire[0], later.id, building->starNeed);
    }
  }
}

// Small companies don't come back to the last house, unless somebody introduces them.
int64_t CompaniesInLastHouse(const tTableRoot& tables, size_t quality, size_t level) {
  // The last row of tRoomList stands for the last house, so that list must not be empty;
  // CheckCompanies sees to this before it calls.
  const tProperty* const last = FindRow(tables.tProperty, tables.tRoomList.items.back().id);
  // The first quality listed is taken as the lowest. Without a row or a list it is 0.
  const int32_t lowest = last && !last->company_qualities.empty() ? last->company_qualities[0] : 0;
  return std::ranges::count_if(tables.tCompany.items, [&](const tCompany& company) {
    // A lockstate other than 0 lets a company in below the lowest quality, but it must still meet
    // the quality that the task asks for. The size of expMax serves as the highest level a company
    // can reach.
    return (company.company_quality >= lowest || company.lockstate != 0) &&
           std::cmp_greater_equal(company.company_quality, quality) && company.expMax.size() >= level;
  });
}

void CheckCompanies(const tTask& task, const tTableRoot& tables, Problems& problems) {
  const bool hasQuality = task.taskType == TaskType::upgTargetStreamer;
  if ((!hasQuality && task.taskType != TaskType::upgStreamer) || tables.tRoomList.items.empty()) return;
  const std::vector<uint32_t>& need = task.taskRequire;
  // The values are read by position: 5, 3, 10 asks for five companies of quality 3 or better at
  // level 10, and without a quality 5, 10 does so for any. Another number of values can't be read
  // this way.
  if (need.size() != (hasQuality ? 3 : 2)) return;
  const int64_t there = CompaniesInLastHouse(tables, hasQuality ? need[1] : 0, need.back());
  if (std::cmp_less(there, need[0]))
    problems.Add(PlaceOf("tTask", task.id, "taskRequire"),
                 "asks for {0} companies at level {1}, but only {2} come to the last house", need[0],
                 need.back(), there);
}

// Furniture, levels and buildings run out: who has everything must still reach all gifts of a day.
void CheckDay(const tTableRoot& tables, Problems& problems) {
  constexpr uint32_t endless[] = {1003, 1006, 1007, 1008};  // pets, adverts, the wheel, the shop
  constexpr int32_t daily = 1;
  int32_t points = 0, most = 0;
  for (const tActivity& deed : tables.tActivity.items) {
    // Each deed adds its reward once. Were the rewards 30, 20, 30 and 20, a highest daily gift at
    // 100 would pass and one at 110 would not.
    if (std::ranges::count(endless, deed.id) > 0) points += static_cast<int32_t>(deed.reward);
  }
  for (const tActivityAward& gift : tables.tActivityAward.items)
    if (gift.type == daily) most = std::max(most, gift.require);
  if (points < most)
    problems.Add("tables/tActivity.csv",
                 "what can be done for ever brings {0} points a day, and a gift needs {1}", points, most);
}

}  // namespace

void CheckTasks(const Content& content, Problems& problems) {
  const Rows rows(content.tables);
  for (const tTask& task : content.tables.tTask.items) {
    if (Engine::NameOf(task.taskType).empty()) continue;  // reported with the other names
    if (task.taskType == TaskType::targetAD)
      problems.Add(PlaceOf("tTask", task.id, "taskType"), "can never be finished");
    // Only an ifIndex of 1 calls for a way; with other values a task may lack one.
    if (task.ifIndex == 1 && !TaskKind::Of(task).way)
      problems.Add(PlaceOf("tTask", task.id, "ifIndex"), "no way leads there");
    CheckNeeds(task, rows, problems);
    CheckCompanies(task, content.tables, problems);
  }
  CheckOrder(content.tables, problems);
  CheckDay(content.tables, problems);
}

}  // namespace Builder
