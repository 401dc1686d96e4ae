#pragma once

namespace Engine {

// Makes the components of this folder known to templates.
void RegisterRenderClasses();

}  // namespace Engine
