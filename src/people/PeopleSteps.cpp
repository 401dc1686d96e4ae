/*
 * Adds the driver steps with which scripts set people in motion and check on them.
 * PeopleSteps::Add ties each command to a function that gets the rest of the line as text. Some
 * act or print at once; others let time pass until a condition holds or a span is over. The checks
 * made here fail by throwing Engine::StepFailed with a text that describes the person or room
 * concerned.
 */
#include <algorithm>
#include <glm/geometric.hpp>
#include <iostream>
#include <map>
#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/MallTables.h"
#include "core/tables/Table.h"
#include "engine/app/Driver.h"
#include "engine/base/Clock.h"
#include "engine/base/TextFormat.h"
#include "mall/MallModel.h"
#include "people/PersonManager.h"
#include "people/figures/EntityEmployee.h"
#include "people/places/PlaceManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;

const char* DeedOf(const EntityPerson& person) {
  // Asked first, because somebody out of sight still has a state and would otherwise be said to
  // stay. The state is null until his first update ends.
  if (person.HasFlag(EntityFlag::outScene)) return "is out";
  if (!person.CurState()) return "comes";
  switch (person.CurState()->StateType) {
    case StateType::Walk:
    case StateType::Path:
    case StateType::Move:
      return "walks";
    case StateType::Work:
    case StateType::Product:
      return "works";
    default:
      return "stays";
  }
}

std::string Describe(const EntityPerson& person) {
  const Engine::Vector3 place = person.Root->WorldPosition();
  const auto* const employee = dynamic_cast<const EntityEmployee*>(&person);
  const auto* const commuter = dynamic_cast<const Commuter*>(&person);
  // Who isn't a Commuter has no room and is printed as "nowhere"; only employees get a mood.
  return Format("{0} {1} of {2} {3} at {4} {5} {6}{7}{8}", person.Root->Name(), person.UId,
                commuter ? commuter->RoomName : "nowhere", DeedOf(person), place.x, place.y, place.z,
                person.HasFlag(EntityFlag::offDuty) ? ", off duty" : "",
                employee ? Format(", mood {0}", employee->GetMood()) : std::string());
}

void Print(std::string_view) {
  for (const auto& person : PersonManager::Persons()) std::cout << Describe(*person) << '\n';
}

void ExpectAtWork(std::string_view arguments) {
  // The room has to be taken off first, so that the count is next in the text.
  const std::string room(Engine::TakePart(arguments, ' '));
  const uint32_t wanted = Engine::Driver::TakeNumber(arguments);
  const auto isAtWork = [&](const auto& person) {
    const auto* const commuter = dynamic_cast<const Commuter*>(person.get());
    return commuter && commuter->RoomName == room && commuter->HasFlag(EntityFlag::work);
  };
  // The number must match exactly: with five at work and three wanted, the step waits until two
  // have left their desks.
  Engine::Driver::PassUntil(
      [&] { return std::ranges::count_if(PersonManager::Persons(), isAtWork) == wanted; }, 120,
      Format("{0} people at work in {1}", wanted, room));
}

// Runs over the manager's own list, so visit must not add anybody to it: that could move the
// elements under the loop.
template <class Visit>
void ForEachEmployee(std::string_view room, Visit&& visit) {
  for (const auto& person : PersonManager::Persons()) {
    auto* const employee = dynamic_cast<EntityEmployee*>(person.get());
    if (employee && employee->RoomName == room) visit(*employee);
  }
}

void Urge(std::string_view room) {
  ForEachEmployee(room, [](EntityEmployee& employee) {
    // Sets the value instead of raising it, so urging twice in a row does no more than once.
    employee.EmployeeData->trigger[static_cast<int32_t>(EPlaceType::Toilet)] = 249.5f;
  });
}

void DeliverFood(std::string_view room) {
  // Static, so the numbers go on from 1000001 through all calls in one run and no two deliveries
  // share one.
  static uint32_t lastOrder = 1000000;
  const uint32_t dish = Table<Tables::tMenu>::At(0)->id;
  The<MallModel>().orders.ListOrders.push_back({.orderUId = ++lastOrder, .orderProduct = {dish}});
  // One order serves the whole room: each employee there gets the same number and the same dish.
  ForEachEmployee(room, [&](EntityEmployee& employee) {
    employee.food.AddOrderAndMenu(lastOrder, dish);
    employee.food.AddDelivered(lastOrder);
  });
}

