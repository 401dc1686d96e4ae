#pragma once

namespace Engine {

// Makes the component classes of this folder known to data, and starts layout. Once, when the program starts.
void RegisterUiClasses();

}  // namespace Engine
