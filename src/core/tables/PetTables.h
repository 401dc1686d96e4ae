#pragma once

#include "core/EnumDefine.h"
#include "core/tables/TableItem.h"

namespace Nuvor::Game::Tables {

// Pets; the row id is the item id.
struct tPets : TableItem {
  int32_t index = 0;                      // not read
  uint32_t name = 0;                      // text id
  uint32_t desc = 0;                      // text id
  std::string icon;                       // sprite
  int32_t max_hungry = 0;                 // top fullness, above 0
  EnumDefine::ValueProperty bonusType{};  // OrderEnhance, GiftTimesImprove, MenuUnlockImprove or None
  // OrderEnhance: percent [hungry, well fed]; others: empty, or the store would add it all the same
  std::vector<int32_t> bonus_effect;
  std::vector<int32_t> bonusGift;     // GiftTimesImprove: percent [hungry, well fed]
  std::vector<int32_t> raremenuRate;  // MenuUnlockImprove: percent [hungry, well fed]
  std::string prefab;           // stem: "Model/pet/scene_pet_{p}.prefab", "Model/Animations/ui_pet_{p}/..."
  std::vector<int32_t> uisize;  // [width, height]; two values
  int32_t ingredientCd = 0;     // seconds between gifts, above 0
  // tIngredient ids; never the last level of a chain, never a chest
  std::vector<uint32_t> ingredientID;
  std::vector<float> ingredientRate;       // weights, same length
  std::vector<uint32_t> ingredientamount;  // [least, most] per gift; two values
  int32_t ingredientgettimes = 0;          // not read
  int32_t bonusDes = 0;                    // text id of the label
  std::string bonusIcon;                   // sprite; may be empty
  int32_t giftLimit = 0;                   // most uncollected gifts
  int32_t getPage = 0;                     // 1 shop, 2 group pack, 3 lucky wheel, 4 a pack, other: a story

  // Percent of a kind, hungry and well fed. Empty for what it doesn't add.
  const std::vector<int32_t>& Bonuses(EnumDefine::ValueProperty kind) const {
    using EnumDefine::ValueProperty;
    static const std::vector<int32_t> none;
    return kind == ValueProperty::OrderEnhance        ? bonus_effect
           : kind == ValueProperty::GiftTimesImprove  ? bonusGift
           : kind == ValueProperty::MenuUnlockImprove ? raremenuRate
                                                      : none;
  }

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"index", 2, &tPets::index}, Field{"name", 3, &tPets::name},
                     Field{"desc", 4, &tPets::desc}, Field{"icon", 5, &tPets::icon},
                     Field{"max_hungry", 6, &tPets::max_hungry}, Field{"bonusType", 7, &tPets::bonusType},
                     Field{"bonus_effect", 8, &tPets::bonus_effect}, Field{"bonusGift", 9, &tPets::bonusGift},
                     Field{"raremenuRate", 10, &tPets::raremenuRate}, Field{"prefab", 11, &tPets::prefab},
                     Field{"uisize", 12, &tPets::uisize}, Field{"ingredientCd", 13, &tPets::ingredientCd},
                     Field{"ingredientID", 14, &tPets::ingredientID},
                     Field{"ingredientRate", 15, &tPets::ingredientRate},
                     Field{"ingredientamount", 16, &tPets::ingredientamount},
                     Field{"ingredientgettimes", 17, &tPets::ingredientgettimes},
                     Field{"bonusDes", 18, &tPets::bonusDes}, Field{"bonusIcon", 19, &tPets::bonusIcon},
                     Field{"giftLimit", 20, &tPets::giftLimit}, Field{"getPage", 21, &tPets::getPage});
  }
};

// Pet food; the row id is the item id. Exactly three rows: each has a counter of its own on the screen.
struct tPetSnacks : TableItem {
  std::string icon;          // sprite
  int32_t name = 0;          // text id
  int32_t desc = 0;          // text id
  int32_t hunger_add = 0;    // fullness
  int32_t exp_add = 0;       // company experience bonus; shown, without effect at present
  int32_t exp_duration = 0;  // seconds of that bonus

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"icon", 2, &tPetSnacks::icon}, Field{"name", 3, &tPetSnacks::name},
                     Field{"desc", 4, &tPetSnacks::desc}, Field{"hunger_add", 5, &tPetSnacks::hunger_add},
                     Field{"exp_add", 6, &tPetSnacks::exp_add},
                     Field{"exp_duration", 7, &tPetSnacks::exp_duration});
  }
};

}  // namespace Nuvor::Game::Tables
