#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "building/scene/RoomMarks.h"
#include "people/figures/Commuter.h"
#include "people/places/FoodQueue.h"

namespace Nuvor::Game {

// A room as it stands in the scene: places for furniture, marks, and everybody who works there.
class RoomEntity : public Engine::Referable {
 public:
  // From a place where somebody is to a place that they look at.
  struct Stand {
    Engine::Vector3 position, face;
  };

  // Takes the room's node, and asks for its marks. `ready` is called when they hang there.
  void InitEntity(Engine::Ref<Engine::Object> node, const std::string& sceneName, const std::string& roomName,
                  std::function<void()> ready);
  bool IsReady() const { return isReady; }

  // The object that furniture of this category and number stands on; none when the room has no such place.
  Engine::Ref<Engine::Object> FindPlace(uint32_t category, uint32_t index) const;
  // Where somebody works there; nothing as long as there is no furniture, or none to work at.
  std::optional<Stand> GetFurWorkPos(uint32_t category, uint32_t index) const;
  // Where the room is repaired.
  std::optional<Stand> GetPowerBoxPos() const;

  // Lights its lamps, or puts them out; people and furniture that come later want it again.
  void SetLamps(bool areOn);
  bool AreLampsOn() const { return areLampsOn; }
  // Of those who work here.
  bool IsAnybodyInside() const;

  // Who works at a place; none when nobody does.
  Engine::Ref<Commuter> HasEntityPreson(uint32_t category, uint32_t furIndex) const;
  void RemoveEntityPerson(const Engine::Ref<Commuter>& person);

  Engine::Ref<Engine::Object> RoomTrans;  // its node in the scene
  RoomMarks marks;
  // Everybody who has a place here, present or not.
  std::vector<Engine::Ref<Commuter>> ListEntityPreson;
  FoodQueue food;  // who goes to fetch his

 private:
  Engine::Ref<Engine::Object> shell;  // walls, floor and what hangs there
  bool isReady = false, areLampsOn = true;
  Engine::Scope life;
};

}  // namespace Nuvor::Game
