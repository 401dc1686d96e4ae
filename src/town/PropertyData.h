#pragma once

#include <vector>

#include "core/save/DataTableBase.h"
#include "core/tables/CityTables.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// What the car shops still have of a model.
struct CarData {
  uint32_t id = 0;  // tCar id
  int32_t num = 0;

  const Tables::tCar* Config() const;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &CarData::id}, Field{"num", 2, &CarData::num});
  }
};

// A parking place.
struct GarageData {
  uint32_t carId = 0;  // tCar id; 0: free
  bool inUse = false;  // the boss drives this one

  const Tables::tCar* Config() const;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"carId", 1, &GarageData::carId}, Field{"inUse", 2, &GarageData::inUse});
  }
};

struct PropertyData : SaveTable<PropertyData> {
  static constexpr std::string_view name = "PropertyData";

  Engine::OrderedMap<uint32_t, bool> propertyfirstTime;  // houses and car shops that were visited, with false
  std::vector<uint32_t> boughtList;                      // tProperty ids
  Engine::OrderedMap<uint32_t, CarData> carDatas;
  // By house, the one bought first in front: a new car takes the first free place.
  Engine::OrderedMap<uint32_t, std::vector<GarageData>> garageDict;
  uint32_t bossCar = 0;  // tCar id
  int32_t gained = 0;    // net worth by the last purchase, until the player was congratulated

  void SetGained(int32_t worth) { Write(gained, worth); }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"propertyfirstTime", 1, &PropertyData::propertyfirstTime},
        Field{"boughtList", 2, &PropertyData::boughtList}, Field{"carDatas", 3, &PropertyData::carDatas},
        Field{"garageDict", 4, &PropertyData::garageDict}, Field{"bossCar", 5, &PropertyData::bossCar},
        Field{"gained", 6, &PropertyData::gained});
  }
};

}  // namespace Nuvor::Game
