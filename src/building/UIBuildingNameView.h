/*
 * Binds the input field, buttons and price label of the naming dialog to its nodes; what the
 * buttons do isn't decided here.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/TextInput.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Asks for the building's name.
class UIBuildingNameView final : public Framework::View {
 public:
  Engine::Ref<Engine::TextInput> InputField;
  Engine::Ref<FirmWare::EventAdaptor> BtnName, BtnSure, BtnClose;  // for diamonds; for nothing
  Engine::Ref<Engine::Label> LblCost;

  // Paths start at the view's own node and must match its layout. The price is a child of BtnName,
  // so renaming that button changes two paths.
  static Engine::NodeList<UIBuildingNameView> Nodes() {
    return {{"Content/InputField", &UIBuildingNameView::InputField},
            {"Content/BtnName", &UIBuildingNameView::BtnName},
            {"Content/BtnName/LblCost", &UIBuildingNameView::LblCost},
            {"Content/BtnSure", &UIBuildingNameView::BtnSure},
            {"BtnClose", &UIBuildingNameView::BtnClose}};
  }
};

}  // namespace Nuvor::Game
