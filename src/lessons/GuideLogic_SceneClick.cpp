/*
 * Lets the player tap a thing in the scene through an overlay. Each try of Show looks the target
 * up anew, from the moment that began the lesson or from the step's id, and opens the overlay only
 * when no other full screen covers the scene. Then the camera is sent there, and Follow moves the
 * tap area along with the target. A press doesn't go to the target itself: Act sends the event
 * that fits the lesson, and the step ends.
 */
#include "lessons/GuideLogic_SceneClick.h"

#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/events/CompanyEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/MallEvents.h"
#include "core/events/RoomEvents.h"
#include "core/tables/Table.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/ScreenExtensions.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideWorth.h"
#include "mall/stores/StoreManager.h"
#include "people/visitors/NpcEventMgr.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref, Engine::Vector2;
using Framework::EventEmitter, Framework::UIManager;

template <class T>
Ref<Object> OwnerOf(const Ref<T>& component) {
  return component ? Ref<Object>(component->Owner()) : nullptr;
}

// Where a room is being built there is nothing to tap but the button for the hasty.
Ref<Object> FindRoom(uint32_t roomId, bool isAboutHaste) {
  const RoomData* const room = The<RoomModel>().GetRoomData(roomId);
  const RoomEntity* const entity = room ? RoomController::GetRoomEntity(room->RoomName) : nullptr;
  // The two must agree: a room under construction is found only for the haste button, any other
  // only for its own mark.
  if (!entity || isAboutHaste != (room->RoomState == RoomState::Building)) return nullptr;
  return isAboutHaste ? OwnerOf(entity->marks.finishNow) : OwnerOf(entity->marks.room);
}

Ref<Object> FindStore(uint32_t storeId, bool isOpen) {
  const Ref<StoreEntity> store = StoreManager::GetStoreEntity(storeId);
  if (!store) return nullptr;
  // An open store is tapped on its own button, one that isn't on the button to build it.
  return isOpen ? OwnerOf(store->look.labels.BtnClick) : OwnerOf(store->look.labels.BtnToBuild);
}

}  // namespace

// What happened is taken from the moment that began the lesson: meanwhile another room may have broken down.
void GuideLogic_SceneClick::InitTargetObjId() {
  TargetObjId = Step().roomAregionId;
  const GuideEvent event = Group().keepEvent;
  // These two lessons need a moment with its place and room; the id from the table is replaced.
  if (event == GuideEvent::RoomBroken || event == GuideEvent::CompanyCanLvUp) {
    TargetObjId = Moment()->roomId;
    target = Moment()->place;
  } else if (event == GuideEvent::UnlockStore || event == GuideEvent::CreateOrder) {
    target = FindStore(TargetObjId, event == GuideEvent::CreateOrder);
  } else if (Table<Tables::tRoomType>::FindItemByID(TargetObjId)) {
    // An id that is a known room type means a room, any other a visitor's bubble.
    target = FindRoom(TargetObjId, event == GuideEvent::RoomStartBuild);
  } else {
    target = NpcEventMgr::GetBubble(TargetObjId);
  }
}

// Where the way leads in, whoever skipped "Build it" does so in his own time.
bool GuideLogic_SceneClick::IsBuiltFirst() const {
  const RoomData* const room = The<RoomModel>().GetRoomData(Step().roomAregionId);
  // A room without data doesn't hold the step back.
  return room && room->RoomState != RoomState::Built && LeadsIn(Group(), Step());
}

