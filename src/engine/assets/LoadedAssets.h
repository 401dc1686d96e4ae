#pragma once

#include <string>
#include <vector>

namespace Engine {

// Paths of all that is loaded now, for whoever looks for what was left behind.
std::vector<std::string> LoadedAssets();

}  // namespace Engine
