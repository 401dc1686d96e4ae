#include "town/NetWorthRewardController.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/tables/Table.h"
#include "engine/base/Contains.h"
#include "engine/motion/Tween.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideStage.h"
#include "phone/PhoneModel.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/text/LanguageUtility.h"
#include "story/DialogController.h"
#include "story/DialogData.h"
#include "town/CityMapData.h"
#include "town/PropertyData.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::LanguageUtility;

constexpr float countTime = 0.8f;  // seconds

// Home, where the new car drives up. The view goes back while clouds hide it.
void GoHome() {
  if (!ControllerManager::SystemIsOpened(SystemEntry::Carshop)) return;
  SceneSwitch::DisplaySceneSwitchClose([] {
    EventEmitter::Emit(ResumeBoundsEvent());
    EventEmitter::Emit(BackHostEvent{.currSystem = SystemEntry::Carshop, .doCarAni = true});
  });
}

constexpr const char* crowning = "talk_first";

// The player may have become the richest in town.
void Crown(std::function<void()> finish) {
  if (The<PhoneModel>().IsFirst()) return DialogController::DisplayOnce(crowning, std::move(finish));
  if (finish) finish();
}

bool IsUncrowned() {
  return The<PhoneModel>().IsFirst() && !Engine::Contains(The<DialogData>().heard, crowning);
}

bool IsCalmAtHome() {
  constexpr SystemEntry away[] = {SystemEntry::CityMap, SystemEntry::House, SystemEntry::Carshop};
  return GuideStage::MayAsk() && GuideStage::IsHouseSeen() && !GuideStage::IsScreenOpen() &&
         std::ranges::none_of(away, ControllerManager::SystemIsOpened);
}

}  // namespace

void NetWorthRewardController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&NetWorthRewardController::OpenPanel>(this);
  EventEmitter::Register<&NetWorthRewardController::OnStart>(this);
}

void NetWorthRewardController::OnStart(InitFurFinishEvent&) {
  const bool isCutShort = The<PropertyData>().gained > 0 || IsUncrowned();
  if (isCutShort && !std::exchange(isMakingUp, true)) Engine::Routines::Start(this, MakeUp());
}

Engine::Routine NetWorthRewardController::MakeUp() {
  do {
    co_await Engine::Until(IsCalmAtHome);
    co_await Engine::Seconds(1);
  } while (!IsCalmAtHome());
  isMakingUp = false;
  const int32_t gained = The<PropertyData>().gained;
  if (gained > 0) {
    EventEmitter::Emit(NetWorthEvent{.num = gained});
  } else if (IsUncrowned()) {
    Crown({});
  }
}

void NetWorthRewardController::OpenPanel(NetWorthEvent& event) {
  building = event.buildingId;
  screen.Open([num = event.num](UINetWorthRewardView& view) {
    Engine::Tweens::Start(view.tx_num, countTime, [label = view.tx_num, num](float part) {
      label->SetText(LanguageUtility::Number(static_cast<int64_t>(static_cast<double>(num) * part)));
    });
  });
}

void NetWorthRewardController::Confirm() {
  screen.Close();
  The<PropertyData>().SetGained(0);
  const auto* const row = Table<Tables::tProperty>::FindItemByID(building);
  const auto type = row ? row->type : PropertyType::Office;
  if (type == PropertyType::CarShop) {
    DialogController::DisplayDialog("talk_car_bought", {}, {}, [] { Crown(GoHome); });
  } else if (type == PropertyType::House && !The<PropertyModel>().IsBoughtBuilding(building)) {
    The<PropertyModel>().AddBought(building);
    DialogController::DisplayDialog("talk_house_bought", {}, {}, [] { Crown({}); });
  } else {
    Crown({});
  }
  EventEmitter::Emit(GetNumHostEvent());
}

template std::shared_ptr<Controller> Features::NewController<NetWorthRewardController>();

}  // namespace Nuvor::Game
