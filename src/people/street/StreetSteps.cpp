/*
 * Adds three commands for test scripts: a visitor comes, a visitor goes, and the boss gets a new
 * car. The visitor commands only emit the events that the game itself listens to, while the car
 * command sets the player's data and calls the controller directly.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/ClockEvents.h"
#include "engine/app/Driver.h"
#include "foundation/events/EventEmitter.h"
#include "people/street/CarController.h"
#include "story/NPCEventModel.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;
using Framework::EventEmitter;

void Visit(std::string_view arguments) {
  const uint32_t visitor = Driver::TakeNumber(arguments);
  // A meeting has no visitor to drive up, so it gets an event of its own.
  if (visitor == NPCEventModel::meeting) return EventEmitter::Emit(MeetingEvent{.isShowed = true});
  EventEmitter::Emit(NPCAnimaEvent{.eventId = visitor});
}

void Leave(std::string_view arguments) {
  const uint32_t visitor = Driver::TakeNumber(arguments);
  // Any text left after the number turns the animation on.
  EventEmitter::Emit(NPCAwayEvent{.eventId = visitor, .doAnima = !arguments.empty()});
}

void BuyCar(std::string_view car) {
  // Must come first: the controller looks up the model by this id.
  The<PropertyData>().bossCar = Driver::TakeNumber(car);
  CarController::NotifyNewCarComeToGate();
}

}  // namespace

// What test scripts can do on the street.
class StreetSteps {
 public:
  static void Add() {
    Driver::Add({"visit", "VISITOR",
                 "somebody comes to see the boss, by the tAD id; 100: at night; 101: a meeting is proposed",
                 Visit});
    Driver::Add({"farewell", "VISITOR [magic]", "he goes; with magic, so does the night", Leave});
    Driver::Add({"car", "CAR", "the boss comes in a new car, by the tCar id", BuyCar});
  }
};

template void Features::AddStepsOf<StreetSteps>();

}  // namespace Nuvor::Game
