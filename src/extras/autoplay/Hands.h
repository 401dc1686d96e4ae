#pragma once

#include <string>
#include <string_view>

namespace Nuvor::Game {

// Eyes and hands of a player by script. Targets are written as in test scripts; taps go where fingers could
// go, with a moment to think after each.
class Hands {
 public:
  static constexpr double moment = 0.6;  // seconds that a player looks at what a tap has changed

  static bool Sees(std::string_view target);
  // False when it isn't there, or something else would get the tap.
  static bool Tap(std::string_view target, double thinking = moment);
  // Taps, and waits for what that opens. False when nothing does.
  static bool Open(std::string_view target, std::string_view screen);
  static bool OpenFromMenu(std::string_view button, std::string_view screen);
  static void Drag(int fromX, int fromY, int toX, int toY, double thinking = moment);
  // Drags what lies there to the middle of the screen, as far as it goes.
  static void BringIntoView(std::string_view target);
  static void Think(double seconds);

  // The advert behind a button, to its end. False when there is none, or this player watches none.
  static bool Watch(std::string_view button);
  static inline bool watchesAdverts = false;

  // Does what a lesson asks for. False when there is none.
  static bool Learn();

  // The name of the screen that lies over the main screen; empty when none does.
  static std::string FrontScreen();
  // One tap that gets rid of it, without buying anything. False when there is no way out.
  static bool Leave(const std::string& screen);
};

}  // namespace Nuvor::Game
