/*
 * Adds Label to the known classes, with Graphic as its base.
 */
#include "engine/text/RegisterText.h"

#include "engine/scene/Classes.h"
#include "engine/text/Label.h"

namespace Engine {

void RegisterTextClasses() { Classes::Add<Label, Graphic>("Label"); }

}  // namespace Engine
