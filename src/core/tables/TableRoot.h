/*
 * Gathers the rows of all tables in one object between the package bytes and the static tables
 * that the game asks. `Read` builds the object from bytes, and `Publish` then moves each table's
 * rows and index text into `Table<T>`. Both directions rest on the field list, so a table needs
 * its member and its entry there. `Publish` can be called only on an rvalue, as in
 * `std::move(root).Publish()`, because it uses the object up; call `Write` before it, not after.
 */
#pragma once

#include "core/tables/BuildingTables.h"
#include "core/tables/CityTables.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/GuideTables.h"
#include "core/tables/MallTables.h"
#include "core/tables/MergeTables.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/ShopTables.h"
#include "core/tables/StoryTables.h"
#include "core/tables/Table.h"
#include "core/tables/TaskTables.h"
#include "engine/base/Member.h"

namespace Nuvor::Game::Tables {

// All data tables, as the package holds them in one file. Each comes from the CSV file of its name.
struct tTableRoot {
  // The row types are written with their namespace because each member has the name of its type. A
  // plain `tAD` would change its meaning within the class once the member is declared, which C++
  // does not allow.
  ScTable<Tables::tAD> tAD;
  ScTable<Tables::tActivity> tActivity;
  ScTable<Tables::tActivityAward> tActivityAward;
  ScTable<Tables::tAudioRes> tAudioRes;
  ScTable<Tables::tCar> tCar;
  ScTable<Tables::tCarShop> tCarShop;
  ScTable<Tables::tCompany> tCompany;
  ScTable<Tables::tDropGroup> tDropGroup;
  ScTable<Tables::tEffectRes> tEffectRes;
  ScTable<Tables::tEmergency> tEmergency;
  ScTable<Tables::tEmployeeBubble> tEmployeeBubble;
  ScTable<Tables::tEmployeeName> tEmployeeName;
  ScTable<Tables::tEmployeePrefab> tEmployeePrefab;
  ScTable<Tables::tFund> tFund;
  ScTable<Tables::tFurniture> tFurniture;
  ScTable<Tables::tFurnitureType> tFurnitureType;
  // This row type lives in `Game` and not in `Tables`, hence the other qualifier.
  ScTable<Game::tGlobal> tGlobal;
  ScTable<Tables::tGuideGroup> tGuideGroup;
  ScTable<Tables::tGuideLogic> tGuideLogic;
  ScTable<Tables::tHouse> tHouse;
  ScTable<Tables::tItem> tItem;
  ScTable<Tables::tPhone> tPhone;
  // `chatId` leads from a row here to a row of `tPhone`, so a chat that is removed there must also
  // go from its triggers.
  ScTable<Tables::tPhoneCondition> tPhoneCondition;
  ScTable<Tables::tProperty> tProperty;
  ScTable<Tables::tPropertyStaff> tPropertyStaff;
  ScTable<Tables::tPropertyStaffType> tPropertyStaffType;
  ScTable<Tables::tRank> tRank;
  ScTable<Tables::tRegion> tRegion;
  ScTable<Tables::tRole> tRole;
  ScTable<Tables::tRoomList> tRoomList;
  ScTable<Tables::tRoomType> tRoomType;
  ScTable<Tables::tSceneCg> tSceneCg;
  ScTable<Tables::tShopEmployee> tShopEmployee;
  ScTable<Tables::tShopFrame> tShopFrame;
  // Start of the chain that the shop follows: `ShopFrame` lists shelves in `tShopFrame`, and
  // `content` of a shelf lists items in `tShopItem`. Ids link the rows, not positions, so rows may
  // be reordered without breaking the links.
  ScTable<Tables::tShopTag> tShopTag;
  // `item` is an indexed column here, so the entries for shop item 1011 come from
  // `FinItemsByMatch("item", 1011)`. That search reads the index text delivered with the rows and
  // does not scan them; rows changed without their index would give old results.
  ScTable<Tables::tGiftBag> tGiftBag;
  ScTable<Tables::tShopItem> tShopItem;
  // Reached from `tShopItem` through `payNum`, but only when the item is paid in money; for
  // diamonds the same number is the price itself. These rows still change after publishing:
  // `priceShow_server` is mutable and takes the store's text through a const row.
  ScTable<Tables::tShopPrice> tShopPrice;
  ScTable<Tables::tTask> tTask;
  ScTable<Tables::tDailyTask> tDailyTask;
  ScTable<Tables::tWealthLimit> tWealthLimit;
  ScTable<Tables::tTurntable> tTurntable;
  ScTable<Tables::tPets> tPets;
  ScTable<Tables::tPetSnacks> tPetSnacks;
  // `object3` names a row of `tTreeholeEnding`, whose `rewardType` in turn names a drop group in
  // `tDropGroup`.
  ScTable<Tables::tTreeholeEvent> tTreeholeEvent;
  ScTable<Tables::tTreeholeCondition> tTreeholeCondition;
  ScTable<Tables::tTreeholeEnding> tTreeholeEnding;
  ScTable<Tables::tStorelevel> tStorelevel;
  ScTable<Tables::tStoretype> tStoretype;
  ScTable<Tables::tMenu> tMenu;
  ScTable<Tables::tShopworker> tShopworker;
  ScTable<Tables::tIngredient> tIngredient;
  ScTable<Tables::tIngredientpoint> tIngredientpoint;
  ScTable<Tables::tEvent> tEvent;
  ScTable<Tables::tShopevent> tShopevent;
  ScTable<Tables::tIngredientShop> tIngredientShop;
  ScTable<Tables::tStaminaShop> tStaminaShop;

