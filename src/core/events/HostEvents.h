#pragma once

#include <cstdint>

#include "engine/scene/Object.h"
#include "foundation/events/Event.h"
#include "foundation/systems/SystemEntry.h"

// The main screen, its offers, tasks and activities.
namespace Nuvor::Game {

struct ShowAreaEvent : Framework::Event {};
struct GetNumHostEvent : Framework::Event {};
struct OpenWheelEvent : Framework::Event {};
struct OpenPiggyBankEvent : Framework::Event {};
struct OpenShopPakeageEvent : Framework::Event {
  int32_t packageType = 0;
  uint32_t buildingId = 0;
  uint32_t pack = 0;  // just this one, tShopItem id
};
struct OpenTrialCardEvent : Framework::Event {};
struct OpenCashPackageEvent : Framework::Event {
  bool isByMap = false;
};
struct SetPiggyBankEvent : Framework::Event {};
struct MonthCardCloseEvent : Framework::Event {};
struct FundCloseEvent : Framework::Event {};
struct PiggyCloseEvent : Framework::Event {};
struct OpenGroupPackEvent : Framework::Event {
  Engine::Ref<Engine::Object> home;  // its button, when it was opened there
};
struct RefreshCashPackEvent : Framework::Event {};
struct JumpToShopEvent : Framework::Event {
  int32_t tabIndex = 0;
  int32_t frameIndex = 0;
};
struct JumpToGiftCenterEvent : Framework::Event {
  int32_t jumpIndex = 0;
  uint32_t pack = 0;  // in place of the index: tShopItem id
};
struct BackHostEvent : Framework::Event {
  SystemEntry currSystem = SystemEntry::LoginModule;  // the system being left
  int32_t byClickBuilding = 0;
  bool doCarAni = false;
};
struct ReturnBtnEvent : Framework::Event {
  SystemEntry currSystem = SystemEntry::LoginModule;
  SystemEntry lastSystem = SystemEntry::LoginModule;
};
struct FinishTaskEvent : Framework::Event {};
struct TaskModelChangeEvent : Framework::Event {};
struct ActivityChangeEvent : Framework::Event {
  uint32_t id = 0;  // of the activity, a row of tActivity
};
struct RefreshActivityEvent : Framework::Event {};
struct FurUpLvlEvent : Framework::Event {};

}  // namespace Nuvor::Game
