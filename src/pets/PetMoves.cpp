/*
 * Tells whether a pet lives in a store, and moves a pet to a place there, with MallModel doing
 * each removal and settling. Settle first clears the place, then the pet's old home, then moves it
 * in and notifies the entities of both pets. An unknown store or pet changes nothing.
 */
#include "pets/PetMoves.h"

#include "core/GamePlayer.h"
#include "mall/MallModel.h"
#include "people/PersonManager.h"
#include "people/figures/EntityPet.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"

namespace Nuvor::Game {

static void Walk(uint32_t petId) {
  if (const auto pet = PersonManager::GetEntityPet(petId)) pet->NotifyStart();
}

bool PetMoves::LivesIn(uint32_t petId, uint32_t storeId) {
  const PetInfo* const pet = The<PetModel>().GetPetInfo(petId);
  return pet && pet->GetSettleState().first == storeId;
}

void PetMoves::Settle(uint32_t petId, uint32_t storeId, uint32_t place) {
  MallModel& mall = The<MallModel>();
  const StoreData* const store = mall.GetStoreData(storeId);
  const PetInfo* const pet = The<PetModel>().GetPetInfo(petId);
  if (!store || !pet) return;
  const uint32_t* const occupant = store->DicSettlePetId.Find(place);
  // A place missing from the map and one that holds 0 both count as free.
  const uint32_t before = occupant ? *occupant : 0;
  if (before != 0) mall.RemoveSettlePet(storeId, place, before);
  // Read after the eviction, which may have concerned this very pet if it already held the place.
  const auto [oldStore, oldPlace] = pet->GetSettleState();
  if (oldStore != 0) mall.RemoveSettlePet(oldStore, oldPlace, petId);
  mall.SettlePet(storeId, place, petId);
  Walk(petId);
  if (before != 0) Walk(before);
}

}  // namespace Nuvor::Game
