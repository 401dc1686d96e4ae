#pragma once

#include <cstdint>

namespace Nuvor::Game {

struct EnterpriseData;

// A company's part of its office's rent at a level, for 30 s: less while it misses furniture. Furniture
// brings the other part (FloorModel::GetFurRent).
float TenantRent(const EnterpriseData& company, int32_t level, bool isSatisfied);

}  // namespace Nuvor::Game
