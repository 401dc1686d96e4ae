#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "foundation/events/Event.h"

// Phone, city map, houses and cars.
namespace Nuvor::Game {

struct BuildingData;
class PhoneChatProbabilitySelector;

struct RefreshChatEvent : Framework::Event {};
struct GetNumPhoneEvent : Framework::Event {};  // red dots are due
struct SaveProbabilityEvent : Framework::Event {
  uint32_t id = 0;
  int32_t probability = 0;
};
struct LoadProbabilityEvent : Framework::Event {
  uint32_t id = 0;
  PhoneChatProbabilitySelector* selector = nullptr;  // takes what was drawn before
};
struct NewAreaEvent : Framework::Event {  // a region of the map is open
  uint32_t Index = 0;
};
struct RefreshAreaBubbleEvent : Framework::Event {
  uint32_t Index = 0;
  std::shared_ptr<BuildingData> buildingData;
};
struct BuyMoodBuildEvent : Framework::Event {};  // a great project gives more mood
struct Click2HouseEvent : Framework::Event {     // the player goes to a home or shop
  std::string houseName;
  uint32_t buildingId = 0;
  int32_t system = 0;
};
struct ExitHouseEvent : Framework::Event {
  std::string houseName;
};
struct EnterHouseEvent : Framework::Event {
  uint32_t buildingId = 0;
};
struct SwitchFloorEvent : Framework::Event {  // of a home
  int32_t currFloor = 0;
  int32_t lastFloor = 0;
};
struct FinishBuyCarEvent : Framework::Event {};
struct HouseBoughtEvent : Framework::Event {};
struct CarBoughtEvent : Framework::Event {
  uint32_t id = 0;
};
struct NetWorthEvent : Framework::Event {
  uint32_t buildingId = 0;
  int32_t num = 0;  // net worth gained
};

}  // namespace Nuvor::Game
