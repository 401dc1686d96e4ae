#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "core/EnumDefine.h"

namespace Nuvor::Game {

// The pets that live in the stores. Their places there count from 0.
class StorePets {
 public:
  // One that the player has got moves into the first free place.
  void BuyPet(uint32_t petId);
  void SettlePet(uint32_t storeId, uint32_t posId, uint32_t petId);
  void RemoveSettlePet(uint32_t storeId, uint32_t posId, uint32_t petId);
  std::optional<uint32_t> HasEmptyPetPosInStore(uint32_t storeId) const;  // of an open store
  std::vector<uint32_t> PetsIn(uint32_t storeId) const;                   // who live there
  // What all who live there add to it, in percent.
  int32_t PetBonus(uint32_t storeId, EnumDefine::ValueProperty kind) const;

 private:
  void TellPets(uint32_t storeId);
};

}  // namespace Nuvor::Game
