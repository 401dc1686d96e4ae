#pragma once

#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "town/Arrival.h"
#include "town/BuildingPanel.h"
#include "town/Landmarks.h"
#include "town/MapRegions.h"
#include "town/MapWindow.h"
#include "town/MovingOut.h"
#include "town/NewRegion.h"
#include "town/UICityMapView.h"

namespace Nuvor::Game {

struct NewAreaEvent;
struct RefreshAreaBubbleEvent;
namespace Tables {
struct tRoomList;
}

// The town from above: its regions open one after the other, and what stands there can be bought, improved
// and entered.
class CityMapController final : public Controller {
 public:
  CityMapController();

  void OnRegisterPersistentEvent() override;
  // With a tProperty id that building's panel opens. Else the map shows a region that can be opened or a full
  // till, or stays where the player left it, unless nothing is to be seen there.
  void OnStartup(int32_t wantedBuilding) override;
  void OnExited() override;

 private:
  void Init(UICityMapView& view);
  void ShowCityMap();
  void TellFree();
  void TurnTo(uint32_t wantedBuilding);

  // --- The building at a place of the map, by its sign or its panel
  void OpenInfo(size_t place);
  void Buy();
  void MoveHere();
  void Leave(const Tables::tRoomList& house);
  void Go(const BuildingData& building);
  void GetBuildingCash(size_t place);
  void TellChange(size_t place);

  void GoHome();
  void OnArea(NewAreaEvent& event);
  void OnBuilding(RefreshAreaBubbleEvent& event);

  MapWindow window;
  Landmarks landmarks;
  MapRegions regions;
  NewRegion newRegion;
  BuildingPanel panel;
  MovingOut movingOut;
  Arrival arrival;
  bool isNew = false;     // the screen, not yet seen
  bool hasMoved = false;  // the company, since the map was open last
  size_t selected = 0;    // whose panel was opened last
  Framework::Screen<UICityMapView> screen{eVIEW_ID::CITYMAP_VIEW, SystemEntry::CityMap,
                                          [this](UICityMapView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
