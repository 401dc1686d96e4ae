#pragma once

#include "mall/MallModel.h"
#include "mall/stores/StoreEntity.h"
#include "people/SmallHouse.h"

namespace Nuvor::Game {

// A kitchen beside the small house, with soup and rice. It has a post for a cook at once and another for 10
// stars. Three people in the house get hungry.
class SmallMall : public SmallHouse {
 protected:
  static constexpr uint32_t kitchen = 105101, soup = 107001, rice = 107002, cake = 107003;
  static constexpr uint32_t steamy = 4101, kettle = 4102;

  void SetUp() override;
  void TearDown() override;
  void OnStep() override;

  static MallModel& Mall() { return The<MallModel>(); }
  static StoreEntity& Kitchen();
  static void Open();
  static uint32_t Order(std::vector<uint32_t> dishes);
  // By the game's clock.
  void PassHours(double hours) { Pass(hours * 120); }
};

}  // namespace Nuvor::Game
