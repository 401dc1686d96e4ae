/*
 * Keeps the wallet's order of work: note the count before, let BagModel change it, remember the
 * old count, report to analytics, then tell listeners. AddItem first sorts a gain as quiet or not.
 * A quiet gain sends its change event at once; one that isn't quiet goes through Celebrate, and
 * for cash, diamonds and stars the event waits until TellArrival is called. TryPurchase takes the
 * same steps for spending, but always tells at once. Init must run before the rest, since it
 * fetches the model and the item ids that the branches compare with.
 */
#include "core/wallet/BagController.h"

#include <algorithm>
#include <vector>

#include "core/GamePlayer.h"
#include "core/SDKStartUpModel.h"
#include "core/events/WalletEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/PetTables.h"
#include "core/tables/Table.h"
#include "core/wallet/AwardPopup.h"
#include "core/wallet/NetWorth.h"
#include "core/wallet/Stamina.h"
#include "engine/base/TextFormat.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/MathExtensions.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Engine::NameOf;
using Framework::EventEmitter;
using Framework::TimerMgr;

const SoundId rewardSound{6};
constexpr double shortestPause = 0.25;  // seconds between two of them

// Zero stands for a row that isn't there, which is also what the snack ids hold before Init.
uint32_t SnackAt(int position) {
  const auto* const snack = Table<Tables::tPetSnacks>::At(position);
  return snack ? snack->id : 0;
}

}  // namespace

// Until this has run bagModel is empty, and every count is read through it. Stamina, boxes and
// free wheel turns have fixed ids in the header; the other ids come from the tables here.
void BagController::Init() {
  bagModel = GamePlayer::MainPlayer()->GetModel<BagModel>();
  id_SOURCE_DIAMOND = tGlobal::NumberOf(Setting::DiamondItem);
  id_SOURCE_CASH = tGlobal::NumberOf(Setting::CashItem);
  id_SOURCE_STAR = tGlobal::NumberOf(Setting::StarItem);
  id_SOURCE_NETWORTH = tGlobal::NumberOf(Setting::NetWorthItem);
  id_SOURCE_PETSNACK1 = SnackAt(0);
  id_SOURCE_PETSNACK2 = SnackAt(1);
  id_SOURCE_PETSNACK3 = SnackAt(2);
}

uint32_t BagController::GetItemCount(uint32_t id) { return bagModel->GetItemCount(id); }
int32_t BagController::GetCashLimit() { return bagModel->cashLimit; }

std::string BagController::SeparateNumberWithComma(uint32_t num) {
  return Framework::LanguageUtility::Number(num);
}

// --- Earning

bool BagController::IsQuiet(EAddWay addWay, uint32_t id) {
  const bool quietWay = addWay == EAddWay::Earn30 || addWay == EAddWay::Shop ||
                        addWay == EAddWay::GuideLimit || addWay == EAddWay::VitInCome;
  // Whatever the way, an item other than these five is quiet. Net worth is one of them: it grows
  // without sound or icon.
  return quietWay || (id != id_SOURCE_CASH && id != id_SOURCE_DIAMOND && id != id_SOURCE_STAR &&
                      id != id_SOURCE_BOX && id != id_SOURCE_VIT);
}

// What the player sees arrive must outlive a crash.
void BagController::Celebrate(EAddWay addWay, uint32_t id, uint32_t count, Engine::Vector2 start,
                              Engine::Vector2 end, double wait) {
  Engine::Preferences::FlushSoon();
  // Decides only about the sound. 50 diamonds from a reward are a swarm and stay silent here,
  // while a single diamond, a box or stamina plays the sound.
  const bool isSwarm =
      count > 1 && addWay != EAddWay::CompanyLvlUp && id != id_SOURCE_BOX && id != id_SOURCE_VIT;
  // Three boxes added within a quarter of a second sound once. rewardSoundTime starts at -1 so
  // that the first sound passes even at time 0: 0 - (-1) is more than 0.25.
  if (!isSwarm && TimerMgr::RealtimeSinceStartup() - rewardSoundTime > shortestPause) {
    AudioT::PlayGeneralAudio(rewardSound);
    rewardSoundTime = TimerMgr::RealtimeSinceStartup();
  }
  // A company level-up gets the sound but no icon from here. It still isn't quiet, so a cash
  // counter hears of it only through TellArrival.
  if (addWay == EAddWay::CompanyLvlUp) return;
  EventEmitter::Emit(DisplayFlyIconEvent{.sourceId = id,
                                         .count = count,
                                         .startPos = start,
                                         .endPos = end,
                                         .wait = wait,
                                         .isForAbsence = addWay == EAddWay::OffLine});
}

