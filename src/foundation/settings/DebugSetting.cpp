/*
 * Hands out the run's shared debug settings, kept by OpenSettings.
 */
#include "foundation/settings/DebugSetting.h"

#include "foundation/settings/Setting.h"

namespace Nuvor::Base {

DebugSetting& DebugSetting::Instance() { return OpenSettings::Get<DebugSetting>("Setting/Debugsetting"); }

}  // namespace Nuvor::Base
