/*
 * Sends the player's wish to change floors as an event and shows where FloorModel says they are.
 * The buttons leave the display alone: it follows when a RefreshFloorEvent calls Show.
 */
#include "mainscreen/Stairs.h"

#include "building/FloorModel.h"
#include "core/events/FloorEvents.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::UIHelper;

namespace {

void Go(bool isUp) { EventEmitter::Emit(ChangeFloorEvent{.isUp = isUp}); }

}  // namespace

void Stairs::Register() { EventEmitter::Register<&Stairs::OnFloor>(this); }

void Stairs::Init(UIHostView& newView) {
  view = newView;
  UIHelper::OnButton(view->BtnUp, [] { Go(true); });
  UIHelper::OnButton(view->BtnDown, [] { Go(false); });
}

void Stairs::Show() {
  if (!view) return;
  // Counted from 1: of 3, the first has only up and the last only down.
  const int32_t floor = FloorModel::FloorNum, floors = FloorModel::FloorTotal;
  view->ObjStair->SetActive(floors > 1);
  UIHelper::SetUsable(view->BtnUp, floor < floors);
  UIHelper::SetUsable(view->BtnDown, floor > 1);
  view->LblFloor->SetText(std::to_string(floor));
}

}  // namespace Nuvor::Game
