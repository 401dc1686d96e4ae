/*
 * Keeps the player's pets: which are owned, how hungry they are, which gifts wait and what they
 * add to a store. The state lives in the player's PetData. The constructor makes up for the hunger
 * of the time away; afterwards PetGrowth is the tick that digests on a countdown and draws gifts
 * by the clock. Hunger decides the bonus step, so Digest has the mall refresh the store's income
 * when that step changes, and drawn gifts are announced by events.
 */
#include "pets/PetModel.h"

#include <algorithm>

#include "building/FloorData.h"
#include "core/EnumDefine.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/PetEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "engine/base/ToInt.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ValueProperty;
using Framework::EventEmitter;
using Tables::tPets;

constexpr int32_t digestion = 30;  // seconds between two times

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

std::string DescribeBonus(const tPets& pet, int32_t step) {
  const std::vector<int32_t>& steps = pet.Bonuses(pet.bonusType);
  const auto last = static_cast<int32_t>(steps.size()) - 1;
  // With steps {5, 10}, step 1 shows a coloured +10%; with {5} alone it falls back to a plain +5%.
  const int32_t place = last < 0 ? step : std::min(step, last);
  return Engine::Format(place == 0 ? "{0}+{1}%" : "{0}<color=#68B865>+{1}%</color>",
                        Framework::LanguageUtility::ToWords(pet.bonusDes),
                        last < 0 ? 0 : steps[static_cast<size_t>(place)]);
}

}  // namespace

PetModel::PetModel(GamePlayer& player) : Model(player), hungryCD(digestion) {
  for (auto& [id, pet] : Data().DicPetInfo) {
    // Starting from 0, the next DrawGifts would take the whole clock time for waiting time.
    if (pet.AwardTime == 0) pet.AwardTime = Now();
  }
  OfflineGrowingUp();
}

PetData& PetModel::Data() const { return *player.PlayerData->PetData; }
void PetModel::SaveData() { Data().SaveData(); }

// --- Owning

bool PetModel::BoughtBefor(uint32_t petId) const { return Data().DicPetInfo.Contains(petId); }
PetInfo* PetModel::GetPetInfo(uint32_t petId) const { return Data().DicPetInfo.Find(petId); }

std::vector<uint32_t> PetModel::ListPetsId() const {
  std::vector<uint32_t> pets = Data().DicPetInfo.Keys();
  std::erase_if(pets, [](uint32_t id) { return !Table<tPets>::ContainsID(id); });
  return pets;
}

void PetModel::AddNewPet(uint32_t petId) {
  if (BoughtBefor(petId)) return;
  if (!Table<tPets>::ContainsID(petId)) return Engine::Log::Error("there is no pet {0}", petId);
  PetInfo pet;
  pet.Id = petId;
  pet.AwardTime = Now();
  // Stored before the event goes out, so a listener that looks the pet up finds it.
  Data().DicPetInfo.Set(petId, std::move(pet));
  EventEmitter::Emit(AddNewPetEvent{.id = petId});
  Data().SaveData(true);  // together with the store that it has moved into
}

// --- Growing

void PetModel::GetHungry(PetInfo& pet, int64_t points) {
  // Subtracted in 64 bits and stopped at 0, since a long absence can bring far more points than
  // there is hunger: a day of 86400 seconds makes 2880.
  pet.Hunger = static_cast<int32_t>(std::max<int64_t>(pet.Hunger - points, 0));
}

// Only what has passed since the player was last seen: all before that was counted then.
void PetModel::OfflineGrowingUp() {
  if (Data().DicPetInfo.Empty()) return;
  const auto points = Engine::ToInt<int64_t>(player.PlayerData->FloorData->SecondsAway() / digestion);
  for (auto& [id, pet] : Data().DicPetInfo) {
    GetHungry(pet, points);
    if (const tPets* const row = pet.Config()) pet.Hunger = std::min(pet.Hunger, row->max_hungry);
  }
  SaveData();
}

// Its store earns less as soon as it helps less.
void PetModel::Digest(PetInfo& pet) {
  const int32_t before = pet.GetHungerIndexByRate();
  GetHungry(pet, tGlobal::NumberOf(Setting::PetAppetite));
  // With a WellFed of 50, a max_hungry of 100 and an appetite of 1, going from 51 to 50 refreshes
  // the store, while 50 to 49 doesn't.
  if (pet.SettleStoreId != 0 && pet.GetHungerIndexByRate() != before)
    The<MallModel>().RefreshStoreIncomeBuf(pet.SettleStoreId);
}

void PetModel::PetGrowth() {
  if (Data().DicPetInfo.Empty()) return;
  // Counts calls, not time: every thirtieth call digests, so the seconds hold if it is called once
  // a second.
  const bool isHungry = --hungryCD <= 0;
  if (isHungry) hungryCD = digestion;
  bool isChanged = isHungry;
  for (auto& [id, pet] : Data().DicPetInfo) {
    if (!Table<tPets>::ContainsID(id)) continue;
    if (isHungry) Digest(pet);
    if (!DrawGifts(pet)) continue;
    isChanged = true;
    EventEmitter::Emit(RefreshPetAwardEvent{.petId = id});
    EventEmitter::Emit(RefreshHostPetRedDot());
  }
  if (isChanged) SaveData();
}

