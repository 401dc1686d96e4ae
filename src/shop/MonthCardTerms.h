#pragma once

#include "core/tables/GlobalTable.h"

namespace Nuvor::Game {

// What the month card brings, by global settings.
struct MonthCardTerms {
  static uint32_t Days() { return tGlobal::NumberOf(63); }
  static uint32_t DiamondsAtOnce() { return tGlobal::NumberOf(64); }
  static uint32_t DiamondsPerDay() { return tGlobal::NumberOf(65); }
};

}  // namespace Nuvor::Game
