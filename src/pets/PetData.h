#pragma once

#include <string>
#include <utility>

#include "core/save/DataTableBase.h"
#include "core/tables/PetTables.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// One of the player's pets.
struct PetInfo {
  uint32_t Id = 0;   // tPets id
  std::string Name;  // given by the player; empty: the one of the table
  int32_t Lvl = 1;
  int32_t Hunger = 0;  // how full it is: 0 to tPets.max_hungry
  float Exp = 0;
  Engine::OrderedMap<uint32_t, int32_t> DicBuffTime;   // by snack: seconds that it has given so far
  int64_t SettleTime = 0;                              // when it moved into its store
  Engine::OrderedMap<uint32_t, int32_t> DicAwardItem;  // tIngredient id to gifts that wait
  uint32_t SettleStoreId = 0;                          // 0: none
  int64_t AwardTime = 0;                               // gifts are drawn up to then

  // None when the tables don't know the pet any more.
  const Tables::tPets* Config() const;
  std::string DisplayName() const;
  float Fullness() const;  // 0 to 1
  int32_t CountOfGifts() const;
  // 1 when it has eaten enough for its better bonus, else 0.
  int32_t GetHungerIndexByRate() const;
  // What it adds to its store now, in percent: to income, to what its pets find, or to the luck with rare
  // dishes.
  int32_t Bonus(EnumDefine::ValueProperty kind) const;

  // Store and place there; {0, 0} when it lives in none. Not saved: the mall knows.
  std::pair<uint32_t, uint32_t> GetSettleState() const { return settleState; }
  void SetSettleState(uint32_t storeId, uint32_t posId) { settleState = {storeId, posId}; }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"Id", 1, &PetInfo::Id}, Field{"Name", 2, &PetInfo::Name}, Field{"Lvl", 3, &PetInfo::Lvl},
        Field{"Hunger", 4, &PetInfo::Hunger}, Field{"Exp", 5, &PetInfo::Exp},
        Field{"DicBuffTime", 6, &PetInfo::DicBuffTime}, Field{"SettleTime", 7, &PetInfo::SettleTime},
        Field{"DicAwardItem", 8, &PetInfo::DicAwardItem}, Field{"SettleStoreId", 9, &PetInfo::SettleStoreId},
        Field{"AwardTime", 10, &PetInfo::AwardTime});
  }

 private:
  std::pair<uint32_t, uint32_t> settleState{0, 0};
};

struct PetData : SaveTable<PetData> {
  static constexpr std::string_view name = "PetData";

  int64_t FreeSnackTime = 0;  // when the next free snack can be had; 0: now
  Engine::OrderedMap<uint32_t, PetInfo> DicPetInfo;

  void LimitTimes(TimeLimit& limit) override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"FreeSnackTime", 1, &PetData::FreeSnackTime},
                             Field{"DicPetInfo", 2, &PetData::DicPetInfo});
  }
};

}  // namespace Nuvor::Game
