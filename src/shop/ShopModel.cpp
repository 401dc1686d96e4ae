#include "shop/ShopModel.h"

#include "core/MakeFeature.h"

namespace Nuvor::Game {

template std::unique_ptr<Model> Features::NewModel<ShopModel>(GamePlayer&);

}  // namespace Nuvor::Game
