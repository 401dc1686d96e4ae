/*
 * Instantiates the maker of CityMapModel here, for Features to use.
 */
#include "features/CityMapModel.h"

#include "core/MakeFeature.h"

namespace Nuvor::Game {

template std::unique_ptr<Model> Features::NewModel<CityMapModel>(GamePlayer&);

}  // namespace Nuvor::Game
