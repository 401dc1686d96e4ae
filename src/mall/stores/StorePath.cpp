/*
 * Turns the number of a way into the name of its node in the scene, through a table of number
 * ranges.
 */
#include "mall/stores/StorePath.h"

#include <algorithm>
#include <iterator>

#include "engine/base/TextFormat.h"

namespace Nuvor::Game {
namespace {

struct Paths {
  int32_t first, count;
  const char* name;  // {0}: which of them, from 1
};
// Ranges must not overlap, since the first match wins. Numbers in the gaps, such as 50, have no
// way.
constexpr Paths all[] = {{1, 1, "InitToParkinglot"},
                         {2, 3, "ParkinglotToStore{0}"},
                         {5, 3, "Store{0}ToDoor"},
                         {8, 1, "DoorToParkinglot"},
                         {9, 1, "ParkinglotToLeave"},
                         {10, 3, "Store{0}ToParkinglot"},
                         {100, 1, "PNpc_InitToPoint"},
                         {101, 1, "PNpc_ToLeave"},
                         {102, 3, "NeNpc_InitToPoint{0}"},
                         {105, 3, "NeNpc_Point{0}ToLeave"},
                         {108, 1, "GuardPath"},
                         {200, 3, "Store1PetPos{0}"},
                         {203, 3, "Store2PetPos{0}"},
                         {206, 3, "Store3PetPos{0}"},
                         {300, 3, "StoreWorkToStore{0}"},
                         {400, 1, "WaPath"}};

}  // namespace

std::string NameOfStorePath(int32_t path) {
  // The end of a range is excluded. Path 6 falls into the range of 5 to 7, and 6 - 5 + 1 = 2 gives
  // "Store2ToDoor"; path 8 already belongs to the next entry.
  const auto* const found = std::ranges::find_if(
      all, [path](const Paths& paths) { return paths.first <= path && path < paths.first + paths.count; });
  return found == std::end(all) ? "" : Engine::Format(found->name, path - found->first + 1);
}

}  // namespace Nuvor::Game
