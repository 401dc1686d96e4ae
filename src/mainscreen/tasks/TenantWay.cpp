/*
 * Finds the room, house or stars that bring the player closer to a tenant or to a tenant's level,
 * and wraps the way there in a Trip. The choice is made when the Trip is made; running it only
 * moves the player and shows a tip. ToLevel falls back on ToNew when no tenant will do, and ToNew
 * falls back on ToReplace, so an empty Trip from either means that all of these found nothing.
 */
#include "mainscreen/tasks/TenantWay.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomSigns.h"
#include "building/newroom/NewRoom.h"
#include "core/GamePlayer.h"
#include "core/events/FloorEvents.h"
#include "core/tables/CityTables.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "mainscreen/tasks/RoomWay.h"
#include "mainscreen/tasks/StarWay.h"
#include "mainscreen/tasks/TownWay.h"
#include "presentation/text/LanguageUtility.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;

const TextId oneCanRiseText{15417}, happyText{8208}, knowsAllText{8309}, needsStarsText{8314},
    contractText{8315}, allLetText{8316};

// Only for rooms whose CompanyId isn't 0; the callers check that first.
EnterpriseData& TenantOf(const RoomData& room) { return The<CompanyModel>().GetCompanyData(room.CompanyId); }

void LookAtLevel(const RoomData& room) {
  Tips::ShowTips(oneCanRiseText);
  Framework::EventEmitter::Emit(MainCameraFocusEvent{.targetId = room.RoomConfig->id});
}

// When its contract is over, a question covers the panel and says enough.
void Visit(const RoomData& room, TextId advice) {
  // Read before the jump, so it tells how the room stood when the player set off.
  const bool isAsked = RoomSigns::Of(room).isContractOver;
  RoomController::JumpTo(room.RoomName);
  if (!isAsked) Tips::ShowTips(advice);
}

// First what stands empty, then what can be there soon.
const RoomData* OfficeToLet() {
  const RoomData* toBuild = nullptr;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (!RoomController::IsOffice(*room) || room->CompanyId != 0) continue;
    if (room->RoomState == RoomState::Built) return room;
    // Keeps only the first of these and goes on looking: with A to build, B being built and C
    // built and empty, C wins; without C it is A.
    if (!toBuild && (RoomSigns::Of(*room).canBeBuilt || room->RoomState == RoomState::Building))
      toBuild = room;
  }
  return toBuild;
}

// ToNew asks this after OfficeToLet has found nothing, so an empty office that turns up here lacks
// the canBeBuilt sign.
const RoomData* LockedOffice() {
  const auto& rooms = The<FloorModel>().Rooms();
  const auto office = std::ranges::find_if(rooms, [](const RoomData* room) {
    return RoomController::IsOffice(*room) && room->RoomState == RoomState::NotBuilt;
  });
  return office == rooms.end() ? nullptr : *office;
}

// Says what the stars are for.
Trip ToStarsFor(uint32_t name, int32_t stars) {
  const Trip way = StarWay::To(static_cast<uint32_t>(stars));
  // Passed on as empty, since a lambda around it would look like a real way and then throw when it
  // calls the empty function.
  if (!way) return {};
  return [=] {
    way();
    Tips::ShowTips(LanguageUtility::ToWords(needsStarsText, LanguageUtility::ToWords(name), stars));
  };
}

// Levels in ListAwardLvl count as reached on top of Lvl: Lvl 3 with two entries gives 3 + 2 + 1 =
// 6.
size_t NextLevelOf(const EnterpriseData& company) {
  return static_cast<size_t>(company.Lvl) + company.ListAwardLvl.size() + 1;
}

// Of those that can reach the level which `levelOf` tells, 0 for the others, the one that has the shortest
// way.
template <class LevelOf>
const RoomData* Closest(LevelOf&& levelOf) {
  const RoomData* closest = nullptr;
  double least = 0;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    const size_t level = room->CompanyId != 0 ? levelOf(TenantOf(*room)) : 0;
    if (level == 0) continue;
    const double seconds = The<CompanyModel>().SecondsTo(level, *room);
    // The test for `closest` lets the first room in, as `least` starts at 0. Ties stay with the
    // earlier room: of 50, 30 and 30 seconds, the second wins.
    if (closest && seconds >= least) continue;
    closest = room;
    least = seconds;
  }
  return closest;
}

