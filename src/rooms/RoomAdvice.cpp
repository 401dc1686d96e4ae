/*
 * Works out which places of a room are worth a purchase, without buying anything. Each place
 * becomes a Rise, a run of level steps taken as one purchase with its price, progress and power
 * summed up. Next ranks offers by such rises, NextStar adds several of them up into a Way,
 * NextPiece makes a Way from a single one, and CheapestRoom compares ways across the house. Slots
 * given back are positions in PlacesOf.
 */
#include "rooms/RoomAdvice.h"

#include <algorithm>
#include <limits>
#include <tuple>
#include <utility>
#include <vector>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"

namespace Nuvor::Game {
namespace {

using Answer = RoomUpgrade::Answer;
using Offer = RoomUpgrade::Offer;
using Place = RoomUpgrade::Place;
using Tables::tFurniture;

bool IsDesk(const Place& place) { return place.isFurniture && place.kind == FloorModel::_officeDeskId; }

// Some offices only need desks to be let.
bool IsMissingDesk(const RoomData& room, const Offer& offer) {
  // Once a tenant is in, an empty desk place is no longer urgent and is ranked like other places.
  return IsDesk(offer.place) && offer.owned == 0 && room.CompanyId == 0 && RoomController::IsOffice(room) &&
         !RoomController::HasAllDeskNeed(room);
}

// The tenant wants each desk to be as good as this.
int32_t LevelOfDesks(const RoomData& room) {
  const auto* const tenant = Table<Tables::tCompany>::FindItemByID(room.CompanyId);
  if (!tenant) return 0;
  for (const int32_t id : tenant->facility_requirement) {
    const auto* const wish = Table<tFurniture>::FindItemByID(static_cast<uint32_t>(id));
    if (wish && std::cmp_equal(wish->furniture_id, FloorModel::_officeDeskId)) return wish->level;
  }
  return 0;
}

// One level after the other.
struct Rise {
  Offer first, last;
  int64_t price = 0;
  int32_t progress = 0, power = 0;
};

Rise RiseTo(int32_t level, int32_t owned, const Place& place) {
  Rise rise{.first = RoomUpgrade::OfferFrom(owned, place)};
  // From owned 1 to level 3 this adds the offers from 1 and 2, then stops as 2 + 1 reaches 3.
  // Level 0 still takes one step, and a place already at its top comes back with price and
  // progress 0.
  for (Offer step = rise.first;; step = RoomUpgrade::OfferFrom(step.owned + 1, place)) {
    rise.last = step;
    if (step.isTop) return rise;
    rise.price += step.next.price;
    rise.progress += step.Progress();
    rise.power += step.PowerNeed();
    if (step.owned + 1 >= level) return rise;
  }
}

// To the next level that does good, and at least to this one.
Rise NextRise(const RoomData& room, int32_t owned, const Place& place, int32_t level = 0) {
  // Only a desk place that is still empty is stretched to the tenant's level; a desk already there
  // rises one step unless level asks for more.
  const bool isNewDesk = owned == 0 && IsDesk(place);
  return RiseTo(isNewDesk ? std::max(LevelOfDesks(room), level) : level, owned, place);
}

// Half of it would cost rent until there is money for the rest.
bool CanBeFinished(const RoomData& room, const Rise& rise) {
  // A single step leaves nothing half done. Otherwise, if the first step loses rent, the cash must
  // cover the whole sum: for steps of 100 and 200, having 250 is not enough.
  return rise.first.owned == rise.last.owned || RoomUpgrade::RentGain(room, rise.first) >= 0 ||
         rise.price <= BagController::GetCashNum();
}

bool HasStarsFor(const RoomData& room, const Rise& rise) {
  return RoomUpgrade::StarsNeeded(room, rise.last) <= static_cast<int32_t>(BagController::GetStarNum());
}

// So many payments bring the money back.
double Payback(int64_t price, int32_t rent) {
  // 600 for 20 more rent gives 30; without a gain, infinity sorts behind each real payback.
  return rent > 0 ? static_cast<double>(price) / rent : std::numeric_limits<double>::infinity();
}

// The tenant pays for the last of its wishes, so each of them is worth as much as all together.
struct Wishes {
  RoomData fulfilled;
  // Infinity until all wishes are added up, so the early return below leaves them without
  // influence in Next.
  double payback = Payback(0, 0);

