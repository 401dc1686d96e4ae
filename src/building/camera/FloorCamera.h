#pragma once

#include "building/camera/Camera2DFollow.h"
#include "core/events/CityEvents.h"
#include "core/events/FloorEvents.h"

namespace Nuvor::Game {

struct RoomData;

// Leads the view through the building: to a room and back, and from house to house.
class FloorCamera : public Engine::Referable {
 public:
  // Once in a run.
  void Register();

  // The scene stands. False when it lacks what the view hangs on: then nobody could play in it.
  bool Begin();
  // Every frame.
  void Update();
  // The scene is left.
  void OnRelease();

  void NotifyCameraMove(Engine::Vector3 target);
  // Goes there as close as it can, and remembers where it was.
  void NotifyZoomRoom(Engine::Vector3 target);
  // The same, by way of the house that the room is in.
  void NotifyZoomRoom(const RoomData& room);
  void NotifyCameraZoom(float size);
  // The view at rest rises until this place is clear of the counters, unless the player has led it elsewhere.
  // Asked again and again, as the counters and the window may change.
  void Include(Engine::Vector3 place);
  // Nothing opens there: the view comes back by itself, unless the player leads it on.
  void Glance();
  void NotifyZoomResume();

  // A way has begun that isn't over yet: the player can't drag the view meanwhile.
  static inline bool IsCameraMove = false;
  // The view goes along with somebody, looking so high above him, until he is gone, `goesOn` says no or
  // EndFollow. The player can't lead it meanwhile.
  static void Follow(Engine::Ref<Engine::Object> whom, float height = 0, bool (*goesOn)() = nullptr);
  static void EndFollow() {
    TransFlollowTarget = nullptr;
    followGoesOn = nullptr;
  }
  static inline Engine::Ref<Engine::Object> TransFlollowTarget;
  static bool IsLockCamera() { return TransFlollowTarget.Alive(); }

 private:
  void OnMove(MoveCameraEvent& event) { NotifyCameraMove(event.pos); }
  void OnResume(MoveCameraResumeEvent& event);
  void OnFocus(MainCameraFocusEvent& event);
  void OnChangeFloor(ChangeFloorEvent& event);
  void OnVisit(Click2HouseEvent&);
  void OnResumeBounds(ResumeBoundsEvent&);
  void EndWay();
  void ShowFloor(int32_t floor);  // the nearest one that there is, counted from 1
  void MoveStreet();
  void GoAlong();
  void EndGlance();
  float RestingSize() const;  // of the view, once its way and the way back are over
  bool IsWithPlayer() const;  // who has moved the view since it arrived

  static inline float followHeight = 0;
  static inline bool (*followGoesOn)() = nullptr;

  Engine::Ref<Engine::Camera> camera;
  Engine::Ref<Camera2DFollow> follower;
  Engine::Ref<Engine::Object> target;
  Engine::Vector3 end{0, 0, 0}, origin{0, 0, 0};
  Engine::Vector3 ground{0, 0, 0}, rest{0, 0, 0};  // before the house, and so high that its next room shows
  float wantedSize = 0, originSize = 0;
  float glanceLeft = 0;
  bool isZooming = false, isAway = false, isReturning = false;
};

}  // namespace Nuvor::Game
