/*
 * Turns a text id into a reference to the table's own words, or to one of two fixed strings that
 * last until the process ends.
 */
#include "presentation/LanguageUtility.h"

#include "foundation/ULogger.h"
#include "presentation/LanguageData.h"

namespace Nuvor::Framework {

const std::string& LanguageUtility::ToWords(uint32_t id) {
  static const std::string& noId = *new std::string("No Id");
  static const std::string& nothing = *new std::string;
  if (id == 0) return noId;
  if (const tLanguage* const row = LanguageData::FindItemByID(id)) return row->words;
  // Without a table a miss isn't logged.
  if (LanguageData::LanTable()) FirmWare::ULogger::Error(0, "tLanguage item id = {0} not found.", id);
  return nothing;
}

}  // namespace Nuvor::Framework
