/*
 * Draws one text id at random from a global setting and shows its words in the person's bubble for
 * two seconds. With an empty list or without a bubble, nothing is drawn or shown.
 */
#include "people/SmallTalk.h"

#include "core/tables/GlobalTable.h"
#include "engine/base/Random.h"
#include "people/EntityPerson.h"
#include "presentation/LanguageUtility.h"

namespace Nuvor::Game {

void SayOneOf(const EntityPerson& person, uint32_t setting) {
  const std::vector<int32_t>& lines = tGlobal::ListOf(setting);
  if (lines.empty() || !person.bubbleMsg) return;
  const auto drawn = static_cast<size_t>(Engine::Random::Play().Below(0, static_cast<int32_t>(lines.size())));
  constexpr float seconds = 2;
  person.bubbleMsg->ShowPersonTalkingPopWithOutMood(
      Framework::LanguageUtility::ToWords(static_cast<uint32_t>(lines[drawn])), seconds);
}

}  // namespace Nuvor::Game
