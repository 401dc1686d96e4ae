#include "builder/Build.h"
#include "builder/copy/Copy.h"
#include "builder/sound/Sounds.h"

namespace Builder {

std::vector<Step> Steps() {
  return {
      PlanSounds,
      PlanCopies,
  };
}

}  // namespace Builder
