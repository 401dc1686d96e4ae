#include <algorithm>

#include "builder/check/Content.h"

namespace Builder {

void CheckStories(const Content& content, Problems& problems) {
  const auto isFree = [&](int64_t answer) {
    const auto* const outcome = FindRow(content.tables.tTreeholeEvent, answer);
    return !outcome || outcome->object1.empty();
  };
  for (const auto& story : content.tables.tTreeholeCondition.items) {
    const auto told = content.stories.find(story.dtAsset);
    if (told == content.stories.end() || told->second.empty()) continue;
    if (std::ranges::none_of(told->second, isFree))
      problems.Add(PlaceOf("tTreeholeCondition", story.id, "dtAsset"),
                   "each answer costs something: who can't pay couldn't go on");
  }
}

}  // namespace Builder
