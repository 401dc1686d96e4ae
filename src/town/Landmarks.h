#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "town/UICityMapView.h"

namespace Nuvor::Game {

struct BuildingData;
class MapWindow;

// The buildings on the map, each under its sign. They go by their place: region by region, in the order of
// tProperty.
class Landmarks {
 public:
  // What a tap on a sign asks for, or on the building itself.
  struct Taps {
    std::function<void(size_t place)> look, enter, collect;
  };

  void Make(UICityMapView& newView, Taps newTaps);
  void ShowAll();
  void Show(size_t place);

  // As short as a sign needs it: 480K, 12.5K and 5.4M.
  static std::string ShortCash(uint32_t cash);

  size_t Count() const { return marks.size(); }
  BuildingData& BuildingAt(size_t place) const;
  Engine::Ref<Engine::Object> SignAt(size_t place) const { return marks[place].sign.root; }
  // None while clouds lie over it.
  std::optional<size_t> PlaceOf(uint32_t buildingId) const;
  // None when it isn't on the map.
  Engine::Ref<Engine::Object> SignOf(uint32_t buildingId) const;
  Engine::Ref<Engine::Object> HouseOf(uint32_t buildingId) const;

  // The sign of the great project that holds most, of those that can't earn any more until their cash is
  // collected. Null when there is none.
  Engine::Ref<Engine::Object> FullTill() const;
  // Anything that stands in an open region.
  bool CanBeSeen(const MapWindow& window) const;
  // In the world.
  Engine::Vector3 MiddleOf(size_t region) const;
  // What stands in a region pops up one after the other, and then its signs.
  void PopUp(size_t region, float after);
  void Settle();  // at once

  // The player looks at a building, or at none any more: its panel takes the place of the sign, and a great
  // project that isn't built yet can be seen as a plan.
  void LookAt(std::optional<size_t> place);
  // It has just been bought, built or improved.
  void Celebrate(size_t place);

 private:
  struct Mark {
    uint32_t buildingId = 0;
    size_t region = 0;
    CityMapBubble sign;
    Engine::Ref<Engine::Object> model;  // of a great project
    Engine::Ref<Engine::Object> look;   // what can be seen in any case: the house, or the project's lot
    Engine::Vector3 lookSize{1, 1, 1};
  };

  void Add(size_t region, uint32_t buildingId, const std::string& name);
  void TakeTaps(size_t place, const Engine::Object& building);
  void ShowSign(const CityMapBubble& sign, const BuildingData& building) const;
  static void ShowModel(Engine::Object& model, bool isBuilt, bool isPlanned);

  Engine::Ref<UICityMapView> view;
  Taps taps;
  std::vector<Mark> marks;
  std::optional<size_t> looked;
};

}  // namespace Nuvor::Game
