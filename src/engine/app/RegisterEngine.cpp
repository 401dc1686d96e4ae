/*
 * Runs the registrations of the engine's parts one after the other, so that a program needs a
 * single call; a new part with components of its own needs a line here, too.
 */
#include "engine/app/RegisterEngine.h"

#include "engine/audio/RegisterAudio.h"
#include "engine/dialogue/DialoguePlayer.h"
#include "engine/effects/Particles.h"
#include "engine/motion/RegisterMotion.h"
#include "engine/physics/Area.h"
#include "engine/render/RegisterRender.h"
#include "engine/text/RegisterText.h"
#include "engine/ui/RegisterUi.h"

namespace Engine {

void RegisterEngineClasses() {
  RegisterRenderClasses();
  RegisterTextClasses();
  RegisterPhysicsClasses();
  RegisterMotionClasses();
  RegisterEffectClasses();
  RegisterAudioClasses();
  RegisterUiClasses();
  RegisterDialogueClasses();
}

}  // namespace Engine
