#pragma once

#include <functional>
#include <string>

#include "engine/base/Record.h"

namespace Nuvor::Desktop {

// What can go wrong with an answer.
enum class Mishap { none, late, never, twice, damaged, refused };
constexpr auto NamesOf(Mishap) { return Engine::NamesInCode<Mishap>(); }

// Who asked the SDK something: an object of the scene, and the message that it waits for.
struct Asker {
  std::string object, message;
  Mishap mishap = Mishap::none;
  int64_t ticket = 0;  // stands in answers that are objects, for those who ask again before they are answered

  // In a later frame, as on a phone. `onHeard` is called once the game has heard and saved it.
  void Tell(const std::string& text, const std::function<void()>& onHeard = {}) const;
};

}  // namespace Nuvor::Desktop
