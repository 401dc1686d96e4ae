#pragma once

#include <functional>

#include "core/wallet/PriceButton.h"
#include "town/UICityMapView.h"

namespace Nuvor::Game {

struct BuildingData;
namespace Tables {
struct tProperty;
}

// Tells of one building of the map, and lets the player do what fits it.
class BuildingPanel {
 public:
  struct Deeds {
    std::function<void()> buy, move, enter, closed;
  };

  void Init(UICityMapView& newView, Deeds newDeeds);
  // Points to the building's sign.
  void Open(const BuildingData& building, const Engine::Object& sign);
  // Something was bought.
  void Refresh(const BuildingData& building);
  void Close();
  // An office that the company could move to. Its panel is larger: it shows what one gains.
  static bool IsNextHouse(const BuildingData& building);
  bool IsOpen() const { return view && view->info.root->IsSwitchedOn(); }

 private:
  void ShowNextHouse(const Tables::tProperty& row);
  void ShowWay(const BuildingData& building);

  Engine::Ref<UICityMapView> view;
  Deeds deeds;
  PriceButton price;
  std::string obstacle;  // to going there, in the player's words
};

}  // namespace Nuvor::Game
