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

void SayOneOf(const EntityPerson& person, Setting setting) {
  constexpr float seconds = 2;
  const std::string line = DrawLine(setting);
  if (!line.empty() && person.bubbleMsg) person.bubbleMsg->ShowPersonTalkingPopWithOutMood(line, seconds);
}

}  // namespace Nuvor::Game
