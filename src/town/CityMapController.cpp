/*
 * Drives the town map: it opens the screen, decides where the map is turned to, and answers what
 * the player does with a building. Buildings are addressed by their place among the landmarks, and
 * the selected place links the info panel to purchases and moves. Trades are left to
 * BuildingTrade, after which events and the landmarks bring the map up to date. Leaving goes
 * through the scene switch, either home or to the company's new office.
 */
#include "town/CityMapController.h"

#include "building/FloorData.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/CityEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/app/Input.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/ui/UIHelper.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {

using FirmWare::ULogger, Framework::EventEmitter, Framework::UIHelper;

CityMapController::CityMapController() {
  screen.EachSecond([this](UICityMapView&) { ShowCityMap(); });
  // If the screen cannot open, the player is sent back to the host, and the switch is told to open
  // just as it is after a successful start.
  screen.OnFailed([] {
    EventEmitter::Emit(BackHostEvent{.currSystem = SystemEntry::CityMap, .byClickBuilding = 1});
    SceneSwitch::SceneSwitchSetTriggerOpen();
  });
}

void CityMapController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&CityMapController::OnArea>(this);
  EventEmitter::Register<&CityMapController::OnBuilding>(this);
}

// The building id to open, or 0 for none. With 0 the map is reported as free at once; otherwise
// the panel reports it when it closes.
void CityMapController::OnStartup(int32_t wantedBuilding) {
  Controller::OnStartup(wantedBuilding);
  screen.Open([this, wantedBuilding](UICityMapView& view) {
    view.farewell->SetActive(false);
    view.skip->Owner().SetActive(false);
    window.StepBack();
    newRegion.End();
    TurnTo(static_cast<uint32_t>(wantedBuilding));
    if (wantedBuilding == 0) TellFree();
    SceneSwitch::SceneSwitchSetTriggerOpen();
  });
}

void CityMapController::OnExited() {
  Controller::OnExited();
  panel.Close();
  screen.Close();
}

// The flag makes TurnTo treat a newly made view as a first visit. The window and landmarks are set
// up before the new region, which is given both.
void CityMapController::Init(UICityMapView& view) {
  isNew = true;
  window.Init(view.MapSR);
  regions.Init(view);
  landmarks.Make(view, {.look = [this](size_t place) { OpenInfo(place); },
                        .enter = [this](size_t place) { Go(landmarks.BuildingAt(place)); },
                        .collect = [this](size_t place) { GetBuildingCash(place); }});
  newRegion.Init(view, window, landmarks);
  movingOut.Init(view, window);
  panel.Init(view, {.buy = [this] { Buy(); },
                    .move = [this] { MoveHere(); },
                    .enter = [this] { Go(landmarks.BuildingAt(selected)); },
                    .closed =
                        [this] {
                          landmarks.LookAt({});
                          TellFree();
                        }});
  UIHelper::OnClose(view.BtnClose, [this] { GoHome(); });
}

// Runs every second while the screen is open, and at once when a region is added.
void CityMapController::ShowCityMap() {
  window.Fit();
  regions.Show(newRegion.Showing());
  landmarks.ShowAll();
}

// Nothing lies over it any more.
void CityMapController::TellFree() {
  // The panel's closing leads here too, so the screen is checked first.
  if (screen) UIHelper::TellShown(eVIEW_ID::CITYMAP_VIEW, screen->MapSR->Owner());
}

// To what the player comes for, or what the red dot on the way here is about.
void CityMapController::TurnTo(uint32_t wantedBuilding) {
  // Both flags are taken and cleared before any return, so they count for this arrival only.
  const bool isFirst = std::exchange(isNew, false), isElsewhere = std::exchange(hasMoved, false);
  if (const auto wanted = landmarks.PlaceOf(wantedBuilding)) return OpenInfo(*wanted);
  auto reason = regions.Opener();
  if (!reason) reason = landmarks.FullTill();
  // A reason that is already in sight leaves the map where it is, and the company is not looked
  // for either.
  if (reason) {
    if (!window.Shows(*reason)) window.SetCenter(*reason);
    return;
  }
  const auto company = landmarks.SignOf(The<FloorData>().BuildingId);
  // On a later visit the map stays as the player left it while some landmark is in sight, even if
  // the company is not. After a move the company is centred in either case.
  const bool isLost = !landmarks.CanBeSeen(window) || (isFirst && company && !window.Shows(*company));
  if (company && (isElsewhere || isLost)) window.SetCenter(*company);
}

// --- Looking at a building

void CityMapController::OpenInfo(size_t place) {
  selected = place;
  // The larger panel needs the room above.
  const float below = BuildingPanel::IsNextHouse(landmarks.BuildingAt(place)) ? 350 : 0;
  window.MoveToCenter(landmarks.SignAt(place)->WorldPosition(), {.below = below}, [this, place] {
    // The map takes time to move. If another building was chosen meanwhile, or the screen is gone,
    // this earlier request is dropped.
    if (!screen || place != selected) return;
    panel.Open(landmarks.BuildingAt(place), *landmarks.SignAt(place));
    landmarks.LookAt(place);
  });
}

