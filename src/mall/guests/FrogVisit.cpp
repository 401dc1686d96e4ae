/*
 * Runs the visits of a guest that wishes for a kind of dish, on two times in MallData. WaColdTime
 * is when the next visit may begin, and WaStayTime is when the present one ends, with 0 for no
 * visit. LoopWaLogic starts and ends visits by them, InitWa brings the guest back if one is still
 * on, and NotifyWaEventFinish clears the visit and begins a new pause.
 */
#include "mall/guests/FrogVisit.h"

#include <vector>

#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "core/tables/GlobalTable.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/native/GameAnalytics.h"
#include "mall/MallData.h"
#include "mall/guests/MallGuests.h"
#include "mall/stores/StoreManager.h"
#include "mall/stores/StorePath.h"
#include "people/PersonManager.h"
#include "people/figures/EntityWa.h"

namespace Nuvor::Game {
namespace {

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }
// The settings count minutes: 5 gives the present time plus 300 seconds.
int64_t TimeIn(Setting setting) { return Now() + int64_t{tGlobal::NumberOf(setting)} * 60; }

// With nothing to wish for it stays away this time.
void MakeWish() {
  std::vector<int32_t> kinds;
  for (const auto& [id, dish] : The<MallData>().DicMenu) {
    // A kind goes in once per dish that is unlocked but not had, so one with three such dishes is
    // in the draw three times.
    if (const auto* const row = dish.Config(); row && dish.State == MenuData::unlocked && !dish.IsHad)
      kinds.push_back(row->menuStyle);
  }
  if (kinds.empty()) return;
  The<MallData>().SetWaMenuTypeVal(static_cast<uint32_t>(Engine::Random::Play().AnyOf(kinds)));
}

// Whoever has cooked for it gets the reward, also after its time.
bool StaysNow() {
  const int64_t end = The<MallData>().WaStayTime;
  // With an end of 100 the visit is still on at 150 if there is a best dish. An end of 0 is no
  // visit, whatever has been cooked.
  return end > Now() || (end != 0 && MallGuests::BestDish());
}

void Appear(EntityWa& frog) {
  const auto way = StoreManager::GetPath(WaPath);
  frog.RemoveFlag(EntityFlag::outScene);
  frog.Root->SetParent(PersonManager::DeliveryTrans);
  if (way) frog.Root->SetPosition(way->points.back());
  frog.NotifyReachPos();
}

void Come(bool isHere) {
  MakeWish();
  if (The<MallData>().WaMenuType == 0) return;
  PersonManager::CreateEntityWa([isHere](EntityWa& frog) {
    if (The<MallData>().WaStayTime == 0) return frog.SetPosOutScreen();  // it has taken too long
    isHere ? Appear(frog) : frog.NotifyStartPathIn();
  });
}

}  // namespace

void FrogVisit::InitWa() {
  if (StaysNow()) Come(true);
}

void FrogVisit::LoopWaLogic() {
  MallData& data = The<MallData>();
  if (!data.OpenWaEvent) return;
  // A time not set yet begins with a pause.
  if (data.WaColdTime == 0) data.SetWaColdTime(TimeIn(Setting::FrogPause));
  if (data.WaStayTime != 0) {
    if (StaysNow()) return;
    NotifyWaEventFinish();
    GameAnalytics::NewBusinessEvent("waend", {{"how", false}});
  } else if (data.WaColdTime <= Now()) {
    // Set before Come, whose callback takes a 0 here for a visit that is over.
    data.SetWaStayTime(TimeIn(Setting::FrogStay));
    Come(false);
  }
}

void FrogVisit::NotifyWaEventFinish() {
  const auto frog = PersonManager::GetEntityWa();
  // A guest already out of the scene isn't sent out again.
  if (frog && !frog->HasFlag(EntityFlag::outScene)) frog->NotifyStartPathOut();
  Framework::EventEmitter::Emit(RefreshHostBtnFrogEvent{.isShow = false});
  MallData& data = The<MallData>();
  data.SetWaMenuTypeVal(0);
  data.SetWaStayTime(0);
  data.SetWaColdTime(TimeIn(Setting::FrogPause));
  data.ClearWaMenuIdRecord();
}

}  // namespace Nuvor::Game
