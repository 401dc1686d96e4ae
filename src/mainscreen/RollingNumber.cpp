#include "mainscreen/RollingNumber.h"

#include "core/wallet/BagController.h"
#include "engine/base/ToInt.h"

namespace Nuvor::Game {

void RollingNumber::RollTo(uint32_t number, Engine::Sequence& queue) {
  constexpr float seconds = 0.4f;
  queue.Append([this, number] {
    return Engine::TweenTo<double>(
        label, [this] { return shown; }, [this](const double& value) { Write(value); }, number, seconds);
  });
}

void RollingNumber::Write(double number) {
  shown = number;
  if (label) label->SetText(BagController::SeparateNumberWithComma(Engine::ToInt<uint32_t>(number)));
}

}  // namespace Nuvor::Game