// Everybody who has a desk, once.
std::string FaultOfStaff(const RoomData& room) {
  const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  // A room that isn't in the scene, or is no office, has no desks to compare and counts as well.
  if (!entity || !RoomController::IsOffice(room)) return "";
  // A desk counts only if its level is above 0 and the scene has a place to work at it.
  const auto sits = [&](const Furniture& piece) {
    return piece.Lvl > 0 && entity->GetFurWorkPos(piece.Category, piece.Index).has_value();
  };
  // Without a company no desk needs anybody, whatever furniture stands there, so each person who
  // still belongs to the room is a fault.
  const auto desks = room.CompanyId == 0 ? 0 : std::ranges::count_if(room.ListFurData, sits);
  const auto people = std::ranges::count_if(PersonManager::Persons(), [&](const auto& person) {
    const auto* const commuter = dynamic_cast<const Commuter*>(person.get());
    return commuter && commuter->RoomName == room.RoomName;
  });
  return people == desks ? "" : Format("{0} people have {1} desks in {2}", people, desks, room.RoomName);
}

// What is still wrong while nobody should be in the house; empty when all is well.
std::string LeftBehind() {
  // People come first, then desks, places in use and the count of those away. The first fault ends
  // the search, so others may remain behind it. Figures that aren't commuters may stay in the
  // scene.
  for (const auto& person : PersonManager::Persons()) {
    const auto* const commuter = dynamic_cast<const Commuter*>(person.get());
    if (commuter && !commuter->HasFlag(EntityFlag::outScene)) return Describe(*person);
  }
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (std::string fault = FaultOfStaff(*room); !fault.empty()) return fault;
  }
  for (const auto& place : PlaceManager::listEntityPlace()) {
    if (place->IsInUse()) return place->RoomName + " is in use";
  }
  return The<FloorModel>().BehaviorCount == 0 ? "" : "somebody counts as away";
}

// Who goes behind a wall may come out elsewhere.
bool IsInSight(const EntityPerson& person) {
  constexpr float behindDoors = 2;
  return !person.HasFlag(EntityFlag::outScene) && person.Root->WorldPosition().z < behindDoors;
}

void ExpectNoJumps(std::string_view arguments) {
  constexpr float longest = 0.1f;  // that somebody moves in a frame
  std::map<uint32_t, Engine::Vector3> places;
  // Measured in runTime, which has to advance with Frame below for the loop to end.
  const double end = Engine::Clock::runTime + Engine::Driver::TakeNumber(arguments);
  while (Engine::Clock::runTime < end) {
    // Keeps the last frame's places and starts an empty map. Who was out of sight for a frame is
    // missing from it, so he isn't compared when he appears again.
    const auto before = std::exchange(places, {});
    for (const auto& person : PersonManager::Persons()) {
      if (!IsInSight(*person)) continue;
      const Engine::Vector3 place = places[person->UId] = person->Root->WorldPosition();
      const auto last = before.find(person->UId);
      // Distance in all three directions counts: a step of 0.05 passes, one of 0.3 fails.
      if (last != before.end() && glm::distance(last->second, place) > longest)
        throw Engine::StepFailed(
            Format("{0} came there at once from {1} {2}", Describe(*person), last->second.x, last->second.y));
    }
    Engine::Application::Frame();
  }
}

void CreateStroller(std::string_view arguments) {
  uint32_t pet = 0;
  // Text that reads as a number is a pet's id, and anything else is the name of a figure.
  if (Engine::ReadAttribute(arguments, pet)) return PersonManager::CreatePetEntity(pet);
  PersonManager::CreateRandomWalk(std::string(arguments));
}

void ExpectAllHome(std::string_view) {
  try {
    Engine::Driver::PassUntil([] { return LeftBehind().empty(); }, 120, "everybody to be at home");
  } catch (const Engine::StepFailed&) {
    // The search is repeated after the time is up, so that the error names who or what is left
    // instead of only saying that the wait failed.
    throw Engine::StepFailed(LeftBehind());
  }
}

}  // namespace

class PeopleSteps {
 public:
  static void Add() {
    // Each entry gives the command, its arguments, a help text and the function that runs it.
    Engine::Driver::Add(
        {"stroll", "FIGURE|PET", "somebody strolls about, or a pet by its tPets id", CreateStroller});
    Engine::Driver::Add(
        {"home", "", "time passes until everybody is at home, and nothing is left behind", ExpectAllHome});
    Engine::Driver::Add({"urge", "ROOM", "everybody who works there has to go to the toilet", Urge});
    Engine::Driver::Add(
        {"deliver", "ROOM", "food for everybody who works there lies on the rack", DeliverFood});
    Engine::Driver::Add(
        {"watch", "SECONDS", "time passes, and nobody jumps from one place to another", ExpectNoJumps});
    Engine::Driver::Add({"people", "", "prints where everybody is, and what they do", Print});
    Engine::Driver::Add(
        {"working", "ROOM COUNT", "time passes until so many people sit at their desks there", ExpectAtWork});
  }
};

template void Features::AddStepsOf<PeopleSteps>();

}  // namespace Nuvor::Game
