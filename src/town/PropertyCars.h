#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Scope.h"
#include "engine/render/Picture.h"
#include "engine/scene/Template.h"
#include "foundation/loop/LoopAdaptor.h"
#include "town/CarEntity.h"

namespace Nuvor::Game {

// The cars in a house or car shop. A tap chooses one, whose card then opens; a tap beside them chooses none.
class PropertyCars : public Engine::Referable {
 public:
  static constexpr int none = -1;
  // Which picture of a car stands in its place.
  using Look = std::string Tables::tCar::*;

  explicit PropertyCars(Look look) : look(look) {}

  // By tCar ids, from the first place of the scene on; 0 leaves a place free. `ready` is called when they
  // stand there.
  void Show(const Engine::Object& house, const std::vector<uint32_t>& ids, std::function<void()> ready);
  void Clear();

  std::vector<CarEntity> cards;  // by place; none before they stand there

  void Choose(int place);  // or none
  // Who was chosen before, and who is now.
  std::function<void(int before, int now)> onChosen;

  // Takes a car away on the road that begins at its place. Until Rest no other one can be chosen.
  void DriveOff(int place, std::function<void()> arrived);
  void Rest() { driving = none; }
  // None while all of them stand.
  Engine::Ref<Engine::Object> Driving() const;

 private:
  void AddCar(int place, const Engine::Asset<Engine::Template>& model);
  void OnUpdate(Framework::LoopAdaptor&);

  const Look look;
  Engine::Scope visit;
  std::vector<Engine::Ref<Engine::Picture>> bodies;  // by place
  int chosen = none, driving = none;
  Engine::Vector3 last{0, 0, 0};  // where the driving one was in the frame before
};

}  // namespace Nuvor::Game
