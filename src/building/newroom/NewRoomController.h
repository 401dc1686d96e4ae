#pragma once

#include <string>

#include "building/RoomData.h"
#include "building/newroom/UIFastBuildView.h"
#include "building/newroom/UINewRoomView.h"
#include "core/events/RoomEvents.h"
#include "core/wallet/PriceButton.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Sells the room that was tapped last (FloorModel::CurSelectRoomName) or, opened with `fastBuild`, finishes
// it at once.
class NewRoomController final : public Controller {
 public:
  static constexpr int32_t fastBuild = 2;

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

  NewRoomController();

 private:
  // None once the building has changed.
  RoomData* Room() const;
  // The view goes back to where it was before it came to the room, after a look at what was bought.
  static void Leave(bool hasBought);

  void InitBuild(UINewRoomView& view);
  void ShowRoom(UINewRoomView& view);

  void InitFastBuild(UIFastBuildView& view);
  void ShowProgress(UIFastBuildView& view);
  void OnBuilt(BuildRoomEndEvent& event);

  Framework::Screen<UINewRoomView> buildView{eVIEW_ID::NEW_ROOM_VIEW, SystemEntry::NewRoom,
                                             [this](UINewRoomView& view) { InitBuild(view); }};
  Framework::Screen<UIFastBuildView> fastBuildView{eVIEW_ID::FAST_BUILD_VIEW, SystemEntry::NewRoom,
                                                   [this](UIFastBuildView& view) { InitFastBuild(view); }};
  PriceButton buildPrice, finishPrice;
  std::string roomName;
};

}  // namespace Nuvor::Game
