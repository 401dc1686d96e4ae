#pragma once

namespace Nuvor::Framework {

// For scripts: packs versions of the game, and lets a server with faults hand them out.
void AddUpdateSteps();

}  // namespace Nuvor::Framework
