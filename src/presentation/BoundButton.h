#pragma once

#include "engine/scene/BoundOperation.h"
#include "presentation/UIHelper.h"

namespace Nuvor::Framework {

// Lets a template say what its button does: `with="EventAdaptor BoundButton" BoundButton.call="/:Deal"` calls
// the operation Deal of a component on the first object of the file.
class BoundButton final : public Engine::Component {
 public:
  Engine::BoundOperation call;

  void OnCreated() override {
    UIHelper::OnButton(Owner().Get<FirmWare::EventAdaptor>(), [this] { call(); });
  }

  static constexpr auto Fields() { return Engine::FieldList(Engine::Field{"call", 1, &BoundButton::call}); }
};

}  // namespace Nuvor::Framework