void BagController::AddItem(EAddWay addWay, uint32_t id, uint32_t count, Engine::Vector2 start,
                            Engine::Vector2 end, double wait) {
  const bool isQuiet = IsQuiet(addWay, id);
  if (!isQuiet) Celebrate(addWay, id, count, start, end, wait);

  // The count is read again after the change instead of being computed as before + count, because
  // counts stop at their largest number. Holding 100 and adding 50 gives before 100 and now 150.
  const uint32_t before = GetItemCount(id);
  bagModel->AddItem(id, count);
  const uint32_t now = GetItemCount(id);
  // Must come before any event that tells the change. TellArrival has only this field to go by:
  // after 100 + 50 and then + 20, it holds 150, so the first landing already tells 170, coming
  // from 150.
  RememberOld(id, before);
  // A behaviour of 1 marks a gain and 2, in TryPurchase, a payment. Here num is what was asked for
  // and total is what the wallet really holds now.
  GameAnalytics::NewBusinessEvent(
      "virtual_currency",
      {{"currency_type", id}, {"pos", NameOf(addWay)}, {"behaviour", 1}, {"num", count}, {"total", now}});

  // These go out for quiet gains too. Stamina is told here because TellArrival doesn't handle it,
  // so its counter can't wait for a landing.
  if (id == id_SOURCE_DIAMOND) {
    GameAnalytics::NewBusinessEvent("diamond_get", {{"get_type", NameOf(addWay)}, {"get_number", count}});
    EventEmitter::Emit(DiamondChangeEvent());
  } else if (id == id_SOURCE_STAR) {
    TellStars(addWay, now);
  } else if (id == id_SOURCE_VIT) {
    TellChange(id, now, before);
  }
  if (isQuiet) TellChange(id, now, before);
}

void BagController::AddItem(EAddWay addWay, std::span<const uint32_t> items, std::span<const uint32_t> counts,
                            Engine::Vector2 start, Engine::Vector2 end) {
  // The shorter list decides: three items with two counts add two items. Each pair is an addition
  // of its own, with its own events and no wait.
  for (size_t i = 0; i < std::min(items.size(), counts.size()); ++i) {
    AddItem(addWay, items[i], counts[i], start, end);
  }
}

// Takes the count from before a change, so both callers read it before they touch the model. Other
// items leave no trace here.
void BagController::RememberOld(uint32_t id, uint32_t count) {
  if (id == id_SOURCE_CASH) oldCashNum = count;
  if (id == id_SOURCE_DIAMOND) oldDiamondNum = count;
  if (id == id_SOURCE_STAR) oldStarNum = count;
  if (id == id_SOURCE_VIT) oldVitNum = count;
}

// Takes the total of stars after the gain, not the gain itself: the total is what goes out as the
// player's level.
void BagController::TellStars(EAddWay addWay, uint32_t stars) {
  GameAnalytics::NewBusinessEvent("level_up", {{"level_num", stars}, {"source_tyep", NameOf(addWay)}});
  NativeImpl& native = NativeMgr::Current();
  native.SetUserSuperProperty("user_level", stars);
  native.AfEvent("progress", {{"level_number", std::to_string(stars)}, {"level_name", "star"}});
  GamePlayer::MainPlayer()->SDKStartUpModel->SDKStartUpData->UpdateDataVersion(stars);
  EventEmitter::Emit(StarChangeEvent());
}

// Tells the count as it is now, not the amount that flew, so several landings in a row may tell
// the same number. Other ids do nothing.
void BagController::TellArrival(uint32_t id) {
  if (id == id_SOURCE_CASH) TellChange(id, GetCashNum(), oldCashNum);
  if (id == id_SOURCE_DIAMOND) TellChange(id, GetDiamondNum(), oldDiamondNum);
  if (id == id_SOURCE_STAR) TellChange(id, GetStarNum(), oldStarNum);
}

void BagController::TellChange(uint32_t id, uint32_t count, uint32_t oldCount) {
  EventEmitter::Emit(BagItemNumChangeEvent{.id = id, .count = count, .oldCount = oldCount});
}

// --- Spending

bool BagController::TryPurchase(EPurchaseWay way, uint32_t id, uint32_t count) {
  // Has to be read before the model pays, or the old count would equal the new one.
  const uint32_t before = GetItemCount(id);
  // When the model refuses, nothing is saved, reported or told.
  if (!bagModel->TryPurchase(id, count)) return false;
  Engine::Preferences::FlushSoon();
  RememberOld(id, before);
  if (id == id_SOURCE_DIAMOND) {
    GameAnalytics::NewBusinessEvent("diamond_consume",
                                    {{"consume_type", NameOf(way)}, {"consume_number", count}});
  }
  GameAnalytics::NewBusinessEvent(
      "virtual_currency", {{"currency_type", id}, {"pos", NameOf(way)}, {"behaviour", 2}, {"num", count}});
  // The old count is given as 0 for every payment. What was there before is in the old...Num
  // fields, for the four items that RememberOld knows.
  TellChange(id, GetItemCount(id), 0);
  return true;
}

// --- What others know by these names

uint32_t BagController::GetNetWorth() { return NetWorth::Now(); }
uint32_t BagController::GetVitLimit() { return Stamina::Limit(); }
float BagController::GetVitCD() { return Stamina::SecondsToNext(); }
void BagController::StartVitTick() { Stamina::Start(); }

void BagController::OpenGetAwardView(const GroupAwardInfo& info, Engine::Delegate<void()> closeAct) {
  // closeAct is handed to the popup; when none is present, nothing opens and it isn't called.
  if (AwardPopup::present) AwardPopup::present->Open(info, std::move(closeAct));
}

int32_t BagController::GetRandomIndexLinear(std::span<const float> weights) {
  // A copy, because the caller's weights are read-only and the first one changes. Weights of 1, 2,
  // 3 are drawn as 2, 2, 3, so the first position has 2 chances in 7 instead of 1 in 6. An empty
  // list has no front to raise, hence the check.
  std::vector<double> tickets(weights.begin(), weights.end());
  if (!tickets.empty()) ++tickets.front();
  return static_cast<int32_t>(Framework::MathExtensions::DrawByWeight(tickets));
}

}  // namespace Nuvor::Game
