/*
 * Lets the figure ride in along WaPath, wait with its wish on show, and ride out along the same
 * path backwards. NotifyReachPos runs at the end of the ride in; the ride out ends in
 * SetPosOutScreen.
 */
#include "people/figures/EntityWa.h"

#include "core/events/MallEvents.h"
#include "foundation/events/EventEmitter.h"
#include "mall/stores/StorePath.h"
#include "people/states/Idling.h"
#include "people/states/Riding.h"
#include "presentation/bubbles/BubbleManager.h"
#include "presentation/ui/WorldTap.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

void EntityWa::OnInit() {
  EntityPerson::OnInit();
  AddState(std::make_unique<Idling>(*this));
  AddState(std::make_unique<Riding>(*this));
  bubbleMsg = Framework::BubbleManager::Alloc(Root);
  // Shared by the bubble and the figure itself. Only the idle state lets a tap through, so taps
  // during a ride open nothing.
  const auto ask = [self = Engine::Ref(this)] {
    if (self && self->IsIn(StateType::Idle)) EventEmitter::Emit(OpenFrogView());
  };
  if (bubbleMsg) bubbleMsg->SetClickEvent(ask);
  Framework::WorldTap::AddFigure(*Root, ask);
}

void EntityWa::ShowWish(bool isShown) const {
  if (bubbleMsg) bubbleMsg->npcBubble->SetActive(isShown);
  if (const auto mark = Root->Find("WorkState")) mark->SetActive(isShown);
}

void EntityWa::NotifyStartPathIn() {
  Ride({.path = WaPath, .ani = "run"}, Then<&EntityWa::NotifyReachPos>(this));
}

void EntityWa::NotifyReachPos() {
  SetState(StateType::Idle);
  ShowWish(true);
  EventEmitter::Emit(RefreshHostBtnFrogEvent{.isShow = true});
}

void EntityWa::NotifyStartPathOut() {
  // Hidden before the ride, so that no wish travels along.
  ShowWish(false);
  Ride({.path = WaPath, .isBack = true, .ani = "run"}, Then<&EntityWa::SetPosOutScreen>(this));
}

}  // namespace Nuvor::Game
