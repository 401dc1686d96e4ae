/*
 * Decides after each frame which bubbles are hushed, so that no two shown ones overlap.
 */
#include "presentation/BubbleCrowd.h"

#include <algorithm>

#include "engine/base/Contains.h"

namespace Nuvor::Framework {

void BubbleCrowd::Join(const Engine::Ref<BubbleMsg>& bubble) {
  if (!Engine::Contains(people, bubble)) people.push_back(bubble);
}

void BubbleCrowd::OnAfterFrame() {
  std::erase_if(people, [](const Engine::Ref<BubbleMsg>& bubble) { return !bubble; });
  claims.clear();
  for (const Engine::Ref<BubbleMsg>& bubble : people) {
    // Lower goes first: talking but hushed is 1, silent but shown is 2. Last frame's isHushed
    // counts here, which keeps equals from flickering.
    if (const auto place = bubble->Place())
      claims.push_back({bubble.Get(), *place, (bubble->IsTalking() ? 0 : 2) + (bubble->isHushed ? 1 : 0)});
  }
  std::ranges::stable_sort(claims, {}, &Claim::rank);
  for (auto claim = claims.begin(); claim != claims.end(); ++claim) {
    // Earlier claims are already settled, and hushed ones block nobody.
    claim->bubble->isHushed = std::any_of(claims.begin(), claim, [&](const Claim& other) {
      return !other.bubble->isHushed && other.place.Overlaps(claim->place);
    });
  }
}

}  // namespace Nuvor::Framework
