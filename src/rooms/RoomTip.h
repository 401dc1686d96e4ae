#pragma once

#include <functional>
#include <optional>

#include "building/RoomData.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "foundation/input/EventAdaptor.h"

namespace Nuvor::Game {

// A bubble over the room panel: what is worth buying, and what the tenant pays for it. A tap leads there.
class RoomTip {
 public:
  void Init(std::function<void(size_t slot)> lead);
  // Nothing is said of the place that the player looks at already, but for why the tenant wants it.
  void Show(RoomData& room, size_t selected, std::optional<size_t> next);
  void Hide() { button->Owner().SetActive(false); }

  static Engine::NodeList<RoomTip> Nodes() { return {{"", &RoomTip::button}, {"Text", &RoomTip::text}}; }

 private:
  void Say(size_t place, const std::string& words);
  void SayWish(size_t place, RoomData& room);

  Engine::Ref<FirmWare::EventAdaptor> button;
  Engine::Ref<Engine::Label> text;
  size_t slot = 0;
};

}  // namespace Nuvor::Game
