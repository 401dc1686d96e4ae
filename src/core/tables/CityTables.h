#pragma once

#include "core/tables/TableItem.h"

namespace Nuvor::Game {

enum class PropertyType : uint32_t { Office = 1, House, CarShop, GreatProject, ForSale };
constexpr auto NamesOf(PropertyType) { return Engine::NamesInCode<PropertyType>(); }

// What a great project gives.
enum class ProjectBonus { Power, Mood, Cash };
constexpr auto NamesOf(ProjectBonus) { return Engine::NamesInCode<ProjectBonus>(); }

}  // namespace Nuvor::Game

namespace Nuvor::Game::Tables {

// City buildings. The row id names the building everywhere: office buildings 101201 to 101205 (= tRoomList
// ids, ascending in the order of moving), car shops (= tCarShop ids), houses (= tHouse.buildingId).
struct tProperty : TableItem {
  uint32_t name = 0;      // text id
  uint32_t describe = 0;  // text id
  std::string icon;       // sprite (city-map atlas)
  PropertyType type{};
  // Cash prices. Office, ForSale: [price], 0 for owned from the start; GreatProject: one price per level up
  // to the top level; House, CarShop: may be empty
  std::vector<int32_t> unlock_require;
  int32_t starNeed = 0;       // stars needed
  int32_t unlock_time = 0;    // not read
  uint32_t floor_list = 0;    // not read
  int32_t money_enhance = 0;  // not read
  uint32_t area = 0;          // tRegion id
  // Name of the building's object on the city map; of houses and car shops also
  // "Model/building/{mode_name}.prefab"; unique
  std::string mode_name;
  int32_t reward_index = 0;  // office buildings: offline earning rate, thousandths of the rent
  // Office buildings: [cash, diamonds] from which a task reward offers doubling; two values
  std::vector<int32_t> double_reward;
  std::string building_icon;  // sprite of the info panel
  // Office buildings: [lowest, highest] company quality offered; two values, leaving at least 5 companies
  // that are open from the start
  std::vector<int32_t> company_qualities;
  int32_t offline_reward_limit = 0;    // office buildings: most cash of one offline offer
  ProjectBonus improve_type{};         // great projects
  std::vector<int32_t> power_improve;  // great projects, per level: power, mood, or cash per 120 s
  std::vector<int32_t> earn_max;       // cash projects, per level: most cash held
  // Cash projects, per level: percent of power_improve earned while the game is closed
  std::vector<int32_t> earn_rate;
  std::string bgm;                      // not read
  int32_t wealth_buff = 0;              // houses: net worth gained
  std::vector<int32_t> wealth_request;  // [net worth needed]; at least one value in every row

  static constexpr std::string_view indexed[] = {"area"};

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"name", 2, &tProperty::name}, Field{"describe", 3, &tProperty::describe},
               Field{"icon", 4, &tProperty::icon}, Field{"type", 5, &tProperty::type},
               Field{"unlock_require", 6, &tProperty::unlock_require},
               Field{"starNeed", 7, &tProperty::starNeed}, Field{"unlock_time", 8, &tProperty::unlock_time},
               Field{"floor_list", 9, &tProperty::floor_list},
               Field{"money_enhance", 10, &tProperty::money_enhance}, Field{"area", 11, &tProperty::area},
               Field{"mode_name", 12, &tProperty::mode_name},
               Field{"reward_index", 13, &tProperty::reward_index},
               Field{"double_reward", 14, &tProperty::double_reward},
               Field{"building_icon", 15, &tProperty::building_icon},
               Field{"company_qualities", 16, &tProperty::company_qualities},
               Field{"offline_reward_limit", 17, &tProperty::offline_reward_limit},
               Field{"improve_type", 18, &tProperty::improve_type},
               Field{"power_improve", 19, &tProperty::power_improve},
               Field{"earn_max", 20, &tProperty::earn_max}, Field{"earn_rate", 21, &tProperty::earn_rate},
               Field{"bgm", 22, &tProperty::bgm}, Field{"wealth_buff", 23, &tProperty::wealth_buff},
               Field{"wealth_request", 24, &tProperty::wealth_request});
  }
};

