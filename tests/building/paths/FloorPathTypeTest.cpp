/*
 * Checks the numbers that route names are turned into, with 0 for a name that isn't known, such as
 * Office_13. The numbers don't simply follow the room numbers: from the manager's room, offices 8
 * and 12 are four rooms apart, but their routes 111 and 116 are five apart.
 */
#include <gtest/gtest.h>

#include "building/paths/FloorPathType.h"

namespace Nuvor::Game {
namespace {

TEST(FloorPathType, KnowsRoutesByTheNamesOfTheirRooms) {
  for (const auto& [name, number] : std::initializer_list<std::pair<const char*, int>>{
           {"Office_1", 1},
           {"Office_1FixToTranslate", 13},
           {"Office_2", 1200},
           {"Office_12FixToTranslate", 2212},
           {"ManagerRoom_104ToOffice_8", 111},
           {"ManagerRoom_104ToOffice_12", 116},
           {"ManagerRoom_104ToGym_110", 123},
           {"PropertyCenter_100ToGym_110", 221},
           {"Gym_110FixToTranslate", 1103},
           {"TakeOutRack3ToTranslate3", 2313},
           {"DeliverTranslateToTranslate1", static_cast<int>(EFloorPathType::DeliverTranslateToTranslate1)},
           {"Circle7", static_cast<int>(EFloorPathType::Circle7)},
           {"Office_13", 0},
           {"None", 0}}) {
    EXPECT_EQ(static_cast<int>(FloorPathByName(name)), number) << name;
  }
}

}  // namespace
}  // namespace Nuvor::Game
