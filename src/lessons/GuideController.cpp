/*
 * Takes a lesson from the event that asks for it to its first step. Each StartNewGuideGroupEvent
 * starts a routine that waits until something is seen, then for the group's own delay, then for
 * its turn; Begin finally decides whether the lesson is still worth teaching and hands it to
 * GuideLogicFactory. Beside these, one routine that begins at startup leads the player back to a
 * lesson after a quiet time.
 */
#include "lessons/GuideController.h"

#include <algorithm>

#include "building/camera/FloorCamera.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/Table.h"
#include "engine/base/Routine.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "lessons/GuideData.h"
#include "lessons/GuideLogicFactory.h"
#include "lessons/GuideLogic_Overlay.h"
#include "lessons/GuideLogic_SceneCg.h"
#include "lessons/GuideModel.h"
#include "lessons/GuideStage.h"
#include "lessons/GuideWorth.h"
#include "lessons/ShyHand.h"
#include "presentation/atlas/AtlasMgr.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::LocalCode;
using Group = Tables::tGuideGroup;
using Record = std::shared_ptr<GuideGroupEventRecord>;
using Finish = Engine::Delegate<void(uint32_t, int32_t)>;

// An open screen holds back only the groups with delayShow; the others may begin on top of it.
bool IsHeldBack(const Group& group) {
  return !IsTimeFor(group) || (group.delayShow && GuideStage::IsScreenOpen());
}

// Whoever has turned away from what he needs first is led there again, once he is calm.
Engine::Routine LeadBack() {
  constexpr double pause = 10;  // seconds
  double since = Engine::Clock::runTime;
  for (;;) {
    co_await Engine::Seconds(1);
    const bool isShown = GuideStage::IsShowing() || GuideStage::IsCheering() || FloorCamera::IsLockCamera();
    if (isShown || !GuideStage::IsHouseSeen()) since = Engine::Clock::runTime;
    // Both times must reach the pause, hence the smaller one: 40 seconds after the last lesson but
    // 3 after the last touch gives 3, and the wait goes on.
    if (std::min(Engine::Clock::runTime - since, Engine::PointerDispatcher::Calm()) < pause) continue;
    The<GuideModel>().LeadBack();
    since = Engine::Clock::runTime;
  }
}

// One lesson after the other, in the order in which their moments came; who has to wait for a screen to
// close, or for money, lets others pass.
bool IsTurnOf(const Group& group) {
  // Say 5, 7 and 9 run, all of them alone, and 9 asks. It waits while 5 or 7 could begin but
  // hasn't. If 5 is held back and 7 already plays, the loop lets 9 pass and GuideStage decides. A
  // group that isn't alone passes while fewer than two lone ones are in the list.
  int running = 0;
  bool isBefore = true;
  for (const uint32_t gid : The<GuideData>().RunningGuideGroupIds) {
    const Group* const other = Table<Group>::FindItemByID(gid);
    if (gid == group.id) isBefore = false;
    if (gid == group.id || !other || !other->alone) continue;
    ++running;
    if (group.alone && isBefore && !IsHeldBack(*other) && !GuideLogicFactory::IsRunning(gid)) return false;
  }
  return group.alone ? GuideStage::IsFreeFor(group.id) : running < 2;
}

void Begin(const Record& record, const Finish& finish) {
  const Group& group = *record->TableData;
  switch (WorthOf(*record)) {
    case GuideWorth::Learnt:
      return finish(group.id, static_cast<int32_t>(LocalCode::SKIP));
    case GuideWorth::Over:
      return The<GuideModel>().BreakGuideGroup(group.id);
    case GuideWorth::Teach:
      break;
  }
  // Equip is true only the first time, so a lesson that starts over doesn't fill up the items
  // again; the company is checked at each such start.
  if (!The<GuideData>().FinishedGuideGroupIds.Contains(group.id) && FirstStepOf(group) == 0) {
    if (The<GuideData>().Equip(group.id)) GuideModel::CheckPlayerItemNum(group.itemLimit);
    GuideModel::CheckCompany(group.companyId);
  }
  GuideLogicFactory::RunGuideGroup(record, finish);
}

// The record is taken by value because the routine outlives the event that brought it. Its run
// number is noted at the start: once Reset has raised it, the waits end and nothing begins.
Engine::Routine StartGuideGroup(Record record, Finish finish) {
  const uint32_t run = record->run;
  const Group& group = *record->TableData;
  const auto isOver = [&record, run] { return record->run != run; };
  co_await Engine::Until([isOver] { return isOver() || GuideStage::IsAnythingSeen(); });
  co_await Engine::Seconds(group.delay);
  // What is learnt already doesn't wait for its turn, so it can't be stuck behind other lessons.
  co_await Engine::Until([isOver, &group, &record] {
    return isOver() || IsLearnt(*record) || (!IsHeldBack(group) && IsTurnOf(group));
  });
  if (!isOver()) Begin(record, finish);
}

}  // namespace

void GuideController::RegisterClasses() {
  Engine::Classes::Add<ShyHand>("ShyHand");
  GuideLogic_Overlay::RegisterClasses();
  GuideLogic_SceneCg::RegisterClasses();
}

void GuideController::OnRegisterPersistentEvent() {
  Framework::GlobalAdaptor::loopAdaptor().onDestroy.Add([](Framework::LoopAdaptor&) {
    GuideLogicFactory::Clear();
    GuideStage::Clear();
  });
  EventEmitter::Register<&GuideController::OnStartNewGuideGroupEvent>(this);
}

void GuideController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  Framework::AtlasMgr::LoadUIPrivateAtlas("Guide", {"Talk"}, [](LocalCode) {});  // the speakers
  The<GuideModel>().LoadGuideData();
  EventEmitter::Emit(ParkLevelChangeEvent{.CurrentLevel = 0});
  Engine::Routines::Start(this, LeadBack());
}

void GuideController::OnStartNewGuideGroupEvent(StartNewGuideGroupEvent& event) {
  Engine::Routines::Start(StartGuideGroup(event.EventRecord, event.FinishCallback));
}

template std::shared_ptr<Controller> Features::NewController<GuideController>();
template void Features::AddClasses<GuideController>();

}  // namespace Nuvor::Game
