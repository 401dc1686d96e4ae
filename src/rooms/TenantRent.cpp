/*
 * Works out a company's rent at a level, multiplied by a setting in thousandths when the company
 * isn't satisfied.
 */
#include "rooms/TenantRent.h"

#include "core/tables/GlobalTable.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {

float TenantRent(const EnterpriseData& company, int32_t level, bool isSatisfied) {
  const auto rent = static_cast<float>(company.BaseRent(level));
  // With a setting of 600, a rent of 200 becomes 120. The cast comes before the division, as 600 /
  // 1000 in whole numbers would be 0.
  return isSatisfied ? rent : static_cast<float>(tGlobal::NumberOf(Setting::UnsatisfiedRent)) / 1000 * rent;
}

}  // namespace Nuvor::Game
