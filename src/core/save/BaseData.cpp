/*
 * Changes a player's purse, wheel, piggy bank and clock anchors in memory and asks for a save
 * after each change. Plain setters go through Write, which assigns one member and calls SaveData;
 * the purse operations edit the map in place and so call SaveData themselves. Creat fills a fresh
 * table without saving it.
 */
#include "core/save/BaseData.h"

#include <algorithm>

#include "core/save/KeepTable.h"
#include "core/save/LifeCycleData.h"
#include "core/save/TimeLimit.h"
#include "core/tables/GlobalTable.h"

namespace Nuvor::Game {
namespace {

constexpr int64_t day = 86400, hour = 3600;

}  // namespace

void BaseData::Creat() {
  // An empty setting leaves the purse as it is, with no items.
  const std::string& wallet = tGlobal::TextOf(Setting::FirstWallet);
  if (!wallet.empty()) DbCurrencys = Framework::JsonExtensions::ToObject<decltype(DbCurrencys)>(wallet);
}

void BaseData::LimitTimes(TimeLimit& limit) {
  limit.Future(FreeRefreshCompanysTime, [] { return int64_t{tGlobal::NumberOf(Setting::CandidatesPause)}; });
  // This pause is set in hours, so 2 gives 7200 seconds; the candidates' pause above is used as it
  // stands.
  limit.Future(ADWheelDateTime, [] { return tGlobal::NumberOf(Setting::WheelAdvertPause) * hour; });
  limit.Past(VitTime);
  // The game's clock then begins anew.
  if (DBBeginTime < 0 || DBBeginTime > limit.Now()) DBBeginTime = 0;
  // At most two days either way: 200000 becomes 172800.
  DBBeginOffset = std::clamp(DBBeginOffset, -2 * day, 2 * day);
}

uint32_t BaseData::StarCount() const {
  const uint32_t* const held = DbCurrencys.Find(tGlobal::NumberOf(Setting::StarItem));
  return held ? *held : 0;
}

void BaseData::AddItem(uint32_t id, uint32_t count) {
  const uint32_t* const found = DbCurrencys.Find(id);
  const uint32_t held = found ? *found : 0;
  // Adds only what still fits, as an unsigned sum would wrap: 4294967290 held and 10 more gives
  // 4294967295.
  DbCurrencys.Set(id, held + std::min(count, UINT32_MAX - held));
  SaveData();
}

void BaseData::Purchase(uint32_t curId, uint32_t count) {
  // An item that isn't held stays absent. The count is unsigned, so the caller's check is what
  // keeps it from wrapping.
  if (uint32_t* const held = DbCurrencys.Find(curId)) *held -= count;
  SaveData();
}

void BaseData::SetBossInfo(int32_t id, std::string bossName) {
  // Id and name are assigned directly, since the Write below asks for the save that covers all
  // three members.
  BossId = id;
  BossName = std::move(bossName);
  Write(IsSelectBoss, true);
}

void BaseData::SetFreeRefreshCompanysTime(int64_t time) { Write(FreeRefreshCompanysTime, time); }
void BaseData::SetFreeWheelState() { Write(IsFreeWheelUsed, true); }
void BaseData::SetAdWheelDateTime(int64_t time) { Write(ADWheelDateTime, time); }
void BaseData::SetWheelBurstCount(int32_t value) { Write(WheelBurstCount, value); }
void BaseData::SetWheelTotalNum() { Write(WheelTotalNum, WheelTotalNum + 1); }
void BaseData::SetWheelPrize(uint32_t group) { Write(WheelPrize, group); }
void BaseData::SetPiggyBankCurrent(bool isReset) {
  Write(PiggyBankCurrent, isReset ? 0 : PiggyBankCurrent + 1);
}
void BaseData::SetPiggyRankTarget(int32_t num) {
  Write(PiggyBankCurrent, PiggyBankCurrent + static_cast<float>(num));
}

void BaseData::PiggyRankUp() {
  // The last rank is one less than the number of packs: with 3 packs it stops at 2.
  if (PiggyRank + 1 < static_cast<int32_t>(tGlobal::ListOf(Setting::PiggyPacks).size()))
    Write(PiggyRank, PiggyRank + 1);
}

bool BaseData::IsNowPiggyBankCanGet() const {
  const std::vector<int32_t>& needs = tGlobal::ListOf(Setting::PiggyNeeds);
  // Must come before the clamp, whose upper bound would be -1 for an empty list.
  if (needs.empty()) return false;
  // A rank beyond the list uses the last need: with needs 10, 20 and 30, rank 5 asks for 30.
  const int32_t rank = std::clamp(PiggyRank, 0, static_cast<int32_t>(needs.size()) - 1);
  return PiggyBankCurrent >= static_cast<float>(needs[static_cast<size_t>(rank)]);
}

void BaseData::SetShareCount(bool isReset) { Write(ShareCount, isReset ? 0 : ShareCount + 1); }
void BaseData::SetBtmMapGuide(bool finish) { Write(BtnMapGuide, finish); }
void BaseData::SetBeginTime(int64_t time) { Write(DBBeginTime, time); }
void BaseData::SetBeginOffset(int64_t offset) { Write(DBBeginOffset, offset); }
void BaseData::SetDailyShopTime(Engine::DateTime day) { Write(DailyShopTime, day); }
void BaseData::SetVitTime(int64_t time) { Write(VitTime, time); }

// Each table may be instantiated in only one source file of the program, so LifeCycleData's must
// not be repeated elsewhere.
template SavedTable SavedTable::Of<BaseData>(int);
template SavedTable SavedTable::Of<LifeCycleData>(int);

}  // namespace Nuvor::Game
