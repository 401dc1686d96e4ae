/*
 * Hands out the shared framework settings, read from the package by OpenSettings.
 */
#include "foundation/settings/SystemSetting.h"

#include "foundation/settings/Setting.h"

namespace Nuvor::Framework {

SystemSetting& SystemSetting::Instance() {
  return Base::OpenSettings::Get<SystemSetting>("Setting/SystemSetting");
}

}  // namespace Nuvor::Framework
