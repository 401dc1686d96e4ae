#pragma once

#include <memory>
#include <string>
#include <vector>

#include "people/places/EntityPlace.h"

namespace Nuvor::Game {

// The facilities of the building, in the order of its scene.
class PlaceManager {
 public:
  // The scene stands, furniture comes after this.
  static void Init();
  // Every frame.
  static void OnUpdate();
  // The scene is left.
  static void OnRelease() { places.clear(); }

  static const std::vector<std::unique_ptr<EntityPlace>>& listEntityPlace() { return places; }
  static Engine::Ref<EntityPlace> GetEntityPlace(const std::string& roomName);
  // The first one of its kind: on a floor, or anywhere.
  static Engine::Ref<EntityPlace> GetCloestEntityPlace(EPlaceType type, int32_t floor, bool ignoreFloor);

 private:
  static inline std::vector<std::unique_ptr<EntityPlace>> places;
};

}  // namespace Nuvor::Game
