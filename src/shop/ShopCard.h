#pragma once

#include <functional>

#include "core/tables/ShopTables.h"
#include "core/wallet/PriceButton.h"
#include "engine/scene/Nodes.h"
#include "engine/ui/Image.h"

namespace Nuvor::Game {

// Something on a shelf of the shop.
class ShopCard {
 public:
  Engine::Ref<Engine::Image> bg, icon;
  Engine::Ref<Engine::Label> name, num, diamonds, money, badgeText;
  Engine::Ref<Engine::Object> badge;
  Engine::Ref<FirmWare::EventAdaptor> dBtn, mBtn, info;

  static Engine::NodeList<ShopCard> Nodes() {
    return {{"bg", &ShopCard::bg},        {"bg/icon", &ShopCard::icon},
            {"name", &ShopCard::name},    {"num", &ShopCard::num},
            {"dBtn", &ShopCard::dBtn},    {"dBtn/text", &ShopCard::diamonds},
            {"mBtn", &ShopCard::mBtn},    {"mBtn/text", &ShopCard::money},
            {"double", &ShopCard::badge}, {"double/txt", &ShopCard::badgeText},
            {"info", &ShopCard::info}};
  }

  // Hears of items that are to be explained, or shown once more before they are bought.
  using Explain = std::function<void(const Tables::tShopFrame& shelf, const Tables::tShopItem& item)>;

  void Show(const Tables::tShopFrame& shelf, const Tables::tShopItem& item, const Explain& explain,
            const Explain& showFirst);

  // What the item brings: "+10%", "1,200", "60m". `isNamed`: also what a bonus is for.
  static std::string GainOf(const Tables::tShopFrame& shelf, const Tables::tShopItem& item, bool isNamed);

  // Text that names a bonus; 0 for kind None.
  static uint32_t NameOf(EnumDefine::ValueProperty kind);

 private:
  void ShowPicture(const std::string& name);
  void ShowBadge(const Tables::tShopFrame& shelf, const Tables::tShopItem& item);
  void ShowPrice(const Tables::tShopFrame& shelf, const Tables::tShopItem& item, const Explain& showFirst);

  PriceButton price;
};

}  // namespace Nuvor::Game
