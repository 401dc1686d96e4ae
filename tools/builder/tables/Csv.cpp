/*
 * Reads and writes comma-separated tables. ReadCsv walks through the text once, with TakeCell
 * cutting cells off its front and counting the line breaks inside quotes. ReadCsvTable adds a
 * check of the header, and WriteCsv puts quotes only around cells that need them.
 */
#include "builder/tables/Csv.h"

#include "builder/Build.h"

namespace Builder {
namespace {

// Takes one cell off the text, without the comma or line break behind it.
std::string TakeCell(std::string_view& text, int& line) {
  if (!text.starts_with('"')) {
    const std::string_view cell = text.substr(0, text.find_first_of(",\r\n"));
    text.remove_prefix(cell.size());
    return std::string(cell);
  }
  // Kept for the error, because line moves on while the end of the quote is searched.
  const int start = line;
  std::string cell;
  for (size_t i = 1; i < text.size(); ++i) {
    if (text[i] == '\n') ++line;
    if (text[i] != '"') {
      cell += text[i];
    } else if (text.substr(i + 1).starts_with('"')) {
      // Two quotes stand for one: the first is added, and the second is skipped here.
      cell += text[i++];
    } else {
      text.remove_prefix(i + 1);
      return cell;
    }
  }
  throw BuildError("line " + std::to_string(start) + ": a quote is never closed");
}

}  // namespace

std::vector<CsvLine> ReadCsv(std::string_view text) {
  // The UTF-8 byte order mark would otherwise become part of the first column's name.
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  std::vector<CsvLine> lines;
  int number = 1;
  while (!text.empty()) {
    // Braces are evaluated from left to right, so the line gets the number it begins with, even if
    // its first cell spans several lines.
    CsvLine line{number, {TakeCell(text, number)}};
    while (text.starts_with(',')) {
      text.remove_prefix(1);
      line.cells.push_back(TakeCell(text, number));
    }
    const size_t end = text.find('\n');
    // Only blanks and a carriage return may follow the last cell; "a"b in a file ends up here.
    if (text.substr(0, end).find_first_not_of(" \r") != std::string_view::npos) {
      throw BuildError("line " + std::to_string(number) + ": something stands behind a closing quote");
    }
    text.remove_prefix(end == std::string_view::npos ? text.size() : end + 1);
    ++number;
    // A line with a lone comma has two empty cells and is kept.
    if (line.cells.size() > 1 || !line.cells[0].empty()) lines.push_back(std::move(line));
  }
  return lines;
}

std::vector<CsvLine> ReadCsvTable(std::string_view text) {
  std::vector<CsvLine> lines = ReadCsv(text);
  if (lines.empty() || lines[0].cells[0] != "id")
    throw BuildError("must begin with a line of column names, and these with id");
  return lines;
}

std::string WriteCsv(const std::vector<CsvLine>& lines) {
  std::string text;
  for (const CsvLine& line : lines) {
    for (const std::string& cell : line.cells) {
      if (&cell != &line.cells[0]) text += ',';
      if (cell.find_first_of(",\"\r\n") == std::string::npos) {
        text += cell;
        continue;
      }
      text += '"';
      for (const char letter : cell) text += letter == '"' ? std::string("\"\"") : std::string(1, letter);
      text += '"';
    }
    text += '\n';
  }
  return text;
}

}  // namespace Builder
