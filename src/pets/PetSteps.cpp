/*
 * Gives the driver three text steps that put pets into a wanted state: owned, fed, or with gifts
 * waiting. Each step takes its numbers from the front of the arguments in order, and the last two
 * fail with StepFailed when the player lacks the pet.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

PetInfo& TakePet(std::string_view& arguments) {
  const uint32_t id = Driver::TakeNumber(arguments);
  PetInfo* const pet = The<PetModel>().GetPetInfo(id);
  if (!pet) throw Engine::StepFailed("the player has no pet " + std::to_string(id));
  return *pet;
}

void Adopt(std::string_view arguments) { The<PetModel>().AddNewPet(Driver::TakeNumber(arguments)); }

void Feed(std::string_view arguments) {
  const PetInfo& pet = TakePet(arguments);
  The<PetModel>().SetPetHunger(pet.Id, static_cast<int32_t>(Driver::TakeNumber(arguments)));
}

void PutGifts(std::string_view arguments) {
  PetInfo& pet = TakePet(arguments);
  // Taken in a statement of its own, so that the ingredient is surely read before the count.
  const uint32_t ingredient = Driver::TakeNumber(arguments);
  // Sets the count instead of adding: after "gifts 3 20 5", five of ingredient 20 wait, even if
  // eight did before. The call below then takes away 0 of them.
  pet.DicAwardItem.Set(ingredient, static_cast<int32_t>(Driver::TakeNumber(arguments)));
  The<PetModel>().RemoveAward(pet.Id, ingredient, 0);
}

}  // namespace

class PetSteps {
 public:
  static void Add() {
    Driver::Add({"pet", "PET", "the player gets a pet, by its tPets id", Adopt});
    Driver::Add({"feed", "PET FULLNESS", "a pet has eaten so much", Feed});
    Driver::Add({"gifts", "PET INGREDIENT COUNT", "a pet has found so many", PutGifts});
  }
};

// Instantiated here, where PetSteps is fully defined.
template void Features::AddStepsOf<PetSteps>();

}  // namespace Nuvor::Game
