#pragma once

#include <vector>

#include "engine/base/Delegate.h"

namespace Nuvor::Game {

// Base of what the main screen sells for money.
class Offer : public Engine::Referable {
 public:
  virtual bool IsOpen() const = 0;

  // Whether the player would see one now, and isn't busy: has settled in, listens to nobody, and looks at no
  // other.
  static bool IsCalm();
  // Opens one that nobody has asked for, unless this is no time for it: see OfferManners.
  static bool LetIn(const Engine::Delegate<void()>& open);
  // Every second, with whether the player sees the main screen and nothing else: opens what was suggested.
  static void Watch(bool isAtHome);

 protected:
  Offer() { all.emplace_back(this); }

  // To be opened as soon as the player has had some calm seconds on the main screen. Only the latest waits,
  // and not for whoever looks at another offer meanwhile.
  static void Suggest(Engine::Delegate<void()> open);

 private:
  static bool IsAnyOpen();

  static inline std::vector<Engine::Ref<Offer>> all;
  static inline Engine::Delegate<void()> next;
  static inline int32_t calmSeconds = 0;
};

}  // namespace Nuvor::Game
