/*
 * Decides after each frame which bubbles are hushed. Those that show something become claims in
 * order of rank; a claim yields to a sign of HushesBubbles, to the edge of the free view, and to
 * an earlier claim that isn't hushed itself. BubbleMsg fades by the result.
 */
#include "presentation/bubbles/BubbleCrowd.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/base/Contains.h"
#include "presentation/bubbles/HushesBubbles.h"
#include "presentation/scene/FreeView.h"

namespace Nuvor::Framework {

void BubbleCrowd::Join(const Engine::Ref<BubbleMsg>& bubble) {
  if (!Engine::Contains(people, bubble)) people.push_back(bubble);
}

void BubbleCrowd::OnAfterFrame() {
  std::erase_if(people, [](const Engine::Ref<BubbleMsg>& bubble) { return !bubble; });
  claims.clear();
  signs.clear();
  for (const HushesBubbles* const sign : HushesBubbles::Shown()) signs.push_back(sign->Place());
  for (const Engine::Ref<BubbleMsg>& bubble : people) {
    const auto place = bubble->Place();
    if (!place) continue;
    // Lower comes first: words 0, hushed words 1, signs 2, hushed signs 3. What is seen already
    // thus wins over its equals that wait.
    const int rank = (bubble->IsTalking() ? 0 : 2) + (bubble->isHushed ? 1 : 0);
    // upper_bound puts it behind others of its rank, so who joined first stays ahead.
    claims.insert(std::ranges::upper_bound(claims, rank, {}, &Claim::rank), {bubble.Get(), *place, rank});
  }
  constexpr float hardlyHidden = 0.1f;  // in units of the world
  const Engine::Rectangle free = FreeView::InWorld();
  // Those before it are settled for this frame, so asking them is enough.
  for (auto claim = claims.begin(); claim != claims.end(); ++claim) {
    const bool hidesSign =
        std::ranges::any_of(signs, [&](const auto& sign) { return sign.Overlaps(claim->place); });
    const bool isBehindButtons = glm::length(FreeView::WayInto(free, claim->place)) > hardlyHidden;
    claim->bubble->isHushed =
        hidesSign || isBehindButtons || std::any_of(claims.begin(), claim, [&](const Claim& other) {
          return !other.bubble->isHushed && other.place.Overlaps(claim->place);
        });
  }
}

}  // namespace Nuvor::Framework
