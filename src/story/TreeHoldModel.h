#pragma once

#include <cstdint>

namespace Nuvor::Game {

// Stories of employees. Nobody tells any yet.
class TreeHoldModel {
 public:
  static bool CheckEndInfo() { return false; }  // whether one has ended
  // An employee, by company and number of the desk, has told what was on his mind; or has left with it.
  static void FinishCondition(uint32_t /*conditionId*/, uint32_t /*companyId*/, uint32_t /*furIndex*/) {}
  static void RemoveExcute(uint32_t /*conditionId*/, uint32_t /*companyId*/, uint32_t /*furIndex*/) {}
};

}  // namespace Nuvor::Game
