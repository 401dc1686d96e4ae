#pragma once

#include "core/tables/PetTables.h"

namespace Nuvor::Game {

struct PetInfo;

// What a snack does to a pet.
class PetMeal {
 public:
  enum class Answer {
    Yes,
    Wasteful,  // the pet is too full for all of it
    NoneLeft
  };
  static Answer MayFeed(const PetInfo& pet, const Tables::tPetSnacks& snack);

  // The pet eats one, and its store earns what it should; false, and nothing has changed, when none is left.
  static bool Feed(PetInfo& pet, const Tables::tPetSnacks& snack);
};

}  // namespace Nuvor::Game
