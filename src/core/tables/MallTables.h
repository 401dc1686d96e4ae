#pragma once

#include "core/EnumDefine.h"
#include "core/tables/TableItem.h"

namespace Nuvor::Game::Tables {

// Mall stores; row ids 105101, 105102, 105103 (no other id gets orders).
struct tStoretype : TableItem {
  std::string characterPrefab;                 // not read
  uint32_t Name = 0;                           // text id
  uint32_t describe = 0;                       // text id
  std::vector<uint32_t> Menu;                  // tMenu ids in display order; a dish belongs to one store
  std::vector<uint32_t> shopworkerUnlockstar;  // stars needed per worker post; exactly three values
  uint32_t shopworkerDefault = 0;              // tShopworker id it opens with
  int32_t petLimit = 0;                        // pets that can live here
  int32_t buildingTime = 0;                    // seconds
  uint32_t senceID = 0;                        // building id from which it can be built
  int32_t buildingTipsA = 0;                   // text id: in which building it opens
  int32_t buildingTipsB = 0;                   // text id: name on its label
  std::vector<uint32_t> buildingcost;          // [item id, amount]; two values
  int32_t unlockStar = 0;                      // stars needed
  int32_t maxLvl = 0;                          // top level
  std::vector<uint32_t> defaultMenu;           // tMenu ids known from the start; not empty
  // [low, high) seconds between orders (not weights); low minus the largest value of Setting::OrderSeconds
  // stays at 1 or more
  std::vector<int32_t> defaultOderrate;
  // [car park to store, store to door, store to car park]: 2,5,10 / 3,6,11 / 4,7,12
  std::vector<int32_t> pathType;
  // 1-based position of its special ingredient in Setting::SpecialIngredients (= tIngredient.types - 5);
  // unique
  uint32_t SPingredient = 0;
  // tIngredient id of the first level of that ingredient's chain (what the special generator gives), not
  // the id there
  uint32_t SPingredientID = 0;
  std::vector<int32_t> negativePath;  // troublemaker [in, out]: 102,105 / 103,106 / 104,107
  std::vector<int32_t> petPath;       // three paths: 200-202 / 203-205 / 206-208
  int32_t incomeLimit = 0;            // most uncollected order income
  int32_t storeWorkerPath = 0;        // 300 / 301 / 302
  uint32_t unlockOder = 0;            // tStoretype id that must be open first; 0: none
  int32_t buildingTipsC = 0;          // text id: which store to open first

  static constexpr std::string_view indexed[] = {"SPingredient"};

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"characterPrefab", 2, &tStoretype::characterPrefab}, Field{"Name", 3, &tStoretype::Name},
               Field{"describe", 4, &tStoretype::describe}, Field{"Menu", 5, &tStoretype::Menu},
               Field{"shopworkerUnlockstar", 6, &tStoretype::shopworkerUnlockstar},
               Field{"shopworkerDefault", 7, &tStoretype::shopworkerDefault},
               Field{"petLimit", 8, &tStoretype::petLimit},
               Field{"buildingTime", 9, &tStoretype::buildingTime},
               Field{"senceID", 10, &tStoretype::senceID},
               Field{"buildingTipsA", 11, &tStoretype::buildingTipsA},
               Field{"buildingTipsB", 12, &tStoretype::buildingTipsB},
               Field{"buildingcost", 13, &tStoretype::buildingcost},
               Field{"unlockStar", 14, &tStoretype::unlockStar}, Field{"maxLvl", 15, &tStoretype::maxLvl},
               Field{"defaultMenu", 16, &tStoretype::defaultMenu},
               Field{"defaultOderrate", 17, &tStoretype::defaultOderrate},
               Field{"pathType", 18, &tStoretype::pathType},
               Field{"SPingredient", 19, &tStoretype::SPingredient},
               Field{"SPingredientID", 20, &tStoretype::SPingredientID},
               Field{"negativePath", 21, &tStoretype::negativePath},
               Field{"petPath", 22, &tStoretype::petPath}, Field{"incomeLimit", 23, &tStoretype::incomeLimit},
               Field{"storeWorkerPath", 24, &tStoretype::storeWorkerPath},
               Field{"unlockOder", 25, &tStoretype::unlockOder},
               Field{"buildingTipsC", 26, &tStoretype::buildingTipsC});
  }
};

