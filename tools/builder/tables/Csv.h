#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Builder {

// One line of a table file: its number in the file, and its cells.
struct CsvLine {
  int number = 0;
  std::vector<std::string> cells;
};

// Cells are separated by commas; one that holds commas, quotes or line breaks stands in quotes. Throws
// BuildError when a quote is never closed. Empty lines are left out.
std::vector<CsvLine> ReadCsv(std::string_view text);
// The same for rows with ids: the first line must name the columns, and begin with "id".
std::vector<CsvLine> ReadCsvTable(std::string_view text);
std::string WriteCsv(const std::vector<CsvLine>& lines);

}  // namespace Builder
