/*
 * Carries out the steps of a phone chat. OnExecute begins a step, and the dialogue goes on once
 * Follow is called: at once, from a callback after an answer, or from OnUpdate when a wait or an
 * event is over. Draws are loaded and saved through events.
 */
#include "phone/ChatNodes.h"

#include "core/events/CityEvents.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/MathExtensions.h"

namespace Nuvor::Game {

using Engine::Dialogue, Framework::EventEmitter;

namespace {

// Works on a copy, so the node's own statement stays unfilled for the next run.
std::shared_ptr<PhoneChatStatement> Said(const PhoneChatStatement& statement, const Dialogue& dialogue) {
  const auto said = std::make_shared<PhoneChatStatement>(statement);
  said->Localize();
  dialogue.Fill(*said);
  return said;
}

}  // namespace

void PhoneChatMultipleChoiceNode::OnExecute(Dialogue& dialogue) {
  Dialogue::Choice choice{.actor = actor, .time = availableTime};
  for (size_t i = 0; i < choices.size(); ++i) {
    // An option keeps its index among all choices. If the middle one of three is left out, the
    // others are still 0 and 2 and follow their own connections.
    if (!choices[i].condition.empty() && !dialogue.variables[choices[i].condition].Flag()) continue;
    choice.options.emplace_back(Said(choices[i].statement, dialogue), static_cast<int32_t>(i));
  }
  if (next.empty() || choice.options.empty()) {
    Engine::Log::Error("a choice of a dialogue leads nowhere");
    return dialogue.Finish();
  }
  dialogue.Ask(std::move(choice), [this, &dialogue](int32_t index) { Select(dialogue, index); });
}

void PhoneChatMultipleChoiceNode::Select(Dialogue& dialogue, int32_t index) {
  const size_t way = static_cast<size_t>(index);
  if (!saySelection || way >= choices.size()) return dialogue.Follow(way);
  dialogue.Say(actor, Said(choices[way].statement, dialogue), [&dialogue, way] { dialogue.Follow(way); });
}

void PhoneChatProbabilitySelector::OnExecute(Dialogue& dialogue) {
  recordId = lastId = -1;
  // Listeners have to fill recordId and lastId before Emit returns, as they are read right after
  // it.
  EventEmitter::Emit(LoadProbabilityEvent{.id = uid, .selector = this});
  if (recordId >= 0) return dialogue.Follow(static_cast<size_t>(recordId));
  std::vector<double> chances(weights.begin(), weights.end());
  // Weights of 1, 1 and 2 with a lastId of 2 become 1, 1 and 0. A single way keeps its weight, or
  // none could be drawn.
  if (lastId >= 0 && std::cmp_less(lastId, chances.size()) && chances.size() > 1)
    chances[static_cast<size_t>(lastId)] = 0;
  const size_t way = Framework::MathExtensions::DrawByWeight(chances);
  recordId = static_cast<int32_t>(way);
  EventEmitter::Emit(SaveProbabilityEvent{.id = uid, .probability = recordId});
  dialogue.Follow(way);
}

void PhoneChatWait::OnExecute(Dialogue& dialogue) {
  elapsed = 0;
  const auto typing = std::make_shared<PhoneChatStatement>();
  typing->specialType = PhoneChatStatement::Typing;
  typing->uid = uid;
  typing->autoFinish = true;
  dialogue.Say({}, typing, {});
}

void PhoneChatWait::OnUpdate(Dialogue& dialogue) {
  elapsed += Engine::Clock::gameTime;
  // NoteData cuts the wait short.
  if (elapsed >= waitTime || PhoneChatStatement::NoteData) dialogue.Follow();
}

void PhoneChatAwardActionTask::OnExecute(Dialogue& dialogue) {
  isOver = false;
  const auto event = std::make_shared<PhoneChatStatement>();
  event->specialType = PhoneChatStatement::Event;
  event->uid = statementId;
  event->happens = happens;
  event->parameters = parameters;
  event->autoFinish = autoFiniash;
  // The callback just sets the flag; OnUpdate moves the dialogue on.
  dialogue.Say({}, event, [this] { isOver = true; });
}

void PhoneChatAwardActionTask::OnUpdate(Dialogue& dialogue) {
  if (isOver) dialogue.Follow();
}

}  // namespace Nuvor::Game
