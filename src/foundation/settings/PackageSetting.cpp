#include "foundation/settings/PackageSetting.h"

#include "foundation/settings/Setting.h"

namespace Nuvor::Base {

PackageSetting& PackageSetting::Instance() {
  static PackageSetting setting = ReadSetting<PackageSetting>("Setting/PackageSetting");
  return setting;
}

}  // namespace Nuvor::Base
