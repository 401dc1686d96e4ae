#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "core/tables/Setting.h"

namespace Builder {

// What the values of a column stand for.
struct Meaning {
  enum Kind { Row, Text, Picture, File };
  enum Part { All, First, EverySecond };  // of a list: [item id, amount], or several such pairs

  std::string_view table, column;
  Kind kind;
  // The table of the row; the atlases beside the common ones, "=" in front for only this one; the path of the
  // file with {0} for the value.
  std::string_view of = {};
  bool mayBeNone = false;
  Part part = All;
};
std::span<const Meaning> Meanings();

// Where a setting stands in its row, how many values it has, and what they stand for.
struct SettingForm {
  enum Column { Number, Words, List };

  Nuvor::Game::Setting setting;
  Column column;
  size_t count = 0;          // of a list; 0 for any above 0
  std::string_view of = {};  // table whose ids it holds, or "text"
  Meaning::Part part = Meaning::All;
};
std::span<const SettingForm> Settings();

}  // namespace Builder
