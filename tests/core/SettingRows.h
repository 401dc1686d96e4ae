/*
 * Lets tests write settings as short rows and fill the global table with them.
 */
#pragma once

#include <string>
#include <vector>

#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

struct SettingRow {
  Setting setting;
  uint32_t number = 0;
  std::vector<int32_t> list = {};
  std::string text = {};

  // The list comes before the text in a row but after it in tGlobal, so the order matters here.
  operator tGlobal() const { return {{static_cast<uint32_t>(setting)}, number, text, list}; }
};
// These, and no others.
inline void FillSettings(const std::vector<SettingRow>& rows) {
  // Building the items from a range turns each row into a tGlobal through the conversion above.
  Table<tGlobal>::Fill({.items = {rows.begin(), rows.end()}});
}

}  // namespace Nuvor::Game
