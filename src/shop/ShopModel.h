#pragma once

#include <cstdint>

#include "core/Model.h"

namespace Nuvor::Game {

// What the player has bought, and what that gives day by day. Nothing yet.
class ShopModel : public Model {
 public:
  using Model::Model;

  bool IsMonthlyPassValid() const { return false; }
  bool IsDailyGet() const { return false; }  // today's gift of the month card was taken
  void NewDayInMonthCard(int32_t /*days*/) {}

  // The weekly ladder of packs: days since it began, minutes played today.
  int32_t CashPackPassDays = 0;
  void AddCashPackageDays(int32_t /*days*/) {}
  void SetCashPackageLevel(int32_t /*level*/) {}
  void ClearCashGift() {}
  int32_t GetCashPackageTime() const { return 0; }
  void SetCashPackageTime(int32_t /*minutes*/) {}
};

}  // namespace Nuvor::Game
