/*
 * Cuts a text into lines of words and hands the words out as strings or checked numbers. The
 * number getters build on each other, from Word to Number to the two with limits, and each failure
 * goes through Fail, which puts file and line in front of the reason.
 */
#include "builder/sound/TextLine.h"

#include <charconv>
#include <sstream>

#include "builder/Build.h"

namespace Builder {

std::vector<TextLine> TextLine::Read(const std::string& file, std::string_view text) {
  std::vector<TextLine> lines;
  std::istringstream input{std::string(text)};
  std::string content;
  // Skipped lines are counted too, so that the number is the one an editor shows.
  for (int number = 1; std::getline(input, content); ++number) {
    TextLine line;
    line.place = file + ":" + std::to_string(number);
    std::istringstream words(content);
    for (std::string word; words >> word;) line.words.push_back(word);
    if (!line.words.empty() && line.words[0][0] != '#') lines.push_back(std::move(line));
  }
  return lines;
}

const std::string& TextLine::Word(size_t index) const {
  if (index >= words.size()) Fail("something is missing at the end");
  return words[index];
}

double TextLine::Number(size_t index) const {
  const std::string& word = Word(index);
  double value = 0;
  const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
  // The whole word must be used up: "12x" is read as 12 but stops before the x, and fails.
  if (error != std::errc() || end != word.data() + word.size()) Fail("\"" + word + "\" is not a number");
  return value;
}

double TextLine::PositiveNumber(size_t index) const {
  const double value = Number(index);
  // Written as a negation so that "nan", which from_chars accepts, fails as well.
  if (!(value > 0)) Fail("\"" + Word(index) + "\" must be above 0");
  return value;
}

int TextLine::WholeNumber(size_t index, int lowest, int highest) const {
  const double value = Number(index);
  if (value != static_cast<int>(value) || value < lowest || value > highest) {
    Fail("\"" + Word(index) + "\" is not a whole number from " + std::to_string(lowest) + " to " +
         std::to_string(highest));
  }
  return static_cast<int>(value);
}

void TextLine::Fail(const std::string& reason) const { throw BuildError(place + ": " + reason); }

}  // namespace Builder
