#pragma once

namespace Builder {

// Measures that all houses share, in units of the world. The origin of a house is the middle of its lift at
// the front edge of the ground storey.
constexpr double storeyHeight = 3.6, roomHeight = 3.36, wallThickness = 0.14;
constexpr double coreWidth = 1.18;     // the lift's part of a storey, without its walls
constexpr double houseDistance = 60;   // from one house of a building to the next
constexpr double aisle = 0.94;         // where people walk, above the front edge of a floor
constexpr double depthOfHeight = 0.1;  // who stands farther up on a floor stands farther back

}  // namespace Builder
