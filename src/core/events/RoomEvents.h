#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Delegate.h"
#include "engine/scene/Object.h"
#include "foundation/events/Event.h"

// Rooms, power, breakdowns and furniture.
namespace Nuvor::Game {

struct BuildRoomStartEvent : Framework::Event {
  std::string roomName;
  int32_t roomId = 0;     // tRoomType id
  int64_t buildTime = 0;  // end of building, seconds since 1970
};
struct BuildRoomEndEvent : Framework::Event {
  std::string roomName;
  int32_t roomId = 0;
};
struct RoomUpEvent : Framework::Event {  // has earned a star
  std::string roomName;
};
struct PowerChangeEvent : Framework::Event {
  int32_t curResume = 0;  // power in use
  int32_t totalPower = 0;
  bool notEnoughtPower = false;
};
struct NotEnoughPowerEvent : Framework::Event {};
struct RoomBrokenEvent : Framework::Event {
  std::string roomName;
  uint32_t roomId = 0;
  uint32_t brokenId = 0;  // tEmergency id
};
struct SceneShowRoomBrokerEvent : Framework::Event {  // the sign over it can be tapped
  std::string roomName;
  uint32_t roomId = 0;
  Engine::Ref<Engine::Object> clickItem;
};
struct RoomFixClickEvent : Framework::Event {  // and was
  std::string roomName;
};
struct RoomStateRefresh : Framework::Event {
  bool fromBroken = false;  // true when a breakdown was repaired
  std::string roomName;
};
struct BuildingNameEvent : Framework::Event {
  std::string buildingName;
};
struct InitFurFinishEvent : Framework::Event {};  // the house stands, with all its furniture
struct RefreshFloorEvent : Framework::Event {};   // the view shows another floor, or house
struct GMUpgradeRoomFurEvent : Framework::Event {};
struct RoomInfoViewCloseEvent : Framework::Event {};
struct SelectCurFurEvent : Framework::Event {  // is on offer in the room panel
  std::string roomName;
  int32_t category = 0;
  int32_t index = 0;
  std::string furprefabName;  // asset name of the furniture
};
struct RecyclePreBuyEvent : Framework::Event {};  // no longer
struct ChangeFurIndexEvent : Framework::Event {   // the room panel turns to a place
  int32_t index = 0;
  // Where to go on after each purchase there; none: wherever the room needs it most.
  Engine::Delegate<std::optional<size_t>()> next;
};
struct BuyFurEvent : Framework::Event {
  std::string roomName;
  uint32_t category = 0;
  uint32_t lvl = 0;
  uint32_t index = 0;
  bool isGMBuy = false;
};
struct BuyPropertyEvent : Framework::Event {  // the house's own staff: hired, or better
  std::string roomName;
  uint32_t furIndex = 0;
  uint32_t furCategory = 0;
};
struct PlaceNewFurEvent : Framework::Event {
  std::string roomName;
  int32_t hashCode = 0;
  uint32_t furId = 0;
};
struct JumpToRoomEvent : Framework::Event {
  uint32_t roomid = 0;
};

}  // namespace Nuvor::Game
