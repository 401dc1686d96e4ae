#pragma once

#include "engine/scene/BoundOperation.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Framework {

// Lets a template say what its button does: `with="EventAdaptor BoundButton" BoundButton.call="/:Deal"` calls
// the operation Deal of a component on the first object of the file.
class BoundButton final : public Engine::Component {
 public:
  Engine::BoundOperation call;
  bool isWayBack = false;  // Escape taps it, too

  void OnCreated() override {
    const auto button = Owner().Get<FirmWare::EventAdaptor>();
    UIHelper::OnButton(button, [this] { call(); });
    if (isWayBack) UIHelper::AnswerEscape(button);
  }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"call", 1, &BoundButton::call},
                             Engine::Field{"isWayBack", 2, &BoundButton::isWayBack});
  }
};

}  // namespace Nuvor::Framework
