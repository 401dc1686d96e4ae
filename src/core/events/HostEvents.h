#pragma once

#include <cstdint>

#include "engine/scene/Object.h"
#include "foundation/events/Event.h"
#include "foundation/systems/SystemEntry.h"

// The main screen, its offers, tasks and activities.
namespace Nuvor::Game {

struct ShowAreaEvent : Framework::Event {};    // visitors and offers at the side have changed
struct GetNumHostEvent : Framework::Event {};  // red dots are due
struct OpenWheelEvent : Framework::Event {};
struct OpenPiggyBankEvent : Framework::Event {};
struct OpenShopPakeageEvent : Framework::Event {
  int32_t packageType = 0;
  uint32_t buildingId = 0;
  uint32_t pack = 0;  // just this one, tShopItem id
};
struct OpenTrialCardEvent : Framework::Event {};  // an occasion for it: an advert was watched
struct OpenCashPackageEvent : Framework::Event {  // an occasion for the ladder of packs
  bool isByMap = false;                           // back from town; false: half an hour was played today
};
struct SetPiggyBankEvent : Framework::Event {};
struct MonthCardCloseEvent : Framework::Event {};
struct FundCloseEvent : Framework::Event {};
struct PiggyCloseEvent : Framework::Event {};
struct OpenGroupPackEvent : Framework::Event {
  Engine::Ref<Engine::Object> home;  // its button, when it was opened there
};
struct RefreshCashPackEvent : Framework::Event {};  // the ladder has a new day
struct JumpToShopEvent : Framework::Event {
  int32_t tabIndex = 0;
  int32_t frameIndex = 0;
};
struct JumpToGiftCenterEvent : Framework::Event {
  int32_t jumpIndex = 0;
  uint32_t pack = 0;  // in place of the index: tShopItem id
};
struct BackHostEvent : Framework::Event {             // from a place in the town towards the house
  SystemEntry currSystem = SystemEntry::LoginModule;  // the system being left
  int32_t byClickBuilding = 0;
  bool doCarAni = false;
};
struct ReturnBtnEvent : Framework::Event {  // the player has left the house: a button leads back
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
