/*
 * Writes a number into a label, at once or step by step in a queue. Each value written is kept in
 * shown, also in the middle of a roll, and the next roll starts there.
 */
#include "mainscreen/RollingNumber.h"

#include "engine/base/ToInt.h"
#include "presentation/text/LanguageUtility.h"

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
  if (label) label->SetText(Framework::LanguageUtility::Number(Engine::ToInt<int64_t>(number)));
}

}  // namespace Nuvor::Game
