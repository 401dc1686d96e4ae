#include "story/DialogModel.h"

#include "core/MakeFeature.h"

namespace Nuvor::Game {

template std::unique_ptr<Model> Features::NewModel<DialogModel>(GamePlayer&);

}  // namespace Nuvor::Game
