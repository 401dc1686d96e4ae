/*
 * Works out what the next level of a place in a room costs and brings, and carries out the
 * purchase. Rows of the furniture and staff tables are read into one Level, so that most of the
 * code can treat both alike. An Offer holds the level that is there and the next one; MayBuy
 * checks it against the present room and wallet, Buy pays, and Give raises the level. Give makes
 * its own offer from the room, so it also serves where nobody pays. Nothing is kept here between
 * calls: the state is in the room, the models and the wallet.
 */
#include "rooms/RoomUpgrade.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/events/CompanyEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/ToInt.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/native/GameAnalytics.h"
#include "presentation/text/LanguageUtility.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tFurniture, Tables::tPropertyStaff;
using Level = RoomUpgrade::Level;
using Place = RoomUpgrade::Place;

// Takes the columns that both tables share. A cost is a pair of item id and count; with fewer than
// two entries currency and price stay 0.
template <class Row>
Level ReadCommon(const Row& row) {
  Level level{.id = row.id,
              .level = row.level,
              .name = row.name,
              .description = row.describe,
              .icon = row.icon,
              .progress = row.progressValue,
              .furnitureFirst = row.hire_condition};
  if (row.cost.size() >= 2) {
    level.currency = static_cast<uint32_t>(row.cost[0]);
    level.price = static_cast<uint32_t>(row.cost[1]);
  }
  return level;
}

Level Read(const tFurniture& row) {
  Level level = ReadCommon(row);
  level.power = row.power_consume;
  level.rent = row.rent_addition;
  level.experience = row.addexp;
  level.pleasure = row.pleasure;
  level.time = row.time;
  level.staffFirst = row.hire_staffcondition;
  return level;
}

// Power, rent, experience, pleasure and staffFirst keep their 0 here, so a staff offer needs no
// power.
Level Read(const tPropertyStaff& row) {
  Level level = ReadCommon(row);
  level.time = static_cast<float>(row.time);
  return level;
}

// The number of rows serves as the top level, so levels must run from 1 without gaps: four rows
// mean that 4 is the top.
template <class Row>
int32_t LevelsOf(uint32_t kind) {
  return static_cast<int32_t>(Table<Row>::FindIdsByMatch("furniture_id", kind).size());
}

int32_t TopLevelOf(const Place& place) {
  return place.isFurniture ? LevelsOf<tFurniture>(place.kind) : LevelsOf<tPropertyStaff>(place.kind);
}

// Number 0 is read as level 1, so that an empty place can show what comes first. Without a row the
// id stays 0, which MayBuy answers with TopLevel.
Level LevelAt(const Place& place, int32_t number) {
  const auto level = static_cast<uint32_t>(std::max(number, 1));
  if (place.isFurniture) {
    const auto* const row = RoomController::GetFurConfigByCateAndLvl(place.kind, level);
    return row ? Read(*row) : Level();
  }
  const auto* const row = RoomController::GetStaffConfigByCateAndLvl(place.kind, level);
  return row ? Read(*row) : Level();
}

// Buy calls this between payment and Give, so the money left is read after the purchase, while
// owned is still the level before it.
void Report(const RoomData& room, const RoomUpgrade::Offer& offer) {
  if (offer.owned > 0) {
    return GameAnalytics::NewBusinessEvent("equipment_upgrade",
                                           {{"equipment_id", std::to_string(offer.place.kind)},
                                            {"equipment_level", offer.owned},
                                            {"room_id", room.RoomConfig->id},
                                            {"operation_type", 2},
                                            {"scene_id", std::to_string(The<FloorData>().BuildingId)}});
  }
  const bool isCash = offer.next.currency == BagController::id_SOURCE_CASH;
  GameAnalytics::NewBusinessEvent(
      "get_furniture",
      {{"furniture_id", offer.place.kind},
       {"furniture_name", Framework::LanguageUtility::ToWords(offer.present.name)},
       {"room_id", room.RoomConfig->id},
       {"money_type", isCash ? "cash" : "diamond"},
       {"cost_money", offer.next.price},
       {"left_money", isCash ? BagController::GetCashNum() : BagController::GetDiamondNum()}});
}

void CelebrateLastWish(const RoomData& room, int32_t rentBefore, const std::string& icon) {
  EventEmitter::Emit(LastWishEvent{.roomName = room.RoomName,
                                   .companyId = room.CompanyId,
                                   .rentBefore = rentBefore,
                                   .rentNow = The<FloorModel>().RentOf(room),
                                   .icon = icon});
}

}  // namespace

