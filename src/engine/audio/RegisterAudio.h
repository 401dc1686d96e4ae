#pragma once

namespace Engine {

// Makes the component classes of this folder known to data. Once, when the program starts.
void RegisterAudioClasses();

}  // namespace Engine
