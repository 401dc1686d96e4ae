#pragma once

#include "core/Controller.h"
#include "rooms/RoomPanel.h"

namespace Nuvor::Game {

// Opens the room that was tapped last (FloorModel::CurSelectRoomName).
class RoomInfoController final : public Controller {
 public:
  static void RegisterClasses();

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  RoomVisit visit;
  RoomPanel panel{visit};
};

}  // namespace Nuvor::Game
