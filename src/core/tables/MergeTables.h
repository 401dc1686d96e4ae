#pragma once

#include "core/tables/TableItem.h"

namespace Nuvor::Game::Tables {

// Merge-board items. What leaves the board counts in the wallet under the same id.
struct tIngredient : TableItem {
  int32_t level = 0;      // 1, 2, 3, ... in its chain
  int32_t describe = 0;   // text id
  std::string icon;       // sprite (atlas "Compose")
  std::string bigIcon;    // sprite
  std::string menuIcon;   // sprite
  int32_t menuName = 0;   // text id
  uint32_t name = 0;      // text id
  int32_t mainTypes = 0;  // 1 ingredient, 2 currency drop, 3 board chest
  // Chain number; of a special ingredient 5 + its position, from 1, in Setting::SpecialIngredients.
  int32_t types = 0;
  uint32_t nextLevel = 0;  // id two of these merge into; 0: end of the chain (goes to the wallet)
  uint32_t droptype = 0;   // currency drops: item id of cash, diamonds or 3004
  float bonus = 0;         // currency drops: amount; cash: seconds of rent

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"level", 2, &tIngredient::level}, Field{"describe", 3, &tIngredient::describe},
                     Field{"icon", 4, &tIngredient::icon}, Field{"bigIcon", 5, &tIngredient::bigIcon},
                     Field{"menuIcon", 6, &tIngredient::menuIcon},
                     Field{"menuName", 7, &tIngredient::menuName}, Field{"name", 8, &tIngredient::name},
                     Field{"mainTypes", 9, &tIngredient::mainTypes}, Field{"types", 10, &tIngredient::types},
                     Field{"nextLevel", 11, &tIngredient::nextLevel},
                     Field{"droptype", 12, &tIngredient::droptype}, Field{"bonus", 13, &tIngredient::bonus});
  }
};

// Generators of the merge board.
struct tIngredientpoint : TableItem {
  std::string icon;                  // sprite
  int32_t type = 0;                  // 2: special generator, else ordinary
  uint32_t name = 0;                 // text id
  uint32_t des = 0;                  // text id
  std::vector<uint32_t> ingredient;  // tIngredient ids
  std::vector<int32_t> droprate;     // weights, same length
  int32_t cd = 0;                    // seconds after a batch
  int32_t times = 0;                 // uses per batch
  // Seconds of remaining cool-down that one diamond skips (not a price); the skip costs at least 1 diamond;
  // 0: always 1
  uint32_t cdDiamond = 0;

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"icon", 2, &tIngredientpoint::icon}, Field{"type", 3, &tIngredientpoint::type},
                     Field{"name", 4, &tIngredientpoint::name}, Field{"des", 5, &tIngredientpoint::des},
                     Field{"ingredient", 6, &tIngredientpoint::ingredient},
                     Field{"droprate", 7, &tIngredientpoint::droprate}, Field{"cd", 8, &tIngredientpoint::cd},
                     Field{"times", 9, &tIngredientpoint::times},
                     Field{"cdDiamond", 10, &tIngredientpoint::cdDiamond});
  }
};

// Ingredient shop.
struct tIngredientShop : TableItem {
  std::vector<uint32_t> content;  // [tIngredient id, times per stock]; two values
  uint32_t type = 0;              // item id of the currency
  std::vector<uint32_t> price;    // price of the 1st, 2nd, ... purchase; at least content[1] values

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"content", 2, &tIngredientShop::content},
                                           Field{"type", 3, &tIngredientShop::type},
                                           Field{"price", 4, &tIngredientShop::price});
  }
};

// Stamina shop.
struct tStaminaShop : TableItem {
  std::string icon;               // sprite (atlases "Compose", "Shop", "Store")
  std::vector<uint32_t> content;  // [item id 3004, amount]; two values
  int32_t adTimes = 0;            // advert purchases per day
  std::vector<uint32_t> price;    // [diamond item id, amount]; two values

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"icon", 2, &tStaminaShop::icon}, Field{"content", 3, &tStaminaShop::content},
                     Field{"adTimes", 4, &tStaminaShop::adTimes}, Field{"price", 5, &tStaminaShop::price});
  }
};

}  // namespace Nuvor::Game::Tables
