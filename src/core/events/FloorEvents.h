#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Vector.h"
#include "foundation/events/Event.h"

// Houses, floors and the camera.
namespace Nuvor::Game {

struct MoveCameraEvent : Framework::Event {
  Engine::Vector3 pos{0, 0, 0};
  float speed = 0.2f;
};
struct MoveCameraResumeEvent : Framework::Event {
  bool isSomethingToSee = false;  // stays a moment longer
};
struct ResumeBoundsEvent : Framework::Event {};  // the view is back from a home or shop
struct MainCameraFocusEvent : Framework::Event {
  uint32_t targetId = 0;
  Engine::Vector3 targetPos{0, 0, 0};
};
struct GuideInputEvent : Framework::Event {
  uint32_t roomId = 0;
  bool IsDown = false;
  bool IsUp = false;

  void Reset() { IsDown = IsUp = false; }
};
struct ChangeFloorEvent : Framework::Event {
  bool isUp = false;
  int32_t directFloorNum = 0;
};
struct ChangeFloorSceneEvent : Framework::Event {  // the company moves in there
  std::string floorName;
  uint32_t floorId = 0;
};
struct OpenSelectFinishEvent : Framework::Event {};
struct OpenOfflineViewEvent : Framework::Event {};
// The player is back after hours.
struct LongAbsenceEvent : Framework::Event {};
struct OffLineRewardEvent : Framework::Event {
  bool isGet = false;  // nothing waits any more; false: it waits behind its button
};

}  // namespace Nuvor::Game
