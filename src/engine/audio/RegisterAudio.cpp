/*
 * Adds the two audio components to the scene's classes by name, with Play and Stop named for the
 * source.
 */
#include "engine/audio/RegisterAudio.h"

#include "engine/audio/SoundListener.h"
#include "engine/audio/SoundSource.h"
#include "engine/scene/Classes.h"

namespace Engine {

void RegisterAudioClasses() {
  Classes::Add<SoundListener>("SoundListener");
  Classes::Add<SoundSource>("SoundSource", {Op<&SoundSource::Play>("Play"), Op<&SoundSource::Stop>("Stop")});
}

}  // namespace Engine
