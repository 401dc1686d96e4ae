#pragma once

#include "builder/tables/Texts.h"

namespace Builder {

// The same dialogue with the English words of each line as a remark behind it.
std::string WithWords(std::string_view dialogue, const Texts& texts);

}  // namespace Builder
