#pragma once

#include <functional>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/View.h"
#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {

// A place of the room in its panel's list: a piece of furniture or somebody who works there, or their
// silhouette as long as there is none.
struct RoomFurItem {
  Engine::Ref<Engine::Object> ImgSelect, ObjTagForSelect;
  Engine::Ref<Engine::Image> ImgIcon, ObjLock;
  Engine::Ref<Engine::Label> LblLvl;
  Engine::Ref<FirmWare::EventAdaptor> BtnClick;

  RoomUpgrade::Place place;
  int32_t owned = 0;  // level

  static Engine::NodeList<RoomFurItem> Nodes() {
    return {{"ImgSelect", &RoomFurItem::ImgSelect}, {"ImgIcon", &RoomFurItem::ImgIcon},
            {"LblLvl", &RoomFurItem::LblLvl},       {"ObjLock", &RoomFurItem::ObjLock},
            {"BtnClick", &RoomFurItem::BtnClick},   {"ImgTag/Tag", &RoomFurItem::ObjTagForSelect}};
  }
};

// All that the room has place for. Its order is known to tasks, which lead the player to a place by number.
class SlotList {
 public:
  void Init(std::function<void(size_t slot)> onTap);
  // Selects a place, the first one if there is no such place, and brings it into view.
  void Show(const Framework::View& view, RoomData& room, size_t slot);
  // What stands at one place has changed.
  void Redraw(const Framework::View& view, RoomData& room, size_t slot);

  void Select(size_t slot);
  // The list moves no farther than it must.
  void BringIntoView(size_t slot);
  size_t Selected() const { return selected; }
  size_t Count() const { return slots.Count(); }
  const RoomUpgrade::Place& PlaceOf(size_t slot) { return slots[slot].place; }

  Engine::Ref<Engine::Object> ObjectOf(size_t slot) { return slots.ObjectOf(slot); }

  static Engine::NodeList<SlotList> Nodes() {
    return {{"", &SlotList::scroll},
            {"Viewport/Content/Item", &SlotList::pattern},
            {"Viewport/Content/Item", Engine::CopiesOf<RoomFurItem>()}};
  }

 private:
  Engine::Ref<Engine::ScrollView> scroll;
  Engine::Ref<Engine::Object> pattern;
  Framework::RowList<RoomFurItem> slots;
  std::function<void(size_t slot)> onTap;
  size_t selected = 0;
};

}  // namespace Nuvor::Game
