/*
 * Reads the debug settings at the first call and shares that one object afterwards.
 */
#include "foundation/DebugSetting.h"

#include "foundation/Setting.h"

namespace Nuvor::Base {

DebugSetting& DebugSetting::Instance() {
  static DebugSetting setting = ReadSetting<DebugSetting>("Setting/Debugsetting");
  return setting;
}

}  // namespace Nuvor::Base
