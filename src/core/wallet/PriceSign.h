#pragma once

#include "core/wallet/PriceButton.h"
#include "engine/scene/Nodes.h"
#include "engine/ui/Image.h"

namespace Nuvor::Game {

// A price that hangs in the scene. Its ground is grey and its number red while the purse holds too little.
class PriceSign : public Engine::Referable {
 public:
  PriceSign();
  ~PriceSign();

  void Show(PriceButton::Price price);

  static Engine::NodeList<PriceSign> Nodes() {
    return {{"", &PriceSign::ground}, {"LblCost", &PriceSign::label}};
  }

 private:
  void Refresh();
  void OnMoney(struct BagItemNumChangeEvent&) { Refresh(); }

  Engine::Ref<Engine::Image> ground;
  Engine::Ref<Engine::Label> label;
  PriceButton::Price price;
  // As long as it can be paid
  Engine::Sprite ownGround;
  Engine::Look ownLook;
};

}  // namespace Nuvor::Game
