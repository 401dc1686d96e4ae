/*
 * Shows a label's text letter by letter, by a tween that raises the visible count.
 */
#include "presentation/text/TypedText.h"

#include <cmath>

#include "engine/motion/Tween.h"

namespace Nuvor::Framework {

void TypeOut(const Engine::Ref<Engine::Label>& label, const std::string& text, float secondsBefore,
             float secondsPerLetter) {
  // An earlier typing would go on changing the count.
  Engine::Tweens::StopAll(label);
  label->SetText(text);
  label->SetVisibleCount(0);
  const auto letters = static_cast<float>(label->LetterCount());
  Engine::Tweens::Start(label, letters * secondsPerLetter,
                        [label, letters](float part) {
                          // Rounded down: of 10 letters, 5 show at 0.55, and all only at the end.
                          label->SetVisibleCount(static_cast<int32_t>(std::floor(part * letters)));
                        })
      .With(Engine::Ease::Linear)
      .After(secondsBefore);
}

}  // namespace Nuvor::Framework
