#include "builder/Build.h"
#include "builder/copy/Copy.h"

namespace Builder {

std::vector<Step> Steps() {
  return {
      PlanCopies,
  };
}

}  // namespace Builder
