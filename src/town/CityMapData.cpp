/*
 * Finds a building's row in the property table by its id, and instantiates the saved table for the
 * town's data.
 */
#include "town/CityMapData.h"

#include "core/save/KeepTable.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

const Tables::tProperty* BuildingData::buildingConfig() const {
  return Table<Tables::tProperty>::FindItemByID(buildingId);
}

template SavedTable SavedTable::Of<CityMapData>(int);

}  // namespace Nuvor::Game
