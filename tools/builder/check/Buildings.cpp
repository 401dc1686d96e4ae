/*
 * Checks that buildings can be loaded, finished and left for the next one. Levels and breakdowns
 * are checked from the tables alone; the rest needs rows for rooms and furniture, and uses one
 * Rooms index built from the tables. Buildings are then taken in the order of tRoomList, because
 * the check of moves compares each room with the one of the same name that came before. One
 * Conditions object serves all buildings, so that what it has found about furniture rows is kept
 * between rooms.
 */
#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <set>

#include "builder/check/Content.h"
#include "builder/check/Rooms.h"
#include "building/RoomCategory.h"

namespace Builder {
namespace {

using namespace Nuvor::Game::Tables;
using Nuvor::Game::RoomCategory;
using Room = const tRoomType*;

void CheckLevels(std::string_view table, const std::map<int64_t, std::vector<int32_t>>& levels,
                 Problems& problems) {
  // The pair is copied, because the map is const and the list gets sorted.
  for (auto [kind, found] : levels) {
    std::ranges::sort(found);
    for (size_t i = 0; i < found.size(); ++i) {
      // After sorting, the value at i must be i + 1, which catches gaps and repeats alike: 1, 2, 4
      // stops at 4, and 1, 2, 2 at the second 2. Once one is off, later ones tend to be off too,
      // so only the first is reported.
      if (found[i] == static_cast<int32_t>(i + 1)) continue;
      problems.Add("tables/" + std::string(table) + ".csv",
                   "the levels of {0} must run 1, 2, 3 ...: look at level {1}", kind, found[i]);
      break;
    }
  }
}

void CheckAllLevels(const tTableRoot& tables, Problems& problems) {
  std::map<int64_t, std::vector<int32_t>> furniture, staff, stores;
  for (const auto& row : tables.tFurniture.items) furniture[row.furniture_id].push_back(row.level);
  for (const auto& row : tables.tPropertyStaff.items) staff[row.furniture_id].push_back(row.level);
  for (const auto& row : tables.tStorelevel.items) stores[row.storeID].push_back(row.level);
  CheckLevels("tFurniture", furniture, problems);
  CheckLevels("tPropertyStaff", staff, problems);
  CheckLevels("tStorelevel", stores, problems);
}

bool FromTheStart(Room room) { return room->unlock_require == 0 && room->unlock_room == 0; }

std::map<int32_t, int> CountKinds(Room room) {
  std::map<int32_t, int> kinds;
  for (const auto& slot : room->floor_list) ++kinds[slot[0]];
  return kinds;
}

bool HasKind(const tRoomType::Rows& slots, int32_t kind) {
  return std::ranges::any_of(slots, [&](const auto& slot) { return !slot.empty() && slot[0] == kind; });
}

void CheckBuilding(const tRoomList& building, const std::vector<Room>& rooms, Problems& problems) {
  const std::string place = PlaceOf("tRoomList", building.id, "room_list");
  // The second value of a slot is the level its furniture starts with, as CheckStars also reads
  // it; above 0 means that something stands there already.
  const bool furnished = std::ranges::any_of(rooms, [](Room room) {
    return FromTheStart(room) &&
           std::ranges::any_of(room->floor_list, [](const auto& slot) { return slot[1] > 0; });
  });
  if (!furnished)
    problems.Add(place, "no room stands there from the start with furniture in it: loading never ends");
  for (const char* name : {"ManagerRoom_104", "PropertyCenter_100", "ShuiDianFang_103"}) {
    if (std::ranges::find(rooms, name, &tRoomType::object_name) == rooms.end())
      problems.Add(place, "lacks {0}", name);
  }
}

// Saves know rooms by name, also after a move to the next building.
void CheckMoves(const std::vector<Room>& rooms, std::map<std::string, Room>& before, Problems& problems) {
  for (const Room room : rooms) {
    // try_emplace leaves an entry that is there alone, so earlier points either at this room, just
    // added, or at the last one seen under its name.
    const auto [earlier, added] = before.try_emplace(room->object_name, room);
    if (!added) {
      if (room->room_category != earlier->second->room_category) {
        problems.Add(PlaceOf("tRoomType", room->id, "room_category"), "{0} has another one in row {1}",
                     room->object_name, earlier->second->id);
      }
      std::map<int32_t, int> now = CountKinds(room);
      for (const auto& [kind, count] : CountKinds(earlier->second)) {
        // A kind that the new room lacks gets 0 from the map and is reported with 0 places. More
        // places than before do no harm: 2 before and 3 now pass, 2 before and 1 now don't.
        if (now[kind] >= count) continue;
        problems.Add(PlaceOf("tRoomType", room->id, "tFloor_list"),
                     "has {0} places for {1}, but {2} in row {3}", now[kind], kind, count,
                     earlier->second->id);
      }
    }
    // The next building is compared with this room and not with the first one of that name, as
    // players move one building at a time.
    earlier->second = room;
  }
}

void CheckUnlocking(const tRoomList& building, const std::vector<Room>& rooms, Problems& problems) {
  std::map<int32_t, int32_t> first;  // room to the one that must be built first
  for (const Room room : rooms) first[static_cast<int32_t>(room->id)] = room->unlock_room;
  for (const Room room : rooms) {
    int32_t needed = room->unlock_room;
    // Without a circle the chain reaches 0 or leaves the building within as many steps as there
    // are rooms, so the limit only cuts off circles. If 5 needs 6 and 6 needs 5, needed goes 6, 5,
    // 6, 5 and is still a room of the building when the steps run out.
    for (size_t steps = 0; needed != 0 && first.contains(needed) && steps <= rooms.size(); ++steps)
      needed = first[needed];
    if (needed == 0) continue;
    const std::string place = PlaceOf("tRoomType", room->id, "unlock_room");
    // What is left is not 0, so either the steps ran out within the building or the chain stopped
    // at an id that it doesn't have.
    if (first.contains(needed)) {
      problems.Add(place, "leads back to this room, so that it can never be built");
    } else {
      problems.Add(place, "{0} isn't in building {1}", needed, building.id);
    }
  }
}

// Furniture and staff may ask for each other within a room.
class Conditions {
 public:
  Conditions(const tTableRoot& tables, const Rooms& rooms, Problems& problems)
      : tables(tables), rooms(rooms), problems(problems) {}

