/*
 * Supplies the steps with which a test script acts on the building and checks it. Add hands the
 * driver a name, an argument pattern, a description and a function for each step. The functions
 * get their arguments as text and take them off the front one by one, then change the models
 * directly or emit events. A step that finds no such room, or figures other than the wanted ones,
 * throws StepFailed.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/FloorEvents.h"
#include "core/events/GuideEvents.h"
#include "core/events/RoomEvents.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "rooms/CompanyModel.h"
#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
constexpr auto TakeNumber = Engine::Driver::TakeNumber;

// Cuts the name off the arguments, which come by reference, so the caller's next TakeNumber starts
// behind it. An unknown room ends the step, hence the result can be a reference.
RoomData& TakeRoom(std::string_view& arguments) {
  const std::string name(Engine::TakePart(arguments, ' '));
  RoomData* const room = The<RoomModel>().GetRoomData(name);
  if (!room) throw Engine::StepFailed("the building has no " + name);
  return *room;
}

void ShowFloor(std::string_view arguments) {
  if (arguments == "up" || arguments == "down")
    return EventEmitter::Emit(ChangeFloorEvent{.isUp = arguments == "up"});
  EventEmitter::Emit(ChangeFloorEvent{.directFloorNum = static_cast<int32_t>(TakeNumber(arguments))});
}

void LookAtFurniture(std::string_view arguments) {
  const std::string room = TakeRoom(arguments).RoomName;
  // Declarators run from left to right, so the category is taken before the index.
  const uint32_t category = TakeNumber(arguments), index = TakeNumber(arguments);
  EventEmitter::Emit(SelectCurFurEvent{.roomName = room,
                                       .category = static_cast<int32_t>(category),
                                       .index = static_cast<int32_t>(index),
                                       .furprefabName = Engine::Format("{0}_1", category)});
}

void BuyFurniture(std::string_view arguments) {
  RoomData& room = TakeRoom(arguments);
  const uint32_t category = TakeNumber(arguments), index = TakeNumber(arguments);
  RoomUpgrade::Give(room, {true, category, category, index}, {0, 0}, true);
}

void Jump(std::string_view arguments) { RoomController::JumpTo(TakeRoom(arguments).RoomName); }

void Break(std::string_view arguments) {
  RoomData& room = TakeRoom(arguments);
  room.BrokenId = TakeNumber(arguments);
}

void MoveTo(std::string_view arguments) {
  const uint32_t building = TakeNumber(arguments);
  // The new id must be stored before the events go out: FloorController answers
  // ChangeFloorSceneEvent by loading whatever building FloorData names.
  The<FloorData>().SetBuildingId(building);
  EventEmitter::Emit(MoveBuildingEvent{.buildingId = building});
  EventEmitter::Emit(ChangeFloorSceneEvent{.floorId = building});
}

// Balance may drift a little: a fifth, and small counts by one.
void ExpectReached(std::string_view arguments) {
  FloorModel& floor = The<FloorModel>();
  const auto built = [](const RoomData* room) { return room->RoomState == RoomState::Built; };
  const auto let = [](const RoomData* room) { return room->CompanyId != 0; };
  const std::array<int64_t, 4> reached{BagController::GetStarNum(), floor.GetTotalRent(),
                                       std::ranges::count_if(floor.Rooms(), built),
                                       std::ranges::count_if(floor.Rooms(), let)};
  bool isThere = true;
  for (const int64_t figure : reached) {
    const int64_t wanted = TakeNumber(arguments);
    // With 100 wanted, 80 to 120 pass. The 5 in max lets small counts differ by one: with 3
    // wanted, 2 to 4 pass. Multiplying by 5 avoids the rounding of a division.
    isThere = isThere && std::abs(figure - wanted) * 5 <= std::max<int64_t>(wanted, 5);
  }
  if (isThere) return;
  throw Engine::StepFailed(Engine::Format("the house has {0} stars, {1} rent, {2} rooms and {3} tenants",
                                          reached[0], reached[1], reached[2], reached[3]));
}

void ExpectOwned(std::string_view arguments) {
  const uint32_t item = TakeNumber(arguments), wanted = TakeNumber(arguments);
  const uint32_t count = BagController::GetItemCount(item);
  if (count != wanted) throw Engine::StepFailed(Engine::Format("the purse holds {0}", count));
}

// Takes the text whole, so a name may contain spaces, and no text gives an empty name.
void NameBuilding(std::string_view name) { The<FloorModel>().SetBuildingName(std::string(name)); }

void EndLesson(std::string_view arguments) {
  EventEmitter::Emit(GuideGroupFinishEvent{.guideId = TakeNumber(arguments)});
}

void WaitForHour(std::string_view arguments) {
  const uint32_t hour = TakeNumber(arguments), minute = arguments.empty() ? 0 : TakeNumber(arguments);
  // One more than the longest possible wait of 1439 minutes, so the first look can't pass for a
  // jump past the hour.
  int64_t least = 24 * 60;
  const auto isTime = [&] {  // the clock may leave out a minute
    const GameTime now = GameTimeManager::GetCurrGameTime();
    // Minutes until the wanted time, counted round the clock. With 9:00 wanted, 8:59 leaves (540 -
    // 539 + 1440) % 1440 = 1 and 9:01 leaves 1439.
    const int64_t left = (hour * 60 + minute - now.MinuteOfDay() + 24 * 60) % (24 * 60);
    // The wait shrinks until the time is reached; when it grows, from 1 to 1439 say, the clock has
    // skipped the wanted minute, which counts as reached. exchange keeps this look's wait for the
    // next one.
    return left == 0 || left > std::exchange(least, left);
  };
  Engine::Driver::PassUntil(isTime, 3600, Engine::Format("{0}:{1}", hour, minute));
}

void Let(std::string_view arguments) {
  const RoomData& room = TakeRoom(arguments);
  const uint32_t company = TakeNumber(arguments);
  // The old tenant must leave first, while the room still holds its id. Naming the present tenant
  // makes it leave and settle again.
  if (room.CompanyId != 0) The<CompanyModel>().NotifyCompanyQuit(room.RoomName, room.CompanyId);
  if (company != 0) The<CompanyModel>().NotifyCompanySettle(room.RoomName, company);
}

}  // namespace

class BuildingSteps {
 public:
  static void Add() {
    Engine::Driver::Add(
        {"let", "ROOM COMPANY", "another tCompany moves in, or with 0 the room is to let", Let});
    Engine::Driver::Add(
        {"hour", "HOUR [MINUTE]", "time passes until the house's clock shows it", WaitForHour});
    Engine::Driver::Add({"floor", "up|down|NUMBER", "another house of the yard is shown", ShowFloor});
    Engine::Driver::Add(
        {"look", "ROOM CATEGORY INDEX", "the player thinks of buying a piece of furniture", LookAtFurniture});
    Engine::Driver::Add({"buy", "ROOM CATEGORY INDEX", "the room gets the next level of it", BuyFurniture});
    Engine::Driver::Add({"jump", "ROOM", "a task leads the player there", Jump});
    Engine::Driver::Add({"break", "ROOM EMERGENCY", "a room breaks down, by its tEmergency id", Break});
    Engine::Driver::Add({"reached", "STARS RENT ROOMS TENANTS", "how far the house should be by now, roughly",
                         ExpectReached});
    Engine::Driver::Add({"owns", "ITEM COUNT", "the purse holds exactly so many, by tItem id", ExpectOwned});
    Engine::Driver::Add({"move", "BUILDING", "the company moves, by the tRoomList id", MoveTo});
    Engine::Driver::Add({"name", "[TEXT]", "the building is called so, or has no name", NameBuilding});
    Engine::Driver::Add({"lesson", "GROUP", "the player has finished a tGuideGroup", EndLesson});
  }
};

// Instantiates the template here, where BuildingSteps is known, so other files can link to it
// without seeing the class.
template void Features::AddStepsOf<BuildingSteps>();

}  // namespace Nuvor::Game
