/*
 * Finds scale tracks with OutBack easing in which some side shrinks to 0, and reports each such
 * track once, however many of its keys do so.
 */
#include <algorithm>

#include "builder/check/Content.h"

namespace Builder {
namespace {

using Engine::Clip;

// Some side of it becomes nothing there.
bool Vanishes(const Clip::Key& before, const Clip::Key& after) {
  const size_t sides = std::min(before.values.size(), after.values.size());
  for (size_t i = 0; i < sides; ++i) {
    // Only a change to exactly 0 counts: from 1, 1 to 1, 0 does, from 0 to 0 doesn't. Values that
    // only one of the keys has are left out.
    if (before.values[i] != 0 && after.values[i] == 0) return true;
  }
  return false;
}

bool TurnsInsideOut(const Clip::Track& track) {
  if (track.member != "scale" || track.ease != Engine::Ease::OutBack) return false;
  for (size_t i = 1; i < track.keys.size(); ++i) {
    if (Vanishes(track.keys[i - 1], track.keys[i])) return true;
  }
  return false;
}

}  // namespace

void CheckClips(const Content& content, Problems& problems) {
  for (const auto& [file, set] : content.clips) {
    for (const Clip& clip : set->clips) {
      for (const Clip::Track& track : clip.tracks) {
        if (TurnsInsideOut(track))
          problems.Add(file + ", " + clip.name + ", " + track.path,
                       "outBack goes beyond a size of 0, and comes back inside out: let it go with inBack");
      }
    }
  }
}

}  // namespace Builder
