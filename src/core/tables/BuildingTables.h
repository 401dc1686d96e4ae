#pragma once

#include "core/tables/TableItem.h"

namespace Nuvor::Game {

// What a room is for.
enum class RoomCategory : int32_t {
  Office = 1,
  PropertyCenter,
  MeetingRoom,
  Toilet,
  PowerRoom,
  ManagerRoom,
  RestRoom = 8,
  GameRoom,
  Gym
};
constexpr auto NamesOf(RoomCategory) { return Engine::NamesInCode<RoomCategory>(); }

}  // namespace Nuvor::Game

namespace Nuvor::Game::Tables {

// Office buildings, 101201 to 101205 in this order: a new game starts in the first. Each has a tProperty
// row with the same id.
struct tRoomList : TableItem {
  std::vector<int32_t> room_list;  // tRoomType ids; rooms are set up, checked and listed in this order
  // Floors; 1: people come and go by gate and bus, above 1: by the floors' transfer points
  int32_t floor_count = 0;
  // Scene name; also the folder in "Path/{scene}/Path.asset" and "Model/scene/Struct/{scene}/..."
  std::string scene_name;
  // N: decoration pieces Struct_1 to Struct_n, streamed in after the furniture
  int32_t struct_split = 0;
  // tStoretype ids of the mall stores in this scene (node "Dynamic/Mall/Store{id}" each)
  std::vector<uint32_t> storeList;

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"room_list", 2, &tRoomList::room_list},
                                           Field{"floor_count", 3, &tRoomList::floor_count},
                                           Field{"scene_name", 4, &tRoomList::scene_name},
                                           Field{"struct_split", 5, &tRoomList::struct_split},
                                           Field{"storeList", 6, &tRoomList::storeList});
  }
};

// Rooms, one row per room of a building. Setting::FirstVisitorsRoom, SecondOffice and RoomWithGift name some.
struct tRoomType : TableItem {
  int32_t name = 0;          // text id
  int32_t floor_belong = 0;  // floor, from 1
  int32_t deskNeed = 0;      // office desks to place before a company can be invited
  // Scene node under "StaticScene/Rooms", key of the room in the save, stem of the route names. One of
  // Office_1 to Office_12, ManagerRoom_104, PropertyCenter_100, ShuiDianFang_103 (the power room: screens
  // jump to it by this name), Toilet_102, Toilet_109, Toilet_112, MeetingRoom_101, MeetingRoom_108,
  // MeetingRoom_111, RestRoom_106, EntertainmentRoom_107, Gym_110. Unique in a building; never change it
  // after release (saved)
  std::string object_name;
  int32_t room_des = 0;            // text id
  std::string room_icon;           // sprite (common atlases or atlas "RoomInfo"); may be empty
  int32_t times_threshold = 0;     // uses before wear can strike; below 1: use duration_threshold
  int32_t duration_threshold = 0;  // second choice of the same threshold; 0: never
  int32_t room_index = 0;          // number matched by tEmployeeBubble row 4
  RoomCategory room_category{};
  int32_t unlock_times = 0;    // building time, seconds
  int32_t star = 0;            // stars needed before it can be built; 0: none
  int32_t unlock_require = 0;  // price in cash; 0 together with unlock_room 0: built from the start
  int32_t unlock_room = 0;     // tRoomType id to build first; 0: none
  // JSON array of int arrays: furniture slots [category, starting level], an empty slot without level. The
  // n-th slot of a category (from 0) is the scene node "furniture/{category}_{n}". Only ever append after
  // release (saved)
  std::string tFloor_list;
  // JSON array of int arrays: staff places of property centre and manager room, tPropertyStaff.furniture_id
  // first
  std::string tPropertystaff_list;
  // One entry per staff place. Property centre: position (from 0) of its seat in tFloor_list. Manager room:
  // entry j of tFloor_list is the seat of staff place j, the value is that seat's number within its
  // category, 0
  std::vector<int32_t> propertystaff_seat;
  std::string room_audio;  // not read
  // JSON array of int arrays: first value of entry n is the total progress that ends star level n,
  // ascending
  std::string tRoomProgress;
  // Facility rooms: least counter for a visit (each employee's counter grows 0.5 per second)
  int32_t threshold = 0;
  int32_t formula = 0;  // facility rooms: visit chance in percent is the counter less this
  // Facility rooms: [low, high) milliseconds added to a visit; two values
  std::vector<int32_t> time_range;
  // Facility rooms: [low, high] of the counter when an employee appears; two values
  std::vector<int32_t> behaviour_init;
  // Facility rooms: [low, high] of the counter after a visit; two values
  std::vector<int32_t> behaviour_reset;
  // Facility rooms: rows [counter, mood rate per second]; nothing acts below the second row's counter, so
  // at least two rows
  std::vector<std::vector<int32_t>> person_mood;
  // Stars needed to buy furniture level 1, 2, ... here (last value repeats); empty: none
  std::vector<int32_t> tStarDemond;

