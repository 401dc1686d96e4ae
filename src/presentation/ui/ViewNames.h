#pragma once

#include <string>

#include "presentation/ui/ViewId.h"

namespace Nuvor::Framework {

// The class of a screen, which names its template; empty when the game doesn't have it.
std::string NameOf(Game::eVIEW_ID id);

}  // namespace Nuvor::Framework
