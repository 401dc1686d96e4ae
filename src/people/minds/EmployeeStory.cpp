/*
 * Carries one story from condition to telling. The button opens a notice, the accepted notice
 * starts a chat, and the finished chat settles the condition with TreeHoldModel. While `condition`
 * isn't 0 the story is pending, and ShowButton offers it only at work.
 */
#include "people/minds/EmployeeStory.h"

#include <utility>

#include "core/GamePlayer.h"
#include "core/events/PeopleEvents.h"
#include "foundation/events/EventEmitter.h"
#include "people/figures/EntityEmployee.h"
#include "story/TreeHoldModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

void EmployeeStory::Begin() {
  EventEmitter::Register<&EmployeeStory::OnAccepted>(this);
  EventEmitter::Register<&EmployeeStory::OnTold>(this);
}

void EmployeeStory::Release() {
  // Withdraws a pending story from the model too, before the handlers go.
  RemoveTreeHold();
  EventEmitter::Unregister<&EmployeeStory::OnAccepted>(this);
  EventEmitter::Unregister<&EmployeeStory::OnTold>(this);
}

void EmployeeStory::AddTreeHoldCondition(uint32_t conditionId) {
  condition = conditionId;
  ShowButton(person.HasFlag(EntityFlag::work));
}

void EmployeeStory::ShowButton(bool isAtWork) {
  const bool isWanted = isAtWork && IsWaiting();
  // Both bubble and event follow changes only, so repeated calls are harmless.
  if (std::exchange(isShown, isWanted) == isWanted) return;
  const auto uid = static_cast<int32_t>(person.UId);
  if (person.bubbleMsg) {
    person.bubbleMsg->ShowBtnTreeHold(isWanted,
                                      [uid] { EventEmitter::Emit(OpenTreeHoleNoticeEvent{.uid = uid}); });
  }
  // Hiding sends uid 0 instead of his own.
  EventEmitter::Emit(HostBtnFocusEvent{.uid = isWanted ? uid : 0, .isActive = isWanted});
}

void EmployeeStory::OnAccepted(EmployeeTreeHoleEvent& event) {
  // Root's id goes out with the chat and comes back in TreeChatFinishEvent, where OnTold knows his
  // own by it.
  if (event.uid == static_cast<int32_t>(person.UId))
    EventEmitter::Emit(DisplayTreeChatEvent{.conditionId = condition, .hashCode = person.Root->Id()});
}

void EmployeeStory::OnTold(TreeChatFinishEvent& event) {
  if (event.hashCode != person.Root->Id() || !IsWaiting()) return;
  // The condition is already 0 when the model is called, so IsWaiting is false for whatever asks
  // him during the call.
  The<TreeHoldModel>().FinishCondition(std::exchange(condition, 0), person.CompanyId, person.FurIndex.second);
  ShowButton(false);
}

void EmployeeStory::RemoveTreeHold() {
  if (!IsWaiting()) return;
  The<TreeHoldModel>().RemoveExcute(std::exchange(condition, 0), person.CompanyId, person.FurIndex.second);
  ShowButton(false);
}

}  // namespace Nuvor::Game
