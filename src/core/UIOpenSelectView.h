#pragma once

#include "engine/ui/RawImage.h"
#include "engine/ui/TextInput.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// A new player chooses a boss.
class UIOpenSelectView final : public Framework::View {
 public:
  Engine::Ref<Engine::RawImage> background;
  std::array<Engine::Ref<FirmWare::EventAdaptor>, 2> btnSelect;  // by boss id

  // Asks for the boss's name. Nothing shows it: bosses get a usual name of the player's language.
  Engine::Ref<Engine::TextInput> inputField;
  Engine::Ref<FirmWare::EventAdaptor> btnName;

  static Engine::NodeList<UIOpenSelectView> Nodes() {
    return {{"Bg2", &UIOpenSelectView::background},
            {"Content/Item{i}/BtnSelect", &UIOpenSelectView::btnSelect},
            {"NameContent/InputField", &UIOpenSelectView::inputField},
            {"NameContent/BtnName", &UIOpenSelectView::btnName}};
  }
};

}  // namespace Nuvor::Game
