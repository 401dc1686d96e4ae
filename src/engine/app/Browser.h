#pragma once

#include <string>

namespace Engine {

// Opens a page in the player's browser. Only http and https; anything else is logged and opens nothing:
// false.
bool OpenPage(const std::string& address);

}  // namespace Engine
