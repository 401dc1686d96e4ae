/*
 * Adds three named steps to the Driver that bring about a complaint, a visitor's count or a
 * dialogue on demand.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "engine/base/AttributeValue.h"
#include "story/DialogController.h"
#include "story/DialogModel.h"
#include "story/NPCEventData.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void Complain(std::string_view arguments) {
  const uint32_t company = Driver::TakeNumber(arguments);
  // TakeNumber has cut the company off the front, so what is left of the arguments is the room.
  The<DialogModel>().SecretaryReceiveMessage(DialogModel::angry, true, company, std::string(arguments));
}

void AllowVisits(std::string_view arguments) {
  const uint32_t visitor = Driver::TakeNumber(arguments);
  // Replaces the count instead of adding to it, and gives one to an id that had none. It lasts
  // until ResetTimes sets that id again.
  The<NPCEventData>().eventTimes.Set(visitor, static_cast<int32_t>(Driver::TakeNumber(arguments)));
  The<NPCEventData>().SaveData();
}

}  // namespace

class StorySteps {
 public:
  static void Add() {
    Driver::Add(
        {"complaint", "COMPANY ROOM", "the secretary has a complaint of a tenant to pass on", Complain});
    Driver::Add({"visits", "VISITOR COUNT", "a visitor may come so often today, by the tAD id", AllowVisits});
    Driver::Add({"talk", "NAME", "somebody talks to the boss, as in content/dialogues/Scene",
                 [](std::string_view name) {
                   DialogController::DisplayDialog(std::string(name), {"8", "9"});
                 }});
  }
};

template void Features::AddStepsOf<StorySteps>();

}  // namespace Nuvor::Game
