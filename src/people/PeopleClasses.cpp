#include "people/PeopleClasses.h"

#include "core/MakeFeature.h"
#include "engine/scene/Classes.h"
#include "people/DoorAni.h"
#include "people/EntityAnimationEvent.h"
#include "people/GateDoorAni.h"
#include "people/NPCAnimationEvent.h"
#include "people/OfficeDoorTimerClose.h"
#include "people/PlaceFur.h"

namespace Nuvor::Game {

void PeopleClasses::RegisterClasses() {
  EntityAnimationEvent::RegisterClasses();
  NPCAnimationEvent::RegisterClasses();
  Engine::Classes::Add<PlaceFur>("PlaceFur");
  Engine::Classes::Add<DoorAni>("DoorAni");
  Engine::Classes::Add<GateDoorAni>("GateDoorAni");
  Engine::Classes::Add<OfficeDoorTimerClose>("OfficeDoorTimerClose");
}

template void Features::AddClasses<PeopleClasses>();

}  // namespace Nuvor::Game
