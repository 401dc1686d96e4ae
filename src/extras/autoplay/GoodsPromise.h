#pragma once

#include <cstdint>
#include <vector>

#include "core/RewardItem.h"

namespace Nuvor::Game {

namespace Tables {
struct tShopItem;
}

// What the screens say that a purchase in the shop brings, and what the player has of it before.
class GoodsPromise {
 public:
  explicit GoodsPromise(const Tables::tShopItem& item);

  // Once it is bought. Throws StepFailed when something else has come.
  void ExpectKept() const;

  // Hands over all that is for sale, each thing twice, and expects that.
  static void TryAll();

 private:
  struct Good {
    uint32_t id = 0;
    int64_t before = 0, promised = 0;
  };
  static int64_t CountOf(uint32_t id);

  uint32_t item;
  std::vector<Good> goods;
};

}  // namespace Nuvor::Game
