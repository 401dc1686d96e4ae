#pragma once

#include <functional>

#include "core/tables/ShopTables.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "shop/OfferState.h"

namespace Nuvor::Game {

// The screen that an offer lies on.
struct OfferPlace {
  std::function<void()> explainQuiet;  // shows what "no more adverts" means
  // Numbers of its pages in the reports, 0 for none.
  uint32_t quietPage = 0, monthCardPage = 0, fundPage = 0, bankPage = 0;
  std::vector<std::pair<uint32_t, uint32_t>> packPages = {};  // by tShopItem
};

// An offer with its figure, what it holds, its price and what else its button can do. A tap on the card
// itself explains it.
class PackCard {
 public:
  Engine::Ref<FirmWare::EventAdaptor> card, button;
  Engine::Ref<Engine::Image> ground;
  Engine::Ref<Engine::Label> itemName, itemDesc, tagText, text, former;
  Engine::Ref<Engine::Object> tag, figurePlace, item, greenGround, diamond;
  Engine::Ref<Engine::Image> picture;  // of an offer without a figure
  Engine::Ref<Engine::Image> redPoint;

  static Engine::NodeList<PackCard> Nodes() {
    return {{"bg", &PackCard::card},
            {"bg", &PackCard::ground},
            {"bg/itemName", &PackCard::itemName},
            {"bg/itemDesc", &PackCard::itemDesc},
            {"bg/img", &PackCard::picture},
            {"bg/common", &PackCard::figurePlace},
            {"bg/items/item", &PackCard::item},
            {"double", &PackCard::tag},
            {"double/txt", &PackCard::tagText},
            {"bg/mBtn", &PackCard::button},
            {"bg/mBtn/Open", &PackCard::greenGround},
            {"bg/mBtn/Price/text", &PackCard::text},
            {"bg/mBtn/Price/common", &PackCard::former},
            {"bg/mBtn/Price/diamond", &PackCard::diamond},
            {"bg/mBtn/RedPoint", &PackCard::redPoint}};
  }

  void Show(const Tables::tShopItem& offer, const OfferPlace& place);

 private:
  struct Content {
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Label> num;
    static Engine::NodeList<Content> Nodes() { return {{"icon", &Content::icon}, {"num", &Content::num}}; }
  };

  void ShowWords(const Tables::tShopItem& offer);
  void ShowFigure(const Tables::tShopItem& offer);
  void ShowContents(const Tables::tShopItem& offer);
  void ShowButton(const Tables::tShopItem& offer);

  std::string figure;  // path of the one that stands there
  Framework::RowList<Content> contents;
  bool isReady = false;
};

}  // namespace Nuvor::Game
