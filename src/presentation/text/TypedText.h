#pragma once

#include "engine/text/Label.h"

namespace Nuvor::Framework {

// A text that appears letter by letter, as if somebody were saying it.
void TypeOut(const Engine::Ref<Engine::Label>& label, const std::string& text, float secondsBefore,
             float secondsPerLetter);

}  // namespace Nuvor::Framework
