/*
 * Derives the cat's seat from the states of the stores and moves it there, at once the first time
 * and with a jump later. Settle may be called at any time, as it does nothing while the seat stays
 * the same.
 */
#include "mall/stores/ParcelCat.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "engine/motion/Tween.h"
#include "engine/render/Figure.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Vector3;

// The first store in the order of DicStore that isn't open wins; one without a record is passed
// over.
static Ref<Object> SeatNow(const Object& mall) {
  for (const auto& [id, store] : StoreManager::DicStore) {
    const StoreData* const data = The<MallModel>().GetStoreData(id);
    if (data && data->StoreState != StoreState::Open) return store->Root->Find("Lid");
  }
  return mall.Find("BelowTable");
}

void ParcelCat::Settle(const Object& mall) {
  const Ref<Object> cat = mall.Find("Cat"), now = SeatNow(mall);
  if (!cat || !now || now == seat) return;
  const Ref<Object> before = std::exchange(seat, now);
  const Vector3 place = mall.ToLocal(now->WorldPosition());
  // A jump still under way would go on moving the cat away from its new place.
  Engine::Tweens::StopAll(cat);
  if (!before) return cat->SetPosition(place);
  constexpr float height = 1.4f, seconds = 0.7f;
  const Ref<Engine::Figure> figure = cat->Get<Engine::Figure>();
  // A jump from x 2 to x 5 sets flip, one from 5 to 2 clears it.
  figure->flip = place.x > cat->Position().x;
  figure->Play("happy");
  Engine::JumpTo(cat, place, height, 1, seconds);
}

}  // namespace Nuvor::Game