  // The three JSON columns above, read when the table is loaded; empty without text. A furniture slot is
  // [category, starting level, ordinal among the room's slots of that category], as saves and scenes count.
  using Rows = std::vector<std::vector<int32_t>>;
  Rows floor_list, propertystaff_list, roomProgress;
  void OnLoaded();

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"name", 2, &tRoomType::name}, Field{"floor_belong", 3, &tRoomType::floor_belong},
                     Field{"deskNeed", 4, &tRoomType::deskNeed},
                     Field{"object_name", 5, &tRoomType::object_name},
                     Field{"room_des", 6, &tRoomType::room_des}, Field{"room_icon", 7, &tRoomType::room_icon},
                     Field{"times_threshold", 8, &tRoomType::times_threshold},
                     Field{"duration_threshold", 9, &tRoomType::duration_threshold},
                     Field{"room_index", 10, &tRoomType::room_index},
                     Field{"room_category", 11, &tRoomType::room_category},
                     Field{"unlock_times", 12, &tRoomType::unlock_times}, Field{"star", 13, &tRoomType::star},
                     Field{"unlock_require", 14, &tRoomType::unlock_require},
                     Field{"unlock_room", 15, &tRoomType::unlock_room},
                     Field{"tFloor_list", 16, &tRoomType::tFloor_list},
                     Field{"tPropertystaff_list", 17, &tRoomType::tPropertystaff_list},
                     Field{"propertystaff_seat", 18, &tRoomType::propertystaff_seat},
                     Field{"room_audio", 19, &tRoomType::room_audio},
                     Field{"tRoomProgress", 20, &tRoomType::tRoomProgress},
                     Field{"threshold", 21, &tRoomType::threshold}, Field{"formula", 22, &tRoomType::formula},
                     Field{"time_range", 23, &tRoomType::time_range},
                     Field{"behaviour_init", 24, &tRoomType::behaviour_init},
                     Field{"behaviour_reset", 25, &tRoomType::behaviour_reset},
                     Field{"person_mood", 26, &tRoomType::person_mood},
                     Field{"tStarDemond", 27, &tRoomType::tStarDemond});
  }
};

// Furniture, one row per category and level, levels from 1 without gaps. Model
// "Model/furniture/{category}_{level}_{name of the slot node's first child}.prefab".
struct tFurniture : TableItem {
  int32_t name = 0;               // text id
  std::string icon;               // sprite; may be empty
  int32_t describe = 0;           // text id
  int32_t furniture_id = 0;       // category = tFurnitureType id
  int32_t level = 0;              // from 1
  int32_t rent_addition = 0;      // rent per 30 s added to the building
  int32_t prefab = 0;             // not read; models are found by category and level
  std::vector<int32_t> cost;      // [item id, amount] of this level; exactly two values
  int32_t mood_bonus = 0;         // mood (who gets it: tFurnitureType.fixedmood_facility)
  int32_t interactive_bonus = 0;  // not read
  // Used when below 0, produced when above; the total at this level, not the step
  int32_t power_consume = 0;
  int32_t support = 0;  // not read
  int32_t office = 0;   // not read
  int32_t clean = 0;    // not read
  int32_t comfort = 0;  // not read
  int32_t health = 0;   // not read
  int32_t network = 0;  // not read
  // Company experience of one meeting: at least 1 on every meeting seat (else the meeting never ends), 0 on
  // all other facility furniture
  int32_t addexp = 0;
  // Facility rooms: seconds of a visit; property centre: seconds added to every repair (negative = faster)
  float time = 0;
  int32_t pleasure = 0;  // facility rooms: mood points per second during a visit; 0: none
  // tFurniture id (category, least level) the room must have first; 0: none. Both conditions are read from
  // the row of the present level (row 1 also for buying level 1)
  int32_t hire_condition = 0;
  int32_t hire_staffcondition = 0;  // tPropertyStaff id to hire first; 0: none
  int32_t progressValue = 0;        // room progress at this level, cumulative over the levels

