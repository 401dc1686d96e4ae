/*
 * Reads what authors have written, be it XML, lists of words or numbers, and turns mistakes into a
 * BuildError that names the place.
 */
#include "builder/pictures/Xml.h"

#include <algorithm>
#include <charconv>
#include <sstream>

#include "engine/base/TextFormat.h"

namespace Builder {

namespace {

// Opens the braces around the first comma and calls itself for the rest: "{a,b}{1,2}" becomes
// a{1,2} and b{1,2}, then a1, a2, b1, b2. Braces without a comma, like {name}, stay for the caller
// to fill. An empty choice counts in front, as in "x{,_on}", but not at the end.
void AddAlternatives(const std::string& word, std::vector<std::string>& words) {
  const size_t comma = word.find(','), open = word.rfind('{', comma), close = word.find('}', comma);
  if (comma == std::string::npos || open == std::string::npos || close == std::string::npos) {
    return words.push_back(word);
  }
  std::istringstream choices(word.substr(open + 1, close - open - 1));
  for (std::string choice; std::getline(choices, choice, ',');) {
    AddAlternatives(word.substr(0, open) + choice + word.substr(close + 1), words);
  }
}

}  // namespace

double NumberIn(const std::string& word, const std::string& place) {
  double number = 0;
  const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
  // The whole word has to be used up, so "1.5x" is refused as well.
  if (error != std::errc() || end != word.data() + word.size())
    throw BuildError(Engine::Format("{0}: \"{1}\" is not a number", place, word));
  return number;
}

void LoadXml(Job& job, pugi::xml_document& document, const std::string& file) {
  const std::string text = job.Read(file);
  const pugi::xml_parse_result result = document.load_string(text.c_str());
  if (result) return;
  // Line breaks before the offset of the error give its line, counted from 1.
  const auto line = 1 + std::count(text.begin(), text.begin() + result.offset, '\n');
  throw BuildError(Engine::Format("{0}, line {1}: {2}", file, line, result.description()));
}

std::vector<std::string> Words(const std::string& text) {
  std::vector<std::string> words;
  std::istringstream stream(text);
  for (std::string word; stream >> word;) AddAlternatives(word, words);
  return words;
}

}  // namespace Builder
