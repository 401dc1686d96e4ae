/*
 * Signs up the three pet screens for their events, and itself for AddNewPetEvent, whose pet id it
 * hands on to BuyPet of the mall.
 */
#include "pets/PetController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"

namespace Nuvor::Game {

void PetController::OnRegisterPersistentEvent() {
  Framework::EventEmitter::Register<&PetController::OnNewPet>(this);
  list.Register();
  room.Register();
  picker.Register();
}

void PetController::OnNewPet(AddNewPetEvent& event) { The<MallModel>().BuyPet(event.id); }

template std::shared_ptr<Controller> Features::NewController<PetController>();

}  // namespace Nuvor::Game
