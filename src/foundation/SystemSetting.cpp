/*
 * Reads the system settings at the first call and shares that one object afterwards.
 */
#include "foundation/SystemSetting.h"

#include "foundation/Setting.h"

namespace Nuvor::Framework {

SystemSetting& SystemSetting::Instance() {
  static SystemSetting setting = Base::ReadSetting<SystemSetting>("Setting/SystemSetting");
  return setting;
}

}  // namespace Nuvor::Framework
