#pragma once

namespace Engine {

// Makes the components of this folder known to templates. Once, when the program starts.
void RegisterTextClasses();

}  // namespace Engine
