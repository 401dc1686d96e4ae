#include "town/CityMapData.h"

#include "core/tables/Table.h"

namespace Nuvor::Game {

const Tables::tProperty* BuildingData::buildingConfig() const {
  return Table<Tables::tProperty>::FindItemByID(buildingId);
}

}  // namespace Nuvor::Game
