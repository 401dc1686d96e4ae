#pragma once

#include <array>

#include "core/EnumDefine.h"
#include "core/Model.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// Helpers from the shop, who each add something for good.
class ShopEmployeeModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override { ReCaculateShopEmployeeProperty(); }

  bool IsHired(uint32_t id) const;
  // False, and the helper's worth in diamonds, for one who is hired already.
  bool GetNewShopEmployee(uint32_t id);

  // What all of them add together: a fraction of the rent, hours, points of mood, percent.
  float ShopEmployeePropertys(EnumDefine::ValueProperty kind) const;
  // What each of them adds to the rent, as a fraction.
  const Engine::OrderedMap<uint32_t, float>& ShopEmployeeIncome() const { return incomes; }

  // From the save and the tables.
  void ReCaculateShopEmployeeProperty();

 private:
  std::array<float, static_cast<size_t>(EnumDefine::ValueProperty::Total)> sums{};
  Engine::OrderedMap<uint32_t, float> incomes;
};

}  // namespace Nuvor::Game
