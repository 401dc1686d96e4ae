#pragma once

namespace Engine {

// Makes all components of the engine known to templates. Once, when a program starts: the game, and tools
// that read templates.
void RegisterEngineClasses();

}  // namespace Engine
