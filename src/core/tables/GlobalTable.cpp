#include "core/tables/GlobalTable.h"

#include <charconv>

#include "core/tables/Table.h"
#include "engine/base/Json.h"

namespace Nuvor::Game {
namespace {

constexpr uint32_t apps = 32, languages = 47;

using Choices = Engine::OrderedMap<int32_t, std::vector<std::string>>;

Choices ChoicesOf(uint32_t row) {
  const tGlobal* setting = Table<tGlobal>::FindItemByID(row);
  return setting ? Engine::ReadJson<Choices>(setting->strValue) : Choices();
}

std::string TextOf(uint32_t row, int index, size_t part) {
  const Choices choices = ChoicesOf(row);
  const std::vector<std::string>* texts = choices.Find(index);
  return texts && part < texts->size() ? (*texts)[part] : "";
}

template <class Number>
Number Parse(const std::string& text) {
  Number number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

}  // namespace

uint32_t tGlobal::NumberOf(uint32_t row) {
  if (const tGlobal* const setting = Table<tGlobal>::FindItemByID(row)) return setting->intValue;
  Engine::Log::Error("there is no global setting {0}", row);
  return 0;
}

const std::vector<int32_t>& tGlobal::ListOf(uint32_t row) {
  static const std::vector<int32_t> none;
  const tGlobal* const setting = Table<tGlobal>::FindItemByID(row);
  return setting ? setting->intArrValue : none;
}

int32_t tGlobal::NumberOf(uint32_t row, size_t place) {
  const std::vector<int32_t>& list = ListOf(row);
  return place < list.size() ? list[place] : 0;
}

int tGlobal::GetAPPCount() { return static_cast<int>(ChoicesOf(apps).Count()); }
uint32_t tGlobal::GetAPPName(int index) { return Parse<uint32_t>(TextOf(apps, index, 0)); }
std::string tGlobal::GetAPPIcon(int index) { return TextOf(apps, index, 1); }
std::string tGlobal::GetAPPController(int index) { return TextOf(apps, index, 2); }

int tGlobal::GetLangCount() { return static_cast<int>(ChoicesOf(languages).Count()); }
uint32_t tGlobal::GetLangTextID(int index) { return Parse<uint32_t>(TextOf(languages, index, 0)); }
int tGlobal::GetLang(int index) { return Parse<int>(TextOf(languages, index, 1)); }

}  // namespace Nuvor::Game
