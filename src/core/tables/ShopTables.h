#pragma once

#include "core/EnumDefine.h"
#include "core/tables/TableItem.h"

namespace Nuvor::Game {

// What somebody from the shop does in the house.
enum class EmployeeType { None, Walker, DayManager, NightManager };
constexpr auto NamesOf(EmployeeType) { return Engine::NamesInCode<EmployeeType>(); }

}  // namespace Nuvor::Game

namespace Nuvor::Game::Tables {

// Shop tabs: exactly four rows, by position 0 to 3 (sprites "common_tab0" to "common_tab3"). Tab 1 holds
// the free diamonds and the month card (its badge), tab 2 the free pet snack, tab 3 the free mall order.
struct tShopTag : TableItem {
  int32_t tab_name = 0;  // text id
  int32_t Carousel = 0;  // 1: the first frame's carousel turns by itself every 6 s
  // tShopItem id whose animation shows when nothing of the carousel can be bought any more
  int32_t reserve = 0;
  std::vector<uint32_t> ShopFrame;  // tShopFrame ids in order

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"tab_name", 2, &tShopTag::tab_name}, Field{"Carousel", 3, &tShopTag::Carousel},
                     Field{"reserve", 4, &tShopTag::reserve}, Field{"ShopFrame", 5, &tShopTag::ShopFrame});
  }
};

// Shop shelves. Fixed ids: 1004 (the node "common" of its buy buttons shows, never filled), 1010 (no tag
// badges), 1014 (stamina shelf, kind frame7).
struct tShopFrame : TableItem {
  // "frame1" to "frame10": 1 plain; 2 diamonds with free diamonds; 3 rent-bonus staff; 4 pet food with free
  // snack; 5 mixed bonuses; 6 offline-bonus staff; 7 plain with a counter; 8 mall orders with free order; 9
  // mood-bonus staff; 10 carousel
  std::string frame;
  std::vector<uint32_t> content;  // tShopItem ids
  int32_t info = 0;               // 1: a diamond-priced item opens a detail page first
  std::string icon;               // sprite; not read
  uint32_t title = 0;             // text id, 0: none
  uint32_t desc = 0;              // text id, 0: none
  std::string color;              // #RRGGBB of the cards, empty: white
  std::string bgColor;            // #RRGGBB of the shelf

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"frame", 2, &tShopFrame::frame}, Field{"content", 3, &tShopFrame::content},
                     Field{"info", 4, &tShopFrame::info}, Field{"icon", 5, &tShopFrame::icon},
                     Field{"title", 6, &tShopFrame::title}, Field{"desc", 7, &tShopFrame::desc},
                     Field{"color", 8, &tShopFrame::color}, Field{"bgColor", 9, &tShopFrame::bgColor});
  }
};

