/*
 * Finds rows that ask for more stars or cash than a player can reach, by playing through the
 * tables. Player::Play repeats its steps until none of them gains anything, and Player::Report
 * then measures rows against that final state, so it must come second. Cash is never spent or
 * counted: a price only has to fit under Limit. Limit depends on Stars, and Stars is summed up
 * from what was gained so far, so one purchase can open others.
 */
#include <algorithm>
#include <map>
#include <set>

#include "builder/check/Content.h"
#include "builder/check/Rooms.h"

namespace Builder {
namespace {

using namespace Nuvor::Game::Tables;
using Nuvor::Game::PropertyType, Nuvor::Game::RoomCategory, Nuvor::Game::TaskType;
using Room = const tRoomType*;

constexpr int32_t cashItem = 2;

// Plays the game the quickest way: buys whatever the stars and the bank's cash limit allow, until nothing is
// left that they do, and leaves stars behind that can't be had later. What then is still for sale, or asks
// for more stars, stays out of reach for whoever is in such a hurry.
class Player {
 public:
  Player(const tTableRoot& tables) : tables(tables), rooms(tables) {}

  void Play() {
    // The || stops at the first step that gained something, and the loop starts again with the
    // rooms. So MoveOn gets its turn only when the current building has nothing more to give. A
    // step must return true for real progress only, or the loop would never end.
    while (BuyRooms() || BuyFurniture() || BuyStores() || InventDishes() || TakeTenants() || MoveOn()) {
    }
  }

  void Report(Problems& problems) const {
    // If Play stopped before the last building, the next one alone is reported. The checks behind
    // this loop run only when the last building was reached, where the subspan is empty.
    for (const tRoomList& later : std::span(tables.tRoomList.items).subspan(building + 1)) {
      if (const auto* property = FindRow(tables.tProperty, later.id)) {
        Missing("tProperty", later.id, property->starNeed, PriceOf(*property), problems);
      }
      return;  // all behind it waits for this one
    }
    for (const Room room : rooms.In(tables.tRoomList.items[building])) {
      if (!built.contains(room->object_name))
        Missing("tRoomType", room->id, room->star, room->unlock_require, problems);
    }
    for (const auto& row : tables.tFurniture.items) {
      if (CashOf(row.cost) > Limit()) Missing("tFurniture", row.id, 0, CashOf(row.cost), problems);
    }
    for (const auto& row : tables.tStorelevel.items) {
      const auto level = stores.find(row.storeID);
      // The row of a store's present level holds the demands for the next one. The highest level
      // has no next one and is left out.
      if (level != stores.end() && level->second == row.level && HasNext(row)) {
        Missing("tStorelevel", row.id, row.levelupStarneed, CashOf(row.levelupCost), problems);
      }
    }
    for (const auto& row : tables.tStoretype.items) {
      if (!stores.contains(row.id))
        Missing("tStoretype", row.id, row.unlockStar, CashOf(row.buildingcost), problems);
    }
    // The rows from here on are held against the final stars and limit directly, without asking
    // whether Play took them.
    for (const auto& row : tables.tRegion.items) Missing("tRegion", row.id, row.starNeed, 0, problems);
    for (const auto& row : tables.tProperty.items) {
      if (row.type != PropertyType::Office)
        Missing("tProperty", row.id, row.starNeed, PriceOf(row), problems);
    }
    for (const auto& row : tables.tHouse.items) Missing("tHouse", row.id, 0, row.price, problems);
    for (const auto& row : tables.tCar.items) Missing("tCar", row.id, 0, row.price, problems);
    for (const auto& row : tables.tCompany.items) Missing("tCompany", row.id, 0, row.movein_cost, problems);
    for (const auto& row : tables.tWealthLimit.items) Missing("tWealthLimit", row.id, row.fame, 0, problems);
    for (const auto& row : tables.tFund.items) Missing("tFund", row.id, row.fame, 0, problems);
    for (const auto& row : tables.tTreeholeCondition.items)
      Missing("tTreeholeCondition", row.id, row.starneed, 0, problems);
    for (const auto& row : tables.tTask.items) {
      if (row.taskType == TaskType::upgStar && !row.taskRequire.empty())
        Missing("tTask", row.id, static_cast<int32_t>(row.taskRequire[0]), 0, problems);
    }
    constexpr auto packs = static_cast<uint32_t>(Nuvor::Game::Setting::StarSteps);
    if (const auto* const row = FindRow(tables.tGlobal, packs)) {
      for (const int32_t stars : row->intArrValue) Missing("tGlobal", packs, stars, 0, problems);
    }
  }