// Slots are positions in this list, so a change of its order changes which place a slot number
// means.
std::vector<Place> RoomUpgrade::PlacesOf(const RoomData& room) {
  std::vector<Place> places;
  const Tables::tRoomType& row = *room.RoomConfig;
  for (const std::vector<int32_t>& piece : row.floor_list) {
    // For furniture the kind is the category as well, and the index tells pieces of one category
    // apart.
    const auto category = static_cast<uint32_t>(piece[0]);
    places.push_back({true, category, category, static_cast<uint32_t>(piece[2])});
  }
  if (RoomController::IsManagerRoom(room)) return places;
  for (size_t i = 0; i < row.propertystaff_list.size(); ++i) {
    // The kind comes from the room's staff list, while category and index name the furniture that
    // is the seat. LevelOf finds the person by that seat, not by kind.
    const auto [category, index] = RoomController::SeatOfStaff(row, i);
    places.push_back({false, static_cast<uint32_t>(row.propertystaff_list[i][0]), category, index});
  }
  return places;
}

int32_t RoomUpgrade::LevelOf(RoomData& room, const Place& place) {
  if (place.isFurniture) {
    return static_cast<int32_t>(RoomController::GetFurnitureData(room, place.category, place.index).Lvl);
  }
  const auto person = RoomController::GetPersonDataByFurIndex(room, place.category, place.index);
  return person ? static_cast<int32_t>(person->Lvl) : 0;
}

RoomUpgrade::Offer RoomUpgrade::OfferFor(RoomData& room, const Place& place) {
  return OfferFrom(LevelOf(room, place), place);
}

// With 2 owned of 5, present is level 2 and next is level 3. With 0 owned both are level 1, and at
// the top both are the top level. An owned level above the top is cut down for the lookup, but
// stays as it is in owned.
RoomUpgrade::Offer RoomUpgrade::OfferFrom(int32_t owned, const Place& place) {
  Offer offer{.place = place, .owned = owned};
  offer.isTop = offer.owned >= TopLevelOf(place);
  offer.present = LevelAt(place, std::min(offer.owned, TopLevelOf(place)));
  offer.next = offer.isTop ? offer.present : LevelAt(place, offer.owned + 1);
  return offer;
}

// Changes a copy, so that the rent after a purchase can be worked out before anything is bought.
RoomData RoomUpgrade::With(const RoomData& room, const Offer& offer) {
  RoomData after = room;
  if (offer.place.isFurniture && !offer.isTop) {
    RoomController::GetFurnitureData(after, offer.place.category, offer.place.index).Lvl =
        static_cast<uint32_t>(offer.next.level);
  }
  return after;
}

int32_t RoomUpgrade::RentGain(const RoomData& room, const Offer& offer) {
  if (!offer.place.isFurniture || offer.isTop) return 0;
  return The<FloorModel>().RentOf(With(room, offer)) - The<FloorModel>().RentOf(room);
}

bool RoomUpgrade::TakesLastPower(const Offer& offer) {
  // Equality counts too: with 15 left and 15 needed, nothing remains.
  return offer.PowerNeed() > 0 && The<FloorModel>().PowerLeft() <= offer.PowerNeed();
}

bool RoomUpgrade::HasAllStars(const RoomData& room) {
  // A plain comparison with the unsigned size would turn a negative RoomLvl into a huge number and
  // report all stars.
  return std::cmp_greater_equal(room.RoomLvl, room.RoomConfig->roomProgress.size());
}

int32_t RoomUpgrade::PercentToStar(const RoomData& room, int32_t more) {
  if (HasAllStars(room)) return 100;
  const Tables::tRoomType::Rows& stars = room.RoomConfig->roomProgress;
  const auto next = static_cast<size_t>(std::max(room.RoomLvl, 0));
  // The rows hold totals, not points since the last star. With stars at 100 and 250, RoomLvl 1,
  // 160 points and 15 more, from is 100, way is 150, and 75 * 100 / 150 gives 50. The minimum of 1
  // keeps the division from dividing by 0.
  const int32_t from = next == 0 ? 0 : stars[next - 1][0], way = std::max(stars[next][0] - from, 1);
  return std::clamp((room.RoomExp + more - from) * 100 / way, 0, 100);
}

// The points of a level are a total, so an upgrade adds just the difference. A first purchase
// needs its own case: present is then level 1 too, and the difference would be 0.
int32_t RoomUpgrade::Offer::Progress() const {
  if (isTop) return 0;
  return owned == 0 ? next.progress : next.progress - present.progress;
}

int32_t RoomUpgrade::Offer::PowerNeed() const {
  if (isTop || next.power >= 0) return 0;
  // Power is negative where it is used: going from -30 to -45 takes 15 more, and a first purchase
  // at -30 takes all 30.
  return owned == 0 ? -next.power : std::abs(next.power - present.power);
}

