/*
 * Draws a random line from the text ids of a setting and shows it in a person's speech bubble for
 * two seconds; SayOneOf joins both steps.
 */
#include "people/minds/SmallTalk.h"

#include "core/tables/GlobalTable.h"
#include "engine/base/Random.h"
#include "people/EntityPerson.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

std::string DrawLine(Setting setting) {
  const std::vector<int32_t>& lines = tGlobal::ListOf(setting);
  if (lines.empty()) return "";
  return Framework::LanguageUtility::ToWords(static_cast<uint32_t>(Engine::Random::Play().AnyOf(lines)));
}

void Say(const EntityPerson& person, const std::string& line) {
  constexpr float seconds = 2;
  // An empty line, as DrawLine returns for an empty list, shows no bubble.
  if (!line.empty() && person.bubbleMsg) person.bubbleMsg->ShowPersonTalkingPopWithOutMood(line, seconds);
}

void SayOneOf(const EntityPerson& person, Setting setting) { Say(person, DrawLine(setting)); }

}  // namespace Nuvor::Game
