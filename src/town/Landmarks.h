#pragma once

#include <functional>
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

  // The signs of a region come up one after the other, as soon as its clouds have parted.
  void PutUpSigns(size_t region);

  // A great project that isn't built yet can be seen as a plan.
  void ShowPlan(size_t place, bool isShown);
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
  void ShowSign(const Mark& mark, const BuildingData& building);

  Engine::Ref<UICityMapView> view;
  Taps taps;
  std::vector<Mark> marks;
};

}  // namespace Nuvor::Game
