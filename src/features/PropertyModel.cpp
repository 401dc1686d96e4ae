/*
 * Instantiates the maker of PropertyModel here, for Features to use.
 */
#include "features/PropertyModel.h"

#include "core/MakeFeature.h"

namespace Nuvor::Game {

template std::unique_ptr<Model> Features::NewModel<PropertyModel>(GamePlayer&);

}  // namespace Nuvor::Game
