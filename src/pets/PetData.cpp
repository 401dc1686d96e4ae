/*
 * Works out a pet's name, fullness, waiting gifts and bonus from its saved state and its table
 * row. Fullness picks the bonus step through GetHungerIndexByRate. Without a table row, the
 * numbers come out as 0.
 */
#include "pets/PetData.h"

#include <algorithm>

#include "core/save/KeepTable.h"
#include "core/save/TimeLimit.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

const Tables::tPets* PetInfo::Config() const { return Table<Tables::tPets>::FindItemByID(Id); }

std::string PetInfo::DisplayName() const {
  return Name.empty() && Config() ? Framework::LanguageUtility::ToWords(Config()->name) : Name;
}

float PetInfo::Fullness() const {
  if (!Config()) return 0;
  return std::clamp(static_cast<float>(Hunger) / static_cast<float>(Config()->max_hungry), 0.0f, 1.0f);
}

int32_t PetInfo::CountOfGifts() const {
  int32_t sum = 0;
  for (const auto& [ingredient, count] : DicAwardItem) sum += count;
  return sum;
}

int32_t PetInfo::GetHungerIndexByRate() const {
  const Tables::tPets* const pet = Config();
  if (!pet) return 0;
  const float rate = static_cast<float>(Hunger) / static_cast<float>(pet->max_hungry);
  // With a WellFed of 50 and a max_hungry of 100, a Hunger of 51 gives 1 and one of exactly 50
  // gives 0, as does one above 100.
  return static_cast<float>(tGlobal::NumberOf(Setting::WellFed)) / 100 < rate && rate <= 1;
}

int32_t PetInfo::Bonus(EnumDefine::ValueProperty kind) const {
  const Tables::tPets* const pet = Config();
  if (!pet || pet->Bonuses(kind).empty()) return 0;
  const std::vector<int32_t>& steps = pet->Bonuses(kind);
  // A list with a single step serves hungry and well-fed pets alike, since the index stops at the
  // last one.
  return steps[std::min(static_cast<size_t>(GetHungerIndexByRate()), steps.size() - 1)];
}

void PetData::LimitTimes(TimeLimit& limit) {
  limit.Future(FreeSnackTime, [] { return int64_t{tGlobal::NumberOf(Setting::FreeSnack, 2)}; });
  for (auto& [id, pet] : DicPetInfo) limit.Past(pet.AwardTime);
}

template SavedTable SavedTable::Of<PetData>(int);

}  // namespace Nuvor::Game
