#pragma once

#include <vector>

#include "engine/base/Ref.h"

namespace Nuvor::Game {

// Base of what the main screen sells for money. Offers that come by themselves have manners: none before the
// player has settled in or while somebody explains, and never two at once.
class Offer : public Engine::Referable {
 public:
  virtual bool IsOpen() const = 0;

  // Whether one may come by itself now.
  static bool MayCome();

 protected:
  Offer() { all.emplace_back(this); }

 private:
  static inline std::vector<Engine::Ref<Offer>> all;
};

}  // namespace Nuvor::Game