// --- What the player does with it

void CityMapController::Buy() {
  const BuildingData& building = landmarks.BuildingAt(selected);
  // BuildingTrade checks everything itself, so a refusal leaves the map and panel untouched.
  if (!BuildingTrade::Buy(building.buildingId)) return;
  ULogger::Dbg(0, "town: {0} bought, level {1}", building.buildingId, building.buildingLv);
  TellChange(selected);
  panel.Refresh(building);
  landmarks.Celebrate(selected);
}

void CityMapController::MoveHere() {
  // Both ids are read first, because MoveTo replaces the company's building id.
  const uint32_t id = landmarks.BuildingAt(selected).buildingId, from = The<FloorData>().BuildingId;
  if (!BuildingTrade::MoveTo(id)) return;
  ULogger::Dbg(0, "town: the company moves from {0} to {1}", from, id);
  // Makes the next arrival on the map centre the new office.
  hasMoved = true;
  panel.Close();
  newRegion.End();
  landmarks.ShowAll();
  arrival.Prepare(from, id);
  // The row is sure to be found, as MoveTo refuses a building that is not in the room list.
  movingOut.Begin(landmarks.HouseOf(from),
                  [this, id] { Leave(*Table<Tables::tRoomList>::FindItemByID(id)); });
}

void CityMapController::Leave(const Tables::tRoomList& house) {
  AudioT::PlayMusic(0);
  // The office has the same id in the property table, which supplies the picture for the journey.
  const auto* const target = Table<Tables::tProperty>::FindItemByID(house.id);
  SceneSwitch::Travel("Icon/" + target->icon, [this] { arrival.Begin(); });
  EventEmitter::Emit(ChangeFloorSceneEvent{.floorName = house.scene_name, .floorId = house.id});
  SceneSwitch::DisplaySceneSwitchClose(
      [] { EventEmitter::Emit(BackHostEvent{.currSystem = SystemEntry::CityMap, .byClickBuilding = 1}); });
}

// An office leads back to the host, a house or car shop to its own scene. For other kinds only the
// panel closes.
void CityMapController::Go(const BuildingData& building) {
  ULogger::Dbg(0, "town: the player goes to {0}", building.buildingId);
  panel.Close();
  if (building.IsA(PropertyType::Office))
    return EventEmitter::Emit(BackHostEvent{.currSystem = SystemEntry::CityMap});
  if (building.IsA(PropertyType::House) || building.IsA(PropertyType::CarShop)) PropertyVisit::GoTo(building);
}

void CityMapController::GetBuildingCash(size_t place) {
  const BuildingData& building = landmarks.BuildingAt(place);
  ULogger::Dbg(0, "town: {0} cash collected from {1}", building.cash, building.buildingId);
  // Holds the place rather than the building, as it may be run later, when the purse has been
  // dealt with. It clears the cash, then brings the red dot and the sign up to date.
  const auto empty = [this, place] {
    The<CityMapModel>().ResetBuildingCash(landmarks.BuildingAt(place).buildingId);
    EventEmitter::Emit(MapRedPointEvent{.count = The<CityMapModel>().CountWaiting()});
    TellChange(place);
  };
  // When the purse asks first, it has been given the emptying step and nothing is paid out here.
  if (FullPurse::AsksFirst(empty)) return;
  // The cash must be added before it is reset, or the amount would be lost.
  BagController::AddItem(EAddWay::Building, BagController::id_SOURCE_CASH, landmarks.BuildingAt(place).cash,
                         Engine::Input::Position());
  empty();
}

// The event carries its own copy of the building, so later changes to the original do not reach a
// listener that keeps it.
void CityMapController::TellChange(size_t place) {
  EventEmitter::Emit(
      RefreshAreaBubbleEvent{.Index = static_cast<uint32_t>(place),
                             .buildingData = std::make_shared<BuildingData>(landmarks.BuildingAt(place))});
}

void CityMapController::OnBuilding(RefreshAreaBubbleEvent& event) {
  if (screen && event.Index < landmarks.Count()) landmarks.Show(event.Index);
}

// The new region is shown first, because ShowCityMap passes its state on to the regions.
void CityMapController::OnArea(NewAreaEvent& event) {
  if (!screen || event.Index >= screen->ListAreaNode.size()) return;
  newRegion.Show(event.Index);
  ShowCityMap();
}

// --- The way back

void CityMapController::GoHome() {
  SceneSwitch::DisplaySceneSwitchClose([] {
    SceneSwitch::SceneSwitchSetTriggerOpen();
    // The map may have been left while the switch was closing. The switch is told to open before
    // this check, so that it does so in both cases.
    if (!ControllerManager::SystemIsOpened(SystemEntry::CityMap)) return;
    ControllerManager::ExitSystem(SystemEntry::CityMap);
    EventEmitter::Emit(BackHostEvent{.currSystem = SystemEntry::CityMap, .byClickBuilding = 1});
    EventEmitter::Emit(OpenCashPackageEvent{.isByMap = true});
  });
}

template std::shared_ptr<Controller> Features::NewController<CityMapController>();

}  // namespace Nuvor::Game
