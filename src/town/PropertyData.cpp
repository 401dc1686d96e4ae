/*
 * Finds the tCar row behind a stock entry or a parking place, and instantiates the save code for
 * PropertyData.
 */
#include "town/PropertyData.h"

#include "core/save/KeepTable.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

const Tables::tCar* CarData::Config() const { return Table<Tables::tCar>::FindItemByID(id); }
const Tables::tCar* GarageData::Config() const { return Table<Tables::tCar>::FindItemByID(carId); }

template SavedTable SavedTable::Of<PropertyData>(int);

}  // namespace Nuvor::Game