// Shop items. The code knows 1001 (new-player pack), 1008 (counted by analytics), 1011 (ad-free pack, holds
// item 6), 1012 (month card), 1013 (growth fund, holds item 8), 1014, 1015 (pet pack for money), 2501
// (pet-food pack for diamonds), 2507 (permanent order collection), 6001 (first piggy bank), 7001 (trial
// card, holds item 9), 10001 and 10004.
struct tShopItem : TableItem {
  EnumDefine::PayType payType{};  // in what it is paid
  int32_t payNum = 0;             // Money: tShopPrice id; Diamond: price in diamonds
  // Purchase limit; 0: unlimited, and diamonds in the contents are doubled the first time. Piggy-bank ranks
  // and cash-ladder packs: 99999, never 0 or 1
  int32_t numLimit = 0;
  uint32_t dropId = 0;  // tDropGroup id
  // By kind: unlimited diamond packs [drop group of the repeat bonus]; cash-pack ladder [drop group of the
  // milestone gift]; locked items [item id, amount held] or [-1, building id owned]; star packs [item id of
  // the stars, stars]; moving packs [-1, building id]; else empty
  std::vector<int32_t> param2;
  uint32_t name = 0;   // text id
  std::string window;  // not read
  std::string icon;    // sprite (shop atlases)
  uint32_t desc = 0;   // text id
  // 0: every shop channel; 1 domestic only; 2 overseas only (it is not a diamond amount)
  int32_t diamondShow = 0;
  int32_t combination = 0;             // 1: buying it also grants every item of item_content
  std::vector<uint32_t> item_content;  // tShopItem ids of a bundle, at least two
  std::string item_tag;                // not empty: tag badge shown
  int32_t item_pref = 0;               // discount percent, 0 to 99
  uint32_t tag_desc = 0;               // text id with {0} = the discount
  int32_t info = 0;                    // 1: information button
  std::string color;                   // #RRGGBB
  // #RRGGBB of ground and light, for a pack that is offered on a screen of its own; empty: as its template
  // has them
  std::vector<std::string> screenColors;

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"payType", 2, &tShopItem::payType}, Field{"payNum", 3, &tShopItem::payNum},
               Field{"numLimit", 4, &tShopItem::numLimit}, Field{"dropId", 5, &tShopItem::dropId},
               Field{"param2", 6, &tShopItem::param2}, Field{"name", 7, &tShopItem::name},
               Field{"window", 8, &tShopItem::window}, Field{"icon", 9, &tShopItem::icon},
               Field{"desc", 10, &tShopItem::desc}, Field{"diamondShow", 11, &tShopItem::diamondShow},
               Field{"combination", 12, &tShopItem::combination},
               Field{"item_content", 13, &tShopItem::item_content},
               Field{"item_tag", 14, &tShopItem::item_tag}, Field{"item_pref", 15, &tShopItem::item_pref},
               Field{"tag_desc", 16, &tShopItem::tag_desc}, Field{"info", 17, &tShopItem::info},
               Field{"color", 18, &tShopItem::color}, Field{"screenColors", 19, &tShopItem::screenColors});
  }
};

// Real-money prices, whole cents. Product ids unique within each column; two Money items of one shop
// channel never share a row.
struct tShopPrice : TableItem {
  mutable std::string priceShow_server =
      "Loading";             // the store's own price text, which then holds; "Loading" until it has answered
  std::string iapId_wx;      // product id, default
  std::string priceShow_wx;  // price text, default
  int32_t pricePay_wx = 0;   // cents, default
  std::string iapId_qudao;   // product id, domestic channel
  int32_t pricePay_qudao = 0;   // cents, domestic channel
  std::string priceShow_qudao;  // price text, domestic channel
  int32_t shopName_qudao = 0;   // text id of the product name, used on every platform
  std::string iapId_en;         // product id, overseas
  int32_t pricePay_en = 0;      // cents, overseas
  std::string priceShow_en;     // not read
  std::string ios_iapId_en;     // product id, overseas, second phone platform
  int32_t ios_pricePay_en = 0;  // cents, overseas, second phone platform
  std::string iapId_ios;        // product id, domestic, second phone platform
  int32_t pricePay_ios = 0;     // cents, domestic, second phone platform
  std::string priceShow_ios;    // price text, domestic, second phone platform
  std::string iapId_oumei;      // product id, region US
  std::string iapId_hanguo;     // product id, region Korea
  std::string iapId_riben;      // product id, region Japan

