#include "rooms/RoomAdvice.h"

#include <algorithm>
#include <tuple>
#include <utility>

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

// Some offices only need desks to be let.
bool IsMissingDesk(const RoomData& room, const Offer& offer) {
  return offer.place.kind == FloorModel::_officeDeskId && offer.owned == 0 && room.CompanyId == 0 &&
         RoomController::IsOffice(room) && !RoomController::HasAllDeskNeed(room);
}

// As long as all desks are as good as the tenant wants them, a new one would be the first to miss something.
bool SpoilsDesks(const RoomData& room, const Offer& offer) {
  const auto* const tenant = Table<Tables::tCompany>::FindItemByID(room.CompanyId);
  if (!tenant || offer.place.kind != FloorModel::_officeDeskId || offer.owned > 0) return false;
  return std::ranges::any_of(tenant->facility_requirement, [&](int32_t id) {
    const auto* const wish = Table<Tables::tFurniture>::FindItemByID(static_cast<uint32_t>(id));
    return wish && std::cmp_equal(wish->furniture_id, FloorModel::_officeDeskId) &&
           wish->level > offer.next.level && FloorModel::CheckFurEnough(room, *wish);
  });
}

int32_t HurdlesOf(Answer answer) { return answer == Answer::Yes ? 0 : answer == Answer::Money ? 1 : 2; }

}  // namespace

// The best piece of its kind is the closest to what they want.
std::optional<size_t> RoomAdvice::Wished(RoomData& room) {
  const Tables::tFurniture* const wish = FloorModel::MissingWish(room);
  if (!wish) return {};
  const std::vector<Place> places = RoomUpgrade::PlacesOf(room);
  std::optional<size_t> closest;
  int32_t best = -1;
  for (size_t i = 0; i < places.size(); ++i) {
    if (!places[i].isFurniture || places[i].kind != static_cast<uint32_t>(wish->furniture_id)) continue;
    const int32_t level = RoomUpgrade::LevelOf(room, places[i]);
    if (level >= wish->level || level <= best) continue;
    closest = i;
    best = level;
  }
  return closest;
}

RoomData RoomAdvice::WithWishes(RoomData room) {
  while (const std::optional<size_t> slot = Wished(room)) {
    const Place place = RoomUpgrade::PlacesOf(room)[*slot];
    const int32_t wanted = FloorModel::MissingWish(room)->level;
    RoomController::GetFurnitureData(room, place.category, place.index).Lvl = static_cast<uint32_t>(wanted);
  }
  return room;
}

std::optional<size_t> RoomAdvice::Next(RoomData& room) {
  const std::vector<Place> places = RoomUpgrade::PlacesOf(room);
  const std::optional<size_t> wished = Wished(room);
  const auto rank = [&](size_t slot) {
    const Offer offer = RoomUpgrade::OfferFor(room, places[slot]);
    const bool isWaitedFor = slot == wished || IsMissingDesk(room, offer);
    const bool isCash = offer.next.currency == BagController::id_SOURCE_CASH;
    return std::tuple(offer.isTop, SpoilsDesks(room, offer), HurdlesOf(RoomUpgrade::MayBuy(room, offer)),
                      !isWaitedFor, offer.owned > 0, !isCash, offer.next.price);
  };
  std::optional<size_t> next;
  for (size_t i = 0; i < places.size(); ++i) {
    if (!next || rank(i) < rank(*next)) next = i;
  }
  if (next && RoomUpgrade::OfferFor(room, places[*next]).isTop) return {};
  return next;
}

bool RoomAdvice::IsTimeToSave(RoomData& room) {
  constexpr uint32_t farMore = 3;
  const std::optional<size_t> next = Next(room);
  if (!next) return true;
  const std::vector<Place> places = RoomUpgrade::PlacesOf(room);
  const Offer offer = RoomUpgrade::OfferFor(room, places[*next]);
  return offer.owned > 0 && offer.next.price >= farMore * offer.present.price &&
         std::ranges::all_of(
             places, [&](const Place& place) { return RoomUpgrade::LevelOf(room, place) == offer.owned; });
}

// The cheapest levels, one after the other.
std::optional<RoomAdvice::Star> RoomAdvice::NextStar(RoomData& room) {
  const Tables::tRoomType::Rows& steps = room.RoomConfig->roomProgress;
  const auto level = static_cast<size_t>(room.RoomLvl);
  if (room.RoomState != RoomState::Built || level >= steps.size()) return {};
  std::vector<Offer> offers;
  for (const Place& place : RoomUpgrade::PlacesOf(room)) offers.push_back(RoomUpgrade::OfferFor(room, place));

  const auto stars = static_cast<int32_t>(BagController::GetStarNum());
  int32_t power = RoomController::IsPowerRoom(room) ? INT32_MAX : The<FloorModel>().PowerLeft();
  const auto canBeHad = [&](const Offer& offer) {
    return offer.Progress() > 0 && offer.PowerNeed() <= std::max(power, 0) &&
           RoomUpgrade::StarsNeeded(room, offer) <= stars && RoomUpgrade::NameOfMissing(room, offer) == 0;
  };
  std::optional<Star> star;
  for (int32_t missing = steps[level][0] - room.RoomExp; missing > 0 || !star;) {
    auto cheapest = offers.end();
    for (auto offer = offers.begin(); offer != offers.end(); ++offer) {
      if (canBeHad(*offer) && (cheapest == offers.end() || offer->next.price < cheapest->next.price))
        cheapest = offer;
    }
    if (cheapest == offers.end()) return {};
    if (!star) star = Star{.begin = static_cast<size_t>(cheapest - offers.begin())};
    star->price += cheapest->next.price;
    missing -= cheapest->Progress();
    power -= cheapest->PowerNeed();
    *cheapest = RoomUpgrade::OfferFrom(cheapest->owned + 1, cheapest->place);
  }
  return star;
}

int32_t RoomAdvice::EmptyPlaces(RoomData& room) {
  const std::vector<Place> places = RoomUpgrade::PlacesOf(room);
  return static_cast<int32_t>(std::ranges::count_if(
      places, [&](const Place& place) { return RoomUpgrade::LevelOf(room, place) == 0; }));
}

}  // namespace Nuvor::Game
