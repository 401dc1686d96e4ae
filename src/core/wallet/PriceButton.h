#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/text/Label.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/SomeViewStatusChange.h"
#include "presentation/ui/TapPause.h"

namespace Nuvor::Game {

// A button that costs something. Its price turns red when the purse holds too little, and follows the purse.
// It is grey while nothing can be bought; tapped all the same, it says why, and leads to the shop when
// diamonds are missing. After a purchase, and when its price changes under a finger that taps, it sleeps
// until the finger has rested. One that never rests buys only for cash: more of the same for about as much
// as before, or what takes a small part of the purse.
class PriceButton : public Engine::Referable {
 public:
  // What the player pays: an item and its count.
  struct Price {
    uint32_t item = 0, count = 0;
    bool operator==(const Price&) const = default;
  };

  PriceButton();
  ~PriceButton();

  // `buy` is called only while everything is there. It may still find that it can't be done.
  void Init(Engine::Ref<FirmWare::EventAdaptor> button, Engine::Ref<Engine::Label> label,
            Engine::Delegate<void()> buy);
  // `obstacle`: in the player's words what else is in the way; none when it is empty. Without an item it
  // costs nothing now, and others write the label. `goods`: what kind of thing is sold, by any number, where
  // that changes.
  void Show(Price price, std::string obstacle = {}, uint32_t goods = 0);

  // The one that this element is; none when nothing is paid there.
  static Engine::Ref<PriceButton> On(const Engine::Object& element);
  Price Shown() const { return price; }
  // As long as somebody else adds what the player lacks, the button looks as if he had it.
  void SetCovered(bool isCovered);

  // What the player is told who pays with too little.
  static void TellShortage(Price price);
  static Engine::Look LookOfShortage();

 private:
  static inline std::vector<PriceButton*> all;

  void Refresh();
  void Tap();
  void OnMoney(struct BagItemNumChangeEvent&) { Refresh(); }
  void OnScreen(Framework::SomeViewStatusChange& event);

  Engine::Ref<FirmWare::EventAdaptor> button;
  Engine::Ref<Engine::Label> label;
  Engine::Ref<Framework::TapPause> pause;
  Engine::Look ownLook;  // of the label
  Engine::Delegate<void()> buy;
  Price price;
  uint32_t goods = 0;
  std::string obstacle;
  bool isCovered = false;
  bool hasSold = false;  // and the player may still look at what it was
};

}  // namespace Nuvor::Game
