/*
 * Keeps the home of a pet in two records, the place map of the store and the settle state of the
 * pet. SettlePet and RemoveSettlePet write both and inform PetModel. TellPets then saves, renews
 * the income factor and emits the event, in this order, so the factor is new when the event goes
 * out.
 */
#include "mall/StorePets.h"

#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "people/PersonManager.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"

namespace Nuvor::Game {

void StorePets::BuyPet(uint32_t petId) {
  for (const auto& [id, store] : The<MallData>().DicStore) {
    // Stores without a free place are passed over, and the first that has one ends the search. If
    // there is none, the pet stays without a home but still gets its entity.
    const std::optional<uint32_t> place = HasEmptyPetPosInStore(id);
    if (!place) continue;
    SettlePet(id, *place, petId);
    break;
  }
  PersonManager::CreatePetEntity(petId);
}

void StorePets::SettlePet(uint32_t storeId, uint32_t posId, uint32_t petId) {
  StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return;
  // The place has to be free: a pet that was there would keep its own settle state, which isn't
  // touched here.
  store->DicSettlePetId.Set(posId, petId);
  if (PetInfo* const pet = The<PetModel>().GetPetInfo(petId)) pet->SetSettleState(storeId, posId);
  The<PetModel>().RefreshSettle(petId, storeId, Framework::DateTimeExtensions::NowSeconds());
  TellPets(storeId);
}

void StorePets::RemoveSettlePet(uint32_t storeId, uint32_t posId, uint32_t petId) {
  // The place stays in the map with 0, since HasEmptyPetPosInStore looks for an entry with that
  // value.
  if (StoreData* const store = The<MallModel>().GetStoreData(storeId)) store->DicSettlePetId.Set(posId, 0);
  if (PetInfo* const pet = The<PetModel>().GetPetInfo(petId)) pet->SetSettleState(0, 0);
  The<PetModel>().RefreshSettle(petId, 0, 0);
  TellPets(storeId);
}

void StorePets::TellPets(uint32_t storeId) {
  The<MallData>().SaveData();
  The<MallModel>().RefreshStoreIncomeBuf(storeId);
  Framework::EventEmitter::Emit(RefreshStorePetEvent{.storeId = storeId});
}

std::vector<uint32_t> StorePets::PetsIn(uint32_t storeId) const {
  std::vector<uint32_t> pets;
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return pets;
  for (const auto& [place, id] : store->DicSettlePetId) {
    // Leaving out ids without a record is what lets PetBonus use the result of GetPetInfo
    // unchecked.
    if (The<PetModel>().GetPetInfo(id)) pets.push_back(id);
  }
  return pets;
}

int32_t StorePets::PetBonus(uint32_t storeId, EnumDefine::ValueProperty kind) const {
  int32_t percent = 0;
  for (const uint32_t id : PetsIn(storeId)) percent += The<PetModel>().GetPetInfo(id)->Bonus(kind);
  return percent;
}

std::optional<uint32_t> StorePets::HasEmptyPetPosInStore(uint32_t storeId) const {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store || store->StoreState != StoreState::Open) return {};
  for (const auto& [place, petId] : store->DicSettlePetId) {
    if (petId == 0) return place;
  }
  return {};
}

}  // namespace Nuvor::Game
