#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "town/UICityMapView.h"

namespace Nuvor::Game {

struct BuildingData;

// The buildings on the map, each under its sign. They go by their place: region by region, in the order of
// tProperty.
class Landmarks {
 public:
  // What a tap on a sign asks for.
  struct Taps {
    std::function<void(size_t place)> look, enter, collect;
  };

  void Make(UICityMapView& newView, Taps newTaps);
  void ShowAll();
  void Show(size_t place);

  size_t Count() const { return marks.size(); }
  BuildingData& BuildingAt(size_t place) const;
  Engine::Ref<Engine::Object> SignAt(size_t place) const { return marks[place].sign.root; }
  Engine::Ref<Engine::Object> SignOf(uint32_t buildingId) const;  // none when it isn't on the map

  // The signs of a region come up one after the other, as soon as its clouds have parted.
  void PutUpSigns(size_t region);

  // The player looks at a building, or at none any more: its panel takes the place of the sign, and a great
  // project that isn't built yet can be seen as a plan.
  void LookAt(std::optional<size_t> place);
  // It has just been built or improved.
  void Celebrate(size_t place);

 private:
  struct Mark {
    uint32_t buildingId = 0;
    size_t region = 0;
    CityMapBubble sign;
    Engine::Ref<Engine::Object> model;  // of a great project
  };

  void Add(size_t region, uint32_t buildingId, const std::string& name);
  void ShowSign(const CityMapBubble& sign, const BuildingData& building) const;
  static void ShowModel(Engine::Object& model, bool isBuilt, bool isPlanned);

  Engine::Ref<UICityMapView> view;
  Taps taps;
  std::vector<Mark> marks;
  std::optional<size_t> looked;
};

}  // namespace Nuvor::Game
