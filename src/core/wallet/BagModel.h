#pragma once

#include <cstdint>
#include <string>

#include "core/Model.h"

namespace Nuvor::Game {

// What the player holds, by item.
class BagModel : public Model {
 public:
  using Model::Model;

  int32_t cashLimit = 0;              // the wallet itself doesn't keep to it: who pays out compares
  void SetCashLimit(uint32_t level);  // of the bank

  uint32_t GetItemCount(uint32_t id) const;
  void AddItem(uint32_t id, uint32_t count);
  // False, and nothing has changed, when there is too little.
  bool TryPurchase(uint32_t id, uint32_t count);

  // Sprite; empty for an unknown item.
  std::string GetSourceIcon(uint32_t id) const;
};

}  // namespace Nuvor::Game
