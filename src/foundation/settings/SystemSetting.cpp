#include "foundation/settings/SystemSetting.h"

#include "foundation/settings/Setting.h"

namespace Nuvor::Framework {

SystemSetting& SystemSetting::Instance() {
  static SystemSetting setting = Base::ReadSetting<SystemSetting>("Setting/SystemSetting");
  return setting;
}

}  // namespace Nuvor::Framework
