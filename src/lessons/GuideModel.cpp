/*
 * Moves lesson groups between the accepted, running and finished sets of GuideData, and keeps a
 * record for a group that gathers what its start waits for. Game events enter through OnEvent,
 * become a GuideMoment and go through Tell to the records of groups that don't run yet. Once a
 * record is complete, StartIfComplete books the group as running and emits StartNewGuideGroupEvent
 * with a callback. That callback leads to OnGuideGroupFinish, which settles the group and accepts
 * its successor, while BreakGuideGroup puts a group back among the accepted ones. LoadGuideData
 * builds the records anew from the sets, so it has to run before accepted groups from an earlier
 * run can hear of anything.
 */
#include "lessons/GuideModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/ClockEvents.h"
#include "core/events/CompanyEvents.h"
#include "core/events/GuideEvents.h"
#include "core/events/MallEvents.h"
#include "core/events/MergeEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "foundation/settings/SystemSetting.h"
#include "lessons/GuideData.h"
#include "lessons/GuideLogicFactory.h"
#include "lessons/GuideStage.h"
#include "lessons/GuideWorth.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/SomeViewStatusChange.h"
#include "presentation/ui/UIManager.h"
#include "rooms/RoomInfoModel.h"

namespace Nuvor::Game {
namespace {

using FirmWare::ULogger;
using Framework::EventEmitter, Framework::LanguageUtility, Framework::LocalCode,
    Framework::SomeViewStatusChange;
using Groups = Table<Tables::tGuideGroup>;

const LessonId repairLesson{1018};
const TextId foundMoney{30003};

bool IsTeaching() { return Framework::SystemSetting::Instance().UseGuide; }

// Who has so many stars doesn't need these lessons any more.
void SettleForExperienced(GuideData& data) {
  const std::vector<int32_t>& lessons = tGlobal::ListOf(Setting::BeginnersLessons);
  if (lessons.empty()) return;
  // The star count matters only while teaching is on; with UseGuide off the whole list is settled.
  // With a limit of 20, 19 stars return here and 20 go on.
  if (IsTeaching() && The<BaseData>().StarCount() < tGlobal::NumberOf(Setting::BeginnersLessons)) return;
  for (const int32_t lesson : lessons) data.Settle(static_cast<uint32_t>(lesson));
}

// A snapshot for loops whose body adds to or removes from the very set they walk.
std::vector<uint32_t> Copy(const Engine::OrderedSet<uint32_t>& groups) {
  return {groups.begin(), groups.end()};
}

template <class Records>
void LogKeepEvent(const Records& records, const Tables::tGuideGroup& group, const char* change) {
  // Callers change the map first, so the count already includes the group just added or leaves out
  // the one just removed.
  const auto count = std::ranges::count_if(
      records, [&](const auto& entry) { return entry.second->TableData->keepEvent == group.keepEvent; });
  ULogger::Dbg(0, "guideGroup: {0} KeepEvent {1} {2},Count :{3}", group.id, group.keepEvent, change, count);
}

// A lesson within a room begins with the way there, however often the player has gone it.
uint32_t BeginningOf(uint32_t gid, GuideData& data) {
  const Tables::tGuideGroup* const group = Groups::FindItemByID(gid);
  const uint32_t first = group ? group->reGuideIdOnBreak : 0;
  // Taking the first group out of the finished set is needed because AddGuideGroup turns finished
  // ids away. Group 12 with reGuideIdOnBreak 10 gives 10; if 12 itself is finished, or has no such
  // entry, it gives 12 and changes nothing.
  if (first == 0 || first == gid || data.FinishedGuideGroupIds.Contains(gid)) return gid;
  data.RemoveFinishGuideGroup(first);
  return first;
}

// What the player has had already is passed over.
uint32_t NextOf(const Tables::tGuideGroup& group, const GuideData& data) {
  // With a chain 5, 6, 7 and 6 finished already, group 5 gives 7. The walk ends at the first
  // unfinished group, or with 0 at a nextId that has no row.
  const Tables::tGuideGroup* next = Groups::FindItemByID(group.nextId);
  while (next && data.FinishedGuideGroupIds.Contains(next->id)) next = Groups::FindItemByID(next->nextId);
  return next ? next->id : 0;
}

// Who doesn't want to see his tasks gets on without them.
bool IsRefusedForNow(const Tables::tGuideGroup& group) {
  return group.learntBy == LearntBy::TaskDone && GuideLogicFactory::IsUnwanted(group.id) && !IsLearnt(group);
}

// Whether it shows the player what he needs next, and can do now.
bool LeadsOn(uint32_t gid) {
  const Tables::tGuideGroup* const group = Groups::FindItemByID(gid);
  // A group for which IsOfFirst holds needn't be resting, any other must be. IsBuilding rules out
  // both kinds.
  return group && !IsRefusedForNow(*group) && (IsOfFirst(*group) || GuideLogicFactory::IsResting(gid)) &&
         !IsBuilding(*group);
}

// Ends what ran when the game ended. Gives the groups from which it begins again.
std::vector<uint32_t> EndInterrupted(GuideData& data) {
  constexpr int32_t neverAgain = 2;
  std::vector<uint32_t> restarts;
  for (const uint32_t gid : Copy(data.RunningGuideGroupIds)) {
    const Tables::tGuideGroup* const group = Groups::FindItemByID(gid);
    // Removed before the row is looked at, so an id that the table no longer has doesn't stay in
    // the running set.
    data.RemoveRuningGuideGroup(gid);
    if (!group) continue;
    // A group of type 2 is settled instead of being repeated. Of the others only those with a
    // reGuideIdOnBreak are handed back for a restart; one with 0 there just leaves the running
    // set.
    if (group->breakRestartType == neverAgain) {
      data.Settle(gid);
    } else if (group->reGuideIdOnBreak != 0) {
      restarts.push_back(BeginningOf(gid, data));
    }
  }
  return restarts;
}

}  // namespace

void GuideModel::RegisterProcessors() {
  // OnEvent calls GuideMoment::Of on the event, so a type registered this way needs an overload
  // there, or the template doesn't compile.
  EventEmitter::Register<&GuideModel::OnEvent<GuiLogicUINodeStatusChangeEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<StarChangeEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<CompanySettleEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<SceneShowCompanyLvUpEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<BuildRoomEndEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<BuildRoomStartEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<SceneShowRoomBrokerEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<PowerChangeEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<CanContractCompanyEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<StartGameTimeEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<StoreCanUnlockEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<ComposeTimesEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<CreatOrderEvent>>(this);
  EventEmitter::Register<&GuideModel::OnEvent<PurseFullEvent>>(this);
  EventEmitter::Register<&GuideModel::OnPlayerLevelChanged>(this);
  EventEmitter::Register<&GuideModel::OnBuildingIdChange>(this);
  EventEmitter::Register<&GuideModel::OnSomeViewChange>(this);
  SettleForExperienced(The<GuideData>());
}

void GuideModel::LoadGuideData() {
  GuideData& data = The<GuideData>();
  // Copied first and taken out of the set below before anything is added again: AddGuideGroup
  // returns at once for an id that is still accepted, and would leave it without a record. Two ids
  // with the same beginning do no harm, as the second call finds it accepted.
  const std::vector<uint32_t> accepted = Copy(data.AcceptedGuideGroupIds);
  const std::vector<uint32_t> restarts = EndInterrupted(data);
  records = {};
  for (const uint32_t gid : accepted) data.RemoveAcceptGuideGroup(gid);
  for (const uint32_t gid : accepted) AddGuideGroup(BeginningOf(gid, data));
  for (const uint32_t gid : restarts) AddGuideGroup(gid);
}

void GuideModel::AddGuideGroup(uint32_t gid) {
  GuideData& data = The<GuideData>();
  const Tables::tGuideGroup* const group = Groups::FindItemByID(gid);
  // An id without a row ends here too, which is how the 0 from NextOf at the end of a chain is
  // dropped.
  if (!group || data.AcceptedGuideGroupIds.Contains(gid) || data.RunningGuideGroupIds.Contains(gid) ||
      data.FinishedGuideGroupIds.Contains(gid)) {
    return;
  }
  data.AddAcceptGuideGroup(gid);
  ULogger::Dbg(0, "add guideGroup {0}", gid);
  // A record still in the map is used again, so its run count goes on and callbacks from earlier
  // runs stay recognisable.
  std::shared_ptr<GuideGroupEventRecord>& place = records[gid];
  if (!place) place = std::make_shared<GuideGroupEventRecord>();
  // A pointer of its own rather than the reference into the map, since starting the group emits an
  // event whose handlers may change records.
  const std::shared_ptr<GuideGroupEventRecord> record = place;
  // Has to be set before the log line, which reads TableData of the records in the map, this new
  // one included.
  record->TableData = group;
  LogKeepEvent(records, *group, "+1");
  record->Reset();
  // A screen that is open already won't announce itself again, so its Showed event is made up
  // here. The marks below are replayed for the same reason.
  const auto view = Framework::UIManager::GetView(group->viewId);
  if (view && view->IsShowed()) {
    record->SetEvent(SomeViewStatusChange{
        .ViewId = view->ViewId(), .viewUUid = view->Uuid(), .status = SomeViewStatusChange::Status::Showed});
  }
  for (const GuideMoment& mark : marks.list) {
    if (mark.place && mark.place->IsActive()) record->SetEvent(mark);
  }
  StartIfComplete(record);
}

// --- The moment

template <class Event>
void GuideModel::OnEvent(Event& event) {
  const std::optional<GuideMoment> moment = GuideMoment::Of(event);
  if (!moment) return;
  if (moment->place) {
    std::erase_if(marks.list, [](const GuideMoment& mark) { return !mark.place; });  // destroyed meanwhile
    marks.Add(*moment);
  }
  // Tell passes over running groups, so what happens during their lesson is kept in meanwhile,
  // from where OnGuideGroupFinish hands it to the successor.
  for (const auto& [gid, record] : records) {
    if (The<GuideData>().RunningGuideGroupIds.Contains(gid)) record->meanwhile.Add(*moment);
  }
  // FloorLoaded is not lost: BeginWhatIsThere tells it itself, after FindWay has put the accepted
  // groups in order.
  moment->kind == GuideEvent::FloorLoaded ? BeginWhatIsThere() : Tell(*moment);
}

// The moments that have been there for long: the house, its marks, and stars, those of an earlier run, too.
void GuideModel::BeginWhatIsThere() {
  if (!IsTeaching()) return;
  FindWay();
  Tell(GuideMoment{GuideEvent::FloorLoaded});
  if (BagController::GetStarNum() > 0) Tell(GuideMoment{GuideEvent::StarChange});
  // Walks a copy, because a lesson started by Tell may cause events that change marks.
  for (const GuideMoment& mark : GuideMoments(marks).list) {
    if (mark.place && mark.place->IsActive()) Tell(mark);
  }
}

// The house stands: what the player has done there already needs no lesson, and the one behind it begins with
// the way there.
void GuideModel::FindWay() {
  GuideData& data = The<GuideData>();
  const auto finishLearnt = [&] {
    // Finishing a group changes the accepted set and may bring in a successor that is learnt as
    // well, so the search returns after one hit and starts afresh until a pass finds nothing.
    for (const uint32_t gid : Copy(data.AcceptedGuideGroupIds)) {
      const auto* const record = records.Find(gid);
      if (!record || !IsLearnt(*(*record)->TableData)) continue;
      OnGuideGroupFinish(gid, LocalCode::SKIP);
      return true;
    }
    return false;
  };
  while (finishLearnt()) continue;
  for (const uint32_t gid : Copy(data.AcceptedGuideGroupIds)) {
    const uint32_t first = BeginningOf(gid, data);
    if (first == gid) continue;
    // The group leaves the accepted set and loses its record, so that only its beginning waits
    // from now on.
    data.RemoveAcceptGuideGroup(gid);
    records.Remove(gid);
    AddGuideGroup(first);
  }
}

bool GuideModel::LeadBack() {
  if (!IsTeaching()) return false;
  const GuideData& data = The<GuideData>();
  std::vector<uint32_t> running = Copy(data.RunningGuideGroupIds);
  std::erase_if(running, [](uint32_t gid) { return !LeadsOn(gid); });
  // Tries the running lessons first and stops at the first that can be shown again. Only if none
  // can, and no screen is open, are groups broken off and started anew.
  if (std::ranges::any_of(running, GuideLogicFactory::ShowAgain)) return true;
  if (GuideStage::IsScreenOpen()) return false;
  for (const uint32_t gid : running) {
    // A learnt group that isn't resting is left to end by itself. The others go back to the
    // accepted set, where BeginWhatIsThere can start them again.
    const bool goesOn = IsLearnt(*Groups::FindItemByID(gid)) && !GuideLogicFactory::IsResting(gid);
    if (!goesOn) BreakGuideGroup(gid);
  }
  if (std::ranges::none_of(data.AcceptedGuideGroupIds, LeadsOn)) return false;
  BeginWhatIsThere();
  return std::ranges::any_of(data.RunningGuideGroupIds, LeadsOn);
}

// Groups that are accepted meanwhile don't hear of it. One whose moment may never come, because the player
// was faster, must not hold up those that follow it.
template <class What>
void GuideModel::Tell(const What& what) {
  if (!IsTeaching()) return;
  std::vector<std::shared_ptr<GuideGroupEventRecord>> waiting;
  // Holds the records themselves, because finishing or starting a group changes the map during the
  // walk below.
  for (const auto& [gid, record] : records) waiting.push_back(record);
  for (const auto& record : waiting) {
    const uint32_t gid = record->TableData->id;
    // What an earlier one has set off may have finished this one.
    if (!records.Contains(gid) || The<GuideData>().RunningGuideGroupIds.Contains(gid)) continue;
    if (IsLearnt(*record->TableData)) {
      OnGuideGroupFinish(gid, LocalCode::SKIP);
    } else {
      record->SetEvent(what);
      StartIfComplete(record);
    }
  }
}

void GuideModel::StartIfComplete(std::shared_ptr<GuideGroupEventRecord> record) {
  const Tables::tGuideGroup& group = *record->TableData;
  GuideData& data = The<GuideData>();
  if (!IsTeaching() || !record->EventIsComplete() || data.RunningGuideGroupIds.Contains(group.id)) return;
  // Groups listed here count as finished from the start on; BreakGuideGroup takes that back.
  data.BatchAddFinishGuideGroup(group.completedIdOnStart);
  data.RemoveAcceptGuideGroup(group.id);
  data.AddRuningGuideGroup(group.id);
  // Tells the runs of one record apart. If the group is broken off in run 1 and started again as
  // run 2, a late callback still carries 1 and is ignored.
  ++record->run;
  ULogger::Dbg(0, "guide run :{0}", group.id);
  const auto finish = [self = Engine::Ref<GuideModel>(this), record, run = record->run](uint32_t gid,
                                                                                        int32_t code) {
    if (self && record->run == run) self->OnGuideGroupFinish(gid, static_cast<LocalCode>(code));
  };
  // Comes after the sets are changed, so a handler already finds the group running and can't start
  // it a second time.
  EventEmitter::Emit(StartNewGuideGroupEvent{.EventRecord = record, .FinishCallback = finish});
}

void GuideModel::CheckPlayerItemNum(const std::vector<uint32_t>& itemLimit) {
  // Takes the list in pairs and ignores an odd last entry. With {7, 3} and one of item 7 held, two
  // are added. The check on held also keeps the unsigned difference from wrapping round.
  for (size_t i = 0; i + 1 < itemLimit.size(); i += 2) {
    const uint32_t held = BagController::GetItemCount(itemLimit[i]), wanted = itemLimit[i + 1];
    if (held >= wanted) continue;
    BagController::AddItem(EAddWay::GuideLimit, itemLimit[i], wanted - held);
    if (itemLimit[i] != BagController::id_SOURCE_CASH) continue;
    Tips::ShowTips(LanguageUtility::ToWords(foundMoney, LanguageUtility::Number(wanted - held)));
    constexpr double toReadIt = 3.5;  // seconds
    GuideStage::Cheer(toReadIt);
  }
}

void GuideModel::CheckCompany(int32_t list) {
  // 0 leaves the earlier choice as it is.
  if (list != 0) RoomInfoModel::SpecialCompanys = list;
}

// --- The end

// What has happened during a lesson counts for the one that follows it: the player has done it already.
void GuideModel::OnGuideGroupFinish(uint32_t gid, LocalCode code) {
  ULogger::Dbg(0, "GuideGroup {0} Finish Code :{1}", gid, code);
  // Any other code leaves the group as it is, still in its set and with its record.
  if (code != LocalCode::SUCCESS && code != LocalCode::SKIP) return;
  if (IsRefused(*Groups::FindItemByID(gid))) return BreakGuideGroup(gid);
  // Record and moments are copied out before Reset and Remove, as both are needed until the end.
  const std::shared_ptr<GuideGroupEventRecord> record = *records.Find(gid);
  const Tables::tGuideGroup& group = *record->TableData;
  const GuideMoments meanwhile = record->meanwhile;
  The<GuideData>().Settle(gid);
  The<GuideData>().BatchAddFinishGuideGroup(group.completedIdOnFinish);
  record->Reset();
  records.Remove(gid);
  LogKeepEvent(records, group, "-1");
  // Asked only after completedIdOnFinish is booked, so a successor that this very ending has
  // completed is passed over too.
  const uint32_t nextId = NextOf(group, The<GuideData>());
  AddGuideGroup(nextId);
  if (const auto* const next = records.Find(nextId)) {
    const std::shared_ptr<GuideGroupEventRecord> following = *next;
    for (const GuideMoment& moment : meanwhile.list) following->SetEvent(moment);
    // AddGuideGroup may have started the successor already; StartIfComplete then returns, as the
    // group is running.
    StartIfComplete(following);
  }
  EventEmitter::Emit(GuideGroupFinishEvent{.guideId = gid});
}

void GuideModel::BreakGuideGroup(uint32_t gid) {
  const auto* const found = records.Find(gid);
  if (!found) return;
  const std::shared_ptr<GuideGroupEventRecord> record = *found;
  for (const uint32_t other : record->TableData->completedIdOnStart)
    The<GuideData>().RemoveFinishGuideGroup(other);
  // What had been gathered is dropped, but the record stays in the map, so Tell can still reach
  // the group and start it again.
  record->Reset();
  The<GuideData>().RemoveRuningGuideGroup(gid);
  // Nothing else would bring it back after a restart, nor what follows it.
  The<GuideData>().AddAcceptGuideGroup(gid);
  GuideLogicFactory::BreakGroup(gid);
}

void GuideModel::SkipGuideGroup(uint32_t gid) {
  // Breaking off puts the group among the accepted ones, so finishing has to come second. Unlike
  // OnGuideGroupFinish this accepts no successor and emits no GuideGroupFinishEvent.
  if (The<GuideData>().RunningGuideGroupIds.Contains(gid)) BreakGuideGroup(gid);
  The<GuideData>().AddFinishGuideGroup(gid);
}

void GuideModel::SkipFixGuide() { SkipGuideGroup(repairLesson); }

// --- How the player gets on

void GuideModel::OnPlayerLevelChanged(ParkLevelChangeEvent& event) {
  for (const Tables::tGuideGroup* const group : Groups::FinItemsByMatch("formLevel", event.CurrentLevel)) {
    // Rows that name a building are left to OnBuildingIdChange, even when their level fits.
    if (group->formBuilding == 0) AddGuideGroup(group->id);
  }
}

void GuideModel::OnBuildingIdChange(MoveBuildingEvent& event) {
  for (const Tables::tGuideGroup* const group : Groups::FinItemsByMatch("formBuilding", event.buildingId))
    AddGuideGroup(group->id);
}

void GuideModel::OnSomeViewChange(SomeViewStatusChange& event) {
  Tell(event);
  // Only a destroyed screen breaks off the running groups that belong to it; other changes of
  // status are merely told.
  if (event.status != SomeViewStatusChange::Status::Destory) return;
  for (const uint32_t gid : Copy(The<GuideData>().RunningGuideGroupIds)) {
    const Tables::tGuideGroup* const group = Groups::FindItemByID(gid);
    if (group && group->viewId == event.ViewId) BreakGuideGroup(gid);
  }
}

template std::unique_ptr<Model> Features::NewModel<GuideModel>(GamePlayer&);

}  // namespace Nuvor::Game
