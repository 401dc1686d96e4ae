/*
 * Checks the texts themselves and the places that refer to them. CheckTexts first compares the
 * languages of each text, then follows text ids from known ids, table columns, settings, templates
 * and dialogues; CheckUse reports those that don't exist. Names get a further check of their
 * width, but only where a table column uses them.
 */
#include <pugixml.hpp>

#include "builder/check/Columns.h"
#include "builder/check/Content.h"
#include "builder/check/Rows.h"
#include "engine/assets/Package.h"
#include "engine/base/Encoding.h"
#include "engine/base/Json.h"
#include "foundation/KnownIds.h"
#include "foundation/settings/Languages.h"

namespace Builder {

using Nuvor::Game::KnownId, Nuvor::Game::Setting, Nuvor::Game::TextId;

namespace {

// Names stand in places made for so many letters. Those as wide as high count twice, marks above and below
// others not at all.
constexpr int longestName = 32;

// TakeCharacter takes the letter off the front of words, which is what ends the loop. Three Latin
// letters give 3, three Chinese ones 6, so a name holds 32 of the former or 16 of the latter.
int WidthOf(std::string_view words) {
  int width = 0;
  while (!words.empty()) {
    const char32_t letter = Engine::TakeCharacter(words);
    const bool isThaiMark =
        letter == 0xe31 || (letter >= 0xe34 && letter <= 0xe3a) || (letter >= 0xe47 && letter <= 0xe4e);
    if (!isThaiMark) width += letter >= 0x2e80 ? 2 : 1;
  }
  return width;
}

bool IsName(std::string_view column) {
  return column == "name" || column == "Name" || column == "company_name";
}

// From "{0} of {1}, {0}" come {0} and {1}. As a set it ignores order and repetition, so a
// translation may move or repeat its places but not drop or add one.
std::set<std::string> PlacesIn(const std::string& words) {
  std::set<std::string> places;
  for (size_t at = words.find('{'); at != std::string::npos; at = words.find('{', at + 1)) {
    places.insert(words.substr(at, words.find('}', at) - at + 1));
  }
  return places;
}

void CheckWords(uint32_t id, const Text& text, Problems& problems) {
  const std::string place = text.file + ", text " + std::to_string(id);
  for (const Nuvor::Base::Language& language : Nuvor::Base::languages) {
    if (!text.words.contains(std::string(language.code))) problems.Add(place, "{0} is empty", language.code);
  }
  // The comparison needs a first language to measure the others by. The lack of all of them has
  // been reported above.
  if (text.words.empty()) return;
  // The first entry is the yardstick, so if it is the one that is wrong, each language that
  // differs from it is reported.
  const auto& [first, words] = *text.words.begin();
  for (const auto& [language, others] : text.words) {
    if (PlacesIn(others) != PlacesIn(words)) {
      problems.Add(place, "{0} and {1} have different places like {{0}}", first, language);
    }
  }
}

void CheckName(int64_t id, const Content& content, Problems& problems) {
  // An id without a text is left to CheckUse, so that it isn't reported twice.
  const auto text = content.texts.find(static_cast<uint32_t>(id));
  if (text == content.texts.end()) return;
  for (const auto& [language, words] : text->second.words) {
    if (WidthOf(words) > longestName)
      problems.Add(text->second.file, "text {0} is too long for a name in {1}", id, language);
  }
}

void CheckUse(int64_t id, const std::string& place, const Content& content, Problems& problems) {
  if (!content.texts.contains(static_cast<uint32_t>(id))) problems.Add(place, "there is no text {0}", id);
}

// The choices of the phone and of the settings screen begin with the id of their text.
void CheckChoices(Setting setting, const Content& content, Problems& problems) {
  const auto* row = FindRow(content, setting);
  if (!row) return;
  const std::string place = PlaceOf(setting, "strValue");
  try {
    const auto choices =
        Engine::ReadJson<Engine::OrderedMap<int32_t, std::vector<std::string>>>(row->strValue);
    int32_t next = 0;
    for (const auto& [position, texts] : choices) {
      // next moves on even after a mismatch, so one gap is reported for each position behind it:
      // 0, 2, 3 gives two problems.
      if (position != next++) problems.Add(place, "the positions must run 0, 1, 2 ...");
      // An entry without texts asks for id 0, so it isn't passed over silently.
      CheckUse(texts.empty() ? 0 : Engine::Json(texts[0]).Integer(), place, content, problems);
    }
  } catch (const Engine::ReadError& error) {
    problems.Add(place, "{0}", error.what());
  }
}

// Dialogues name their texts at any depth.
void CheckDialogue(const Engine::Json& part, const std::string& file, const Content& content,
                   Problems& problems) {
  // Items and entries are both asked for, as a part may be a list or an object; a plain value ends
  // the descent.
  for (const Engine::Json& item : part.Items()) CheckDialogue(item, file, content, problems);
  for (const auto& [name, entry] : part.Entries()) {
    if (name == "textID") CheckUse(entry.Integer(), file, content, problems);
    CheckDialogue(entry, file, content, problems);
  }
}

void CheckColumns(const Content& content, Problems& problems) {
  const Rows rows(content.tables);
  for (const Meaning& meaning : Meanings()) {
    if (meaning.kind != Meaning::Text) continue;
    rows.VisitNumbers(meaning.table, meaning.column, meaning.part,
                      [&](uint32_t row, const std::vector<int64_t>& ids) {
                        for (const int64_t id : ids) {
                          // Where a column may be without a text, 0 stands for none. Elsewhere it
                          // is looked up like any other id.
                          if (id != 0 || !meaning.mayBeNone) {
                            CheckUse(id, PlaceOf(meaning.table, row, meaning.column), content, problems);
                          }
                          if (IsName(meaning.column)) CheckName(id, content, problems);
                        }
                      });
  }
}

}  // namespace

void CheckTexts(const Content& content, Problems& problems) {
  for (const auto& [id, text] : content.texts) CheckWords(id, text, problems);
  for (const KnownId::Row& known : KnownId::All()) {
    // KnownId lists ids of several tables; only those that belong to the texts matter here.
    if (known.table == TextId::table) CheckUse(known.id, "texts/interface.csv", content, problems);
  }
  CheckColumns(content, problems);
  for (const SettingForm& form : Settings()) {
    const auto* row = FindRow(content, form.setting);
    if (form.of != "text" || !row) continue;
    const std::string place = PlaceOf(form.setting);
    // intValue counts as a text id only if the form says that the setting is a number, whereas the
    // ids in intArrValue are checked either way.
    if (form.column == SettingForm::Number) CheckUse(row->intValue, place, content, problems);
    for (const int32_t id : row->intArrValue) CheckUse(id, place, content, problems);
  }
  // These two settings keep their text ids inside JSON in strValue, which the loop above doesn't
  // read.
  for (const Setting choices : {Setting::PhoneApps, Setting::Languages})
    CheckChoices(choices, content, problems);
  for (const auto& [place, id] : content.textsOfTemplates) CheckUse(id, place, content, problems);
  for (const std::string& file : Engine::Package::List("UI/Dialogs")) {
    if (const auto bytes = Engine::Package::Read(file))
      CheckDialogue(Engine::Json::Parse(bytes->bytes), file, content, problems);
  }
}

}  // namespace Builder
