#pragma once

#include "presentation/ui/ScrollRectEx.h"
#include "shop/PackCard.h"

namespace Nuvor::Game {

// Offers that the player leafs through, one at a time.
class ShopCarousel : public Engine::Referable {
 public:
  Engine::Ref<Framework::ScrollRectEx> sale;
  Engine::Ref<Engine::Object> dot;

  static Engine::NodeList<ShopCarousel> Nodes() {
    return {{"sale", &ShopCarousel::sale}, {"dotList/dot", &ShopCarousel::dot}};
  }

  // The tab's reserve stands alone once nothing of the shelf can be bought any more.
  void Show(const Tables::tShopFrame& shelf, const Tables::tShopTag& tab, const OfferPlace& place);
  // Once a second: turns to the next one from time to time, where the tab wants it.
  void Tick();

 private:
  struct Dot {
    Engine::Ref<Engine::Image> image;
    static Engine::NodeList<Dot> Nodes() { return {{"", &Dot::image}}; }
  };

  void Init(const OfferPlace& place);
  void ShowPage(int page);

  std::vector<uint32_t> offers;  // tShopItem ids
  const Tables::tShopFrame* shown = nullptr;
  bool turns = false;
  int seconds = 0;  // since the last page
  Framework::RowList<Dot> dots;
};

}  // namespace Nuvor::Game