  // CountKinds serves here to visit each kind once, however many places it has. All levels of the
  // kind are looked at, since the player may buy them one after the other in this room.
  void CheckRoom(Room room) {
    for (const auto& [kind, count] : CountKinds(room)) {
      const auto levels = rooms.furniture.find(kind);
      if (levels == rooms.furniture.end()) {
        problems.Add(PlaceOf("tRoomType", room->id, "tFloor_list"), "tFurniture has no {0}", kind);
        continue;
      }
      for (const tFurniture* row : levels->second) {
        const auto* piece = FindRow(tables.tFurniture, row->hire_condition);
        const auto* person = FindRow(tables.tPropertyStaff, row->hire_staffcondition);
        // A condition names a row, thus a certain level, but here only the kind matters: the room
        // needs some place for it. Conditions whose id has no row are passed over.
        if (piece && !HasKind(room->floor_list, piece->furniture_id))
          Report("tFurniture", row, "hire_condition", room);
        if (person && !HasKind(room->propertystaff_list, person->furniture_id)) {
          Report("tFurniture", row, "hire_staffcondition", room);
        }
      }
    }
    for (const auto& place : room->propertystaff_list) {
      if (place.empty() || rooms.staff.contains(place[0])) continue;
      problems.Add(PlaceOf("tRoomType", room->id, "tPropertystaff_list"), "tPropertyStaff has no {0}",
                   place[0]);
    }
  }

  void CheckCircles() {
    for (const auto& row : tables.tFurniture.items) {
      std::set<uint32_t> open;
      if (Circles(&row, open)) {
        problems.Add(PlaceOf("tFurniture", row.id),
                     "can never be bought: its conditions ask for it in the end");
      }
    }
  }

 private:
  void Report(std::string_view table, const tFurniture* row, std::string_view column, Room room) {
    // The same furniture can stand in many rooms, so a row and column are reported only for the
    // first room where they fail. The set keeps a view of the column's name, which must outlive
    // it, as the literals passed here do.
    if (!reported.emplace(row->id, column).second) return;
    problems.Add(PlaceOf(table, row->id, column), "can't be met in room {0}", room->id);
  }

  // A level can be bought once the conditions in the row of the level below are met (in its own row for level
  // 1).
  bool Circles(const tFurniture* row, std::set<uint32_t>& open) {
    // A search in depth: open holds the rows on the way from the first one to this one, and done
    // those from which every way is known to end.
    if (!row || done.contains(row->id)) return false;
    // The row is already on the way here, so it asks for itself.
    if (!open.insert(row->id).second) return true;
    const auto& levels = rooms.furniture.at(row->furniture_id);
    const auto place = std::ranges::find(levels, row);
    // Rows are compared by address and the one before counts as the level below, so the list must
    // point into the same table and be sorted by level.
    const tFurniture* below = place == levels.begin() ? nullptr : *(place - 1);
    // Level 3 depends on level 2 and on what the row of level 2 asks for; level 1 has nothing
    // below and asks with its own row.
    const tFurniture* asks = below ? below : row;
    const auto* person = FindRow(tables.tPropertyStaff, asks->hire_staffcondition);
    const bool circles = Circles(below, open) ||
                         Circles(FindRow(tables.tFurniture, asks->hire_condition), open) ||
                         (person && Circles(FindRow(tables.tFurniture, person->hire_condition), open));
    // The row leaves the way again, so that two conditions may both lead to it without being taken
    // for a circle.
    open.erase(row->id);
    // Only rows that end are remembered. A circle is found anew from each row that leads into it,
    // and so CheckCircles reports each of them.
    if (!circles) done.insert(row->id);
    return circles;
  }