// Store levels, one row per store and level, 1 to maxLvl without gaps.
struct tStorelevel : TableItem {
  uint32_t storeID = 0;              // tStoretype id
  int32_t level = 0;                 // from 1
  int32_t levelupStarneed = 0;       // stars needed to leave this level
  std::vector<int32_t> levelupCost;  // [item id, amount] to leave this level; two values
  std::vector<int32_t> unlockMenu;   // tMenu ids unlocked on reaching this level
  int32_t incomeRate = 0;            // percent
  std::string icon;                  // sprite; may be empty
  std::string prefab;                // name: "Model/scene/Prefab/Store/{name}.prefab"
  int32_t speedRate = 0;             // percent
  int32_t speedRatedec = 0;          // not read
  int32_t incomeRatedec = 0;         // not read
  int32_t starBonus = 0;             // stars paid when leaving this level
  int32_t netWorthBonus = 0;         // net worth paid when leaving this level

  static constexpr std::string_view indexed[] = {"storeID", "level"};

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"storeID", 2, &tStorelevel::storeID}, Field{"level", 3, &tStorelevel::level},
                     Field{"levelupStarneed", 4, &tStorelevel::levelupStarneed},
                     Field{"levelupCost", 5, &tStorelevel::levelupCost},
                     Field{"unlockMenu", 6, &tStorelevel::unlockMenu},
                     Field{"incomeRate", 7, &tStorelevel::incomeRate}, Field{"icon", 8, &tStorelevel::icon},
                     Field{"prefab", 9, &tStorelevel::prefab},
                     Field{"speedRate", 10, &tStorelevel::speedRate},
                     Field{"speedRatedec", 11, &tStorelevel::speedRatedec},
                     Field{"incomeRatedec", 12, &tStorelevel::incomeRatedec},
                     Field{"starBonus", 13, &tStorelevel::starBonus},
                     Field{"netWorthBonus", 14, &tStorelevel::netWorthBonus});
  }
};

// Dishes. Every special ingredient of Setting::SpecialIngredients except the universal one needs at least one
// dish.
struct tMenu : TableItem {
  std::string icon;         // sprite
  int32_t Name = 0;         // text id
  int32_t title = 0;        // text id of its line
  int32_t sellPrice = 0;    // cash before bonuses
  int32_t moodUp = 0;       // mood an employee gains
  int32_t cookTime = 0;     // seconds
  int32_t mixtureRate = 0;  // draw weight in menu development
  // [item id, amount] of a repeat: amount / 30 (whole number) x rent per 30 s is granted; two values
  std::vector<uint32_t> recurringReward;
  int32_t mixtureWay = 0;            // 2 or 3: can also be bought for diamonds; other: development only
  int32_t learnPrice = 0;            // diamonds
  int32_t rareRank = 0;              // 0, 1 or 2
  uint32_t Ingredient = 0;           // the special one: an id in Setting::SpecialIngredients
  std::vector<int32_t> unlockLevel;  // [tStoretype id, store level]; two values
  int32_t oderRate = 0;              // weight among dishes the store lacks
  int32_t fristgetStar = 0;          // not read
  int32_t menuStyle = 0;             // style number from 1 (asked by the frog visitor)
  std::string rareTag;               // sprite
  std::string rareColor;             // #RRGGBB
  std::string rareTagcolor;          // not read: the sprite has its colour
  uint32_t menuStylename = 0;        // text id; the same for all dishes of a style

