#pragma once

#include <cstdint>

namespace Nuvor::Game {

// The house pays its rent each FloorModel::rentPeriod.
class RentPayments {
 public:
  // The rent comes whole, also when it leads beyond the limit; once that is reached, nothing comes.
  static bool IsPaid(int64_t rent, int64_t cash, int64_t limit);

  // A frame that was much too long counts as one payment, not as several.
  void Update(double frameTime);

 private:
  double sinceLast = 0;
};

}  // namespace Nuvor::Game