  // The numbers are the Protocol Buffers field numbers, and the encoded bytes identify a table by
  // its number, not its name. Giving `tFund` another number than 14 would therefore no longer
  // match packages written before. They run from 1 to 57 without gaps, so the next new table takes
  // 58.
  static constexpr auto Fields() {
    return FieldList(
        Field{"tAD", 1, &tTableRoot::tAD}, Field{"tActivity", 2, &tTableRoot::tActivity},
        Field{"tActivityAward", 3, &tTableRoot::tActivityAward},
        Field{"tAudioRes", 4, &tTableRoot::tAudioRes}, Field{"tCar", 5, &tTableRoot::tCar},
        Field{"tCarShop", 6, &tTableRoot::tCarShop}, Field{"tCompany", 7, &tTableRoot::tCompany},
        Field{"tDropGroup", 8, &tTableRoot::tDropGroup}, Field{"tEffectRes", 9, &tTableRoot::tEffectRes},
        Field{"tEmergency", 10, &tTableRoot::tEmergency},
        Field{"tEmployeeBubble", 11, &tTableRoot::tEmployeeBubble},
        Field{"tEmployeeName", 12, &tTableRoot::tEmployeeName},
        Field{"tEmployeePrefab", 13, &tTableRoot::tEmployeePrefab}, Field{"tFund", 14, &tTableRoot::tFund},
        Field{"tFurniture", 15, &tTableRoot::tFurniture},
        Field{"tFurnitureType", 16, &tTableRoot::tFurnitureType}, Field{"tGlobal", 17, &tTableRoot::tGlobal},
        Field{"tGuideGroup", 18, &tTableRoot::tGuideGroup},
        Field{"tGuideLogic", 19, &tTableRoot::tGuideLogic}, Field{"tHouse", 20, &tTableRoot::tHouse},
        Field{"tItem", 21, &tTableRoot::tItem}, Field{"tPhone", 22, &tTableRoot::tPhone},
        Field{"tPhoneCondition", 23, &tTableRoot::tPhoneCondition},
        Field{"tProperty", 24, &tTableRoot::tProperty},
        Field{"tPropertyStaff", 25, &tTableRoot::tPropertyStaff},
        Field{"tPropertyStaffType", 26, &tTableRoot::tPropertyStaffType},
        Field{"tRank", 27, &tTableRoot::tRank}, Field{"tRegion", 28, &tTableRoot::tRegion},
        Field{"tRole", 29, &tTableRoot::tRole}, Field{"tRoomList", 30, &tTableRoot::tRoomList},
        Field{"tRoomType", 31, &tTableRoot::tRoomType}, Field{"tSceneCg", 32, &tTableRoot::tSceneCg},
        Field{"tShopEmployee", 33, &tTableRoot::tShopEmployee},
        Field{"tShopFrame", 34, &tTableRoot::tShopFrame}, Field{"tShopTag", 35, &tTableRoot::tShopTag},
        Field{"tGiftBag", 36, &tTableRoot::tGiftBag}, Field{"tShopItem", 37, &tTableRoot::tShopItem},
        Field{"tShopPrice", 38, &tTableRoot::tShopPrice}, Field{"tTask", 39, &tTableRoot::tTask},
        Field{"tDailyTask", 40, &tTableRoot::tDailyTask},
        Field{"tWealthLimit", 41, &tTableRoot::tWealthLimit},
        Field{"tTurntable", 42, &tTableRoot::tTurntable}, Field{"tPets", 43, &tTableRoot::tPets},
        Field{"tPetSnacks", 44, &tTableRoot::tPetSnacks},
        Field{"tTreeholeEvent", 45, &tTableRoot::tTreeholeEvent},
        Field{"tTreeholeCondition", 46, &tTableRoot::tTreeholeCondition},
        Field{"tTreeholeEnding", 47, &tTableRoot::tTreeholeEnding},
        Field{"tStorelevel", 48, &tTableRoot::tStorelevel}, Field{"tStoretype", 49, &tTableRoot::tStoretype},
        Field{"tMenu", 50, &tTableRoot::tMenu}, Field{"tShopworker", 51, &tTableRoot::tShopworker},
        Field{"tIngredient", 52, &tTableRoot::tIngredient},
        Field{"tIngredientpoint", 53, &tTableRoot::tIngredientpoint},
        Field{"tEvent", 54, &tTableRoot::tEvent}, Field{"tShopevent", 55, &tTableRoot::tShopevent},
        Field{"tIngredientShop", 56, &tTableRoot::tIngredientShop},
        Field{"tStaminaShop", 57, &tTableRoot::tStaminaShop});
  }

  // Fills every Table with its rows.
  void Publish() &&;

  // As in the package. These stand here, because compiling them takes as long as everything else together:
  // use them instead of Engine::MembersOf and its kin.
  static tTableRoot Read(std::string_view bytes);
  // The counterpart of `Read`, using the same field numbers. It leaves the object as it is, so the
  // tables can still be published afterwards.
  std::string Write() const;
  static std::span<const Engine::Member> Tables();
};

}  // namespace Nuvor::Game::Tables
