#pragma once

#include <initializer_list>
#include <string>

#include "builder/sound/Render.h"

namespace Builder {

// Content of an Ogg Vorbis file with these channels, which must be equally long.
std::string EncodeVorbis(std::initializer_list<const Samples*> channels);

}  // namespace Builder
