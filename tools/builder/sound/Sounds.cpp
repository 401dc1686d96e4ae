/*
 * Plans one job for each piece of music and a single job for all short sounds. Each job reads its
 * text, renders it and writes Ogg Vorbis files, stereo for music and mono for effects.
 */
#include "builder/sound/Sounds.h"

#include "builder/sound/Render.h"
#include "builder/sound/Synthesizer.h"
#include "builder/sound/Vorbis.h"

namespace Builder {

void PlanSounds(Plan& plan) {
  for (const std::string name : {"music", "music-evening", "music-mall", "music-town"}) {
    // The job holds its own copy of the name, since the loop's string ends with each round.
    plan.Add(name, [name](Job& job) {
      job.Read(soundFont);  // another font makes other sounds
      const std::string file = "sounds/" + name + ".txt";
      const Stereo sound = Render(ReadMusic(file, job.Read(file)));
      job.Write("Sound/" + name + ".ogg", EncodeVorbis({&sound.left, &sound.right}));
    });
  }
  plan.Add("short sounds", [](Job& job) {
    job.Read(soundFont);
    const std::string file = "sounds/effects.txt";
    for (const Effect& effect : ReadEffects(file, job.Read(file))) {
      const Samples sound = Render(effect);
      job.Write("Sound/" + effect.name + ".ogg", EncodeVorbis({&sound}));
    }
  });
}

}  // namespace Builder
