/*
 * Looks up the clips that the work setting and the employee bubbles name in the rig that people
 * use. If the rig can't be loaded there is nothing to compare with, and the check ends.
 */
#include "builder/check/Content.h"
#include "engine/assets/Assets.h"
#include "engine/base/Json.h"
#include "engine/render/Rig.h"

namespace Builder {

using Nuvor::Game::Setting;

namespace {

std::vector<std::string> ReadClips(const std::string& json) {
  try {
    return Engine::ReadJson<std::vector<std::string>>(json);
  } catch (const Engine::ReadError&) {
    return {};  // reported with the other JSON texts
  }
}

}  // namespace

// Tables name clips; one that nobody has would leave people standing still.
void CheckFigures(const Content& content, Problems& problems) {
  const auto person = Engine::Assets::Load<Engine::Rig>("Model/figure/person");
  if (!person) return;
  const auto need = [&](const std::string& clip, const std::string& place) {
    // An empty name asks for no clip and passes.
    if (!clip.empty() && !person->FindClip(clip)) problems.Add(place, "people have no clip {0}", clip);
  };
  if (const auto* const setting = FindRow(content, Setting::WorkClips)) {
    for (const auto& clip : ReadClips(setting->strValue)) {
      // A name with a place {0} stands for one clip per direction: walk_{0} needs both walk_1 and
      // walk_2.
      for (const int32_t direction : {1, 2}) {
        need(Engine::Format(clip, direction), PlaceOf(Setting::WorkClips, "strValue"));
      }
    }
  }
  for (const auto& bubble : content.tables.tEmployeeBubble.items) {
    need(bubble.work_action, PlaceOf("tEmployeeBubble", bubble.id, "work_action"));
  }
}

}  // namespace Builder