// --- Gifts

// All that are due. False when none is.
bool PetModel::DrawGifts(PetInfo& pet) {
  const tPets* const row = pet.Config();
  if (!row || row->ingredientCd <= 0) return false;
  int64_t times = (Now() - pet.AwardTime) / row->ingredientCd;
  if (times == 0) return false;
  // Moves on by whole intervals, so the rest isn't lost: with an ingredientCd of 600 and 1500
  // seconds gone, times is 2 and 300 seconds count toward the next gift. As this comes before the
  // drawing, intervals that find the pet full are used up too.
  pet.AwardTime += times * row->ingredientCd;
  while (times-- > 0 && NotifyAward(pet)) continue;
  return true;
}

// False when the pet can't carry more.
bool PetModel::NotifyAward(PetInfo& pet) {
  const tPets& row = *pet.Config();
  const int32_t room = row.giftLimit - pet.CountOfGifts();
  if (room <= 0 || row.ingredientamount.size() < 2 || row.ingredientID.empty()) return false;
  int32_t found = Engine::Random::Play().UpTo(static_cast<int32_t>(row.ingredientamount[0]),
                                              static_cast<int32_t>(row.ingredientamount[1]));
  // Where clever pets live, some things are found twice.
  const int32_t luck = The<MallModel>().PetBonus(pet.SettleStoreId, ValueProperty::GiftTimesImprove);
  // The number of rolls is fixed before found grows, so extras earn no extras: 3 found give three
  // rolls and end between 3 and 6.
  for (int32_t i = luck > 0 ? found : 0; i > 0; --i) found += Engine::Random::Play().Below(0, 100) < luck;
  for (int32_t i = 0; i < std::min(room, found); ++i) {
    const auto place = static_cast<size_t>(BagController::GetRandomIndexLinear(row.ingredientRate));
    // ingredientRate and ingredientID must run in step, as the place drawn from one is used in the
    // other; at() throws if it lies beyond the end.
    ++pet.DicAwardItem[row.ingredientID.at(place)];
  }
  return true;
}

void PetModel::RemoveAward(uint32_t petId, uint32_t awardId, int32_t alreadyAddCount) {
  PetInfo* const pet = GetPetInfo(petId);
  int32_t* const count = pet ? pet->DicAwardItem.Find(awardId) : nullptr;
  if (!count) return;
  *count -= alreadyAddCount;
  // An entry with 0 left would make DicAwardItem look filled to PetGifts, which asks whether it is
  // empty.
  if (*count <= 0) pet->DicAwardItem.Remove(awardId);
  SaveData();
}

bool PetModel::DetectOnePet(const PetInfo* petInfo) {
  const tPets* const row = petInfo ? petInfo->Config() : nullptr;
  // Half of the limit, rounded up: a giftLimit of 5 asks for 3 gifts, one of 4 for 2.
  return row && petInfo->CountOfGifts() >= (row->giftLimit + 1) / 2;
}

bool PetModel::CheckPetEntryRedPointState() const {
  return std::ranges::any_of(Data().DicPetInfo,
                             [](const auto& entry) { return DetectOnePet(&entry.second); });
}

// --- Food

void PetModel::SetPetHunger(uint32_t petId, int32_t value) {
  PetInfo* const pet = GetPetInfo(petId);
  if (!pet) return;
  pet->Hunger = value;
  SaveData();
}

void PetModel::SetPetBuf(uint32_t petId, uint32_t snackId, int32_t value) {
  PetInfo* const pet = GetPetInfo(petId);
  if (!pet) return;
  // Adds up over meals: two snacks of 60 seconds leave 120.
  pet->DicBuffTime[snackId] += value;
  SaveData();
}

void PetModel::SetFreeSnackTime(int64_t value) {
  Data().FreeSnackTime = value;
  SaveData();
}

// A time of 0 means that the snack can be had now, and passes this test like a past one.
int32_t PetModel::CheckSnackRedPointState() const { return Data().FreeSnackTime <= Now(); }

// --- What they add

void PetModel::RefreshSettle(uint32_t petId, uint32_t storeId, int64_t settleTime) {
  PetInfo* const pet = GetPetInfo(petId);
  if (!pet) return;
  pet->SettleStoreId = storeId;
  pet->SettleTime = settleTime;
  SaveData();
}

std::string PetModel::GetPetBufDisplayString(uint32_t petId) const {
  if (const PetInfo* const pet = GetPetInfo(petId)) return GetPetBufDisplayString(pet);
  const tPets* const row = Table<tPets>::FindItemByID(petId);
  // A pet that isn't owned is described with its first step, that of a hungry one.
  return row ? DescribeBonus(*row, 0) : "";
}

std::string PetModel::GetPetBufDisplayString(const PetInfo* petInfo) const {
  const tPets* const row = petInfo ? petInfo->Config() : nullptr;
  if (!row || row->bonusType == ValueProperty::None) return "";
  return DescribeBonus(*row, petInfo->GetHungerIndexByRate());
}

template std::unique_ptr<Model> Features::NewModel<PetModel>(GamePlayer&);

}  // namespace Nuvor::Game