// The order decides what the player is told when several things are in the way. The level is
// compared first, so using the same offer again after the level has risen doesn't buy another one.
RoomUpgrade::Answer RoomUpgrade::MayBuy(RoomData& room, const Offer& offer) {
  if (room.RoomState != RoomState::Built || LevelOf(room, offer.place) != offer.owned)
    return Answer::Outdated;
  if (offer.isTop || offer.next.id == 0) return Answer::TopLevel;
  const FloorModel& house = The<FloorModel>();
  const int32_t power = offer.PowerNeed();
  // The power room is exempt, so a shortage of power can't block purchases there.
  if (power > 0 && house.PowerLeft() < power && !RoomController::IsPowerRoom(room)) return Answer::Power;
  if (static_cast<int64_t>(BagController::GetStarNum()) < StarsNeeded(room, offer)) return Answer::Stars;
  if (!BagController::IsEnough(offer.next.currency, offer.next.price)) return Answer::Money;
  return NameOfMissing(room, offer) != 0 ? Answer::OtherFirst : Answer::Yes;
}

int32_t RoomUpgrade::StarsNeeded(const RoomData& room, const Offer& offer) {
  const std::vector<int32_t>& stars = room.RoomConfig->tStarDemond;
  if (stars.empty()) return 0;
  const int32_t last = static_cast<int32_t>(stars.size()) - 1;
  // Past the end the last entry holds: with three entries, level 5 asks for index 4 and gets index
  // 2.
  return stars[static_cast<size_t>(std::clamp(offer.next.level - 1, 0, last))];
}

// Conditions stand in the row of the level that is there.
int32_t RoomUpgrade::NameOfMissing(RoomData& room, const Offer& offer) {
  const auto* const piece =
      Table<tFurniture>::FindItemByID(static_cast<uint32_t>(offer.present.furnitureFirst));
  const auto* const person =
      Table<tPropertyStaff>::FindItemByID(static_cast<uint32_t>(offer.present.staffFirst));
  if (piece) {
    const auto kind = static_cast<uint32_t>(piece->furniture_id), level = static_cast<uint32_t>(piece->level);
    const Place& place = offer.place;
    // For furniture the condition is asked of the room by kind and level; for staff it concerns
    // the piece at their own seat. At least level 1 is required there, or a condition of level 0
    // would be met by an empty seat.
    const bool isThere =
        place.isFurniture
            ? RoomController::HasHireFur(room, kind, level)
            : RoomController::GetFurnitureData(room, place.category, place.index).Lvl >= std::max(level, 1u);
    if (!isThere) return piece->name;
  }
  if (person && !RoomController::HasHireStaff(room, static_cast<uint32_t>(person->furniture_id),
                                              static_cast<uint32_t>(person->level))) {
    return person->name;
  }
  return 0;
}

bool RoomUpgrade::Buy(RoomData& room, const Offer& offer, Engine::Vector2 starFrom) {
  // Checked anew, since the offer may be older than the state of the room. Payment is the last
  // step that can refuse, so Give follows only when it has succeeded.
  if (MayBuy(room, offer) != Answer::Yes) return false;
  if (!BagController::TryPurchase(EPurchaseWay::BuyFur, offer.next.currency, offer.next.price)) return false;
  Report(room, offer);
  Give(room, offer.place, starFrom);
  return true;
}

void RoomUpgrade::Give(RoomData& room, const Place& place, Engine::Vector2 starFrom, bool isGMBuy) {
  // The step, the wish and the old rent have to be taken before the level rises, as the room no
  // longer tells them afterwards.
  const Offer step = OfferFor(room, place);
  if (step.isTop) return;
  const bool hadWish = FloorModel::MissingWish(room) != nullptr;
  const int32_t rentBefore = hadWish ? The<FloorModel>().RentOf(room) : 0;
  if (place.isFurniture) {
    The<RoomModel>().NotifyFurUp(RoomController::GetFurnitureData(room, place.category, place.index), 1);
  } else {
    The<RoomModel>().NotifyPersonUp(room.RoomName, place.kind, place.category, place.index);
  }
  if (step.Progress() > 0) RoomController::SetRoomExp(room.RoomName, step.Progress(), starFrom);
  if (room.RoomState != RoomState::Built) return;  // all that it has counts when it is
  if (!place.isFurniture) {
    return EventEmitter::Emit(
        BuyPropertyEvent{.roomName = room.RoomName, .furIndex = place.index, .furCategory = place.category});
  }
  const auto level = static_cast<uint32_t>(step.next.level);
  // Power and the tenant's contentment are brought up to date before the events below go out.
  The<FloorModel>().CountPowerOfFurniture(place.category, level);
  The<FloorModel>().IsRoomSatisfy(room, true);
  EventEmitter::Emit(BuyFurEvent{.roomName = room.RoomName,
                                 .category = place.category,
                                 .lvl = level,
                                 .index = place.index,
                                 .isGMBuy = isGMBuy});
  EventEmitter::Emit(RefreshCashEarn());
  // Both checks are needed: a room that lacked nothing before has no last wish to celebrate, and
  // neither has one that still lacks something.
  if (hadWish && !FloorModel::MissingWish(room)) CelebrateLastWish(room, rentBefore, step.next.icon);
}

}  // namespace Nuvor::Game
