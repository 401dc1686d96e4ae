#pragma once

#include "builder/check/Content.h"

namespace Builder {

// Windows may be much wider than high: what reaches from side to side of a phone must do so there, too, alone
// or repeated.
void CheckSides(const std::string& path, const Engine::Object& screen, Problems& problems);

}  // namespace Builder
