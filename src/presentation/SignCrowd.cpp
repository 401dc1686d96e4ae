/*
 * Chooses anew after each frame which signs show: one by one they get a place if it is clear of
 * the places already taken.
 */
#include "presentation/SignCrowd.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Contains.h"

namespace Nuvor::Framework {

void SignCrowd::Join(const Engine::Ref<BubbleMsg>& bubble) {
  if (!Engine::Contains(people, bubble)) people.push_back(bubble);
}

void SignCrowd::OnAfterFrame() {
  constexpr Engine::Vector2 room{72, 60};  // of a sign, on the canvas
  std::erase_if(people, [](const Engine::Ref<BubbleMsg>& bubble) { return !bubble; });
  signs.clear();
  taken.clear();
  for (const Engine::Ref<BubbleMsg>& bubble : people) {
    if (bubble->HasSign()) signs.push_back(bubble.Get());
  }
  // Signs that show already choose first, so a newcomer can't push one out.
  std::ranges::stable_partition(signs, &BubbleMsg::ShowsSign);
  for (BubbleMsg* const bubble : signs) {
    const Engine::Vector2 place = bubble->Owner().WorldPosition();
    const Engine::Vector2 reach = room * Engine::Vector2(bubble->Owner().WorldScale());
    const bool isFree = std::ranges::none_of(taken, [&](Engine::Vector2 other) {
      // At scale 1, signs 70 apart in x and 50 in y collide (70 < 72, 50 < 60); at 72 in x both
      // show.
      return std::abs(place.x - other.x) < reach.x && std::abs(place.y - other.y) < reach.y;
    });
    bubble->ShowSign(isFree);
    if (isFree) taken.push_back(place);
  }
}

}  // namespace Nuvor::Framework
