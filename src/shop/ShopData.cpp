#include "shop/ShopData.h"

#include "foundation/DateTimeExtensions.h"

namespace Nuvor::Game {

void ShopData::Creat() { LastFreeDiamondTime = Framework::DateTimeExtensions::NowSeconds(); }

}  // namespace Nuvor::Game
