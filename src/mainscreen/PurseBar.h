#pragma once

#include <optional>
#include <vector>

#include "core/events/WalletEvents.h"
#include "mainscreen/RollingNumber.h"

namespace Nuvor::Game {

// Cash with the rent to come, and diamonds, at the head of a screen. Whoever has the screen passes on what
// happens.
class PurseBar {
 public:
  struct Parts {
    Engine::Ref<Engine::Label> cash, rent, diamonds;
    Engine::Ref<Engine::Object> full;                   // in place of the rent
    Engine::Ref<Engine::Object> cashIcon, diamondIcon;  // to which money flies
  };

  // For each screen that is made.
  void Begin(const Parts& newParts);
  // As everything is now, without rolling.
  void Show();
  void ShowRent() const;
  void OnItems(const BagItemNumChangeEvent& event);

  // The icon of cash or diamonds on the screen in front of all that count them; none for other items.
  static Engine::Ref<Engine::Object> IconInFront(uint32_t item);

 private:
  static inline std::vector<Parts> shown;  // the last one lies in front

  Parts parts;
  RollingNumber cash, diamonds;
  std::optional<Engine::Sequence> rolls;
};

}  // namespace Nuvor::Game
