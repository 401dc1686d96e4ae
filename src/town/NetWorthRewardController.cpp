/*
 * Shows the worth gained by a purchase and leads from there into the story. A NetWorthEvent opens
 * the panel, its button runs Confirm, and after the talk about the purchase Crown adds the talk
 * for the richest player. Crown ends in MakeUpLater, which starts a routine if a sum is
 * unconfirmed or the cheers are still due. The same routine starts after InitFurFinishEvent, so
 * both ways share the gained sum in PropertyData and the heard talks in DialogData.
 */
#include "town/NetWorthRewardController.h"

#include <algorithm>
#include <utility>

#include "building/camera/FloorCamera.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/tables/Table.h"
#include "engine/base/Contains.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideStage.h"
#include "phone/PhoneModel.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/text/LanguageUtility.h"
#include "story/DialogController.h"
#include "story/DialogData.h"
#include "town/CheeringCrowd.h"
#include "town/CityMapData.h"
#include "town/PropertyData.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::LanguageUtility;

const SoundId rewardSound{6};
constexpr float countTime = 0.8f;  // seconds

// Home, where the new car drives up. The view goes back while clouds hide it.
void GoHome() {
  if (!ControllerManager::SystemIsOpened(SystemEntry::Carshop)) return;
  SceneSwitch::DisplaySceneSwitchClose([] {
    EventEmitter::Emit(ResumeBoundsEvent());
    EventEmitter::Emit(BackHostEvent{.currSystem = SystemEntry::Carshop, .doCarAni = true});
  });
}

// Both are among the talks that the player has heard.
constexpr const char *crowning = "talk_first", *cheers = "cheers_first";

bool HasHeard(const char* talk) { return Engine::Contains(The<DialogData>().heard, talk); }

// He has become the richest in town, and nobody has cheered yet.
bool IsUncelebrated() { return !HasHeard(cheers) && The<PhoneModel>().IsFirst(); }

bool IsCalmAtHome() {
  return GuideStage::MayAsk() && GuideStage::IsHouseSeen() && !GuideStage::IsScreenOpen() &&
         !FloorCamera::IsLockCamera();
}

}  // namespace

void NetWorthRewardController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&NetWorthRewardController::OpenPanel>(this);
  EventEmitter::Register<&NetWorthRewardController::OnStart>(this);
}

void NetWorthRewardController::OnStart(InitFurFinishEvent&) { MakeUpLater(); }

void NetWorthRewardController::MakeUpLater() {
  const bool isLeft = The<PropertyData>().gained > 0 || IsUncelebrated();
  // The flag is raised only when something is left to do, and its old value tells whether a
  // routine is waiting already. However often this is called, one routine waits at a time.
  if (isLeft && !std::exchange(isMakingUp, true)) Engine::Routines::Start(this, MakeUp());
}

Engine::Routine NetWorthRewardController::MakeUp() {
  do {
    co_await Engine::Until(IsCalmAtHome);
    // Calm has to hold at both ends of this second. If a screen has opened meanwhile, the wait
    // starts again.
    co_await Engine::Seconds(1);
  } while (!IsCalmAtHome());
  // Lowered before anything is shown, because Crown comes back to MakeUpLater and a raised flag
  // would keep it from starting the next round.
  isMakingUp = false;
  // Read again after the wait, during which the player may have confirmed the panel. The sum goes
  // before the cheers, since its panel leads on to Crown anyway.
  const int32_t gained = The<PropertyData>().gained;
  if (gained > 0) {
    EventEmitter::Emit(NetWorthEvent{.num = gained});
  } else if (IsUncelebrated()) {
    HasHeard(crowning) ? Celebrate() : Crown({});
  }
}

// The talk comes at once, the cheers when the player sees the house.
void NetWorthRewardController::Crown(std::function<void()> finish) {
  const auto end = [this, finish = std::move(finish)] {
    if (finish) finish();
    MakeUpLater();
  };
  The<PhoneModel>().IsFirst() ? DialogController::DisplayOnce(crowning, end) : end();
}

void NetWorthRewardController::Celebrate() {
  // Noted before the crowd comes, so that IsUncelebrated is false from here on and MakeUpLater
  // doesn't ask for the cheers again.
  The<DialogData>().AddHeard(cheers);
  CheeringCrowd::Come();
}

void NetWorthRewardController::OpenPanel(NetWorthEvent& event) {
  // Kept for Confirm, which runs only when the player taps the button and no longer has the event.
  building = event.buildingId;
  AudioT::PlayGeneralAudio(rewardSound);
  screen.Open([num = event.num](UINetWorthRewardView& view) {
    Engine::Tweens::Start(view.tx_num, countTime, [label = view.tx_num, num](float part) {
      // A sum of 5000 shows 2500 half way. It is multiplied as a double, because a float can't
      // hold every whole number above 16,777,216.
      label->SetText(LanguageUtility::Number(static_cast<int64_t>(static_cast<double>(num) * part)));
    });
  });
}

void NetWorthRewardController::Confirm() {
  screen.Close();
  // Set to 0 before Crown, or MakeUp would open the panel again for the same sum. Until the tap it
  // stays, and so can still be made up for.
  The<PropertyData>().SetGained(0);
  const auto* const row = Table<Tables::tProperty>::FindItemByID(building);
  // An id without a row counts as an office, which leads to the last branch: no talk about the
  // purchase.
  const auto type = row ? row->type : PropertyType::Office;
  if (type == PropertyType::CarShop) {
    DialogController::DisplayDialog("talk_car_bought", {}, {}, [this] { Crown(GoHome); });
  } else if (type == PropertyType::House && !The<PropertyModel>().IsBoughtBuilding(building)) {
    // Entered before the talk, so the talk isn't needed for the house to count as bought.
    The<PropertyModel>().AddBought(building);
    DialogController::DisplayDialog("talk_house_bought", {}, {}, [this] { Crown({}); });
  } else {
    Crown({});
  }
  EventEmitter::Emit(GetNumHostEvent());
}

// Puts this specialization's code into this translation unit, so that code elsewhere can link to
// it from the declaration alone.
template std::shared_ptr<Controller> Features::NewController<NetWorthRewardController>();

}  // namespace Nuvor::Game