 private:
  void Missing(std::string_view table, uint32_t row, int32_t needed, int64_t price,
               Problems& problems) const {
    const int32_t have = Stars();
    // The price is looked at only if the stars suffice, so a call adds one message at most.
    // Callers pass 0 for a demand that the table doesn't have.
    if (needed > have) {
      problems.Add(PlaceOf(table, row), "asks for {0} stars, but only {1} can be earned before", needed,
                   have);
    } else if (price > Limit()) {
      problems.Add(PlaceOf(table, row), "costs {0}, but with {1} stars the bank holds {2} at most", price,
                   have, Limit());
    }
  }

  int32_t Stars() const {
    int32_t sum = storeStars + tenantStars + static_cast<int32_t>(dishes.size());
    // The rivals' rewards count in the last house alone, so moving there can raise the cash limit
    // at once.
    if (IsInLastHouse()) {
      for (const tRank& rival : tables.tRank.items) sum += static_cast<int32_t>(rival.reward);
    }
    for (const auto& [room, stars] : roomStars) sum += stars;
    return sum;
  }

  int64_t Limit() const {
    int64_t limit = 0;
    for (const auto& level : tables.tWealthLimit.items) {
      // The last row that fits wins, so the rows must be sorted by fame. With fame 0, 50, 200 and
      // limits 1000, 5000, 20000, a player with 120 stars gets 5000. If no row fits, the limit
      // stays 0.
      if (level.fame <= Stars()) limit = level.wealth_limit;
    }
    return limit;
  }

  // Reaching either bound exactly is enough. Nothing is deducted, so the same limit serves any
  // number of purchases.
  bool Can(int32_t stars, int64_t price) const { return stars <= Stars() && price <= Limit(); }

  template <class Number>
  static int64_t CashOf(const std::vector<Number>& cost) {
    // {2, 500} costs 500 in cash. A cost in another item, or a list without exactly two values,
    // counts as 0.
    return cost.size() == 2 && cost[0] == static_cast<Number>(cashItem) ? int64_t{cost[1]} : 0;
  }

  static int64_t PriceOf(const tProperty& property) {
    // The highest value counts: {0, 30000, 50000} gives 50000.
    return property.unlock_require.empty() ? 0 : std::ranges::max(property.unlock_require);
  }

  bool BuyRooms() {
    bool bought = false;
    const std::vector<Room> all = rooms.In(tables.tRoomList.items[building]);
    for (const Room room : all) {
      const auto first = std::ranges::find(all, static_cast<uint32_t>(room->unlock_room), &tRoomType::id);
      // A room waits for its unlock_room only if that id belongs to this building; an id that
      // isn't found holds nothing back.
      if (first != all.end() && !built.contains((*first)->object_name)) continue;
      // insert tells whether the name is new. With |= it still runs when bought is already true,
      // where || would skip it.
      if (Can(room->star, room->unlock_require)) bought |= built.insert(room->object_name).second;
    }
    return bought;
  }

  bool BuyFurniture() {
    bool earned = false;
    for (const Room room : rooms.In(tables.tRoomList.items[building])) {
      if (!built.contains(room->object_name)) continue;
      const int32_t points = PointsOf(room);
      // Each entry whose first value is reached is a star: with {10}, {30}, {60} and 35 points
      // there are 2.
      const auto stars = static_cast<int32_t>(std::ranges::count_if(
          room->roomProgress, [&](const auto& star) { return !star.empty() && star[0] <= points; }));
      int32_t& known = roomStars[room->object_name];
      earned |= stars > known;
      // Keeps the best result, since a room of the same name in the next building may reach fewer
      // stars than were already earned.
      known = std::max(known, stars);
    }
    return earned;
  }

  int32_t PointsOf(Room room) const {
    int32_t points = 0;
    for (const auto& slot : room->floor_list) {
      const auto levels = rooms.furniture.find(slot[0]);
      if (levels == rooms.furniture.end()) continue;
      size_t level = 0;
      // Levels are bought in order, so the first one out of reach ends the count, even if a later
      // one is cheaper. With costs 100, 400, 900, a limit of 500 and enough stars, level becomes
      // 2.
      while (level < levels->second.size() && Can(StarsFor(room, level), CashOf(levels->second[level]->cost)))
        ++level;
      // slot[1] is the least level that counts, even if it couldn't be bought.
      points += PointsAt(levels->second, std::max(static_cast<int32_t>(level), slot[1]));
    }
    for (const auto& place : room->propertystaff_list) {
      const auto levels = place.empty() ? rooms.staff.end() : rooms.staff.find(place[0]);
      if (room->room_category != RoomCategory::PropertyCenter || levels == rooms.staff.end()) continue;
      size_t level = 0;
      while (level < levels->second.size() && Can(0, CashOf(levels->second[level]->cost))) ++level;
      points += PointsAt(levels->second, static_cast<int32_t>(level));
    }
    return points;
  }

  // To buy the level at this position; the last value holds for all above it.
  static int32_t StarsFor(Room room, size_t position) {
    const std::vector<int32_t>& stars = room->tStarDemond;
    // With {0, 5, 12} position 1 needs 5 stars and position 7 needs 12. The empty list is handled
    // first, because its size() - 1 would wrap around.
    return stars.empty() ? 0 : stars[std::min(position, stars.size() - 1)];
  }

