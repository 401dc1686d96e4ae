/*
 * Moves waiting gifts from a pet's DicAwardItem to the merge board, as far as there is room. Claim
 * takes just the placed number off the pet, ClaimInStore joins the results of a store's pets, and
 * Tell turns such a result into a tip.
 */
#include "pets/PetGifts.h"

#include "core/GamePlayer.h"
#include "core/events/PetEvents.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "merge/ComposeModel.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

static const TextId onBoardText{1777}, fullText{1786};

int32_t PetGifts::CountInStore(uint32_t storeId) {
  int32_t count = 0;
  for (const uint32_t id : The<MallModel>().PetsIn(storeId))
    count += The<PetModel>().GetPetInfo(id)->CountOfGifts();
  return count;
}

PetGifts::Taken PetGifts::Claim(uint32_t petId) {
  Taken taken;
  const PetInfo* const pet = The<PetModel>().GetPetInfo(petId);
  if (!pet || pet->DicAwardItem.Empty()) return taken;
  for (const uint32_t id : pet->DicAwardItem.Keys()) {
    // Copied before RemoveAward lowers the entry, or drops it when nothing is left. Of 5 gifts
    // with room for 3, 2 stay with the pet and isAll turns false.
    const int32_t count = *pet->DicAwardItem.Find(id);
    const int32_t placed = The<ComposeModel>().AddIngreDient(id, count);
    The<PetModel>().RemoveAward(petId, id, placed);
    if (placed > 0) taken.kinds.push_back(id);
    taken.isAll &= placed == count;
  }
  if (taken.isAll) {
    EventEmitter::Emit(RefreshPetAwardEvent{.petId = petId});
    EventEmitter::Emit(RefreshHostPetRedDot());
  }
  return taken;
}

PetGifts::Taken PetGifts::ClaimInStore(uint32_t storeId) {
  Taken all;
  for (const uint32_t id : The<MallModel>().PetsIn(storeId)) {
    const Taken taken = Claim(id);
    all.kinds.insert(all.kinds.end(), taken.kinds.begin(), taken.kinds.end());
    all.isAll &= taken.isAll;
  }
  return all;
}

void PetGifts::Tell(const Taken& taken) {
  // Something placed outweighs something left over, so a partial claim shows this tip alone; a
  // claim with nothing waiting shows none.
  if (!taken.kinds.empty()) return Tips::ShowTips(onBoardText);
  if (!taken.isAll) Tips::ShowTips(fullText);
}

}  // namespace Nuvor::Game
