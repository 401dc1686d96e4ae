/*
 * Shows buttons that lead the camera to somebody or some place. The events store whom they are
 * about, with or without a view, and switch the button if there is one. The taps read the stored
 * ids only when they happen, so they follow the latest event without being bound again. Init takes
 * up the place for a store and the frog from what was stored before the view was made.
 */
#include "mainscreen/FocusButtons.h"

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/events/FloorEvents.h"
#include "core/events/MallEvents.h"
#include "core/events/PeopleEvents.h"
#include "foundation/events/EventEmitter.h"
#include "mainscreen/HostModel.h"
#include "mall/stores/StoreManager.h"
#include "people/PersonManager.h"
#include "people/figures/EntityWa.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::UIHelper;

// Whoever comes joins above the others: these stay where a finger may be about to tap them.
void Show(const UIHostView::Button& adaptor, bool isHere) {
  Engine::Object& button = adaptor->Owner();
  // A button that is on already keeps its place when its event is repeated.
  if (isHere && !button.IsSwitchedOn()) button.MoveToFront();
  button.SetActive(isHere);
}

void LookAt(Engine::Vector3 place) { EventEmitter::Emit(MoveCameraEvent{.pos = place}); }

// Perhaps in another house of the yard.
void LookForEmployee(int32_t uid) {
  const auto person = PersonManager::GetEntityByUID(static_cast<uint32_t>(uid));
  // Nobody of that UID, or somebody outside the scene: the tap does nothing.
  if (!person || person->HasFlag(EntityFlag::outScene)) return;
  // The floor is changed before the position is read and the camera sent there.
  if (person->FloorNum != FloorModel::FloorNum) {
    EventEmitter::Emit(ChangeFloorEvent{.directFloorNum = person->FloorNum});
  }
  LookAt(person->Root->WorldPosition());
}

void OpenStore(uint32_t id) {
  const auto store = StoreManager::GetStoreEntity(id);
  if (!store) return;
  LookAt(store->GetFocusPos());
  EventEmitter::Emit(OpenStoreEvent{.storeId = id});
}

void LookForStore(uint32_t id) {
  if (const auto store = StoreManager::GetStoreEntity(id)) LookAt(store->GetFocusPos());
}

void LookForFrog() {
  // Noted even if the frog has gone meanwhile.
  The<HostModel>().HadClickBtnFrog = true;
  if (const auto frog = PersonManager::GetEntityWa()) LookAt(frog->Root->WorldPosition());
}

}  // namespace

void FocusButtons::Register() {
  EventEmitter::Register<&FocusButtons::OnEmployee>(this);
  EventEmitter::Register<&FocusButtons::OnOrder>(this);
  EventEmitter::Register<&FocusButtons::OnStore>(this);
  EventEmitter::Register<&FocusButtons::OnFrog>(this);
}

void FocusButtons::Init(UIHostView& newView) {
  view = newView;
  UIHelper::OnButton(view->BtnFocus, [this] { LookForEmployee(employee); });
  UIHelper::OnButton(view->BtnOrder, [this] { OpenStore(store); });
  UIHelper::OnButton(view->BtnStore, [this] { LookForStore(storeToBuild); });
  Show(view->BtnStore, storeToBuild != 0);
  UIHelper::OnButton(view->BtnFrog, [] { LookForFrog(); });
  Show(view->BtnFrog, isFrogThere);
}

void FocusButtons::OnEmployee(HostBtnFocusEvent& event) {
  employee = event.uid;
  if (view) Show(view->BtnFocus, event.isActive);
}

void FocusButtons::OnOrder(HostBtnOrderEvent& event) {
  store = event.storeId;
  if (!view) return;
  Show(view->BtnOrder, event.isActive);
  // Told only after the button is switched on.
  if (event.isActive) UIHelper::TellShown(eVIEW_ID::HOST_VIEW, view->bottom->Parent());
}

void FocusButtons::OnStore(HostBtnStoreEvent& event) {
  // News that a place is gone counts only for the one shown. If 5 has replaced 3, the end of 3 is
  // ignored and the button for 5 stays.
  if (!event.isActive && event.storeId != storeToBuild) return;
  // Zero means no place, which is what Init tests.
  storeToBuild = event.isActive ? event.storeId : 0;
  if (view) Show(view->BtnStore, event.isActive);
}

void FocusButtons::OnFrog(RefreshHostBtnFrogEvent& event) {
  isFrogThere = event.isShow;
  if (view) Show(view->BtnFrog, event.isShow);
}

}  // namespace Nuvor::Game