  bool BuyStores() {
    bool bought = false;
    for (const auto& store : tables.tStoretype.items) {
      const bool open = store.senceID <= tables.tRoomList.items[building].id &&
                        (store.unlockOder == 0 || stores.contains(store.unlockOder));
      // try_emplace leaves a store that is already there at its level, so a later round doesn't
      // set it back to 1.
      if (open && Can(store.unlockStar, CashOf(store.buildingcost)))
        bought |= stores.try_emplace(store.id, 1).second;
    }
    for (const auto& row : tables.tStorelevel.items) {
      const auto level = stores.find(row.storeID);
      // Only the row of the present level applies. If a store's rows stand in rising order it can
      // climb several levels in one pass; otherwise the next round of Play goes on with it.
      if (level == stores.end() || level->second != row.level || !HasNext(row)) continue;
      if (!Can(row.levelupStarneed, CashOf(row.levelupCost))) continue;
      ++level->second;
      storeStars += row.starBonus;
      bought = true;
    }
    return bought;
  }

  bool HasNext(const tStorelevel& row) const {
    return std::ranges::any_of(tables.tStorelevel.items, [&](const tStorelevel& other) {
      return other.storeID == row.storeID && other.level == row.level + 1;
    });
  }

  // One that is bought for diamonds brings no star.
  bool InventDishes() {
    const size_t before = dishes.size();
    for (const auto& dish : tables.tMenu.items) {
      // {7, 3} asks for store 7 at level 3 or above.
      const auto store = dish.unlockLevel.size() == 2
                             ? stores.find(static_cast<uint32_t>(dish.unlockLevel[0]))
                             : stores.end();
      const auto* const kitchen = store == stores.end() ? nullptr : FindRow(tables.tStoretype, store->first);
      if (!kitchen || store->second < dish.unlockLevel[1] || dish.mixtureWay == 2 || dish.mixtureWay == 3)
        continue;
      if (std::ranges::count(kitchen->defaultMenu, dish.id) == 0) dishes.insert(dish.id);
    }
    return dishes.size() > before;
  }

  bool IsInLastHouse() const { return building + 1 == tables.tRoomList.items.size(); }

  // Each level of a company brings a star, and a player can have one company after the other. Small ones
  // don't come back to the last house: of those count only the levels that they learn within half an hour.
  bool TakeTenants() {
    constexpr size_t quickLevels = 2;
    const auto* property = FindRow(tables.tProperty, tables.tRoomList.items[building].id);
    const auto* last = FindRow(tables.tProperty, tables.tRoomList.items.back().id);
    if (!property || property->company_qualities.size() != 2 || !last || last->company_qualities.empty())
      return false;
    bool taken = false;
    for (const auto& company : tables.tCompany.items) {
      // Who was introduced comes to any house.
      const bool offered = company.lockstate != 0
                               ? IsInLastHouse()
                               : company.company_quality >= property->company_qualities[0] &&
                                     company.company_quality <= property->company_qualities[1];
      // insert stands last, so that a company is recorded only once it is offered and affordable.
      // One that was recorded before brings no stars again.
      if (!offered || !Can(0, company.movein_cost) || !tenants.insert(company.id).second) continue;
      const bool isSmall = company.company_quality < last->company_qualities[0];
      tenantStars += static_cast<int32_t>(isSmall ? std::min(company.expMax.size(), quickLevels)
                                                  : company.expMax.size());
      taken = true;
    }
    return taken;
  }

  bool MoveOn() {
    if (IsInLastHouse()) return false;
    const auto* next = FindRow(tables.tProperty, tables.tRoomList.items[building + 1].id);
    if (!next || !Can(next->starNeed, PriceOf(*next))) return false;
    // There is no way back: the room list and tenant offers of the old building aren't looked at
    // again.
    ++building;
    return true;
  }

  const tTableRoot& tables;
  const Rooms rooms;
  size_t building = 0;
  std::set<std::string> built;  // by room name: it keeps its things when the company moves
  std::map<std::string, int32_t> roomStars;
  std::map<uint32_t, int32_t> stores;  // to their levels
  std::set<uint32_t> tenants, dishes;
  int32_t storeStars = 0, tenantStars = 0;
};

}  // namespace

void CheckProgress(const Content& content, Problems& problems) {
  const tTableRoot& tables = content.tables;
  // Player uses items[building] and back() of tRoomList without a test, so it needs at least one
  // row there. Without rows in tWealthLimit the limit would be 0, and whatever costs cash would
  // seem out of reach.
  if (tables.tRoomList.items.empty() || tables.tWealthLimit.items.empty() || tables.tProperty.items.empty())
    return;
  Player player(tables);
  player.Play();
  player.Report(problems);
}

}  // namespace Builder