  const tTableRoot& tables;
  const Rooms& rooms;
  Problems& problems;
  std::set<std::pair<uint32_t, std::string_view>> reported;
  std::set<uint32_t> done;  // end somewhere
};

struct Points {
  int32_t start = 0, top = 0, step = 0;  // the largest gain of one purchase
};

template <class Level>
void AddPoints(Points& points, const std::vector<const Level*>& levels, int32_t startLevel) {
  // Start and top add up over all places, while step keeps the largest single gain. If PointsAt
  // gives 0, 5, 12 and 15 for levels 0 to 3 and the place starts at level 1, start grows by 5 and
  // top by 15, and the gains 5, 7 and 3 make step at least 7.
  points.start += PointsAt(levels, startLevel);
  points.top += PointsAt(levels, static_cast<int32_t>(levels.size()));
  for (int32_t level = 1; level <= static_cast<int32_t>(levels.size()); ++level) {
    points.step = std::max(points.step, PointsAt(levels, level) - PointsAt(levels, level - 1));
  }
}

void CheckStars(Room room, const Rooms& rooms, Problems& problems) {
  Points points;
  for (const auto& slot : room->floor_list) {
    const auto levels = rooms.furniture.find(slot[0]);
    if (levels != rooms.furniture.end()) AddPoints(points, levels->second, slot[1]);
  }
  for (const auto& place : room->propertystaff_list) {
    const auto levels = place.empty() ? rooms.staff.end() : rooms.staff.find(place[0]);
    // Staff bring points only in rooms of this category, and count from level 0, as their places
    // name no level to start with.
    if (room->room_category == RoomCategory::PropertyCenter && levels != rooms.staff.end())
      AddPoints(points, levels->second, 0);
  }
  const std::string place = PlaceOf("tRoomType", room->id, "tRoomProgress");
  int32_t last = points.start;
  for (const auto& star : room->roomProgress) {
    const int32_t total = star.empty() ? 0 : star[0];
    if (total <= last) {
      problems.Add(place, "{0} must be above {1}", total, last);
    } else if (&star != &room->roomProgress[0] && total - last <= points.step) {
      problems.Add(place, "from {0} to {1} one purchase that brings {2} could pass two stars at once", last,
                   total, points.step);
    }
    last = total;
  }
  if (last > points.top)
    problems.Add(place, "{0} is out of reach: the room brings {1} at most", last, points.top);
}

void CheckPower(const tRoomList& building, const std::vector<Room>& all, const Rooms& rooms,
                Problems& problems) {
  int64_t made = 0, used = 0;
  for (const Room room : all) {
    for (const auto& slot : room->floor_list) {
      const auto levels = rooms.furniture.find(slot[0]);
      if (levels == rooms.furniture.end()) continue;
      // The sign decides: above 0 the furniture makes power, below 0 it uses it. Top levels of 30,
      // -20 and -15 give 30 made and 35 used, which is reported.
      const int32_t power = levels->second.back()->power_consume;
      (power > 0 ? made : used) += std::abs(power);
    }
  }
  if (made < used) {
    problems.Add(PlaceOf("tRoomList", building.id),
                 "all its furniture at top level uses {0} power, but {1} can be made", used, made);
  }
}

}  // namespace

void CheckBuildings(const Content& content, Problems& problems) {
  const tTableRoot& tables = content.tables;
  CheckAllLevels(tables, problems);
  for (const auto& breakdown : tables.tEmergency.items) {
    for (const RoomCategory category : breakdown.room_category) {
      if (CanBreak(category)) continue;
      problems.Add(PlaceOf("tEmergency", breakdown.id, "room_category"),
                   "{0} can't be repaired: no way leads there", category);
    }
  }
  // The checks below look up rooms and furniture in each other, and with one side empty they would
  // report nearly everything.
  if (tables.tRoomType.items.empty() || tables.tFurniture.items.empty()) return;

  const Rooms rooms(tables);
  Conditions conditions(tables, rooms, problems);
  conditions.CheckCircles();
  // Lives across the loop, so that rooms are also compared with those of earlier buildings.
  std::map<std::string, Room> before;
  for (const tRoomList& building : tables.tRoomList.items) {
    const std::vector<Room> all = rooms.In(building);
    CheckBuilding(building, all, problems);
    CheckMoves(all, before, problems);
    CheckUnlocking(building, all, problems);
    CheckPower(building, all, rooms, problems);
    for (const Room room : all) {
      conditions.CheckRoom(room);
      CheckStars(room, rooms, problems);
    }
  }
}

}  // namespace Builder
