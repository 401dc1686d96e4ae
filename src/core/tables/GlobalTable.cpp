/*
 * Finds global settings by their enum number and hands out the row's number, text or list. The app
 * and language getters read the row's text as JSON, a map from position to strings, and pick one
 * string by its place. They parse that JSON anew on each call.
 */
#include "core/tables/GlobalTable.h"

#include <charconv>

#include "core/tables/Table.h"
#include "engine/base/Json.h"

namespace Nuvor::Game {
namespace {

using Choices = Engine::OrderedMap<int32_t, std::vector<std::string>>;

const tGlobal* RowOf(Setting setting) { return Table<tGlobal>::FindItemByID(static_cast<uint32_t>(setting)); }

Choices ChoicesOf(Setting setting) {
  const std::string& text = tGlobal::TextOf(setting);
  // Empty text is not valid JSON, so a missing row has to end here, as no choices.
  return text.empty() ? Choices() : Engine::ReadJson<Choices>(text);
}

std::string PartOf(Setting setting, int index, size_t part) {
  const Choices choices = ChoicesOf(setting);
  const std::vector<std::string>* texts = choices.Find(index);
  // Must be a copy, since choices dies with this call.
  return texts && part < texts->size() ? (*texts)[part] : "";
}

template <class Number>
Number Parse(const std::string& text) {
  // from_chars leaves this 0 untouched when the text is empty, has no leading number or overflows.
  Number number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

}  // namespace

uint32_t tGlobal::NumberOf(Setting setting) {
  if (const tGlobal* const row = RowOf(setting)) return row->intValue;
  Engine::Log::Error("there is no global setting {0}", static_cast<uint32_t>(setting));
  return 0;
}

const std::string& tGlobal::TextOf(Setting setting) {
  // Static, because the returned reference must outlive the call.
  static const std::string none;
  const tGlobal* const row = RowOf(setting);
  return row ? row->strValue : none;
}

const std::vector<int32_t>& tGlobal::ListOf(Setting setting) {
  static const std::vector<int32_t> none;
  const tGlobal* const row = RowOf(setting);
  return row ? row->intArrValue : none;
}

// With the list [5, 8], place 1 gives 8 and place 2 gives 0.
int32_t tGlobal::NumberOf(Setting setting, size_t place) {
  const std::vector<int32_t>& list = ListOf(setting);
  return place < list.size() ? list[place] : 0;
}

int tGlobal::GetAPPCount() { return static_cast<int>(ChoicesOf(Setting::PhoneApps).Count()); }
uint32_t tGlobal::GetAPPName(int index) { return Parse<uint32_t>(PartOf(Setting::PhoneApps, index, 0)); }
std::string tGlobal::GetAPPIcon(int index) { return PartOf(Setting::PhoneApps, index, 1); }
std::string tGlobal::GetAPPController(int index) { return PartOf(Setting::PhoneApps, index, 2); }

int tGlobal::GetLangCount() { return static_cast<int>(ChoicesOf(Setting::Languages).Count()); }
uint32_t tGlobal::GetLangTextID(int index) { return Parse<uint32_t>(PartOf(Setting::Languages, index, 0)); }
int tGlobal::GetLang(int index) { return Parse<int>(PartOf(Setting::Languages, index, 1)); }

}  // namespace Nuvor::Game
