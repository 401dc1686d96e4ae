#pragma once

#include "presentation/ui/RowList.h"
#include "shop/ShopCard.h"

namespace Nuvor::Game {

// A shelf of the shop, with what the player gets for nothing in front.
class ShopShelf {
 public:
  Engine::Ref<Engine::Label> title, subtitle, freeNum, freeText;
  Engine::Ref<Engine::Object> temp;
  Engine::Ref<FirmWare::EventAdaptor> FreeBtn;
  Engine::Ref<Engine::Image> freeDot;

  static Engine::NodeList<ShopShelf> Nodes() {
    return {{"title/txt", &ShopShelf::title},
            {"subtitle", &ShopShelf::subtitle},
            {"sale/temp", &ShopShelf::temp},
            {"sale/free/num", &ShopShelf::freeNum},
            {"sale/free/FreeBtn", &ShopShelf::FreeBtn},
            {"sale/free/FreeBtn/text", &ShopShelf::freeText},
            {"sale/free/FreeBtn/RedPoint", &ShopShelf::freeDot}};
  }

  struct Calls {
    ShopCard::Explain explain, showFirst;
    std::function<void()> redraw;  // something was taken
  };

  // One that comes into view again in the same version is left as it is.
  void Show(const Tables::tShopFrame& shelf, int64_t version, const Calls& calls);
  // Of its cards.
  static float HeightOf(const Tables::tShopFrame& shelf);

 private:
  const Tables::tShopFrame* shown = nullptr;
  int64_t shownVersion = 0;

  void ShowFree(const std::string& kind, const Calls& calls);

  Framework::RowList<ShopCard> cards;
};

}  // namespace Nuvor::Game