  static constexpr std::string_view indexed[] = {"Ingredient"};

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"icon", 2, &tMenu::icon}, Field{"Name", 3, &tMenu::Name},
                     Field{"title", 4, &tMenu::title}, Field{"sellPrice", 5, &tMenu::sellPrice},
                     Field{"moodUp", 6, &tMenu::moodUp}, Field{"cookTime", 7, &tMenu::cookTime},
                     Field{"mixtureRate", 8, &tMenu::mixtureRate},
                     Field{"recurringReward", 9, &tMenu::recurringReward},
                     Field{"mixtureWay", 10, &tMenu::mixtureWay}, Field{"learnPrice", 11, &tMenu::learnPrice},
                     Field{"rareRank", 12, &tMenu::rareRank}, Field{"Ingredient", 13, &tMenu::Ingredient},
                     Field{"unlockLevel", 14, &tMenu::unlockLevel}, Field{"oderRate", 15, &tMenu::oderRate},
                     Field{"fristgetStar", 16, &tMenu::fristgetStar},
                     Field{"menuStyle", 17, &tMenu::menuStyle}, Field{"rareTag", 18, &tMenu::rareTag},
                     Field{"rareColor", 19, &tMenu::rareColor},
                     Field{"rareTagcolor", 20, &tMenu::rareTagcolor},
                     Field{"menuStylename", 21, &tMenu::menuStylename});
  }
};

// Store workers; the row id is the item id.
struct tShopworker : TableItem {
  std::string prefab;                      // name: "Model/storeworker/{name}.prefab"
  int32_t Name = 0;                        // text id
  std::string icon;                        // sprite (the album uses the item row's icon)
  int32_t describe = 0;                    // text id
  int32_t cookingSpeed = 0;                // percent
  int32_t incomeUP = 0;                    // percent
  EnumDefine::ValueProperty incometype{};  // OrderEnhance, CookingSpeed or None
  int32_t incomedes = 0;                   // text id with {0} = the value
  std::string incomeicon;                  // sprite (common atlases)
  int32_t book = 0;                        // 1: in the album, 0: not
  int32_t order = 0;                       // sort order

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"prefab", 2, &tShopworker::prefab}, Field{"Name", 3, &tShopworker::Name},
                     Field{"icon", 4, &tShopworker::icon}, Field{"describe", 5, &tShopworker::describe},
                     Field{"cookingSpeed", 6, &tShopworker::cookingSpeed},
                     Field{"incomeUP", 7, &tShopworker::incomeUP},
                     Field{"incometype", 8, &tShopworker::incometype},
                     Field{"incomedes", 9, &tShopworker::incomedes},
                     Field{"incomeicon", 10, &tShopworker::incomeicon}, Field{"book", 11, &tShopworker::book},
                     Field{"order", 12, &tShopworker::order});
  }
};

// Mall visitors by position: 0 helpful visitor, 1 troublemaker; both rows needed.
struct tEvent : TableItem {
  int32_t comment = 0;        // not read
  std::string prefeb;         // figure name ("Model/character/{name}.prefab")
  int32_t CD = 0;             // cool-down, seconds
  int32_t cookspeedDown = 0;  // row 1: slow-down percent
  int32_t touchTimes = 0;     // taps needed
  int32_t duration = 0;       // stay, seconds
  int32_t touchDrop = 0;      // row 0: cash, in payments of rent

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"comment", 2, &tEvent::comment}, Field{"prefeb", 3, &tEvent::prefeb},
                     Field{"CD", 4, &tEvent::CD}, Field{"cookspeedDown", 5, &tEvent::cookspeedDown},
                     Field{"touchTimes", 6, &tEvent::touchTimes}, Field{"duration", 7, &tEvent::duration},
                     Field{"touchDrop", 8, &tEvent::touchDrop});
  }
};

// Rewards of the frog visitor; the first row is the fallback.
struct tShopevent : TableItem {
  int32_t level = 0;           // rating 1 to 5
  std::vector<uint32_t> menu;  // tMenu ids that earn it
  uint32_t type = 0;           // tDropGroup id (Currency, Prop, StoreWorker items only)

  // Position of a dish in `menu`; -1 when it isn't there.
  int GetIndexOfMenus(uint32_t menuId) const;

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"level", 2, &tShopevent::level},
                                           Field{"menu", 3, &tShopevent::menu},
                                           Field{"type", 4, &tShopevent::type});
  }
};

}  // namespace Nuvor::Game::Tables