  static constexpr std::string_view indexed[] = {"furniture_id", "level"};

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"name", 2, &tFurniture::name}, Field{"icon", 3, &tFurniture::icon},
               Field{"describe", 4, &tFurniture::describe},
               Field{"furniture_id", 5, &tFurniture::furniture_id}, Field{"level", 6, &tFurniture::level},
               Field{"rent_addition", 7, &tFurniture::rent_addition}, Field{"prefab", 8, &tFurniture::prefab},
               Field{"cost", 9, &tFurniture::cost}, Field{"mood_bonus", 10, &tFurniture::mood_bonus},
               Field{"interactive_bonus", 11, &tFurniture::interactive_bonus},
               Field{"power_consume", 12, &tFurniture::power_consume},
               Field{"support", 13, &tFurniture::support}, Field{"office", 14, &tFurniture::office},
               Field{"clean", 15, &tFurniture::clean}, Field{"comfort", 16, &tFurniture::comfort},
               Field{"health", 17, &tFurniture::health}, Field{"network", 18, &tFurniture::network},
               Field{"addexp", 19, &tFurniture::addexp}, Field{"time", 20, &tFurniture::time},
               Field{"pleasure", 21, &tFurniture::pleasure},
               Field{"hire_condition", 22, &tFurniture::hire_condition},
               Field{"hire_staffcondition", 23, &tFurniture::hire_staffcondition},
               Field{"progressValue", 24, &tFurniture::progressValue});
  }
};

// Furniture categories; the row id is the category.
struct tFurnitureType : TableItem {
  int32_t name = 0;         // text id
  std::string object_name;  // name of the object
  std::string object_icon;  // sprite of tasks about it; empty: that of its first level
  // 1 seat of a person, 2 condition, 3 property, 4 seat of a shop employee; kinds 2 and 3 spread pleasure,
  // addexp, time over the whole room
  int32_t type = 0;
  // 1: mood only for the person at that desk; 2: room-wide, once per category; other: no mood
  int32_t fixedmood_facility = 0;
  std::string object_lock;  // sprite: silhouette of an unbought slot (must be filled)

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"name", 2, &tFurnitureType::name}, Field{"object_name", 3, &tFurnitureType::object_name},
               Field{"object_icon", 4, &tFurnitureType::object_icon}, Field{"type", 5, &tFurnitureType::type},
               Field{"fixedmood_facility", 6, &tFurnitureType::fixedmood_facility},
               Field{"object_lock", 7, &tFurnitureType::object_lock});
  }
};

// Room breakdowns, tested in table order, first hit wins. Fixed ids: 200 office power cut (own icon), 201
// facility breakdown of the repair tutorial, 202 office breakdown.
struct tEmergency : TableItem {
  // 1 power overload; 2 wear, chance in percent 3 x uses - 180; 3 wear, (uses - 1550) / 15; any other never
  // strikes
  int32_t type = 0;
  std::vector<RoomCategory> room_category;  // rooms it can hit
  int32_t happen_threshold = 0;  // type 1: least power load in percent; the chance is the load - 50
  // Types 2, 3: tested only at whole multiples of this many uses; below 1: the room's threshold
  int32_t random_interval = 0;
  int32_t cool_time = 0;  // seconds after a repair before it can hit the same room again

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"type", 2, &tEmergency::type},
                                           Field{"room_category", 3, &tEmergency::room_category},
                                           Field{"happen_threshold", 4, &tEmergency::happen_threshold},
                                           Field{"random_interval", 5, &tEmergency::random_interval},
                                           Field{"cool_time", 6, &tEmergency::cool_time});
  }
};

// Property staff, one row per category and level, levels from 1 without gaps.
struct tPropertyStaff : TableItem {
  int32_t name = 0;            // text id
  std::string icon;            // sprite
  int32_t describe = 0;        // text id
  int32_t furniture_id = 0;    // staff category = tPropertyStaffType id
  int32_t level = 0;           // from 1
  std::string prefab;          // not read; every property figure has the look of tEmployeePrefab row 7
  std::vector<int32_t> cost;   // [item id, amount]; exactly two values
  int32_t time = 0;            // seconds of one repair at this level
  int32_t hire_condition = 0;  // tFurniture id whose level the seat must have; 0: none
  int32_t progressValue = 0;   // room progress at this level, cumulative

  static constexpr std::string_view indexed[] = {"furniture_id", "level"};

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"name", 2, &tPropertyStaff::name}, Field{"icon", 3, &tPropertyStaff::icon},
                     Field{"describe", 4, &tPropertyStaff::describe},
                     Field{"furniture_id", 5, &tPropertyStaff::furniture_id},
                     Field{"level", 6, &tPropertyStaff::level}, Field{"prefab", 7, &tPropertyStaff::prefab},
                     Field{"cost", 8, &tPropertyStaff::cost}, Field{"time", 9, &tPropertyStaff::time},
                     Field{"hire_condition", 10, &tPropertyStaff::hire_condition},
                     Field{"progressValue", 11, &tPropertyStaff::progressValue});
  }
};

// Property staff categories; the row id is the category.
struct tPropertyStaffType : TableItem {
  std::string object_name;  // name of the kind
  std::string object_lock;  // sprite: silhouette of a free place (must be filled)

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"object_name", 2, &tPropertyStaffType::object_name},
                                           Field{"object_lock", 3, &tPropertyStaffType::object_lock});
  }
};

}  // namespace Nuvor::Game::Tables
