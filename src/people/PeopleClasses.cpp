/*
 * Registers the components of people, doors and the street under the names that templates use. The
 * two animation event classes register themselves, and EntityAnimationEvent adds its operations
 * there; the others need only a name.
 */
#include "people/PeopleClasses.h"

#include "core/MakeFeature.h"
#include "engine/scene/Classes.h"
#include "people/EntityAnimationEvent.h"
#include "people/places/DoorAni.h"
#include "people/places/GateDoorAni.h"
#include "people/places/OfficeDoorTimerClose.h"
#include "people/places/PlaceFur.h"
#include "people/street/KeepsDistance.h"
#include "people/street/PasserBy.h"
#include "people/street/Pigeon.h"
#include "people/street/StreetLane.h"
#include "people/visitors/NPCAnimationEvent.h"

namespace Nuvor::Game {

void PeopleClasses::RegisterClasses() {
  EntityAnimationEvent::RegisterClasses();
  NPCAnimationEvent::RegisterClasses();
  Engine::Classes::Add<PlaceFur>("PlaceFur");
  Engine::Classes::Add<PasserBy>("PasserBy");
  Engine::Classes::Add<KeepsDistance>("KeepsDistance");
  Engine::Classes::Add<StreetLane>("StreetLane");
  Engine::Classes::Add<Pigeon>("Pigeon");
  Engine::Classes::Add<DoorAni>("DoorAni");
  Engine::Classes::Add<GateDoorAni>("GateDoorAni");
  Engine::Classes::Add<OfficeDoorTimerClose>("OfficeDoorTimerClose");
}

// Explicit instantiation places this function's code for PeopleClasses in this translation unit,
// so that others can link to it.
template void Features::AddClasses<PeopleClasses>();

}  // namespace Nuvor::Game
