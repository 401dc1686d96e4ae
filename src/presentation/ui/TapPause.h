#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "foundation/input/EventAdaptor.h"

namespace Nuvor::Framework {

// For a button that comes up, or asks for something else, where the finger still taps for what was there
// before: it sleeps until the finger has rested, and is grey for as long. That includes taps on whatever lies
// over it, like a reward. Its price stirs under such a tap, so that the player looks. Who taps elsewhere
// first means it, and needn't wait.
class TapPause final : public Engine::Component {
 public:
  struct Length {
    double atLeast, atMost;  // seconds; in between it ends when the finger has rested
    double rest;             // for so long
    double hammering;        // taps that follow each other faster hold it up for ever
  };
  // The same once more, as the player expects; something that must be read first; and another thing in the
  // place of one that is bought in a row, also calmly, unless the finger insists.
  static constexpr Length expected{0.5, 1, 0.5, 0}, unread{1, 1, 0.65, 0.65}, another{1, 2.5, 1.2, 0.65};

  // That of a button, which has one from then on.
  static Engine::Ref<TapPause> Of(const Engine::Ref<FirmWare::EventAdaptor>& button);

  void Begin(Length length);
  // Whether a tap that comes now was meant for what was there before.
  bool Swallows();
  // Whether the finger may still be tapping: it did so a moment ago, and hasn't gone elsewhere.
  bool HasFinger() const;
  // For whoever greys buttons: what it looks like, whether or not there is another reason to be grey.
  bool Greys(bool hasReason);

  void OnEnabled() override;
  void OnFrame() override;

 private:
  static constexpr double never = -1e9;

  void Wake();
  void HearPress();
  void HearOtherTap();
  void ShowGrey() const;
  void Stir();

  Engine::Tween stirring;
  bool isAsleep = false, isGreyAnyway = false;
  Length length = expected;
  double enabled = never, begun = never, until = never;  // this and the rest in run time
  double fingerDown = never, pressed = never, tapped = never;
  Engine::Vector2 tappedAt{0, 0};  // pixel
};

}  // namespace Nuvor::Framework
