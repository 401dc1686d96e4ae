/*
 * Builds the texts that players read: it looks up words by number, fills their places and writes
 * numbers, lengths of time and dates as the language wants them.
 */
#include "presentation/text/LanguageUtility.h"

#include <algorithm>

#include "foundation/KnownIds.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "foundation/settings/LanguageMatcher.h"
#include "presentation/text/LanguageData.h"

namespace Nuvor::Framework {
namespace {

using Game::TextId;

const TextId daysText{8051}, hoursText{8052}, minutesText{8053}, secondsText{8054}, bothText{8055},
    dateText{8057};

bool WritesPointsInThousands() {
  const std::string& language = LanguageMatcher::SelectLan();
  return language == "vn" || language == "id";
}

}  // namespace

const std::string& LanguageUtility::ToWords(uint32_t id) {
  // Handed out by reference and never destroyed, so they stay valid until the program ends.
  static const std::string& noId = *new std::string("No Id");
  static const std::string& nothing = *new std::string;
  if (id == 0) return noId;
  if (const tLanguage* const row = LanguageData::FindItemByID(id)) return row->words;
  // Only a table that is there can lack an id.
  if (LanguageData::LanTable()) FirmWare::ULogger::Error(0, "tLanguage item id = {0} not found.", id);
  return nothing;
}

std::string LanguageUtility::Number(int64_t number) {
  std::string text = Engine::Format("{0:N0}", number);
  if (WritesPointsInThousands()) std::ranges::replace(text, ',', '.');
  return text;
}

std::string LanguageUtility::Fraction(std::string number) {
  if (WritesPointsInThousands()) std::ranges::replace(number, '.', ',');
  return number;
}

std::string LanguageUtility::Duration(int64_t seconds) {
  const struct {
    int64_t seconds;
    uint32_t text;
  } units[] = {{86400, daysText}, {3600, hoursText}, {60, minutesText}, {1, secondsText}};

  // Stops at the largest unit that fits. The 1 in the condition makes 0 end at seconds instead of
  // running past the list.
  const auto* unit = units;
  seconds = std::max<int64_t>(seconds, 0);
  while (unit->seconds > std::max<int64_t>(seconds, 1)) ++unit;
  const std::string whole = ToWords(unit->text, seconds / unit->seconds);
  const int64_t rest = seconds % unit->seconds;
  // 28740 seconds are 7 hours and a rest of 3540, so 59 minutes follow; 86460 leave 60, less than
  // an hour, and only the day is told. For seconds the rest is 0, so unit[1] isn't read beyond the
  // list.
  if (rest == 0 || rest < unit[1].seconds) return whole;
  return ToWords(bothText, whole, ToWords(unit[1].text, rest / unit[1].seconds));
}

std::string LanguageUtility::Date(int64_t seconds) {
  const auto part = [seconds](const char* format) {
    return DateTimeExtensions::ToStringAsDateTime(seconds, format);
  };
  // Passed as text: as a whole number the year would get a separator, 2,024.
  return ToWords(dateText, part("yyyy"), part("MM"), part("dd"), part("HH:mm"));
}

}  // namespace Nuvor::Framework
