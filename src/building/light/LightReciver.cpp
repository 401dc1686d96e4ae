/*
 * Switches the light of the hour on or off for the pictures below an object.
 */
#include "building/light/LightReciver.h"

#include "building/light/NightLamp.h"
#include "engine/render/Picture.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

void LightReciver::SetLock(bool isLocked) {
  IsLock = isLocked && reciverType == LightReciverType::Dynamic;
  // A picture with a NightLamp stays unlit even outdoors.
  Owner().EachBelow<Engine::Picture>(
      [this](Engine::Picture& picture) { picture.isLit = !IsLock && !picture.Owner().Get<NightLamp>(); });
}

}  // namespace Nuvor::Game
