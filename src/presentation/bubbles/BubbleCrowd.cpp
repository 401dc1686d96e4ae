#include "presentation/bubbles/BubbleCrowd.h"

#include <algorithm>

#include "engine/base/Contains.h"
#include "presentation/bubbles/HushesBubbles.h"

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
    const int rank = (bubble->IsTalking() ? 0 : 2) + (bubble->isHushed ? 1 : 0);
    claims.insert(std::ranges::upper_bound(claims, rank, {}, &Claim::rank), {bubble.Get(), *place, rank});
  }
  for (auto claim = claims.begin(); claim != claims.end(); ++claim) {
    const bool hidesSign =
        std::ranges::any_of(signs, [&](const auto& sign) { return sign.Overlaps(claim->place); });
    claim->bubble->isHushed = hidesSign || std::any_of(claims.begin(), claim, [&](const Claim& other) {
                                return !other.bubble->isHushed && other.place.Overlaps(claim->place);
                              });
  }
}

}  // namespace Nuvor::Framework
