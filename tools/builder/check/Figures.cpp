#include "builder/check/Content.h"
#include "engine/assets/Assets.h"
#include "engine/base/Json.h"
#include "engine/render/Rig.h"

namespace Builder {

// Tables name clips; one that nobody has would leave people standing still.
void CheckFigures(const Content& content, Problems& problems) {
  const auto person = Engine::Assets::Load<Engine::Rig>("Model/figure/person");
  if (!person) return;
  const auto need = [&](const std::string& clip, const std::string& place) {
    if (!clip.empty() && !person->FindClip(clip)) problems.Add(place, "people have no clip {0}", clip);
  };
  constexpr uint32_t usualWork = 49;
  if (const auto* const setting = FindRow(content.tables.tGlobal, usualWork)) {
    for (const auto& clip : Engine::ReadJson<std::vector<std::string>>(setting->strValue)) {
      for (const int32_t direction : {1, 2}) {
        need(Engine::Format(clip, direction), PlaceOf("tGlobal", usualWork, "strValue"));
      }
    }
  }
  for (const auto& bubble : content.tables.tEmployeeBubble.items) {
    need(bubble.work_action, PlaceOf("tEmployeeBubble", bubble.id, "work_action"));
  }
}

}  // namespace Builder
