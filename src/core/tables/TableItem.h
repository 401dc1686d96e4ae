#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Record.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

using Engine::Field;
using Engine::FieldList;

// Base of all rows of the data tables. The field lists of the rows name the columns of content/tables.
struct TableItem {
  uint32_t id = 0;  // unique within its table, never 0

  static constexpr auto Fields() { return FieldList(Field{"id", 1, &TableItem::id}); }
};

}  // namespace Nuvor::Game
