#pragma once

#include <cstdint>
#include <optional>

namespace Nuvor::Game {

struct BuildingData;

// What the player buys and improves in the town, and where the company moves. Houses and cars are sold where
// they stand.
class BuildingTrade {
 public:
  // Of the building, or of the next level of a great project. None when there is nothing more to buy.
  static std::optional<uint32_t> Price(const BuildingData& building);

  // What the player lacks beside the money: to buy, or to go there.
  enum class Lack { Nothing, Stars, NetWorth };
  static Lack LackFor(const BuildingData& building);

  // What a great project gives at its present level, or will when it is built.
  static int32_t Gain(const BuildingData& building);
  // The same one level higher; at the top level no more.
  static int32_t NextGain(const BuildingData& building);

  // Pays, and the building is the player's or has its next level. False when that changed nothing.
  static bool Buy(uint32_t buildingId);

  // From now on the company is in that office building, whenever the game ends. False when it is there
  // already, or nobody can be.
  static bool MoveTo(uint32_t buildingId);

  // A building is the player's now, or better: that counts as a deed of the day.
  static void CountForActivity();
};

}  // namespace Nuvor::Game
