#pragma once

#include <cstdint>

namespace Nuvor::Game {

// The cooks of a store as they come and go. Who works there is in the store's data: the figures follow it.
class StoreStaff {
 public:
  explicit StoreStaff(uint32_t storeId) : storeId(storeId) {}

  // Once a second: the next one who isn't where he should be sets out. Who has just been hired is there.
  void CallNext(bool isOnDuty) const;
  bool IsAnyThere() const;
  // All leave the dishes that they cook.
  void PutDown() const;

 private:
  const uint32_t storeId;
};

}  // namespace Nuvor::Game
