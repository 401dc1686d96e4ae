/*
 * Gives the driver a step that compares one value of the main player's data with an expected text.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "engine/base/AttributeValue.h"

namespace Nuvor::Game {
namespace {

void ExpectSaved(std::string_view arguments) {
  const std::string_view path = Engine::TakePart(arguments, ' ');
  // TakePart has cut the path off, so `arguments` now holds just the expected value: "5" for
  // ".../Hunger 5". The comparison is of text.
  const std::string saved = GamePlayer::MainPlayer()->PlayerData->Look(path);
  if (saved != arguments) throw Engine::StepFailed(std::string(path) + " is " + saved);
}

}  // namespace

class SaveSteps {
 public:
  static void Add() {
    Engine::Driver::Add({"saved", "PATH VALUE",
                         "what the game keeps of the player, like PetData/DicPetInfo/2001/Hunger 5",
                         ExpectSaved});
  }
};

template void Features::AddStepsOf<SaveSteps>();

}  // namespace Nuvor::Game
