/*
 * Shows the places of a room as a row of items, in the order of PlacesOf. Init has to come first,
 * as it hands over the pattern and the tap handler; Show then sizes the row, draws the items with
 * Redraw and selects one. Select changes just the marks and sizes: it neither scrolls nor calls
 * onTap.
 */
#include "rooms/SlotList.h"

#include <algorithm>

#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

// Drawn where nothing has been bought yet; empty for the picture of the first level.
const std::string& SilhouetteOf(const RoomUpgrade::Place& place) {
  // Returned by reference, so it has to outlive the call.
  static const std::string none;
  if (place.isFurniture) {
    const auto* const row = Table<Tables::tFurnitureType>::FindItemByID(place.kind);
    return row ? row->object_lock : none;
  }
  const auto* const row = Table<Tables::tPropertyStaffType>::FindItemByID(place.kind);
  return row ? row->object_lock : none;
}

}  // namespace

void SlotList::Init(std::function<void(size_t slot)> tapped) {
  slots.SetPattern(pattern);
  onTap = std::move(tapped);
}

void SlotList::Show(const Framework::View& view, RoomData& room, size_t slot) {
  const std::vector<RoomUpgrade::Place> places = RoomUpgrade::PlacesOf(room);
  slots.Resize(places.size(), [this](size_t slot, RoomFurItem& item) {
    Framework::UIHelper::OnButton(item.BtnClick, [this, slot] { onTap(slot); });
  });
  for (size_t i = 0; i < places.size(); ++i) {
    slots[i].place = places[i];
    Redraw(view, room, i);
  }
  Select(slot < places.size() ? slot : 0);
  // Runs from 0 to 1 along the row: the third of six places gives 2 / 5 = 0.4. The first is
  // handled apart, as a single place would divide 0 by 0.
  const float way = selected == 0 ? 0 : static_cast<float>(selected) / static_cast<float>(places.size() - 1);
  scroll->velocity = {0, 0};
  scroll->SetNormalizedPosition({way, 1});
}

void SlotList::Redraw(const Framework::View& view, RoomData& room, size_t slot) {
  RoomFurItem& item = slots[slot];
  const RoomUpgrade::Offer offer = RoomUpgrade::OfferFor(room, item.place);
  item.owned = offer.owned;
  item.LblLvl->SetText(item.owned > 0 ? Engine::Format("Lv{0}", item.owned) : "");
  item.ImgIcon->Owner().SetActive(item.owned > 0);
  item.ObjLock->Owner().SetActive(item.owned == 0);
  const std::string& picture = offer.present.icon;
  // With nothing bought, present is level 1, so its picture is set even while hidden. This has to
  // happen before the silhouette is chosen, which falls back on it.
  if (!picture.empty()) item.ImgIcon->sprite = view.GetSprite(picture);
  const std::string& silhouette = SilhouetteOf(item.place);
  if (!silhouette.empty()) {
    item.ObjLock->sprite = view.GetSprite(silhouette);
  } else {
    item.ObjLock->sprite = item.ImgIcon->sprite;
  }
}

void SlotList::Select(size_t slot) {
  selected = slot;
  for (size_t i = 0; i < slots.Count(); ++i) {
    const RoomFurItem& item = slots[i];
    const bool isSelected = i == selected;
    item.ImgSelect->SetActive(isSelected);
    item.ObjTagForSelect->SetActive(isSelected);
    item.LblLvl->SetFontSize(isSelected ? 26 : 22);
    const float size = isSelected ? 0.8f : 0.7f;
    item.ImgIcon->Owner().SetScale(size);
    item.ObjLock->Owner().SetScale(size);
  }
}

void SlotList::BringIntoView(size_t slot) {
  constexpr float margin = 20, time = 0.2f;
  const Engine::Object& place = *slots.ObjectOf(slot);
  const Engine::Rectangle item = place.GetBox()->Local();
  const auto edgeOf = [&](float x) { return scroll->viewport->ToLocal(place.ToWorld({x, 0, 0})).x; };
  const Engine::Rectangle window = scroll->viewport->GetBox()->Local();
  const float beyondLeft = window.low.x + margin - edgeOf(item.low.x),
              beyondRight = edgeOf(item.high.x) + margin - window.high.x;
  // Positive moves the content right, negative left. With a window from 0 to 400 and an item from
  // 390 to 490, beyondRight is 490 + 20 - 400 = 110 and way is -110. When both edges stick out,
  // the left one wins.
  const float way = beyondLeft > 0 ? beyondLeft : -std::max(beyondRight, 0.0f);
  if (way == 0) return;
  // Speed left from a swipe would go on moving the list during the tween.
  scroll->velocity = {0, 0};
  const Engine::Vector2 to = scroll->ContentPosition() + Engine::Vector2(way, 0);
  Engine::TweenTo<Engine::Vector2>(
      scroll, [list = scroll] { return list->ContentPosition(); },
      [list = scroll](const Engine::Vector2& position) { list->SetContentPosition(position); }, to, time)
      .InRunTime();
}

}  // namespace Nuvor::Game
