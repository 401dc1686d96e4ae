#pragma once

#include "core/tables/GlobalTable.h"

namespace Nuvor::Game {

// What the month card brings, by global settings.
struct MonthCardTerms {
  static uint32_t Days() { return tGlobal::NumberOf(Setting::MonthCardDays); }
  static uint32_t DiamondsAtOnce() { return tGlobal::NumberOf(Setting::MonthCardAtOnce); }
  static uint32_t DiamondsPerDay() { return tGlobal::NumberOf(Setting::MonthCardPerDay); }
};

}  // namespace Nuvor::Game
