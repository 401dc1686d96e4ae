#pragma once

#include "building/RoomData.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"

namespace Nuvor::Game {

// The head of the room panel: the room's name, what it earns, and how far it is from its next star. In the
// power room a gauge shows the power that is left.
class RoomTitle {
 public:
  void Init();
  void Show(const RoomData& room);
  void ShowRent(const RoomData& room);
  void ShowProgress(const RoomData& room);
  void ShowPower();  // only where there is a gauge

  // Where a star sets out when the room has earned it: a pixel of the screen.
  Engine::Vector2 StarPlace() const;

  static Engine::NodeList<RoomTitle> Nodes();

 private:
  template <class T>
  using Ref = Engine::Ref<T>;

  Ref<Engine::Label> name;

  Ref<Engine::Label> rent, rentParts;
  Ref<FirmWare::EventAdaptor> rentButton;
  Ref<Engine::Object> rentDetails, rentWarning, satisfied, unsatisfied;

  Ref<Engine::Object> progress;
  Ref<Engine::Image> progressBar;
  Ref<Engine::Label> progressText;

  Ref<Engine::Object> gauge, needle;
  Ref<Engine::Label> powerLeft;
};

}  // namespace Nuvor::Game
