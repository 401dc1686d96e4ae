#pragma once

#include <cstdint>

#include "core/tables/CityTables.h"

namespace Nuvor::Game {

struct BuildingData;

// The town's great projects. Each gives more power, more mood or cash, the more the higher its level. And
// what houses and cars are worth.
class GreatBuildingController {
 public:
  using Bonus = ProjectBonus;
  // Whether it stands and gives that.
  static bool Gives(const BuildingData& building, Bonus bonus);

  static int32_t GetBuildingPower();
  static int32_t GetBuildingMood();  // for every employee

  // At each start of the building's scene, and when a project was built: from then on cash comes every two
  // minutes.
  static void Init() { CashEarnTimer(); }
  static void CashEarnTimer();
  // Pays a part of it for the seconds without the player.
  static void OfflineCash(double time);

  // Whether it holds as much cash as it can; and how many do.
  static bool IsTillFull(const BuildingData& building);
  static int32_t FullTills();

  static int32_t GetAllHouseNetWorth();
  static int32_t GetAllCarNetWorth();
};

}  // namespace Nuvor::Game
