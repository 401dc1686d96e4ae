/*
 * Decides when a story may begin, finds an employee to tell it and keeps what came of it. Once the
 * building stands, OnUpdate tries the waiting stories first and then looks for a new one;
 * occasions sent as events look for one too. Both ways pass IsLock before AddCondition fills
 * running and seats, which RemoveExcute empties again. These two and the pause live in memory
 * only, while told stories, the queue, decorations and endings are in TreeHoldData.
 */
#include "story/TreeHoldModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/RoomEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/StoryTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Contains.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "people/PersonManager.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/scene/SceneMgr.h"
#include "rooms/CompanyData.h"
#include "story/TreeHoldData.h"

namespace Nuvor::Game {
namespace {

using Engine::Contains, Engine::Object, Engine::Ref;
using Framework::DateTimeExtensions, Framework::EventEmitter, Framework::TimerMgr;
using Tables::tTreeholeCondition;

template <class Value>
void RemoveFirst(std::vector<Value>& list, const Value& value) {
  const auto found = std::ranges::find(list, value);
  if (found != list.end()) list.erase(found);
}

// Company 12 with furIndex 7 gives 1207. Seats stay distinct as long as furIndex is below 100.
uint32_t SeatOf(uint32_t companyId, uint32_t furIndex) { return companyId * 100 + furIndex; }

Ref<Object> Decorations() {
  const Ref<Object> scene = Framework::SceneMgr::CurSceneRoot();
  return scene ? scene->Find("Dynamic/TreeHoleDecorations") : nullptr;
}

}  // namespace

TreeHoldData& TreeHoldModel::Data() const { return *player.PlayerData->TreeHoldData; }

void TreeHoldModel::RegisterProcessors() {
  EventEmitter::Register<&TreeHoldModel::Init>(this);
  EventEmitter::Register<&TreeHoldModel::OnOccasion>(this);
}

void TreeHoldModel::Init(InitFurFinishEvent&) {
  isReady = true;
  // After the building is set up, the full pause passes before a story may begin.
  coolTime = TimerMgr::RealtimeSinceStartup() + tGlobal::NumberOf(Setting::StoryPause);
  ShowDecorations();
}

void TreeHoldModel::OnUpdate() {
  if (!isReady) return;
  // Waiting stories go first. If one begins here, IsLock holds back whatever CommonCondtion finds
  // next, and that story just joins the queue.
  CheckWaitIds();
  CommonCondtion(ETreeHoldType::None);
  RefreshRedPointState();
}

// --- Limits

void TreeHoldModel::CheckDay() {
  const std::string today =
      DateTimeExtensions::ToStringAsDateTime(DateTimeExtensions::NowSeconds(), "yyyy-MM-dd");
  if (Data().RefreshDateTime == today) return;
  Data().RefreshDateTime = today;
  Data().TriggerCount = 0;
  Data().SaveData();
}

// Each time that it answers yes, the next story has to wait.
bool TreeHoldModel::IsCanTrigger() {
  CheckDay();
  const double now = TimerMgr::RealtimeSinceStartup();
  // Running stories count as well: with 3 a day, 2 told and 1 running make 3, and no other may
  // begin.
  const size_t today = static_cast<size_t>(Data().TriggerCount) + running.size();
  if (today >= tGlobal::NumberOf(Setting::StoriesADay) || coolTime >= now) return false;
  coolTime = now + tGlobal::NumberOf(Setting::StoryPause);
  return true;
}

// Nobody begins either while the game has no screen to tell it on.
bool TreeHoldModel::IsLock() {
  // The order matters, because a yes from IsCanTrigger starts the pause anew. Without a screen it
  // isn't asked, so no pause is spent.
  return !ControllerManager::IsRegistered(SystemEntry::TreeHold) || !IsCanTrigger() || !running.empty();
}

// --- Beginning

void TreeHoldModel::CommonCondtion(ETreeHoldType type) {
  const TreeHoldData& data = Data();
  const auto isNext = [&](const tTreeholeCondition& row) {
    // Stories told, running or already waiting are passed over, and so is a row without a trigger.
    // Only the first number of triggerName is compared with the occasion.
    return !Contains(data.ListCondtion, row.id) && !Contains(running, row.id) &&
           !Contains(data.ListWait, row.id) && !row.triggerName.empty() &&
           row.triggerName[0] == static_cast<int32_t>(type) &&
           std::cmp_less_equal(row.starneed, BagController::GetStarNum());
  };
  const auto rows = Table<tTreeholeCondition>::TableValues();
  // One call takes the first fitting row in table order; others have to wait for a later call.
  const auto story = std::ranges::find_if(rows, isNext);
  if (story == rows.end()) return;
  // It is queued even if it begins at once, and leaves the queue for good in FinishCondition. As
  // running isn't saved, a story cut short by the end of the program is still waiting at the next
  // start.
  Data().ListWait.push_back(story->id);
  Data().SaveData();
  if (!IsLock()) AddCondition(*story);
}

// Those who have waited longest are first; who can't begin goes to the end.
void TreeHoldModel::CheckWaitIds() {
  // The empty queue is tested first, since asking IsLock can use up the pause.
  if (Data().ListWait.empty() || IsLock()) return;
  const uint32_t id = Data().ListWait.front();
  const auto* const story = Table<tTreeholeCondition>::FindItemByID(id);
  if (story && AddCondition(*story)) return;
  RemoveFirst(Data().ListWait, id);
  // [4, 7, 9] becomes [7, 9, 4] when 4 finds no teller. An id that is no longer in the table is
  // dropped.
  if (story) Data().ListWait.push_back(id);
  Data().SaveData();
}

// Somebody who looks like the teller, and is there.
bool TreeHoldModel::AddCondition(const tTreeholeCondition& row) {
  for (const auto& [id, company] : player.PlayerData->CompanyData->DicCompanyData) {
    for (const auto& employee : company.ListComployee) {
      const uint32_t seat = SeatOf(id, employee->FurIndex);
      if (std::cmp_not_equal(employee->PrefabId, row.characterPrefab) || Contains(seats, seat)) continue;
      // When this employee can't take the story, the next one who looks right is tried. Seat and
      // story are noted only after a yes.
      if (!PersonManager::NotifyTreeHold(id, employee->FurIndex, row.id)) continue;
      seats.push_back(seat);
      running.push_back(row.id);
      return true;
    }
  }
  return false;
}

// --- Ending

void TreeHoldModel::RemoveExcute(uint32_t conditionId, uint32_t companyId, uint32_t furIndex) {
  RemoveFirst(running, conditionId);
  RemoveFirst(seats, SeatOf(companyId, furIndex));
  // Others may tell theirs first.
  std::vector<uint32_t>& waiting = Data().ListWait;
  // The story moves behind the others, whose order stays: [4, 7, 9] without 4 in front is [7, 9,
  // 4]. An id that isn't waiting changes nothing.
  std::ranges::stable_partition(waiting, [&](uint32_t id) { return id != conditionId; });
}

void TreeHoldModel::FinishCondition(uint32_t conditionId, uint32_t companyId, uint32_t furIndex) {
  RemoveExcute(conditionId, companyId, furIndex);
  // The day is checked before counting, so a story that ends after midnight counts for the new
  // day.
  CheckDay();
  TreeHoldData& data = Data();
  // RemoveExcute has only moved the story to the end of the queue; here it leaves it.
  RemoveFirst(data.ListWait, conditionId);
  if (!Contains(data.ListCondtion, conditionId)) data.ListCondtion.push_back(conditionId);
  ++data.TriggerCount;
  data.SaveData();
}

bool TreeHoldModel::AreAllTold() const {
  return std::ranges::all_of(Table<tTreeholeCondition>::TableValues(), [&](const tTreeholeCondition& story) {
    return Contains(Data().ListCondtion, story.id);
  });
}

// --- Decorations

void TreeHoldModel::ShowDecorations() const {
  const Ref<Object> root = Decorations();
  if (!root) return;
  for (const auto& decoration : root->ChildList()) {
    // Objects that aren't in the list are switched off, whatever state the scene gave them.
    decoration->SetActive(Contains(Data().ListDecorations, decoration->Name()));
  }
}

void TreeHoldModel::AddTreeHoleDecoration(const std::string& decorations) {
  if (Contains(Data().ListDecorations, decorations)) return;
  Data().ListDecorations.push_back(decorations);
  Data().SaveData();
  ShowDecorations();
}

// --- Endings

void TreeHoldModel::AddEndInfo(uint32_t endId, int64_t time) {
  if (Data().DicEndInfo.Contains(endId)) return;
  Data().DicEndInfo.Set(endId, {.id = endId, .awardTime = time});
  Data().SaveData();
}

bool TreeHoldModel::CheckEndInfo() const { return !Data().DicEndInfo.Empty(); }

int64_t TreeHoldModel::GetTreeEndAwardTime(uint32_t id) const {
  const TreeHoleEndInfo* const ending = Data().DicEndInfo.Find(id);
  // 0 is the answer for an unknown ending as well as for a reward that is due at once.
  return ending ? ending->awardTime : 0;
}

void TreeHoldModel::SetEndInfoAwardTime(uint32_t id, int64_t awardTime) {
  TreeHoleEndInfo* const ending = Data().DicEndInfo.Find(id);
  if (!ending) return;
  ending->awardTime = awardTime;
  Data().SaveData();
}

void TreeHoldModel::SetEndInfoAward(uint32_t id, bool hasAward) {
  TreeHoleEndInfo* const ending = Data().DicEndInfo.Find(id);
  if (!ending) return;
  ending->hasAward = hasAward;
  Data().SaveData();
}

uint32_t TreeHoldModel::FirstThanks() const {
  const int64_t now = DateTimeExtensions::NowSeconds();
  for (const auto& [id, ending] : Data().DicEndInfo) {
    // The first in the order of the map is taken, not the one due longest. A time of 1000 counts
    // from second 1001 on.
    if (!ending.hasAward && ending.awardTime < now) return id;  // 0: due long ago
  }
  return 0;
}

int32_t TreeHoldModel::RefreshRedPointState() const {
  const bool isDue = FirstThanks() != 0;
  // Sent again on each call while a reward is due, and not at all when none is.
  if (isDue) EventEmitter::Emit(TreeHoleRedPointEvent{.count = 1});
  return isDue;
}

template std::unique_ptr<Model> Features::NewModel<TreeHoldModel>(GamePlayer&);

}  // namespace Nuvor::Game