bool GuideLogic_SceneClick::Show() {
  // While a screen covers the scene or the room has yet to be built, the half minute starts over
  // at each try, so the lesson doesn't run out through no fault of the player's.
  if (!IsThere() || IsBuiltFirst()) WaitOn();
  InitTargetObjId();
  if (!target || !target->IsActive() || !IsThere() || IsBuiltFirst()) return false;
  const Ref<Object> layer = UIManager::GetUILayerParent(eUILayerType::FullScreen);
  if (!Open("GuideLogic_SceneClick", layer, *layer)) return false;
  // Listens to the press rather than the click, so the step is done as soon as the finger comes
  // down.
  overlay.RaycastAdaptor->onPointerDown.Add([this] { OnPress(); });
  Focus();
  // The camera may still be on its way; Follow corrects the place every frame.
  SetPlace(PlaceOfTarget());
  ShowRing();
  hints.Show(Step(), overlay.EffectRoot, overlay.RaycastAdaptor->Owner());
  return true;
}

// The scene must be seen.
bool GuideLogic_SceneClick::IsThere() {
  const Ref<Object> screens = UIManager::GetUILayerParent(eUILayerType::FullScreen);
  // The overlay hangs in this same layer, so once open it is the one child allowed.
  return screens->ChildCount() == (IsOpen() ? 1 : 0);
}

void GuideLogic_SceneClick::Focus() const {
  const Ref<Object> visitor = NpcEventMgr::GetNpc(TargetObjId);
  const Ref<StoreEntity> store = StoreManager::GetStoreEntity(TargetObjId);
  // The id is tried as a visitor, then as a store; otherwise the camera gets the bare id.
  if (visitor || store) {
    EventEmitter::Emit(
        MainCameraFocusEvent{.targetPos = visitor ? visitor->WorldPosition() : store->GetFocusPos()});
  } else {
    EventEmitter::Emit(MainCameraFocusEvent{.targetId = TargetObjId});
  }
}

bool GuideLogic_SceneClick::Follow() {
  if (!IsOpen() || !target || !target->IsActive()) return false;
  SetPlace(PlaceOfTarget());
  return true;
}

Engine::Rectangle GuideLogic_SceneClick::PlaceOfTarget() const {
  const Rectangle area = AreaOf(*target);
  const Vector2 offset = Framework::ScreenExtensions::AdjustScreenPos(Step().offect);
  // Both corners shift alike, so the size stays: (10, 10) to (50, 50) with an offset of (0, 20)
  // becomes (10, 30) to (50, 70).
  return {area.low + offset, area.high + offset};
}

// Who doesn't want to go there gets his view back.
void GuideLogic_SceneClick::Hide() {
  // Must come before the base's Hide, after which IsOpen is false.
  if (IsOpen() && !isDone) EventEmitter::Emit(MoveCameraResumeEvent());
  GuideLogic_Overlay::Hide();
}

void GuideLogic_SceneClick::OnPress() {
  if (CanNotTouch()) return;
  // Set before Free, or Hide would call the camera back from where the player has just chosen to
  // go.
  isDone = true;
  Act();
  Free(Framework::LocalCode::SUCCESS);
}

void GuideLogic_SceneClick::Act() const {
  switch (Group().keepEvent) {
    case GuideEvent::CompanyCanLvUp:
      return EventEmitter::Emit(CompanyLvUpClickEvent{.roomName = Moment()->roomName});
    case GuideEvent::RoomBroken:
      return EventEmitter::Emit(RoomFixClickEvent{.roomName = Moment()->roomName});
    case GuideEvent::UnlockStore:
      return EventEmitter::Emit(OpenStoreBuildEvent{.storeId = TargetObjId});
    case GuideEvent::CreateOrder:
      return EventEmitter::Emit(OpenStoreEvent{.storeId = TargetObjId});
    default:
      break;
  }
  // No lesson of its own: a visitor opens his event directly, anything else gets a press and a
  // release, of which only the release names the room.
  if (NpcEventMgr::GetNpc(TargetObjId))
    return ControllerManager::OpenSystem(SystemEntry::NPCEvent, static_cast<int32_t>(TargetObjId));
  EventEmitter::Emit(GuideInputEvent{.IsDown = true});
  EventEmitter::Emit(GuideInputEvent{.roomId = TargetObjId, .IsUp = true});
}

}  // namespace Nuvor::Game
