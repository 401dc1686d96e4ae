/*
 * Takes the player from the house to the town and back, and swaps the home parts of the main
 * screen for a return button meanwhile. LeaveFor opens the town and emits a ReturnBtnEvent;
 * OnLeave answers it by giving the button its target, and a tap ends in GoBack. A BackHostEvent
 * leads home without the button. All ways home leave the property visit before ShowHome.
 */
#include "mainscreen/ReturnButton.h"

#include "core/GamePlayer.h"
#include "core/events/CityEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/StoryEvents.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "people/street/CarController.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/ui/UIHelper.h"
#include "town/PropertyData.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;

// False when it was closed already.
bool Exit(SystemEntry system) {
  if (!ControllerManager::SystemIsOpened(system)) return false;
  ControllerManager::ExitSystem(system);
  return true;
}

// The car that the player has just bought comes to the gate.
void WelcomeCar() {
  EventEmitter::Emit(
      ActiveTreeHoleEvent{.eTreeHoldType = ETreeHoldType::BuyCar, .objectId = The<PropertyData>().bossCar});
  EventEmitter::Emit(FinishBuyCarEvent());
  CarController::NotifyNewCarComeToGate();
}

}  // namespace

void ReturnButton::Register() {
  EventEmitter::Register<&ReturnButton::OnLeave>(this);
  EventEmitter::Register<&ReturnButton::OnBack>(this);
}

void ReturnButton::LeaveFor(SystemEntry town, uint32_t building) {
  SceneSwitch::DisplaySceneSwitchClose([=] {
    PropertyVisit::Leave();
    ControllerManager::OpenIfClosed(town, static_cast<int32_t>(building));
    // If the town did not open, the clouds must part here. Without the event the main screen also
    // keeps its home parts.
    if (!ControllerManager::SystemIsOpened(town)) return SceneSwitch::SceneSwitchSetTriggerOpen();
    EventEmitter::Emit(ReturnBtnEvent{.currSystem = town, .lastSystem = SystemEntry::Host});
  });
}

void ReturnButton::ShowHome(bool isHome) {
  if (!view) return;
  view->bottom->SetActive(isHome);
  view->middle->SetActive(isHome);
  view->btnReturn->Owner().SetActive(!isHome);
  view->PowerBg->SetActive(isHome);
  // Sent in both directions, after the parts have been switched.
  EventEmitter::Emit(ShowAreaEvent());
}

void ReturnButton::OnLeave(ReturnBtnEvent& event) {
  if (!view) return;
  ShowHome(false);
  view->returnHome->SetActive(event.lastSystem == SystemEntry::Host);
  view->returnBack->SetActive(event.lastSystem != SystemEntry::Host);
  // Both systems are copied into the callback, since the tap comes after the event is gone.
  Framework::UIHelper::OnBack(view->btnReturn, [this, from = event.currSystem, to = event.lastSystem] {
    SceneSwitch::DisplaySceneSwitchClose([=, this] {
      SceneSwitch::SceneSwitchSetTriggerOpen();
      GoBack(from, to);
    });
  });
}

void ReturnButton::GoBack(SystemEntry from, SystemEntry to) {
  // Closing comes first for either target. Whether there was anything to close decides below if
  // coming home also emits OpenCashPackageEvent.
  const bool wasOpen = Exit(from);
  if (to == SystemEntry::Host) {
    PropertyVisit::Leave();
    ShowHome(true);
    if (!wasOpen) return;
    return EventEmitter::Emit(OpenCashPackageEvent{.isByMap = true});
  }
  // When the target is open already, closing the system in front of it was enough, and no new
  // event goes out.
  if (ControllerManager::SystemIsOpened(to)) return;
  ControllerManager::OpenSystem(to);
  // From there the next way back leads home.
  EventEmitter::Emit(ReturnBtnEvent{.currSystem = SystemEntry::CityMap, .lastSystem = SystemEntry::Host});
  EventEmitter::Emit(ResumeBoundsEvent());
}

// A tap on the house itself leads home at once, everything else behind clouds.
void ReturnButton::OnBack(BackHostEvent& event) {
  const SystemEntry from = event.currSystem;
  if (event.byClickBuilding != 0) {
    Exit(from);
    PropertyVisit::Leave();
    ShowHome(true);
  } else {
    // The event's fields are copied for the time behind the clouds. The car comes last, when the
    // home parts are back.
    SceneSwitch::DisplaySceneSwitchClose([this, from, hasNewCar = event.doCarAni] {
      SceneSwitch::SceneSwitchSetTriggerOpen();
      Exit(from);
      PropertyVisit::Leave();
      ShowHome(true);
      if (hasNewCar) WelcomeCar();
    });
  }
}

}  // namespace Nuvor::Game
