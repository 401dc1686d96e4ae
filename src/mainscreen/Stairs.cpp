#include "mainscreen/Stairs.h"

#include "building/FloorModel.h"
#include "core/AudioT.h"
#include "core/EventCollection.h"
#include "foundation/EventEmitter.h"
#include "presentation/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::UIHelper;

namespace {

void Go(bool isUp) {
  constexpr uint32_t buttonSound = 3;
  AudioT::PlayGeneralAudio(buttonSound);
  EventCollection::ChangeFloorEvent.isUp = isUp;
  EventEmitter::Emit(EventCollection::ChangeFloorEvent);
}

}  // namespace

void Stairs::Register() { EventEmitter::Register<&Stairs::OnFloor>(this); }

void Stairs::Init(UIHostView& newView) {
  view = newView;
  UIHelper::OnClick(view->BtnUp, [] { Go(true); });
  UIHelper::OnClick(view->BtnDown, [] { Go(false); });
}

void Stairs::Show() {
  if (!view) return;
  const int32_t floor = FloorModel::FloorNum, floors = FloorModel::FloorTotal;
  view->ObjStair->SetActive(floors > 1);
  UIHelper::SetUsable(view->BtnUp, floor < floors);
  UIHelper::SetUsable(view->BtnDown, floor > 1);
  view->LblFloor->SetText(std::to_string(floor));
}

}  // namespace Nuvor::Game
