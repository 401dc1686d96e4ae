/*
 * Turns bonuses, missing stars and level numbers into short texts. The unit of a bonus depends on
 * its kind, so the same float reads differently from one kind to the next.
 */
#include "core/DisaplyString.h"

#include <utility>

#include "engine/base/TextFormat.h"
#include "engine/base/ToInt.h"
#include "foundation/KnownIds.h"
#include "foundation/log/ULogger.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

static const TextId oneStarText{8306}, starsText{8307};

std::string DisaplyString::ToDisaplyString(float v, EnumDefine::ValueProperty valueProperty) {
  using EnumDefine::ValueProperty;
  switch (valueProperty) {
    case ValueProperty::MoneyEnhance:
      // This kind is a fraction: 0.5 becomes "+50%". The kinds below come in percent already, so
      // 50 gives the same text.
      return Engine::Format("+{0}%", v * 100);
    case ValueProperty::OrderEnhance:
    case ValueProperty::GiftTimesImprove:
    case ValueProperty::MenuUnlockImprove:
    case ValueProperty::CookingSpeed:
      return Engine::Format("+{0}%", v);
    case ValueProperty::OfflineLimit:
      // Comes in hours, while Duration is given seconds: 2 is passed as 7200.
      return "+" + Framework::LanguageUtility::Duration(Engine::ToInt<int64_t>(v * 3600));
    case ValueProperty::MoodImprove:
      return Engine::Format("+{0}", Engine::ToInt<int32_t>(v));
    default:
      return {};
  }
}

std::string DisaplyString::StarsToGo(uint32_t missing) {
  return Framework::LanguageUtility::ToWords(missing == 1 ? oneStarText : starsText, missing);
}

std::string DisaplyString::ConvertToRoman(int32_t number) {
  static constexpr std::pair<const char*, int32_t> numerals[] = {
      {"M", 1000}, {"CM", 900}, {"D", 500}, {"CD", 400}, {"C", 100}, {"XC", 90}, {"L", 50},
      {"XL", 40},  {"X", 10},   {"IX", 9},  {"V", 5},    {"IV", 4},  {"I", 1}};
  std::string text;
  if (number < 1 || number > 3999) {
    FirmWare::ULogger::Error(0, "number out of range");
    return text;
  }
  // Relies on falling values, with pairs such as CM ahead of D: 1994 takes M, CM, XC, IV and gives
  // "MCMXCIV".
  for (const auto& [numeral, value] : numerals) {
    for (; number >= value; number -= value) text += numeral;
  }
  return text;
}

}  // namespace Nuvor::Game