  // What holds on this platform, in this region.
  const std::string& GetPriceShow() const;
  int32_t GetPricePay() const;
  const std::string& GetIapId() const;
  const std::string& GetShopName() const;

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"priceShow_server", 2, &tShopPrice::priceShow_server},
                                           Field{"iapId_wx", 3, &tShopPrice::iapId_wx},
                                           Field{"priceShow_wx", 4, &tShopPrice::priceShow_wx},
                                           Field{"pricePay_wx", 5, &tShopPrice::pricePay_wx},
                                           Field{"iapId_qudao", 6, &tShopPrice::iapId_qudao},
                                           Field{"pricePay_qudao", 7, &tShopPrice::pricePay_qudao},
                                           Field{"priceShow_qudao", 8, &tShopPrice::priceShow_qudao},
                                           Field{"shopName_qudao", 9, &tShopPrice::shopName_qudao},
                                           Field{"iapId_en", 10, &tShopPrice::iapId_en},
                                           Field{"pricePay_en", 11, &tShopPrice::pricePay_en},
                                           Field{"priceShow_en", 12, &tShopPrice::priceShow_en},
                                           Field{"ios_iapId_en", 13, &tShopPrice::ios_iapId_en},
                                           Field{"ios_pricePay_en", 14, &tShopPrice::ios_pricePay_en},
                                           Field{"iapId_ios", 15, &tShopPrice::iapId_ios},
                                           Field{"pricePay_ios", 16, &tShopPrice::pricePay_ios},
                                           Field{"priceShow_ios", 17, &tShopPrice::priceShow_ios},
                                           Field{"iapId_oumei", 18, &tShopPrice::iapId_oumei},
                                           Field{"iapId_hanguo", 19, &tShopPrice::iapId_hanguo},
                                           Field{"iapId_riben", 20, &tShopPrice::iapId_riben});
  }
};

// Gift-centre entries. Fixed ids: 1003, 1007 (animation not enlarged), 1004 (month card, holder "panda"),
// 1006 (piggy bank, holder "pig").
struct tGiftBag : TableItem {
  uint32_t item = 0;       // tShopItem id
  uint32_t tag_desc = 0;   // text id; not read
  std::string giftbag_bg;  // not read
  // Name: "UI/Unit/Shop/{name}.prefab" and "UI/Unit/Shop/{name}_static.prefab"
  std::string giftbag_ani;
  int32_t show = 0;  // 0: hidden in the gift centre

  static constexpr std::string_view indexed[] = {"item"};

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"item", 2, &tGiftBag::item}, Field{"tag_desc", 3, &tGiftBag::tag_desc},
                     Field{"giftbag_bg", 4, &tGiftBag::giftbag_bg},
                     Field{"giftbag_ani", 5, &tGiftBag::giftbag_ani}, Field{"show", 6, &tGiftBag::show});
  }
};

// Growth-fund steps, ascending.
struct tFund : TableItem {
  int32_t fame = 0;     // stars needed
  int32_t diamond = 0;  // diamonds granted
  std::string icon;     // sprite

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"fame", 2, &tFund::fame},
                                           Field{"diamond", 3, &tFund::diamond},
                                           Field{"icon", 4, &tFund::icon});
  }
};

// Shop employees; the row id is the item id. Of the managers of one kind the higher id is the better one.
struct tShopEmployee : TableItem {
  uint32_t name = 0;  // text id
  EmployeeType type{};
  uint32_t desc = 0;  // text id
  std::string icon;   // portrait sprite
  // MoneyEnhance, OfflineLimit or MoodImprove: the only kinds that shelves and album show
  EnumDefine::ValueProperty propertyType{};
  float propertyNum = 0;  // 0.1 for +10 % of rent, hours of offline limit, points of mood
  // Figure name ("Model/character/{name}.prefab"); offline managers also "UI/Dialogs/Scene/{name}.asset";
  // may be empty without figure
  std::string prefab;

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"name", 2, &tShopEmployee::name}, Field{"type", 3, &tShopEmployee::type},
                     Field{"desc", 4, &tShopEmployee::desc}, Field{"icon", 5, &tShopEmployee::icon},
                     Field{"propertyType", 6, &tShopEmployee::propertyType},
                     Field{"propertyNum", 7, &tShopEmployee::propertyNum},
                     Field{"prefab", 8, &tShopEmployee::prefab});
  }
};

}  // namespace Nuvor::Game::Tables
