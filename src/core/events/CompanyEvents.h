#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Object.h"
#include "foundation/events/Event.h"

// Tenants come, work, grow and leave.
namespace Nuvor::Game {

struct CompanySettleEvent : Framework::Event {
  int32_t roomId = 0;
  std::string roomName;
  uint32_t companyId = 0;
};
struct CompanyQuitEvent : Framework::Event {
  std::string roomName;
};
struct ChangeWorkStateEvent : Framework::Event {
  std::string roomName;
  uint32_t companyId = 0;
  int32_t workState = 0;
};
struct CompanyLvlUpEvent : Framework::Event {  // has learnt enough for a level, which waits to be claimed
  uint32_t companyId = 0;
  uint32_t roomId = 0;
  std::string roomName;
};
struct SceneShowCompanyLvUpEvent : Framework::Event {  // the sign for it can be tapped
  uint32_t roomId = 0;
  std::string roomName;
  Engine::Ref<Engine::Object> clickItem;
};
struct CompanyLvUpClickEvent : Framework::Event {  // and was
  std::string roomName;
};
struct CompanyUpEvent : Framework::Event {  // has its new level
  uint32_t id = 0;
};
// A tenant misses nothing any more, and pays more for it.
struct LastWishEvent : Framework::Event {
  static constexpr float celebration = 5;  // seconds that the room celebrates

  std::string roomName;
  uint32_t companyId = 0;
  int32_t rentBefore = 0, rentNow = 0;  // for 30 s, with furniture
  std::string icon;                     // of what it had missed
};
struct CanContractCompanyEvent : Framework::Event {  // the room panel offers to let the room
  int32_t roomId = 0;
};
struct NewShopEmployeeEvent : Framework::Event {
  uint32_t id = 0;
};

}  // namespace Nuvor::Game
