#pragma once

#include "core/Controller.h"
#include "presentation/Screen.h"
#include "town/BuildingPanel.h"
#include "town/Landmarks.h"
#include "town/MapRegions.h"
#include "town/UICityMapView.h"

namespace Nuvor::Game {

struct NewAreaEvent;
struct RefreshAreaBubbleEvent;

// The town from above: its regions open one after the other, and what stands there can be bought, improved
// and entered.
class CityMapController final : public Controller {
 public:
  CityMapController();

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UICityMapView& view);
  void ShowCityMap();

  // --- The building at a place of the map, by its sign or its panel
  void OpenInfo(size_t place);
  void MoveToCenter(const Engine::Object& target, Engine::Delegate<void()> arrived);
  Engine::Vector2 FromCenter(const Engine::Object& target) const;
  void LookAtCompany();
  void Buy();
  void MoveHere();
  void Go(const BuildingData& building);
  void GetBuildingCash(size_t place);
  void TellChange(size_t place);

  void GoHome();
  void OnBackKey();
  void OnArea(NewAreaEvent& event);
  void OnBuilding(RefreshAreaBubbleEvent& event);

  Landmarks landmarks;
  MapRegions regions;
  BuildingPanel panel;
  bool isNew = false;   // the screen, not yet seen
  size_t selected = 0;  // whose panel was opened last
  Framework::Screen<UICityMapView> screen{eVIEW_ID::CITYMAP_VIEW, SystemEntry::CityMap,
                                          [this](UICityMapView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
