/*
 * Steers the view by moving the target that Camera2DFollow keeps in sight and by changing the
 * camera's half height. Requests mostly set goals, end and wantedSize, and Update covers a part of
 * the way each frame; while somebody is followed, it goes after them instead. A way to a room
 * keeps the place and size to come back to, and isAway holds until the way back has arrived or
 * EndWay drops it. Begin has to find the target first. IsCameraMove is shared with Camera2DMove,
 * which allows no dragging while it is set.
 */
#include "building/camera/FloorCamera.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Canvas.h"
#include "foundation/events/EventEmitter.h"
#include "mall/stores/StoreManager.h"
#include "presentation/scene/FreeView.h"
#include "presentation/scene/SceneMgr.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref, Engine::Vector3;
using Framework::EventEmitter, Framework::SceneMgr;

constexpr float moveSpeed = 7, zoomSpeed = 7.5f;  // parts of what is left, a second
// About 0.07 units of distance.
constexpr float arrived = 0.005f;                 // square of the distance left
constexpr float zoomed = 0.02f;
constexpr float glanceTime = 1.6f;  // seconds

float PartOf(float speed) {
  // Limited to 1 so that a long frame doesn't overshoot: 0.2 s at speed 7 would be 1.4 times the
  // way.
  return std::clamp(static_cast<float>(Engine::Clock::frameTime) * speed, 0.0f, 1.0f);
}

}  // namespace

void FloorCamera::Register() {
  EventEmitter::Register<&FloorCamera::OnMove>(this);
  EventEmitter::Register<&FloorCamera::OnResume>(this);
  EventEmitter::Register<&FloorCamera::OnFocus>(this);
  EventEmitter::Register<&FloorCamera::OnChangeFloor>(this);
  EventEmitter::Register<&FloorCamera::OnVisit>(this);
  EventEmitter::Register<&FloorCamera::OnResumeBounds>(this);
}

bool FloorCamera::Begin() {
  const Ref<Object> root = SceneMgr::CurSceneRoot(), info = root->Find("Dynamic/CameraInfo");
  camera = Engine::Camera::Main();
  follower = camera ? camera->Owner().Get<Camera2DFollow>() : nullptr;
  target = info ? info->Find("Capsule") : nullptr;
  if (!target || !follower || !follower->Mover()) {
    Engine::Log::Error("the scene's camera can't be moved");
    return false;
  }
  const Ref<Object> bounds = info->Find("Bounds");
  follower->Mover()->Begin(target, bounds ? bounds->Get<Engine::Area>() : nullptr);
  // ground is the resting place without any rise, rest the one that Include may lift.
  ground = rest = target->WorldPosition();
  return true;
}

void FloorCamera::OnRelease() {
  EndWay();
  EndFollow();
}

void FloorCamera::EndWay() {
  IsCameraMove = isZooming = isAway = isReturning = false;
  glanceLeft = 0;
}

void FloorCamera::Update() {
  if (!target || !camera) return;
  if (followGoesOn && !followGoesOn()) EndFollow();
  // Ways and glances stand still while somebody is followed. The check above comes first, so that
  // they go on in the very frame in which following ends.
  if (IsLockCamera()) return GoAlong();
  if (glanceLeft > 0) EndGlance();
  if (IsCameraMove) {
    const Vector3 place = target->WorldPosition();
    const Vector3 next = place + (end - place) * PartOf(moveSpeed);
    IsCameraMove = glm::dot(end - next, end - next) >= arrived;
    // The last step lands exactly on end; IsWithPlayer takes a distance from it as the player's
    // doing.
    target->SetWorldPosition(IsCameraMove ? next : end);
    if (!IsCameraMove && isReturning) isAway = isReturning = false;
  }
  if (isZooming) {
    float& size = camera->halfHeight;
    size += (wantedSize - size) * PartOf(zoomSpeed);
    isZooming = std::abs(wantedSize - size) > zoomed;
    if (!isZooming) size = wantedSize;
  }
}

// Without goesOn, following lasts until EndFollow is called.
void FloorCamera::Follow(Ref<Object> whom, float height, bool (*goesOn)()) {
  TransFlollowTarget = whom;
  followHeight = height;
  followGoesOn = goesOn;
  IsCameraMove = false;
  if (const Ref<Engine::Camera> view = Engine::Camera::Main())
    view->halfHeight = Camera2DFollow::size_defaultVal;
}

void FloorCamera::GoAlong() {
  const Vector3 from = target->WorldPosition(), whom = TransFlollowTarget->WorldPosition();
  const Vector3 to = follower->Mover()->Nearest({whom.x, whom.y + followHeight, from.z});
  target->SetWorldPosition(from + (to - from) * PartOf(moveSpeed));
}

void FloorCamera::NotifyCameraMove(Vector3 place) {
  if (!target) return;
  // The target keeps its own depth. The bounds aren't asked here, so a way may lead outside them.
  end = {place.x, place.y, target->WorldPosition().z};
  IsCameraMove = true;
}

void FloorCamera::NotifyCameraZoom(float size) {
  wantedSize = size;
  isZooming = true;
}

float FloorCamera::RestingSize() const {
  // The size once all ways are done. While away that is the one to go back to, not the close view
  // of the room.
  return isAway ? originSize : isZooming ? wantedSize : camera->halfHeight;
}

