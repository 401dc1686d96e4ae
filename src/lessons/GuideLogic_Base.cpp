/*
 * Runs one step of a lesson: it tries to show the step, watches each frame whether it can stay,
 * and hides and retries it when its target is gone. The done callback doubles as the sign of life:
 * once it is empty the routine stops, and so a step reports its end at most once. The time in
 * since is shared by the patience while hidden and by the guard against early touches while shown.
 */
#include "lessons/GuideLogic_Base.h"

#include "core/GamePlayer.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "foundation/log/ULogger.h"
#include "lessons/GuideData.h"
#include "lessons/GuideModel.h"
#include "lessons/GuideStage.h"
#include "lessons/GuideWorth.h"
#include "presentation/audio/AudioManager.h"

namespace Nuvor::Game {

using Engine::Clock, Framework::AudioManager, Framework::LocalCode;

static constexpr double watchStep = 0.5, aLook = 3, patience = 30;  // seconds

void GuideLogic_Base::Start(std::shared_ptr<GuideGroupEventRecord> groupRecord,
                            const Tables::tGuideLogic& logic, Done whenDone) {
  record = std::move(groupRecord);
  step = &logic;
  done = std::move(whenDone);
  since = lastLook = Clock::runTime;
  Engine::Routines::Start(this, Run());
}

Engine::Routine GuideLogic_Base::Run() {
  if (IsNeedless(*record)) Free(LocalCode::SKIP);
  if (!done) co_return;
  TryToShow();
  while (done) {
    co_await Engine::EndOfFrame();
    // The step may have ended during the wait.
    if (done) Look();
  }
}

void GuideLogic_Base::Look() {
  const bool isTime = Clock::runTime - lastLook >= watchStep;
  // Follow is asked each frame, IsThere only every half second.
  if (isShown && (!Follow() || (isTime && !IsThere()))) {
    Hide();
    isShown = false;
    since = Clock::runTime;
  }
  if (!done) return;
  if (isShown && Group().alone) GuideStage::Take(Group().id);
  if (!isTime) return;
  lastLook = Clock::runTime;
  if (The<GuideData>().FinishedGuideGroupIds.Contains(Group().id)) return Free(LocalCode::SUCCESS);
  if (IsNeedless(*record)) return Free(LocalCode::SKIP);
  if (isShown) return;
  TryToShow();
  if (isShown || !done) return;
  // Whoever closes the celebration of a new level himself isn't kept from what comes next.
  const bool isSeen = Group().learntBy == LearntBy::Growth && IsLearnt(*record);
  // Growth lessons that are learnt already give up after 3 seconds, others after 30.
  if (Age() < (isSeen ? aLook : patience)) return;
  if (isSeen) return Free(LocalCode::SKIP);
  FirmWare::ULogger::Warn(0, "lesson {0}, step {1}: {2} isn't there", Group().id, step->id, step->uiComPath);
  if (Group().learntBy == LearntBy::End || IsLearnt(*record)) return Free(LocalCode::SKIP);
  The<GuideModel>().BreakGuideGroup(Group().id);
}

void GuideLogic_Base::TryToShow() {
  const bool mayShow = !Group().alone || GuideStage::IsFreeFor(Group().id);
  isShown = mayShow && Show();
  // Time spent waiting for the stage doesn't use up the patience; only failed attempts on a free
  // stage let it run.
  if (isShown || !mayShow) since = Clock::runTime;
  if (!isShown || !done) return;
  if (Group().alone) GuideStage::Take(Group().id);  // another may begin in the same frame
  PlayAudio();
}

void GuideLogic_Base::PlayAudio() {
  // A sound once started isn't started again when the step hides and comes back.
  if (sound != 0 || step->playAudio.size() < 2) return;
  const auto* const row = Table<Tables::tAudioRes>::FindItemByID(static_cast<uint32_t>(step->playAudio[0]));
  if (row) sound = AudioManager::PlaySound(row->path, Framework::AudioChannel::Guide, step->playAudio[1]);
}

void GuideLogic_Base::WaitOn() { since = Clock::runTime; }

bool GuideLogic_Base::CanNotTouch() const {
  constexpr float noticeable = 0.1f;
  // With 0.5, touches are refused for half a second after showing; 0.1 or less means no guard.
  return step->avoidFalseClickTime > noticeable && Age() < step->avoidFalseClickTime;
}

double GuideLogic_Base::Age() const { return Clock::runTime - since; }

void GuideLogic_Base::GiveWay() {
  done = {};
  Hide();
  isShown = false;
  if (AudioManager::SoundIsPlaying(sound)) AudioManager::Stop(sound);
}

void GuideLogic_Base::Free(LocalCode code) {
  // A copy, since GiveWay empties the member; a second Free finds nothing to tell and returns.
  const Done tell = done;
  if (!tell) return;
  GiveWay();
  tell(code);
}

}  // namespace Nuvor::Game
