/*
 * Judges whether a snack suits a pet, and carries the feeding out. MayFeed just answers; Feed
 * doesn't ask it, but takes the snack from the bag, caps the hunger itself, records the snack's
 * time and sends the news.
 */
#include "pets/PetMeal.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "core/events/PetEvents.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

static const ActivityId feeding{1003};

PetMeal::Answer PetMeal::MayFeed(const PetInfo& pet, const Tables::tPetSnacks& snack) {
  if (!BagController::IsEnough(snack.id, 1)) return Answer::NoneLeft;
  // With a max_hungry of 100 and a snack of 20, a Hunger of 80 is still Yes and 81 is Wasteful.
  return pet.Hunger + snack.hunger_add > pet.Config()->max_hungry ? Answer::Wasteful : Answer::Yes;
}

bool PetMeal::Feed(PetInfo& pet, const Tables::tPetSnacks& snack) {
  if (!BagController::TryPurchase(EPurchaseWay::FeedPet, snack.id, 1)) return false;
  PetModel& pets = The<PetModel>();
  pets.SetPetHunger(pet.Id, std::min(pet.Hunger + snack.hunger_add, pet.Config()->max_hungry));
  pets.SetPetBuf(pet.Id, snack.id, snack.exp_duration);
  // Follows the new hunger, on which the pet's bonus step depends.
  if (pet.SettleStoreId != 0) The<MallModel>().RefreshStoreIncomeBuf(pet.SettleStoreId);
  EventEmitter::Emit(ActivityChangeEvent{.id = feeding});
  EventEmitter::Emit(RefreshPetFeedEvent{.petId = pet.Id});
  return true;
}

}  // namespace Nuvor::Game
