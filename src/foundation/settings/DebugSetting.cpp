#include "foundation/settings/DebugSetting.h"

#include "foundation/settings/Setting.h"

namespace Nuvor::Base {

DebugSetting& DebugSetting::Instance() {
  static DebugSetting setting = ReadSetting<DebugSetting>("Setting/Debugsetting");
  return setting;
}

}  // namespace Nuvor::Base
