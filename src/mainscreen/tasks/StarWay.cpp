/*
 * Finds the next thing the player can do to gain stars and returns it as a Trip, a call to be made
 * later. StarWay::To() asks one finder after another in a fixed order; an empty Trip means there
 * is nothing to do there, and the first that isn't empty wins. The finders here only look at the
 * game's state, while the jump or the opening of a panel happens when the Trip runs.
 */
#include "mainscreen/tasks/StarWay.h"

#include <algorithm>
#include <optional>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/newroom/NewRoom.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/tasks/TenantWay.h"
#include "mainscreen/tasks/TownWay.h"
#include "mall/NewDish.h"
#include "phone/BankPage.h"
#include "phone/PhoneModel.h"
#include "rooms/CompanyData.h"
#include "rooms/RoomAdvice.h"

namespace Nuvor::Game {
namespace {

// Empty when the room is unknown or has no next star; otherwise the begin of that star, which
// ToFurniture() uses as the furniture index.
std::optional<size_t> NextPlace(uint32_t roomId) {
  RoomData* const room = The<RoomModel>().GetRoomData(roomId);
  const auto star = room ? RoomAdvice::NextStar(*room) : std::nullopt;
  return star ? std::optional(star->begin) : std::nullopt;
}

// The cheapest one.
Trip ToFurniture(uint32_t stars) {
  const RoomData* const cheapest = RoomAdvice::CheapestRoom(RoomAdvice::NextStar);
  if (!cheapest) return {};
  // Keeps the room's id rather than the pointer and looks the room up again when the trip runs, as
  // that may be later.
  return [id = cheapest->RoomConfig->id, stars] {
    // Travels with the event, so that the receiver can ask for the following place. It reads the
    // current stars each time: with a goal of 150 it may still answer at 149 and is empty from 150
    // on.
    const auto next = [id, stars] {
      return BagController::GetStarNum() < stars ? NextPlace(id) : std::nullopt;
    };
    RoomController::JumpTo(The<RoomModel>().GetRoomData(id)->RoomName);
    Framework::EventEmitter::Emit(
        ChangeFurIndexEvent{.index = static_cast<int32_t>(next().value_or(0)), .next = next});
  };
}

// When all rooms are as good as they may be yet, another one has stars.
Trip ToNewRoom() {
  const auto& rooms = The<FloorModel>().Rooms();
  const auto next = std::ranges::find_if(rooms, [](const RoomData* room) {
    const NewRoom::Answer answer = NewRoom::MayBuild(*room);
    return answer == NewRoom::Answer::Yes || answer == NewRoom::Answer::Cash;
  });
  if (next == rooms.end()) return {};
  return [name = (*next)->RoomName] { RoomController::JumpTo(name); };
}

Trip ToKitchen() {
  const bool isDishMissing =
      std::ranges::any_of(Table<Tables::tMenu>::TableValues(), [](const Tables::tMenu& dish) {
        // A dish without an unlock level is skipped, which also keeps the [0] below within the
        // vector.
        if (dish.unlockLevel.empty()) return false;
        const NewDish::Answer way = NewDish::WayTo(static_cast<uint32_t>(dish.unlockLevel[0]), dish);
        return way == NewDish::Answer::Invent || way == NewDish::Answer::Buy;
      });
  if (!isDishMissing || !ControllerManager::IsRegistered(SystemEntry::DevMenuController)) return {};
  return [] { ControllerManager::OpenIfClosed(SystemEntry::DevMenuController); };
}

// Whoever was overtaken, or will be next.
Trip ToRivals() {
  const PhoneModel& phone = The<PhoneModel>();
  const int32_t rank = phone.GetRank();
  // With rank 4 the next rival is at index 3. Rank 0 has nobody to look up, and testing it first
  // keeps the index from going below zero.
  const bool isAhead = rank > 0 && !phone.IsRankReward(phone.GetRankList()[static_cast<size_t>(rank - 1)].id);
  if (!ControllerManager::IsRegistered(SystemEntry::Bank) || (!isAhead && phone.GetRewardNum(rank) == 0))
    return {};
  return [] { ControllerManager::OpenIfClosed(SystemEntry::Bank, static_cast<int32_t>(BankPage::Worth)); };
}

// When all tenants have learned everything, others have not.
Trip ToNewTenant() {
  const bool isAnybodyLeft =
      std::ranges::any_of(Table<Tables::tCompany>::TableValues(), [](const Tables::tCompany& row) {
        // A company without a record here counts as one with something left to learn.
        const EnterpriseData* const known = The<CompanyData>().DicCompanyData.Find(row.id);
        return !known || !known->IsMaxLvl();
      });
  return isAnybodyLeft ? TenantWay::ToReplace() : Trip();
}

}  // namespace

Trip StarWay::To(uint32_t stars) {
  if (Trip way = TenantWay::ToWaitingLevel()) return way;
  if (Trip way = ToFurniture(stars)) return way;
  // The order is the priority: a new room is offered before the next house, and replacing a tenant
  // comes last.
  for (const auto find :
       {ToNewRoom, TownWay::ToNextHouse, ToKitchen, TenantWay::ToNextLevel, ToRivals, ToNewTenant}) {
    if (Trip way = find()) return way;
  }
  return {};
}

}  // namespace Nuvor::Game
