#include "mainscreen/HostModel.h"

#include "core/MakeFeature.h"

namespace Nuvor::Game {

template std::unique_ptr<Model> Features::NewModel<HostModel>(GamePlayer&);

}  // namespace Nuvor::Game