  explicit Wishes(RoomData& room) : fulfilled(RoomAdvice::WithWishes(room)) {
    int64_t price = 0;
    for (const Place& place : RoomUpgrade::PlacesOf(room)) {
      if (!Has(room, place)) continue;
      const Rise rise =
          RiseTo(RoomUpgrade::LevelOf(fulfilled, place), RoomUpgrade::LevelOf(room, place), place);
      if (!HasStarsFor(room, rise)) return;
      price += rise.price;
    }
    const FloorModel& house = The<FloorModel>();
    payback = Payback(price, house.RentOf(fulfilled) - house.RentOf(room));
  }

  bool Has(RoomData& room, const Place& place) {
    return RoomUpgrade::LevelOf(fulfilled, place) > RoomUpgrade::LevelOf(room, place);
  }
};

// Money and power can be had soon; stars, and what else must come before, take longer.
int32_t HurdlesOf(RoomData& room, const Offer& offer) {
  switch (RoomUpgrade::MayBuy(room, offer)) {
    case Answer::Yes:
      return RoomUpgrade::TakesLastPower(offer) ? 1 : 0;
    case Answer::Money:
    case Answer::Power:
      return 1;
    default:
      return 2;
  }
}

// The best piece of its kind is the closest to what they want.
std::optional<Place> ClosestTo(const tFurniture& wish, RoomData& room) {
  std::optional<Place> closest;
  // Below 0, so that an empty place can be chosen too. For a wish of level 4 among pieces at 0, 2
  // and 5 the one at 2 wins, as 5 already meets it.
  int32_t best = -1;
  for (const Place& place : RoomUpgrade::PlacesOf(room)) {
    if (!place.isFurniture || std::cmp_not_equal(place.kind, wish.furniture_id)) continue;
    const int32_t level = RoomUpgrade::LevelOf(room, place);
    if (level >= wish.level || level <= best) continue;
    closest = place;
    best = level;
  }
  return closest;
}

}  // namespace

RoomData RoomAdvice::WithWishes(RoomData room) {
  while (const tFurniture* const wish = FloorModel::MissingWish(room)) {
    const std::optional<Place> place = ClosestTo(*wish, room);
    // With no piece to raise, the room would stay as it is and the same wish would come back
    // forever.
    if (!place) break;
    RoomController::GetFurnitureData(room, place->category, place->index).Lvl =
        static_cast<uint32_t>(wish->level);
  }
  return room;
}

int32_t RoomAdvice::WishedLevel(RoomData& room, size_t slot) {
  const Place place = RoomUpgrade::PlacesOf(room)[slot];
  RoomData fulfilled = WithWishes(room);
  const int32_t level = RoomUpgrade::LevelOf(fulfilled, place);
  return level > RoomUpgrade::LevelOf(room, place) ? level : 0;
}

std::optional<size_t> RoomAdvice::Next(RoomData& room) {
  const std::vector<Place> places = RoomUpgrade::PlacesOf(room);
  Wishes wishes(room);
  const auto rank = [&](const Offer& offer) {
    const Rise rise = NextRise(room, offer.owned, offer.place);
    double payback = Payback(rise.price, RoomUpgrade::RentGain(room, rise.last));
    // A wanted piece may bring no rent alone, so it takes the better of its own payback and that
    // of all wishes together.
    if (wishes.Has(room, offer.place)) payback = std::min(payback, wishes.payback);
    const bool isCash = offer.next.currency == BagController::id_SOURCE_CASH;
    // Compared from left to right, smaller first and false before true: missing desks, fewer
    // hurdles, cash before other currencies, shorter payback, empty places before upgrades, then
    // the lower price.
    return std::tuple(!IsMissingDesk(room, offer), HurdlesOf(room, offer), !isCash, payback, offer.owned > 0,
                      offer.next.price);
  };
  std::optional<size_t> next;
  std::optional<decltype(rank(Offer()))> best;
  for (size_t i = 0; i < places.size(); ++i) {
    const Offer offer = RoomUpgrade::OfferFor(room, places[i]);
    if (offer.isTop || RoomUpgrade::RentGain(room, offer) < 0) continue;
    const auto now = rank(offer);
    if (best && *best <= now) continue;
    best = now;
    next = i;
  }
  return next;
}

int32_t RoomAdvice::EmptyPlaces(RoomData& room) {
  const std::vector<Place> places = RoomUpgrade::PlacesOf(room);
  return static_cast<int32_t>(std::ranges::count_if(
      places, [&](const Place& place) { return RoomUpgrade::LevelOf(room, place) == 0; }));
}

// Always what costs least for each point that is still missing; but the desks for a tenant are the begin.
std::optional<RoomAdvice::Way> RoomAdvice::NextStar(RoomData& room) {
  const Tables::tRoomType::Rows& steps = room.RoomConfig->roomProgress;
  const auto level = static_cast<size_t>(room.RoomLvl);
  // RoomLvl is also the row of the next star in roomProgress, so a room past the last row has none
  // left.
  if (room.RoomState != RoomState::Built || level >= steps.size()) return {};
  std::vector<Rise> rises;
  // rises[i] stays with place i throughout, which is why the winner's position can serve as begin.
  for (const Place& place : RoomUpgrade::PlacesOf(room))
    rises.push_back(NextRise(room, RoomUpgrade::LevelOf(room, place), place));

  int32_t power = RoomController::IsPowerRoom(room) ? INT32_MAX : The<FloorModel>().PowerLeft();
  const auto canBeHad = [&](const Rise& rise) {
    // Demanding progress also drops places at their top. Overdrawn power counts as 0, so rises
    // that need none remain possible.
    return rise.progress > 0 && rise.power <= std::max(power, 0) && HasStarsFor(room, rise) &&
           RoomUpgrade::NameOfMissing(room, rise.first) == 0 && CanBeFinished(room, rise);
  };
  std::optional<Way> way;
  // Runs at least once, so that a way has a begin even when no points are missing.
  for (int32_t missing = steps[level][0] - room.RoomExp; missing > 0 || !way;) {
    const auto rank = [&](const Rise& rise) {
      // Points beyond the missing ones are worth nothing: with 5 missing, 100 for 10 points costs
      // 20 each and loses to 60 for 4 points, at 15 each.
      const int32_t points = std::clamp(rise.progress, 1, std::max(missing, 1));
      return std::pair(way || !IsMissingDesk(room, rise.first), static_cast<double>(rise.price) / points);
    };
    auto cheapest = rises.end();
    for (auto rise = rises.begin(); rise != rises.end(); ++rise) {
      if (canBeHad(*rise) && (cheapest == rises.end() || rank(*rise) < rank(*cheapest))) cheapest = rise;
    }
    if (cheapest == rises.end()) return {};
    if (!way) way = Way{.begin = static_cast<size_t>(cheapest - rises.begin())};
    // The room itself is not changed; these sums and the place's following rise, one level above
    // the last, carry what was taken so far.
    way->price += cheapest->price;
    missing -= cheapest->progress;
    power -= cheapest->power;
    *cheapest = NextRise(room, cheapest->last.owned + 1, cheapest->last.place);
  }
  return way;
}

std::optional<RoomAdvice::Way> RoomAdvice::NextPiece(RoomData& room, uint32_t kind, int32_t level) {
  if (room.RoomState != RoomState::Built) return {};
  const std::vector<Place> places = RoomUpgrade::PlacesOf(room);
  std::optional<Way> best;
  for (size_t i = 0; i < places.size(); ++i) {
    const int32_t owned = RoomUpgrade::LevelOf(room, places[i]);
    if (!places[i].isFurniture || places[i].kind != kind || owned >= level) continue;
    const Rise rise = NextRise(room, owned, places[i], level);
    // A rise can end early at the top of its place, so the level it reached has to be checked.
    if (rise.last.next.level < level || !HasStarsFor(room, rise) || !CanBeFinished(room, rise)) continue;
    const Way way{.canWait = !IsMissingDesk(room, rise.first), .price = rise.price, .begin = i};
    if (!best || way < *best) best = way;
  }
  return best;
}

RoomData* RoomAdvice::CheapestRoom(const std::function<std::optional<Way>(RoomData&)>& find) {
  RoomData* cheapest = nullptr;
  std::optional<Way> best;
  for (RoomData* const room : The<FloorModel>().Rooms()) {
    const std::optional<Way> way = find(*room);
    if (!way || (best && !(*way < *best))) continue;
    best = way;
    cheapest = room;
  }
  return cheapest;
}

}  // namespace Nuvor::Game
