#pragma once

#include "core/tables/TableItem.h"

namespace Nuvor::Game::Tables {

// Tenant companies.
struct tCompany : TableItem {
  int32_t company_name = 0;  // text id
  int32_t company_desc = 0;  // text id
  // Tag numbers 1 to 11, not text ids (tag n shows text 2175 + n in its own colour)
  std::vector<int32_t> company_label;
  std::vector<int32_t> company_label_en;  // not read
  // 1 D, 2 C, 3 B, 4 A, 5 S, 6 SS, 7 SSS; sprites "icon_Grade1" to "icon_Grade7"
  int32_t company_quality = 0;
  int32_t movein_cost = 0;            // cash price of a contract
  std::vector<int32_t> base_rent;     // rent per 30 s from level 1 on; before it that of level 1
  std::vector<int32_t> unlockReward;  // not read
  std::string company_logo;           // sprite, needed in the room-panel, album and "Scene_logo" atlases
  std::string company_logo_en;        // not read
  std::string company_spray;          // not read
  std::string company_spray_en;       // not read
  std::vector<int32_t> employee_appearance;  // tEmployeePrefab ids, one drawn per employee; not empty
  // tFurniture ids (category, least level) that the tenant wants in its room; unmet ones reduce the rent,
  // and only these pieces give mood
  std::vector<int32_t> facility_requirement;
  std::vector<int32_t> starWork;  // [hour, minute]
  std::vector<int32_t> endWork;   // [hour, minute], later on the same day
  int32_t stayTime = 0;           // contract length, seconds
  int32_t levelBegin = 0;         // not read
  std::vector<int32_t> expMax;    // cumulative experience thresholds; their number = top level
  int32_t expBasic = 0;           // experience per second before the employees' share
  int32_t deskNeed = 0;           // desks needed
  int32_t lockstate = 0;          // 0: offered from the start; else only after it was unlocked (phone chats)
  std::vector<uint32_t> menu1;    // tMenu ids ordered at store 105101
  std::vector<uint32_t> menu2;    // tMenu ids ordered at store 105102
  std::vector<uint32_t> menu3;    // tMenu ids ordered at store 105103
  // [from hour, minute, to hour, minute] of ordering; exactly four values
  std::vector<int32_t> odertime;
  std::vector<int32_t> oderovertime;  // [hour, minute] when its orders run out

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"company_name", 2, &tCompany::company_name},
               Field{"company_desc", 3, &tCompany::company_desc},
               Field{"company_label", 4, &tCompany::company_label},
               Field{"company_label_en", 5, &tCompany::company_label_en},
               Field{"company_quality", 6, &tCompany::company_quality},
               Field{"movein_cost", 7, &tCompany::movein_cost}, Field{"base_rent", 8, &tCompany::base_rent},
               Field{"unlockReward", 9, &tCompany::unlockReward},
               Field{"company_logo", 10, &tCompany::company_logo},
               Field{"company_logo_en", 11, &tCompany::company_logo_en},
               Field{"company_spray", 12, &tCompany::company_spray},
               Field{"company_spray_en", 13, &tCompany::company_spray_en},
               Field{"employee_appearance", 14, &tCompany::employee_appearance},
               Field{"facility_requirement", 15, &tCompany::facility_requirement},
               Field{"starWork", 16, &tCompany::starWork}, Field{"endWork", 17, &tCompany::endWork},
               Field{"stayTime", 18, &tCompany::stayTime}, Field{"levelBegin", 19, &tCompany::levelBegin},
               Field{"expMax", 20, &tCompany::expMax}, Field{"expBasic", 21, &tCompany::expBasic},
               Field{"deskNeed", 22, &tCompany::deskNeed}, Field{"lockstate", 23, &tCompany::lockstate},
               Field{"menu1", 24, &tCompany::menu1}, Field{"menu2", 25, &tCompany::menu2},
               Field{"menu3", 26, &tCompany::menu3}, Field{"odertime", 27, &tCompany::odertime},
               Field{"oderovertime", 28, &tCompany::oderovertime});
  }
};

// Employee names, one row drawn per employee; not empty.
struct tEmployeeName : TableItem {
  int32_t first_name = 0;  // text id, shown directly followed by last_name
  int32_t last_name = 0;   // text id

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"first_name", 2, &tEmployeeName::first_name},
                                           Field{"last_name", 3, &tEmployeeName::last_name});
  }
};

// Employee looks. Row 7 is fixed: all property staff.
struct tEmployeePrefab : TableItem {
  std::string character_prefab;  // figure name ("Model/character/{name}.prefab")

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"character_prefab", 2, &tEmployeePrefab::character_prefab});
  }
};

// Employee speech. Rows 1 to 6 are fixed: 1 high-mood buff starts; 2 all furniture wishes met; 3 a wish
// unmet ({0} furniture); 4 an unbuilt room is missed ({0} room); 5 a facility was used ({0} furniture; two
// lines per furniture level, in level order); 6 waiting for a facility ({0} room).
struct tEmployeeBubble : TableItem {
  int32_t dialog_situation = 0;      // not read
  std::vector<int32_t> room_index;   // row 4: tRoomType.room_index values in order of preference
  int32_t dialog_probility = 0;      // percent
  int32_t dialog_time = 0;           // seconds shown
  int32_t dialog_cooltime = 0;       // seconds of silence afterwards; 0: none
  std::vector<uint32_t> npc_dialog;  // text ids, one drawn; not empty
  std::string work_action;           // rows 1 to 3: animation played with it; may be empty

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"dialog_situation", 2, &tEmployeeBubble::dialog_situation},
                                           Field{"room_index", 3, &tEmployeeBubble::room_index},
                                           Field{"dialog_probility", 4, &tEmployeeBubble::dialog_probility},
                                           Field{"dialog_time", 5, &tEmployeeBubble::dialog_time},
                                           Field{"dialog_cooltime", 6, &tEmployeeBubble::dialog_cooltime},
                                           Field{"npc_dialog", 7, &tEmployeeBubble::npc_dialog},
                                           Field{"work_action", 8, &tEmployeeBubble::work_action});
  }
};

}  // namespace Nuvor::Game::Tables
