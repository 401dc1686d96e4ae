#pragma once

#include <functional>

#include "builder/Build.h"
#include "builder/tables/Problems.h"
#include "core/tables/TableRoot.h"

namespace Builder {

// Gives the whole text of a file below the content folder.
using Reader = std::function<std::string(const std::string& file)>;

// All data tables from content/tables, with their column indexes. Reports what can't be read and rows without
// an id of their own.
Nuvor::Game::Tables::tTableRoot ReadTables(const Reader& read, Problems& problems);

// The text of one table file in the form that all of them should have: without columns, blanks, zeros or
// quotes that mean nothing, and with names in place of the numbers behind them. Empty cells stay empty, and
// faulty ones as they are.
std::string NormalForm(const std::string& table, std::string_view text);

// "Table/tTableRoot.asset"
void PlanTables(Plan& plan);

}  // namespace Builder
