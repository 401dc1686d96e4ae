/*
 * Lets items with an icon and a number rise from a point in the world. Play turns that point into
 * a place on the canvas, fills an item from FreeItem and switches it off after the move, which
 * makes it free for the next call.
 */
#include "core/tips/UIPropTipsView.h"

#include <algorithm>

#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;

void UIPropTipsView::Play(Engine::Vector3 target, uint32_t icon, const std::string& num, bool mask,
                          std::function<void()> complete) {
  constexpr float way = 70, duration = 1;
  const Ref<Object> item = FreeItem();
  // Switched on at once, since FreeItem takes any item that is off for a free one.
  item->SetActive(true);
  if (const Ref<Engine::Camera> camera = Engine::Camera::Main()) {
    const auto place = Engine::Canvas::FromPixel(*Items, Engine::Vector2(camera->ToPixel(target)));
    if (place) item->SetPosition({*place, 0});
  }
  const auto* const row = Table<Tables::tItem>::FindItemByID(icon);
  if (row) item->Find("Icon")->Get<Engine::Image>()->sprite = GetSprite(row->icon);
  item->Find("Text")->Get<Engine::Label>()->SetText(num);
  if (mask) mMask->SetActive(true);
  Engine::MoveBy(item, {0, way, 0}, duration).OnEnd([this, item, complete = std::move(complete)] {
    mMask->SetActive(false);
    // Off before `complete` runs, so a Play from there can use this item again.
    item->SetActive(false);
    if (complete) complete();
  });
}

// The first one is the pattern.
Ref<Object> UIPropTipsView::FreeItem() const {
  const std::vector<Ref<Object>> items = Items->Children();
  // Needs the pattern to be among the children, or the start would lie past the end.
  const auto free = std::find_if(items.begin() + 1, items.end(),
                                 [](const Ref<Object>& item) { return !item->IsSwitchedOn(); });
  return free == items.end() ? Engine::CopyObject(*Item, Items) : *free;
}

}  // namespace Nuvor::Game
