/*
 * Replaces a statement's text numbers with words from the language table.
 */
#include "story/DialogStatement.h"

#include "presentation/text/LanguageData.h"

namespace Nuvor::Game {

std::string SpokenStatement::GetLanguage(uint32_t id) {
  const auto* const row = Framework::LanguageData::FindItemByID(id);
  return row ? row->words : "";
}

void SpokenStatement::Localize() {
  if (!isLocalizationEnabled) return;
  // Number 0 keeps the words already there; an unknown number empties them.
  if (textID != 0) text = GetLanguage(textID);
  if (nameID != 0) name = GetLanguage(nameID);
}

}  // namespace Nuvor::Game
