/*
 * Reads the package settings at the first call and shares that one object afterwards.
 */
#include "foundation/PackageSetting.h"

#include "foundation/Setting.h"

namespace Nuvor::Base {

PackageSetting& PackageSetting::Instance() {
  static PackageSetting setting = ReadSetting<PackageSetting>("Setting/PackageSetting");
  return setting;
}

}  // namespace Nuvor::Base
