#pragma once

#include "core/save/DataTableBase.h"

namespace Nuvor::Game {

// The purse and what else every player has from the start. Each operation saves.
struct BaseData : SaveTable<BaseData> {
  static constexpr std::string_view name = "BaseData";

  Engine::OrderedMap<uint32_t, uint32_t> DbCurrencys;  // item to count; an absent one counts 0
  int64_t FreeRefreshCompanysTime = 0;                 // from then on candidates can be exchanged for free
  int32_t BossId = 0;                                  // figure
  std::string BossName;
  bool IsSelectBoss = false;
  bool IsFreeWheelUsed = false;
  int64_t ADWheelDateTime = 0;  // until then the wheel isn't spun for adverts; 0: it is now
  int32_t WheelBurstCount = 0, WheelTotalNum = 0;
  uint32_t WheelPrize = 0;  // tDropGroup that a turn has won and not given yet; 0: none
  float PiggyBankCurrent = 0;
  int32_t PiggyRank = 0;
  int32_t ShareCount = 0;                      // today
  int64_t DBBeginTime = 0, DBBeginOffset = 0;  // anchor of the game's own clock
  bool BtnMapGuide = false;
  Engine::DateTime DailyShopTime;  // day on which the shop last offered its bundles
  int64_t VitTime = 0;             // when stamina last grew

  void Creat() override;
  void LimitTimes(TimeLimit& limit) override;

  // What a save is measured by.
  uint32_t StarCount() const;

  // Stops at the largest count.
  void AddItem(uint32_t id, uint32_t count);
  // The caller knows that there is enough.
  void Purchase(uint32_t curId, uint32_t count);
  void SetBossInfo(int32_t id, std::string bossName);
  void SetFreeRefreshCompanysTime(int64_t time);
  void SetFreeWheelState();
  void SetAdWheelDateTime(int64_t time);
  void SetWheelBurstCount(int32_t value);
  void SetWheelTotalNum();  // one more
  void SetWheelPrize(uint32_t group);
  void SetPiggyBankCurrent(bool isReset);  // empty, or one more
  void SetPiggyRankTarget(int32_t num);    // so many more
  void PiggyRankUp();
  bool IsNowPiggyBankCanGet() const;
  void SetShareCount(bool isReset);  // none, or one more
  void SetBtmMapGuide(bool finish);
  void SetBeginTime(int64_t time);
  void SetBeginOffset(int64_t offset);
  void SetDailyShopTime(Engine::DateTime day);
  void SetVitTime(int64_t time);

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"DbCurrencys", 1, &BaseData::DbCurrencys},
        Field{"FreeRefreshCompanysTime", 2, &BaseData::FreeRefreshCompanysTime},
        Field{"BossId", 3, &BaseData::BossId}, Field{"BossName", 4, &BaseData::BossName},
        Field{"IsSelectBoss", 5, &BaseData::IsSelectBoss},
        Field{"IsFreeWheelUsed", 6, &BaseData::IsFreeWheelUsed},
        Field{"ADWheelDateTime", 7, &BaseData::ADWheelDateTime},
        Field{"WheelBurstCount", 8, &BaseData::WheelBurstCount},
        Field{"WheelTotalNum", 9, &BaseData::WheelTotalNum},
        Field{"PiggyBankCurrent", 10, &BaseData::PiggyBankCurrent},
        Field{"PiggyRank", 11, &BaseData::PiggyRank}, Field{"ShareCount", 12, &BaseData::ShareCount},
        Field{"DBBeginTime", 13, &BaseData::DBBeginTime},
        Field{"DBBeginOffset", 14, &BaseData::DBBeginOffset},
        Field{"BtnMapGuide", 15, &BaseData::BtnMapGuide},
        Field{"DailyShopTime", 16, &BaseData::DailyShopTime}, Field{"VitTime", 17, &BaseData::VitTime},
        Field{"WheelPrize", 18, &BaseData::WheelPrize});
  }
};

}  // namespace Nuvor::Game
