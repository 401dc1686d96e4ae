#pragma once

#include <map>

#include "building/BuildingTest.h"
#include "engine/render/TownPackage.h"
#include "people/PersonManager.h"
#include "people/figures/EntityEmployee.h"
#include "people/places/PlaceManager.h"

namespace Nuvor::Game {

// A house of one floor with one office for three, a property centre and one toilet with a single cubicle, all
// in a row. Time goes by as fast as the test wants.
class SmallHouse : public BuildingTest {
 protected:
  void SetUp() override;
  void TearDown() override;

  // By the number of the desk.
  Engine::Ref<EntityEmployee> Employ(uint32_t desk);
  Engine::Ref<EntityProperty> EmployHandyman(EntityType type = EntityType::Property);

  // Everything that the scene does every frame.
  void Pass(double seconds);
  virtual void OnStep() {}
  static void Load();
  template <class Test>
  bool PassUntil(Test&& test, double most = 60) {
    for (double passed = 0; passed < most && !test(); passed += step) Pass(step);
    return test();
  }
  // He wants to, badly.
  static void Urge(EntityEmployee& employee);

  static EntityPlace& Toilet() { return *PlaceManager::GetEntityPlace("Toilet_102"); }

  static constexpr double step = 0.1;
  float longestStep = 0;  // that anybody made in one frame, where he could be seen

 private:
  Engine::TownPackage package;
  std::map<uint32_t, Engine::Vector3> places;  // of everybody, a frame ago
};

}  // namespace Nuvor::Game
