#pragma once

#include <string>

namespace Builder {

// Thai is written without blanks. Puts invisible marks between its words, so that lines can end there.
std::string PartThaiWords(const std::string& text);

}  // namespace Builder