// Lifts the resting place until this place is in sight, but only if the view rests there, or will,
// at its usual size.
void FloorCamera::Include(Vector3 place) {
  if (!target || !camera) return;
  const Vector3 way = (isAway ? origin : IsCameraMove ? end : target->WorldPosition()) - rest;
  const float size = RestingSize();
  if (glm::dot(way, way) >= arrived || std::abs(size - Camera2DFollow::size_defaultVal) > zoomed) return;
  // The share of the half height above the centre that is free: with 1800 of 2000 pixels it is
  // 0.8. At size 9 and no stretch that shows 7.2 units, so a place 10 units up lifts the view by
  // 2.8.
  const float clear = 2 * Framework::FreeView::OnScreen().high.y / Engine::Canvas::ScreenPixels().y - 1;
  const float lack = place.y - rest.y - clear * size * camera->Stretch();
  const Vector3 higher = follower->Mover()->Nearest({rest.x, rest.y + lack, rest.z});
  if (lack <= 0 || higher == rest) return;
  rest = higher;
  if (isAway) origin = rest;
  // A view that stays at a room isn't pulled away; it finds the higher place on its way back.
  if (!isAway || isReturning) NotifyCameraMove(rest);
}

// From one room to the next, the way back stays the same.
void FloorCamera::NotifyZoomRoom(Vector3 place) {
  if (!target || !camera) return;
  // Halfway back IsWithPlayer is false, so a new room doesn't turn that passing point into the
  // origin. A view that the player moved is a new origin.
  if (!isAway || IsWithPlayer()) {
    origin = target->WorldPosition();
    originSize = camera->halfHeight;
  }
  isAway = true;
  isReturning = false;
  glanceLeft = 0;
  NotifyCameraMove(place);
  NotifyCameraZoom(Camera2DFollow::size_MinVal);
}

void FloorCamera::NotifyZoomRoom(const RoomData& room) {
  const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  if (!entity) return;
  const int32_t floor = room.RoomConfig->floor_belong;
  // Before the way is set: MoveStreet shifts end, and would carry it past the room.
  if (floor != FloorModel::FloorNum) ShowFloor(floor);
  NotifyZoomRoom(entity->RoomTrans->WorldPosition());
}

void FloorCamera::OnResume(MoveCameraResumeEvent& event) {
  event.isSomethingToSee ? Glance() : NotifyZoomResume();
}

void FloorCamera::Glance() { glanceLeft = glanceTime; }

void FloorCamera::EndGlance() {
  glanceLeft -= static_cast<float>(Engine::Clock::frameTime);
  // The player has taken over, so the view stays. isAway is kept, and a later resume can still
  // lead back.
  if (IsWithPlayer())
    glanceLeft = 0;
  else if (glanceLeft <= 0)
    NotifyZoomResume();
}

bool FloorCamera::IsWithPlayer() const {
  const Vector3 way = target->WorldPosition() - end;
  // Nothing is under way, yet the view isn't where the last way ended: the player dragged or
  // zoomed it.
  return !IsCameraMove && !isZooming &&
         (glm::dot(way, way) >= arrived || std::abs(camera->halfHeight - wantedSize) > zoomed);
}

void FloorCamera::NotifyZoomResume() {
  if (!isAway) return;
  isReturning = true;
  NotifyCameraMove(origin);
  NotifyCameraZoom(originSize);
}

void FloorCamera::OnFocus(MainCameraFocusEvent& event) {
  // The id is tried as a store, then as a room; failing both, the position counts. A store gets no
  // zoom and no way back.
  if (const auto store = StoreManager::GetStoreEntity(event.targetId))
    return NotifyCameraMove(store->GetFocusPos());
  const RoomData* const room = The<RoomModel>().GetRoomData(event.targetId);
  room ? NotifyZoomRoom(*room) : NotifyZoomRoom(event.targetPos);
}

// Clouds hide the office: it will lie there as before the last way to a room.
void FloorCamera::OnVisit(Click2HouseEvent&) {
  if (isAway && target && camera) {
    target->SetWorldPosition(origin);
    camera->halfHeight = originSize;
  }
  EndWay();
}

// A way that began elsewhere leads nowhere here.
void FloorCamera::OnResumeBounds(ResumeBoundsEvent&) {
  EndWay();
  if (!follower) return;
  follower->Mover()->ResumeBounds();
  follower->ForcePos();
}

// --- Floors: each is a house of its own, and the street lies before the one that is shown

void FloorCamera::OnChangeFloor(ChangeFloorEvent& event) {
  // Taken out of the event even if the change is refused below.
  const int32_t direct = std::exchange(event.directFloorNum, 0);
  if (IsCameraMove && end != rest) return;  // a view that only rises to the next room holds nobody up
  if (direct > 0) return ShowFloor(direct);
  const int32_t wanted = FloorModel::FloorNum + (event.isUp ? 1 : -1);
  if (wanted < 1 || wanted > FloorModel::FloorTotal) return;
  ShowFloor(wanted);
  // Before EndWay, which clears the flags that RestingSize goes by.
  if (camera) camera->halfHeight = RestingSize();
  EndWay();
  // Beside the house all looks the same: the mall lies before each.
  if (target) target->SetWorldPosition(rest);
}

void FloorCamera::ShowFloor(int32_t floor) {
  The<FloorModel>().SetFloorNum(floor);
  MoveStreet();
  // After the street has moved, since that shifts ground. What Include added for the old floor is
  // dropped.
  rest = ground;
}

void FloorCamera::MoveStreet() {
  const Ref<Object> root = SceneMgr::CurSceneRoot();
  if (!root) return;
  const Ref<Object> house = root->Find(Engine::Format("StaticScene/Struct/Floor{0}", FloorModel::FloorNum));
  const Ref<Object> street = root->Find("Dynamic");
  if (!house || !street) return;
  const Vector3 way = house->WorldPosition() - street->WorldPosition();
  // The target lies below this node and moves along by itself; the stored places have to be
  // shifted by hand.
  street->SetWorldPosition(house->WorldPosition());
  // The view comes along, and so does the place that it goes back to.
  origin += way;
  ground += way;
  end += way;
}

}  // namespace Nuvor::Game
