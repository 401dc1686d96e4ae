/*
 * Writes behind the lines of a dialogue what they say in English. WithWords goes line by line:
 * ReadRows gives the numbers, WordsOf looks them up, and Shortened limits the length. A line for
 * which no words are found stays as it is, remark included.
 */
#include "builder/dialogues/Words.h"

#include "builder/dialogues/Ways.h"
#include "engine/base/AttributeValue.h"

namespace Builder {
namespace {

using Engine::TakePart, Engine::Trim;

constexpr size_t lineLength = 120;

// Which number of each way is said: behind a speaker stands the text of the name first.
size_t PlaceOfText(std::string_view word) {
  for (const std::string_view one : {"them", "me", "say", "choose"}) {
    if (word == one) return 0;
  }
  // "cash 5" has no second number, so nothing is looked up for it.
  return 1;
}

std::string WordsOf(const DialogueRow& row, const Texts& texts) {
  std::string words;
  for (const std::string& way : row.ways) {
    const std::vector<float> numbers = Engine::ReadNumbers(way);
    const size_t place = PlaceOfText(row.word);
    const auto text =
        place < numbers.size() ? texts.find(static_cast<uint32_t>(numbers[place])) : texts.end();
    const auto english = text == texts.end() ? std::map<std::string, std::string>::const_iterator()
                                             : text->second.words.find("en");
    // Tests text first: without it english belongs to no map and must not be compared.
    if (text == texts.end() || english == text->second.words.end()) continue;
    if (!words.empty()) words += " | ";
    words += english->second;
  }
  // A line break would end the remark and turn the rest into a row.
  std::ranges::replace(words, '\n', ' ');
  return words;
}

// Ends at a whole word.
std::string Shortened(std::string words, size_t length) {
  if (words.size() <= length) return words;
  words.resize(std::min(words.rfind(' ', length - 3), length - 3));
  return words + " ...";
}

}  // namespace

std::string WithWords(std::string_view dialogue, const Texts& texts) {
  std::string result;
  while (!dialogue.empty()) {
    const std::string_view line = TakePart(dialogue, '\n');
    const std::vector<DialogueRow> rows = ReadRows(line);
    const std::string words = rows.empty() ? "" : WordsOf(rows[0], texts);
    std::string_view rest = line;
    // Cuts the old remark off, so formatting twice doesn't repeat it.
    const std::string row(words.empty() ? line : Trim(TakePart(rest, '#')));
    result += row;
    // A row of 20 characters leaves 120 - 24 = 96 for the words; long rows still leave 60.
    if (!words.empty())
      result += "  # " + Shortened(words, lineLength - std::min<size_t>(row.size() + 4, 60));
    result += '\n';
  }
  return result;
}

}  // namespace Builder
