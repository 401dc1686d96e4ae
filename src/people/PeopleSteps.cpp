#include "people/PeopleSteps.h"

#include <algorithm>
#include <iostream>

#include "engine/app/Driver.h"
#include "engine/base/TextFormat.h"
#include "people/EntityEmployee.h"
#include "people/PersonManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;

constexpr const char* states[] = {"",        "walks", "works", "stands",     "",     "", "uses a facility",
                                  "repairs", "rides", "goes",  "takes food", "cooks"};

std::string Describe(const EntityPerson& person) {
  const StateBase* const state = person.CurState();
  const Engine::Vector3 place = person.Root->WorldPosition();
  const auto* const employee = dynamic_cast<const EntityEmployee*>(&person);
  const auto* const commuter = dynamic_cast<const Commuter*>(&person);
  return Format("{0} {1} of {2} {3} at {4} {5} {6}{7}{8}", person.Root->Name(), person.UId,
                commuter ? commuter->RoomName : "nowhere",
                person.HasFlag(EntityFlag::outScene) ? "is out"
                : state                              ? states[static_cast<int>(state->StateType)]
                                                     : "comes",
                place.x, place.y, place.z, person.HasFlag(EntityFlag::offDuty) ? ", off duty" : "",
                employee ? Format(", mood {0}", employee->GetMood()) : std::string());
}

void Print(std::string_view) {
  for (const auto& person : PersonManager::Persons()) std::cout << Describe(*person) << '\n';
}

void ExpectAtWork(std::string_view arguments) {
  const std::string room(Engine::TakePart(arguments, ' '));
  int32_t wanted = 0;
  if (!Engine::ReadAttribute(Engine::TakePart(arguments, ' '), wanted))
    throw Engine::StepFailed("a number is missing");
  const auto isAtWork = [&](const auto& person) {
    const auto* const commuter = dynamic_cast<const Commuter*>(person.get());
    return commuter && commuter->RoomName == room && commuter->HasFlag(EntityFlag::work);
  };
  Engine::Driver::PassUntil(
      [&] { return std::ranges::count_if(PersonManager::Persons(), isAtWork) == wanted; }, 120,
      Format("{0} people at work in {1}", wanted, room));
}

void Urge(std::string_view room) {
  for (const auto& person : PersonManager::Persons()) {
    const auto* const employee = dynamic_cast<const EntityEmployee*>(person.get());
    if (employee && employee->RoomName == room)
      employee->EmployeeData->trigger[static_cast<int32_t>(EPlaceType::Toilet)] = 249.5f;
  }
}

}  // namespace

void AddPeopleSteps() {
  Engine::Driver::Add({"urge", "ROOM", "everybody who works there has to go to the toilet", Urge});
  Engine::Driver::Add({"people", "", "prints where everybody is, and what they do", Print});
  Engine::Driver::Add(
      {"working", "ROOM COUNT", "time passes until so many people sit at their desks there", ExpectAtWork});
}

}  // namespace Nuvor::Game
