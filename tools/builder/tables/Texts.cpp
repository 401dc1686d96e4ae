/*
 * Merges the text files into one map by id, then writes one table per language from it. Problems
 * from all files are gathered first and thrown together before the first table is written. Cells
 * left empty are not stored, which is what lets WordsIn fall back to another language when the
 * tables are filled.
 */
#include "builder/tables/Texts.h"

#include <ranges>

#include "builder/tables/Csv.h"
#include "builder/tables/ThaiWords.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Contains.h"
#include "engine/base/ProtocolBuffers.h"
#include "foundation/settings/Languages.h"
#include "presentation/text/LanguageTable.h"

namespace Builder {
namespace {

using Nuvor::Base::Language, Nuvor::Base::languages;

void ReadFile(const std::string& file, const std::string& content, Texts& texts, Problems& problems) {
  const std::vector<CsvLine> lines = ReadCsvTable(content);
  // The column of Indonesian, whose code is "id", is called id_.
  std::vector<std::string> columns = lines[0].cells;
  for (std::string& column : std::span(columns).subspan(1)) {
    if (column == "id_") column = "id";
    if (!Engine::Contains(languages, column, &Language::code))
      problems.Add(file, "unknown language {0}", column);
  }
  for (const CsvLine& line : std::span(lines).subspan(1)) {
    const std::string place = file + ", line " + std::to_string(line.number);
    uint32_t id = 0;
    if (!Engine::ReadAttribute(line.cells[0], id) || id == 0) {
      problems.Add(place, "needs an id above 0, not \"{0}\"", line.cells[0]);
      continue;
    }
    // The first row with an id wins. Its file is kept with it so that a later duplicate, even from
    // another file, can be reported with the place of the first.
    const auto [text, added] = texts.try_emplace(id, Text{file, {}});
    if (!added) {
      problems.Add(place, "text {0} stands in {1} already", id, text->second.file);
      continue;
    }
    if (line.cells.size() > columns.size()) {
      problems.Add(place, "has {0} cells for {1} columns: is a comma outside quotes?", line.cells.size(),
                   columns.size());
    }
    // Cell 0 is the id. Cells beyond the header have no language to go to and are dropped; a short
    // row just leaves its last languages unfilled.
    for (size_t i = 1; i < std::min(line.cells.size(), columns.size()); ++i) {
      if (!line.cells[i].empty()) text->second.words[columns[i]] = line.cells[i];
    }
  }
}

std::string WordsIn(const Text& text, std::string_view language) {
  // For "tc" this tries "tc", "cn", then the first language in the list; for "tai" it tries "tai",
  // "en", then that first one. A text with none of them gives an empty string.
  for (const std::string_view code :
       {language, std::string_view(language == "tc" ? "cn" : "en"), languages[0].code}) {
    const auto found = text.words.find(std::string(code));
    if (found != text.words.end()) return found->second;
  }
  return "";
}

}  // namespace

Texts ReadTexts(const std::vector<std::string>& files, const Reader& read, Problems& problems) {
  Texts texts;
  for (const std::string& file : files) {
    try {
      // A file that fails with a BuildError becomes one problem, and the remaining files are still
      // read.
      ReadFile(file, read(file), texts, problems);
    } catch (const BuildError& error) {
      problems.Add(file, "{0}", error.what());
    }
  }
  return texts;
}

void PlanTexts(Plan& plan) {
  plan.Add("texts", [](Job& job) {
    Problems problems;
    const Texts texts = ReadTexts(
        job.Files("texts", ".csv"), [&](const std::string& file) { return job.Read(file); }, problems);
    problems.Throw();
    for (const std::string_view language : std::views::transform(languages, &Language::code)) {
      Nuvor::Framework::LanguageDataSc table;
      for (const auto& [id, text] : texts) {
        const std::string words = WordsIn(text, language);
        // The map is sorted, so rows come out by ascending id.
        table.datas.push_back({id, language == "tai" ? PartThaiWords(words) : words, 0});
      }
      job.Write("Data/tLanguage_" + std::string(language) + "_bson.asset",
                Engine::WriteProtocolBuffers(table));
    }
  });
}

}  // namespace Builder