// City regions, left to right in table order; the first is open from the start. Map object "district_{id}".
struct tRegion : TableItem {
  uint32_t name = 0;     // text id
  int32_t starNeed = 0;  // stars needed, ascending

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"name", 2, &tRegion::name}, Field{"starNeed", 3, &tRegion::starNeed});
  }
};

// Houses, one row per House in tProperty.
struct tHouse : TableItem {
  std::string icon;             // sprite (atlas "BigMap")
  int32_t floorNumber = 0;      // floors of the house view; above 1 shows floor buttons
  uint32_t buildingId = 0;      // tProperty id
  uint32_t name = 0;            // text id
  int32_t price = 0;            // cash
  uint32_t desc = 0;            // text id
  std::vector<int32_t> garage;  // one entry per parking slot (only the length counts)

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"icon", 2, &tHouse::icon}, Field{"floorNumber", 3, &tHouse::floorNumber},
                     Field{"buildingId", 4, &tHouse::buildingId}, Field{"name", 5, &tHouse::name},
                     Field{"price", 6, &tHouse::price}, Field{"desc", 7, &tHouse::desc},
                     Field{"garage", 8, &tHouse::garage});
  }
};

// Cars.
struct tCar : TableItem {
  uint32_t category = 0;  // text id of the description
  std::string logo;       // sprite (atlas "CarLogo")
  // Name: "Model/vehicle/{name}.prefab" and vehicle-atlas sprites {name}, {name}_1
  std::string pfbName;
  std::string pfbDirection;  // vehicle-atlas sprite shown in the car shop
  uint32_t name = 0;         // text id
  int32_t fly = 0;           // not read
  int32_t wealthBuff = 0;    // net worth
  int32_t price = 0;         // cash (sold back for a tenth)
  int32_t num = 0;           // stock in the car shops at the start

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"category", 2, &tCar::category},
                                           Field{"logo", 3, &tCar::logo}, Field{"pfbName", 4, &tCar::pfbName},
                                           Field{"pfbDirection", 5, &tCar::pfbDirection},
                                           Field{"name", 6, &tCar::name}, Field{"fly", 7, &tCar::fly},
                                           Field{"wealthBuff", 8, &tCar::wealthBuff},
                                           Field{"price", 9, &tCar::price}, Field{"num", 10, &tCar::num});
  }
};

// Car shops; the row id is the tProperty id of a CarShop.
struct tCarShop : TableItem {
  uint32_t name = 0;             // not read: that of its tProperty row is shown
  uint32_t floorList = 0;        // not read
  std::string modeName;          // not read
  std::vector<int32_t> sellCar;  // tCar ids, one per display spot

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"name", 2, &tCarShop::name}, Field{"floorList", 3, &tCarShop::floorList},
                     Field{"modeName", 4, &tCarShop::modeName}, Field{"sellCar", 5, &tCarShop::sellCar});
  }
};

// Bank levels; row ids 1, 2, 3, ... without gaps, in table order.
struct tWealthLimit : TableItem {
  int32_t fame = 0;          // stars needed for the level
  int32_t wealth_limit = 0;  // cash cap

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"fame", 2, &tWealthLimit::fame},
                                           Field{"wealth_limit", 3, &tWealthLimit::wealth_limit});
  }
};

// Rivals of the wealth ranking.
struct tRank : TableItem {
  int32_t value = 0;        // fixed wealth
  std::string avatar;       // sprite
  uint32_t dialog = 0;      // text id of the remark
  uint32_t rewardType = 0;  // not read
  uint32_t reward = 0;      // stars granted once overtaken
  uint32_t name = 0;        // text id

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"value", 2, &tRank::value}, Field{"avatar", 3, &tRank::avatar},
                     Field{"dialog", 4, &tRank::dialog}, Field{"rewardType", 5, &tRank::rewardType},
                     Field{"reward", 6, &tRank::reward}, Field{"name", 7, &tRank::name});
  }
};

}  // namespace Nuvor::Game::Tables
