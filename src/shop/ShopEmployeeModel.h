#pragma once

#include "core/EnumDefine.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// Helpers hired in the shop. There are none yet.
class ShopEmployeeModel {
 public:
  // What they add together: a fraction of the rent, hours, points of mood.
  static inline Engine::OrderedMap<EnumDefine::ValueProperty, float> ShopEmployeePropertys;
  // What each of them adds to the rent, as a fraction.
  static inline Engine::OrderedMap<uint32_t, float> ShopEmployeeIncome;
};

}  // namespace Nuvor::Game
