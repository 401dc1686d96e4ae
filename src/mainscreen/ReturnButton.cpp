#include "mainscreen/ReturnButton.h"

#include "building/SceneSwitch.h"
#include "core/ControllerManager.h"
#include "core/EventCollection.h"
#include "core/GamePlayer.h"
#include "features/PropertyModel.h"
#include "foundation/EventEmitter.h"
#include "people/CarController.h"
#include "presentation/UIHelper.h"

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
  if (!std::exchange(EventCollection::BackHostEvent.doCarAni, false)) return;
  EventCollection::ActiveTreeHoleEvent.eTreeHoldType = ETreeHoldType::BuyCar;
  EventCollection::ActiveTreeHoleEvent.objectId =
      GamePlayer::MainPlayer()->GetModel<PropertyModel>()->BossCar();
  EventEmitter::Emit(EventCollection::ActiveTreeHoleEvent);
  EventEmitter::Emit(EventCollection::finishBuyCarEvent);
  CarController::NotifyNewCarComeToGate();
}

}  // namespace

void ReturnButton::Register() {
  EventEmitter::Register<&ReturnButton::OnLeave>(this);
  EventEmitter::Register<&ReturnButton::OnBack>(this);
}

void ReturnButton::ShowHome(bool isHome) {
  if (!view) return;
  view->bottom->SetActive(isHome);
  view->middle->SetActive(isHome);
  view->btnReturn->Owner().SetActive(!isHome);
}

void ReturnButton::OnLeave(ReturnBtnEvent& event) {
  if (!view) return;
  ShowHome(false);
  Framework::UIHelper::OnButton(view->btnReturn, [this, from = event.currSystem, to = event.lastSystem] {
    SceneSwitch::DisplaySceneSwitchClose([=, this] {
      SceneSwitch::SceneSwitchSetTriggerOpen();
      GoBack(from, to);
    });
  });
}

void ReturnButton::GoBack(SystemEntry from, SystemEntry to) {
  const bool wasOpen = Exit(from);
  if (to == SystemEntry::Host) {
    ShowHome(true);
    EventEmitter::Emit(EventCollection::ShowAreaEvent);
    if (!wasOpen) return;
    EventCollection::openCashPackageEvent.isByMap = true;
    return EventEmitter::Emit(EventCollection::openCashPackageEvent);
  }
  if (ControllerManager::SystemIsOpened(to)) return;
  ControllerManager::OpenSystem(to);
  // From there the next way back leads home.
  EventCollection::ReturnBtnEvent.currSystem = SystemEntry::CityMap;
  EventCollection::ReturnBtnEvent.lastSystem = SystemEntry::Host;
  EventEmitter::Emit(EventCollection::ReturnBtnEvent);
  EventEmitter::Emit(EventCollection::ResumeBoundsEvent);
}

// A tap on the house itself leads home at once, everything else behind clouds.
void ReturnButton::OnBack(BackHostEvent& event) {
  const SystemEntry from = event.currSystem;
  if (std::exchange(event.byClickBuilding, 0) != 0) {
    Exit(from);
    ShowHome(true);
  } else {
    SceneSwitch::DisplaySceneSwitchClose([this, from] {
      SceneSwitch::SceneSwitchSetTriggerOpen();
      Exit(from);
      ShowHome(true);
      WelcomeCar();
    });
  }
  EventEmitter::Emit(EventCollection::ShowAreaEvent);
}

}  // namespace Nuvor::Game
