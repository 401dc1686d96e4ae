#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "builder/check/Columns.h"
#include "core/tables/TableRoot.h"
#include "engine/base/ValueType.h"

namespace Builder {

// Tables by name, for checks that hold for many of them.
class Rows {
 public:
  explicit Rows(const Nuvor::Game::Tables::tTableRoot& root) : root(root) {}

  bool Has(std::string_view table, int64_t id) const;
  bool Any(std::string_view table) const;

  // Values of a column, row by row. Numbers come without the parts that `part` leaves out; a number on its
  // own is a list of one.
  void VisitNumbers(
      std::string_view table, std::string_view column, Meaning::Part part,
      Engine::FunctionRef<void(uint32_t row, const std::vector<int64_t>& numbers)> visitor) const;
  void VisitTexts(std::string_view table, std::string_view column,
                  Engine::FunctionRef<void(uint32_t row, const std::string& text)> visitor) const;
  // How many values each row has in a column of lists, by its id.
  std::map<uint32_t, size_t> SizesOf(std::string_view table, std::string_view column) const;

 private:
  using Visitor = Engine::FunctionRef<void(const void* row, const Engine::ValueType& type)>;
  void VisitRows(std::string_view table, Visitor visitor) const;

  const Nuvor::Game::Tables::tTableRoot& root;
};

std::vector<int64_t> Pick(const std::vector<int64_t>& numbers, Meaning::Part part);

}  // namespace Builder
