#pragma once

#include "core/events/PetEvents.h"
#include "foundation/systems/Controller.h"
#include "pets/PetList.h"
#include "pets/PetPicker.h"
#include "pets/PetRoom.h"

namespace Nuvor::Game {

// The pets' screens. Each opens by itself when it is asked for.
class PetController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;

 private:
  void OnNewPet(AddNewPetEvent& event);

  PetList list;
  PetRoom room;
  PetPicker picker;
};

}  // namespace Nuvor::Game
