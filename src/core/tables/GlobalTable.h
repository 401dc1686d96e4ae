#pragma once

#include "core/tables/Setting.h"
#include "core/tables/TableItem.h"

namespace Nuvor::Game {

// Global settings, one row for each Setting.
struct tGlobal : TableItem {
  uint32_t intValue = 0;             // number
  std::string strValue;              // text, often JSON
  std::vector<int32_t> intArrValue;  // list

  // 0, with an error in the log, when the row is missing.
  static uint32_t NumberOf(Setting setting);
  // Empty when the row is missing.
  static const std::string& TextOf(Setting setting);
  static const std::vector<int32_t>& ListOf(Setting setting);
  // One of the list's numbers; 0 beyond its end.
  static int32_t NumberOf(Setting setting, size_t place);

  // The phone's apps. Name (a text id), icon and SystemEntry name of the one at a position; nothing
  // beyond their number.
  static int GetAPPCount();
  static uint32_t GetAPPName(int index);
  static std::string GetAPPIcon(int index);
  static std::string GetAPPController(int index);

  // The languages to choose from. Label (a text id) and language number.
  static int GetLangCount();
  static uint32_t GetLangTextID(int index);
  static int GetLang(int index);

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"intValue", 2, &tGlobal::intValue},
                                           Field{"strValue", 3, &tGlobal::strValue},
                                           Field{"intArrValue", 4, &tGlobal::intArrValue});
  }
};

}  // namespace Nuvor::Game
