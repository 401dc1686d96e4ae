/*
 * Fills a label with the words of its number from the language table; a number without a row
 * empties it.
 */
#include "presentation/text/LanguageText.h"

#include "presentation/text/LanguageData.h"

namespace Nuvor::Framework {

void LanguageText::SetLang(uint32_t id) {
  lang = id;
  if (lang != 0) SetText(GetLanguage());
}

std::string LanguageText::GetLanguage() const {
  const tLanguage* const row = LanguageData::FindItemByID(lang);
  return row ? row->words : std::string();
}

}  // namespace Nuvor::Framework
