/*
 * Measures how long nobody played and turns that time into one offer of cash. Start and Resume
 * lead to Welcome, which reads the absence, makes the offer and only then lets NoticePlayer move
 * the time of last presence on; in the other order there would be no absence left to pay.
 * Meanwhile PassMinute sends an UpdateTimeEvent, which comes back through OfflineOffer to
 * UpdateTime and keeps that time fresh. The time offered is saved with the floor until Take or
 * GiveUp clears it, so an open offer outlives the run.
 */
#include "building/offline/OfflineIncome.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/save/PlayerClock.h"
#include "core/tables/CityTables.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/base/TextFormat.h"
#include "engine/base/ToInt.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideData.h"
#include "lessons/GuideStage.h"
#include "mainscreen/offers/OfferPlan.h"
#include "pets/PetModel.h"
#include "phone/PhoneData.h"
#include "shop/ShopEmployeeModel.h"
#include "shop/ShopModel.h"
#include "town/CityMapModel.h"
#include "town/GreatBuildingController.h"

namespace Nuvor::Game {
namespace {

using Engine::DateTime;
using Framework::EventEmitter;

constexpr uint32_t offlineLesson = 1011;
constexpr double longAbsence = 3600;  // seconds

GamePlayer& Player() { return *GamePlayer::MainPlayer(); }
FloorData& Floor() { return *Player().PlayerData->FloorData; }
bool IsLessonDone() { return Player().PlayerData->GuideData->FinishedGuideGroupIds.Contains(offlineLesson); }

void NoticePlayer() {
  const DateTime last = Floor().OfflineTime, now = DateTime::Now();
  const int64_t days = now.Day() - last.Day();
  // A player without an earlier time gets no new day, however large the difference.
  if (last > DateTime() && days > 0) The<ShopModel>().BeginDay(static_cast<int32_t>(days));
  // The clock was set back; here only the month card hears of it.
  if (days < 0) The<ShopModel>().CountMonthCard(static_cast<int32_t>(days));
  The<FloorModel>().UpdateOfflineTime();
  The<CityMapModel>().SetOfflineTime(now);
}

// While the game stands still behind an advert, nobody is there.
void PassMinute() {
  if (Engine::Clock::scale == 0) return;
  EventEmitter::Emit(UpdateTimeEvent());
  if (!IsLessonDone()) return;
  ShopModel& shop = The<ShopModel>();
  shop.SetCashPackageTime(shop.GetCashPackageTime() + 1);
}

void Tell(bool isGet) { EventEmitter::Emit(OffLineRewardEvent{.isGet = isGet}); }

// By the tables of the present building; at least 1 for each payment missed.
uint32_t IncomeOf(double seconds) {
  const auto* const building = Table<Tables::tProperty>::FindItemByID(Floor().BuildingId);
  if (!building) return 0;
  const double rent = The<FloorModel>().GetTotalRent();
  // reward_index counts in thousandths: 500 with a rent of 200 pays 100, and with a rent of 1 the
  // half is raised to 1.
  const double payment = std::max(building->reward_index / 1000.0 * rent, 1.0);
  return std::min(Engine::ToInt<uint32_t>(payment * seconds / FloorModel::rentPeriod),
                  static_cast<uint32_t>(building->offline_reward_limit));
}

}  // namespace

float OfflineIncome::LimitHours() {
  return static_cast<float>(tGlobal::NumberOf(Setting::OfflineHours)) +
         The<ShopEmployeeModel>().ShopEmployeePropertys(EnumDefine::ValueProperty::OfflineLimit) +
         PetModel::GetImproveByPet(EPetBounsType::OffLimit);
}

bool OfflineIncome::Start() {
  if (isStarted) return false;
  isStarted = true;
  BagController::bagModel->SetCashLimit(Player().PlayerData->PhoneData->bankLv);
  Framework::TimerMgr::StartTimeTick(
      0, {}, [](Framework::TickInfoBase&) { PassMinute(); }, {}, INT32_MAX, 60);
  return Welcome();
}

bool OfflineIncome::Resume() {
  PlayerClock::Follow();
  // Exactly 300 seconds still count as having been here.
  if (!isStarted || Floor().SecondsAway() <= shortestAbsence || !IsLessonDone()) return false;
  The<PetModel>().OfflineGrowingUp();
  return Welcome();
}

bool OfflineIncome::Welcome() {
  // Two hours left open and one more away make three unpaid; the offer is worked out anew for all
  // of it, not added up.
  const double absence = Floor().SecondsAway(), unpaid = absence + Floor().OfflineSpan.Seconds();
  const bool isLong = absence >= longAbsence;
  if (isLong) GameTimeManager::BeginMorning();
  if (!IsLessonDone()) {
    NoticePlayer();
    return false;
  }
  // Gets the new absence alone, as the time carried over was passed here when it was new.
  GreatBuildingController::OfflineCash(absence);
  if (unpaid > shortestAbsence) MakeOffer(unpaid);
  NoticePlayer();
  if (isLong) EventEmitter::Emit(LongAbsenceEvent());
  OfferPlan::Report(Occasion::Welcome);
  if (reward == 0) return false;
  const bool isLesson = !GuideStage::IsFree();
  // During a lesson the event stands in for the window, which the caller then doesn't open.
  if (isLesson) Postpone();
  return !isLesson;
}

// Saved at once: the program may end before the player has decided.
void OfflineIncome::MakeOffer(double unpaid) {
  // With a limit of 2 hours, 3 unpaid hours become 7200 seconds.
  away = Engine::TimeSpan::FromSeconds(std::min(unpaid, LimitHours() * 3600.0));
  reward = IncomeOf(away.Seconds());
  Floor().SetOfflineSpan(away);
}

void OfflineIncome::UpdateTime() {
  if (!isStarted) return;
  // On a minute's tick no window opens; the offer is only announced.
  if (Resume()) Postpone();
  NoticePlayer();
}

double OfflineIncome::ShareOfLimit() const { return away.Seconds() / (LimitHours() * 3600.0); }

void OfflineIncome::Postpone() { Tell(false); }

bool OfflineIncome::Take(uint32_t times) {
  if (reward == 0) return true;
  if (FullPurse::IsFull()) return false;
  // In 64 bits, as three times 2,000,000,000 no longer fits in 32; the sum is then cut to the
  // largest amount that does.
  const uint64_t cash = uint64_t{reward} * times;
  BagController::AddItem(EAddWay::OffLine, BagController::id_SOURCE_CASH,
                         static_cast<uint32_t>(std::min<uint64_t>(cash, UINT32_MAX)));
  GiveUp();
  return true;
}

void OfflineIncome::GiveUp() {
  // From here a second Take pays nothing.
  reward = 0;
  Floor().SetOfflineSpan({});
  Tell(true);
}

}  // namespace Nuvor::Game
