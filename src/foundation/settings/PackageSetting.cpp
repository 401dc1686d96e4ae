/*
 * Hands out the shared package record; the path counts only at the first call.
 */
#include "foundation/settings/PackageSetting.h"

#include "foundation/settings/Setting.h"

namespace Nuvor::Base {

PackageSetting& PackageSetting::Instance() {
  return OpenSettings::Get<PackageSetting>("Setting/PackageSetting");
}

}  // namespace Nuvor::Base