Trip ToTenant(const RoomData& room, TextId advice) {
  // Holds a reference to the room and no copy, so the Trip must not outlive the room.
  return [&room, advice] { Visit(room, advice); };
}

}  // namespace

Trip TenantWay::ToLevel(int32_t quality, int32_t level) {
  // At least 1, because Closest takes 0 for "can't reach it" and a negative level would wrap to a
  // huge size.
  const auto wanted = static_cast<size_t>(std::max(level, 1));
  const RoomData* const closest = Closest([&](const EnterpriseData& company) {
    const Tables::tCompany* const row = company.Config();
    // A tenant already at the level is out, and so is one whose expMax has too few entries: level
    // 5 needs five of them.
    const bool canReach =
        row && company.Lvl < level && row->company_quality >= quality && row->expMax.size() >= wanted;
    return canReach ? wanted : 0;
  });
  if (!closest) return ToNew();
  if (RoomSigns::Of(*closest).hasLevelUp) return [closest] { LookAtLevel(*closest); };
  return ToTenant(*closest, happyText);
}

// To let somebody go costs rent: that comes last.
Trip TenantWay::ToNew() {
  if (const RoomData* const room = OfficeToLet())
    return [name = room->RoomName] { RoomController::JumpTo(name); };
  if (const RoomData* const office = LockedOffice()) {
    const RoomData& first = RoomWay::FirstFor(*office);
    // Any answer but Stars leads to the room itself. When the stars have no way either, the search
    // goes on with the houses.
    if (NewRoom::MayBuild(first) != NewRoom::Answer::Stars) return RoomWay::ToNewRoom(first);
    if (Trip way = ToStarsFor(first.RoomConfig->name, first.RoomConfig->star)) return way;
  }
  if (const Trip way = TownWay::ToNextHouse()) {
    return [way] {
      way();
      Tips::ShowTips(allLetText);
    };
  }
  // ToNextHouse is empty for any lack, so the house is looked up again here for its name and the
  // stars it needs.
  if (const Tables::tProperty* const house = TownWay::NextHouse()) {
    if (Trip way = ToStarsFor(house->name, house->starNeed)) return way;
  }
  return ToReplace();
}

Trip TenantWay::ToWaitingLevel() {
  const auto& rooms = The<FloorModel>().Rooms();
  const auto found =
      std::ranges::find_if(rooms, [](const RoomData* room) { return RoomSigns::Of(*room).hasLevelUp; });
  if (found == rooms.end()) return {};
  return [room = *found] { LookAtLevel(*room); };
}

Trip TenantWay::ToNextLevel() {
  // A company that isn't learning gives 0 and drops out, so each tenant is measured by its own
  // next level.
  const RoomData* const closest = Closest(
      [](const EnterpriseData& company) { return company.IsLearning() ? NextLevelOf(company) : size_t{0}; });
  return closest ? ToTenant(*closest, happyText) : Trip();
}

// Who has learned everything goes for free, and others when their contract ends.
Trip TenantWay::ToReplace() {
  // The lowest rank goes first. False sorts before true, so a tenant at its highest level with 900
  // left, (false, 900), comes before a learning one with 10, (true, 10); the contract only decides
  // among equals.
  const auto rank = [](const RoomData& room) {
    return std::tuple(!TenantOf(room).IsMaxLvl(), TenantOf(room).ContractTime);
  };
  const RoomData* first = nullptr;
  for (const RoomData* const room : The<FloorModel>().Rooms())
    if (room->CompanyId != 0 && (!first || rank(*room) < rank(*first))) first = room;
  return first ? ToTenant(*first, TenantOf(*first).IsMaxLvl() ? knowsAllText : contractText) : Trip();
}

}  // namespace Nuvor::Game
