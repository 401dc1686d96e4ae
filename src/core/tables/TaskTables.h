#pragma once

#include "core/tables/TableItem.h"
#include "foundation/systems/SystemEntry.h"

namespace Nuvor::Game {

// What a task counts: src/mainscreen/tasks/TaskKind.cpp says all of each.
enum class TaskType {
  unlockRoom,
  getStreamer,
  AD,
  upgStreamer,
  upgTargetStreamer,
  upgStar,
  buyBuilding,
  buyFur,
  getStaff,
  targetAD,
  roomBuyFur
};
constexpr auto NamesOf(TaskType) { return Engine::NamesInCode<TaskType>(); }

}  // namespace Nuvor::Game

namespace Nuvor::Game::Tables {

// Task chains, worked off in table order. Ids are saved: never reuse one.
struct tTask : TableItem {
  uint32_t type = 0;      // chain 0, 1 or 2; any other: never shown
  TaskType taskType{};    // targetAD can never be finished: do not use it
  uint32_t taskCopy = 0;  // text id
  // What TaskKind::needs says of its kind: [room] for unlockRoom, [pieces, level, furniture category] for
  // buyFur, and so on. There a value that is called like a table is the id of one of its rows, and one in
  // brackets may be missing. `tools/content check` finds rows with too few values, and with ids that lead
  // nowhere.
  std::vector<uint32_t> taskRequire;
  int32_t reward = 0;         // amount
  uint32_t currencyType = 0;  // item id: cash or diamonds
  int32_t expReward = 0;      // not read
  int32_t ifIndex = 0;        // 1: offers a jump
  SystemEntry toPage{};       // not read: its kind knows the way

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"type", 2, &tTask::type}, Field{"taskType", 3, &tTask::taskType},
                     Field{"taskCopy", 4, &tTask::taskCopy}, Field{"taskRequire", 5, &tTask::taskRequire},
                     Field{"reward", 6, &tTask::reward}, Field{"currencyType", 7, &tTask::currencyType},
                     Field{"expReward", 8, &tTask::expReward}, Field{"ifIndex", 9, &tTask::ifIndex},
                     Field{"toPage", 10, &tTask::toPage});
  }
};

// The share task, in the columns of tTask; only the first row is used.
struct tDailyTask : TableItem {
  uint32_t type = 0;                  // not read
  TaskType taskType{};                // not read
  uint32_t taskCopy = 0;              // text id, {0} = shares
  std::vector<uint32_t> taskRequire;  // [number of shares]
  int32_t reward = 0;                 // cash amount
  uint32_t currencyType = 0;          // not read
  int32_t expReward = 0;              // not read
  int32_t ifIndex = 0;                // not read
  SystemEntry toPage{};               // not read

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"type", 2, &tDailyTask::type}, Field{"taskType", 3, &tDailyTask::taskType},
               Field{"taskCopy", 4, &tDailyTask::taskCopy}, Field{"taskRequire", 5, &tDailyTask::taskRequire},
               Field{"reward", 6, &tDailyTask::reward}, Field{"currencyType", 7, &tDailyTask::currencyType},
               Field{"expReward", 8, &tDailyTask::expReward}, Field{"ifIndex", 9, &tDailyTask::ifIndex},
               Field{"toPage", 10, &tDailyTask::toPage});
  }
};

// Activity tasks; row ids fixed: 1001 furniture upgraded, 1002 company level claimed, 1003 pet fed, 1004
// company at top level, 1005 city building or house bought or upgraded, 1006 advert watched, 1007 wheel
// reward, 1008 shop purchase.
struct tActivity : TableItem {
  uint32_t taskDesc = 0;  // text id
  int32_t threhold = 0;   // count to reach
  int32_t isGoto = 0;     // 1: go button
  uint32_t reward = 0;    // activity points
  int32_t toPage = 0;     // SystemEntry, -1 lucky wheel, 37 pets

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"taskDesc", 2, &tActivity::taskDesc}, Field{"threhold", 3, &tActivity::threhold},
                     Field{"isGoto", 4, &tActivity::isGoto}, Field{"reward", 5, &tActivity::reward},
                     Field{"toPage", 6, &tActivity::toPage});
  }
};

// Activity gifts.
struct tActivityAward : TableItem {
  int32_t type = 0;     // 1 daily, 2 weekly
  std::string icon;     // sprite
  int32_t require = 0;  // points needed
  // [tDropGroup id]; only the first value counts; Currency, Prop and Pet items only
  std::vector<int32_t> reward;

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"type", 2, &tActivityAward::type},
                                           Field{"icon", 3, &tActivityAward::icon},
                                           Field{"require", 4, &tActivityAward::require},
                                           Field{"reward", 5, &tActivityAward::reward});
  }
};

// Lucky-wheel slots, one row per slot of the wheel template in the same order. Their drop groups hold only
// Currency and Pet items; the first item is the one shown.
struct tTurntable : TableItem {
  uint32_t index = 0;         // tDropGroup id
  int32_t num = 0;            // 1: pet slot: the backup takes over once the pet is owned
  std::string icon;           // sprite
  int32_t count = 0;          // not read
  int32_t weight = 0;         // draw weight; the sum is at least 1
  uint32_t backup_index = 0;  // tDropGroup id of the backup
  std::string backup_icon;    // sprite
  int32_t backup_weight = 0;  // weight of the backup
  int32_t angle = 0;          // degrees at which the wheel stops here

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"index", 2, &tTurntable::index}, Field{"num", 3, &tTurntable::num},
               Field{"icon", 4, &tTurntable::icon}, Field{"count", 5, &tTurntable::count},
               Field{"weight", 6, &tTurntable::weight}, Field{"backup_index", 7, &tTurntable::backup_index},
               Field{"backup_icon", 8, &tTurntable::backup_icon},
               Field{"backup_weight", 9, &tTurntable::backup_weight}, Field{"angle", 10, &tTurntable::angle});
  }
};

}  // namespace Nuvor::Game::Tables
