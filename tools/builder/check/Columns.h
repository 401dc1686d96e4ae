#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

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

// A row of tGlobal that the game reads: in which column, how many values, and what they stand for.
struct Setting {
  enum Column { Number, Text, List };

  uint32_t row;
  Column column;
  size_t count = 0;          // of a list; 0 for any above 0
  std::string_view of = {};  // table whose ids it holds, or "text"
  Meaning::Part part = Meaning::All;
};
std::span<const Setting> Settings();

}  // namespace Builder
