/*
 * Keeps one run for each group id and leads it from step to step. Play either ends the lesson or
 * picks the next step, Begin makes and starts the step's logic, and OnStepDone hears the result,
 * saves the place and asks for Play one frame later. A step that is put off leaves its run in the
 * map without logic, until it is shown again or broken off. Callbacks check that their run is
 * still the one in the map before they go on.
 */
#include "lessons/GuideLogicFactory.h"

#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "engine/base/MainThread.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideData.h"
#include "lessons/GuideLogic_FreeSelect.h"
#include "lessons/GuideLogic_SceneCg.h"
#include "lessons/GuideLogic_SceneClick.h"
#include "lessons/GuideLogic_UIClikDrag.h"
#include "lessons/GuideLogic_UITalk.h"
#include "lessons/GuideStage.h"
#include "lessons/GuideWorth.h"

namespace Nuvor::Game {
namespace {

using Framework::LocalCode;
using Step = Tables::tGuideLogic;

// One start of a group.
struct Run {
  std::shared_ptr<GuideGroupEventRecord> record;
  GuideLogicFactory::Finish finish;
  size_t place = 0;            // of the present step
  const Step* step = nullptr;  // while it lasts
  std::shared_ptr<GuideLogic_Base> logic;
  int32_t timesPutOff = 0;
};

auto& Runs() {
  // Never destroyed, so no runs are torn down among the other statics at exit; Clear empties the
  // map before.
  static auto& runs = *new Engine::OrderedMap<uint32_t, std::shared_ptr<Run>>;
  return runs;
}

std::shared_ptr<GuideLogic_Base> Make(GuideFunc kind) {
  switch (kind) {
    case GuideFunc::SceneClick:
      return std::make_shared<GuideLogic_SceneClick>();
    case GuideFunc::FreeSelect:
      return std::make_shared<GuideLogic_FreeSelect>();
    case GuideFunc::SceneCg:
      return std::make_shared<GuideLogic_SceneCg>();
    case GuideFunc::UITalk:
      return std::make_shared<GuideLogic_UITalk>();
    default:
      return std::make_shared<GuideLogic_UIClikDrag>();
  }
}

// All systems rest while any lesson wants it.
void Pause(const Step& step, bool isPause) {
  static int pausing = 0;
  if (!step.pauseGame) return;
  // Lessons may overlap: two that pause count 1, 2, and only the 1 stops the systems; when they
  // end it counts 1, 0, and only the 0 lets them go on.
  pausing += isPause ? 1 : -1;
  if (pausing == (isPause ? 1 : 0)) ControllerManager::PauseAllSystem(isPause);
}

void Report(const Step& step) {
  GameAnalytics::NewBusinessEvent(
      "guide", {{"guide_desc", step.description}, {"guide_id", step.id}, {"guide_on", "正常完成"}});
  NativeMgr::Current().AfEvent("tutorial",
                               {{"step", std::to_string(step.id)}, {"step_name", step.description}});
}

// Compares the run and not just the id, since the group may have been started anew in the
// meantime.
bool IsCurrent(const std::shared_ptr<Run>& run) {
  const auto* const current = Runs().Find(run->record->TableData->id);
  return current && *current == run;
}

void End(const std::shared_ptr<Run>& run, LocalCode code) {
  const uint32_t gid = run->record->TableData->id;
  // Removed before finish is called, so that the group no longer counts as running for whoever
  // hears it.
  Runs().Remove(gid);
  GuideStage::Leave(gid);
  run->finish(gid, static_cast<int32_t>(code));
}

void Play(const std::shared_ptr<Run>& run);

// One of its own handlers may be running.
void Drop(const std::shared_ptr<Run>& run) {
  Engine::MainThread::Post([logic = std::exchange(run->logic, nullptr)] {});
  // The exchange allows a second Drop for the same step: the pause is taken back just once, and
  // the count in Pause stays even.
  if (const Step* const step = std::exchange(run->step, nullptr)) Pause(*step, false);
}

void OnStepDone(const std::shared_ptr<Run>& run, const Step& step, LocalCode code) {
  // Comes before the check, so that a run which has been replaced still gives up its pause.
  Drop(run);
  if (!IsCurrent(run)) return;
  const Tables::tGuideGroup& group = *run->record->TableData;
  if (code == LocalCode::CANCELED) {
    // The run stays without logic, which is what IsResting asks for; from the second time on it is
    // also unwanted. A cancelled step that can't be put off counts as done.
    if (IsPutOff(group, step)) return void(++run->timesPutOff);
    code = LocalCode::SUCCESS;
  }
  if (code != LocalCode::SUCCESS) return End(run, code);
  Report(step);
  // Saves the step just done, not the next one.
  The<GuideData>().SetRuningGuideLogicRecord(group.id, static_cast<int32_t>(run->place));
  ++run->place;
  Framework::TimerMgr::StartFrameTick(1, [run](Framework::TickInfoBase&) { Play(run); });
}

void Begin(const std::shared_ptr<Run>& run, const Step& step) {
  // Silences a step that is still on, as when ShowAgain replaces it; otherwise its end would be
  // reported to this run too.
  if (run->logic) run->logic->GiveWay();
  Drop(run);
  Pause(step, true);
  run->step = &step;
  run->logic = Make(step.funcType);
  const auto logic = run->logic;  // it may end while it begins
  logic->Start(run->record, step, [run, &step](LocalCode code) { OnStepDone(run, step, code); });
}

void Play(const std::shared_ptr<Run>& run) {
  if (!IsCurrent(run)) return;
  const Tables::tGuideGroup& group = *run->record->TableData;
  if (The<GuideData>().FinishedGuideGroupIds.Contains(group.id) || IsInVain(group, run->place))
    return End(run, LocalCode::SKIP);
  if (run->place >= group.guides.size()) return End(run, LocalCode::SUCCESS);
  const Step* const step = Table<Step>::FindItemByID(group.guides[run->place]);
  step ? Begin(run, *step) : End(run, LocalCode::SKIP);
}

}  // namespace

void GuideLogicFactory::RunGuideGroup(std::shared_ptr<GuideGroupEventRecord> record, Finish finish) {
  constexpr int32_t goesOn = 1;
  const Tables::tGuideGroup& group = *record->TableData;
  const auto run = std::make_shared<Run>(Run{std::move(record), std::move(finish), FirstStepOf(group)});
  const int32_t* const done = The<GuideData>().RunningGuideLogicRecord.Find(group.id);
  // With step 2 saved, the lesson goes on at 3. If that was the last of its steps, Play finds no
  // more and ends it with success.
  if (done && group.breakRestartType == goesOn) run->place = static_cast<size_t>(*done + 1);
  if (run->place == 0) The<GuideData>().RemoveRunningGuideLogicRecord(group.id);
  Runs().Set(group.id, run);
  Framework::TimerMgr::StartFrameTick(1, [run](Framework::TickInfoBase&) { Play(run); });
}

bool GuideLogicFactory::IsRunning(uint32_t gid) { return Runs().Contains(gid); }

bool GuideLogicFactory::IsResting(uint32_t gid) {
  const auto* const run = Runs().Find(gid);
  return run && !(*run)->logic;
}

bool GuideLogicFactory::IsUnwanted(uint32_t gid) {
  const auto* const run = Runs().Find(gid);
  return run && (*run)->timesPutOff > 1;
}

bool GuideLogicFactory::ShowAgain(uint32_t gid) {
  const auto* const found = Runs().Find(gid);
  if (!found) return false;
  // A copy, because the group may end inside Begin, which takes its entry out of the map.
  const std::shared_ptr<Run> run = *found;
  const std::vector<uint32_t>& steps = run->record->TableData->guides;
  const size_t before = run->place;
  const bool isResting = !run->logic;
  // Walks from the last step to the first and really begins each one that asks for a deed, until
  // one shows itself. A step that is over at once, leaving no logic, counts as found too.
  for (run->place = steps.size(); run->place > 0;) {
    const Step* const step = Table<Step>::FindItemByID(steps[--run->place]);
    if (!step || !AsksForDeed(*step)) continue;
    Begin(run, *step);
    if (!run->logic || run->logic->IsShown()) return true;
  }
  // Nothing could be shown: the lesson returns to its old place and plays on from there, unless it
  // was resting, in which case it rests again.
  run->place = before;
  if (run->logic) run->logic->GiveWay();
  Drop(run);
  if (!isResting) Play(run);
  return false;
}

void GuideLogicFactory::BreakGroup(uint32_t gid) {
  const auto* const found = Runs().Find(gid);
  if (!found) return;
  const std::shared_ptr<Run> run = *found;
  if (const auto logic = run->logic) {
    // Free reports BREAK to OnStepDone, which ends the group. Between steps, or when the step was
    // put off, there is no logic to do so.
    logic->Free(LocalCode::BREAK);
  } else {
    End(run, LocalCode::BREAK);
  }
}

void GuideLogicFactory::Clear() {
  for (const auto& [gid, run] : Runs()) run->logic = nullptr;  // a step and its run hold each other
  Runs() = {};
}

}  // namespace Nuvor::Game
