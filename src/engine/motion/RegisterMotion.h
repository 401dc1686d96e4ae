#pragma once

namespace Engine {

// Lets templates name this folder's components.
void RegisterMotionClasses();

}  // namespace Engine
