/*
 * Leads one button through recording, stopping and sharing, each a native call with an answer. The
 * state goes from Idle over Asking to Recording, and over Asking back to Idle; clicks count for
 * nothing while an answer is awaited. Update measures the film and ends it through the same Click
 * that the player uses.
 */
#include "mainscreen/ScreenRecorder.h"

#include "core/GamePlayer.h"
#include "core/tips/Tips.h"
#include "foundation/native/NativeMgr.h"
#include "mainscreen/tasks/TaskModel.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

// The text of tooShort names the 10 seconds as well, so both must change together.
constexpr double shortest = 10, longest = 60;  // seconds
constexpr const char *failed = "录屏失败，请稍后再试", *tooShort = "录屏时间不足10秒，请稍后再试",
                     *notShared = "录屏分享失败，请稍后再试", *shared = "分享成功";
constexpr const char *title = "如果我有一家物业公司，我会这么做", *content = "成为最强Domvale";

bool IsRewardLeft() { return The<TaskModel>().IsShareRecordReward(); }

}  // namespace

void ScreenRecorder::Init(UIHostView& newView) {
  view = newView;
  view->BtnRecord->Owner().SetActive(NativeMgr::Current().GetNativeTag() == NativeTag::VideoApp);
  Framework::UIHelper::OnClick(view->BtnRecord, [this] { Click(); });
  ShowState();
}

void ScreenRecorder::ShowState() {
  if (!view) return;
  const char* const ready = IsRewardLeft() ? "record1" : "record0";
  view->ImgRecord->sprite = Framework::AtlasMgr::GetSprite(state == State::Recording ? "recording" : ready);
}

void ScreenRecorder::Update(double frameTime) {
  if (state != State::Recording) return;
  length += frameTime;
  // A film this long is also above the shortest, so Click does not refuse it, and the new state
  // keeps the next frame from stopping it twice.
  if (length > longest) Click();
}

void ScreenRecorder::Click() {
  NativeImpl& native = NativeMgr::Current();
  if (state == State::Asking) return;
  if (state == State::Idle) {
    // Set before the call, so that an answer from within it is not overwritten afterwards.
    state = State::Asking;
    return native.StartRecord([this](int32_t code, const std::string& message) { OnStarted(code, message); });
  }
  // Exactly 10 seconds are still too few. The film goes on after the tip.
  if (length <= shortest) return Tips::ShowTips(tooShort);
  state = State::Asking;
  ShowState();
  native.StopRecord([this](int32_t code, const std::string& videoPath) { OnStopped(code, videoPath); });
}

void ScreenRecorder::OnStarted(int32_t code, const std::string&) {
  state = code == 0 ? State::Recording : State::Idle;
  length = 0;
  if (code != 0) Tips::ShowTips(failed);
  ShowState();
}

void ScreenRecorder::OnStopped(int32_t code, const std::string& videoPath) {
  // Idle again before sharing, so a new film can begin while the last one is being shared.
  state = State::Idle;
  ShowState();
  if (code != 0) return Tips::ShowTips(failed);
  NativeMgr::Current().ShareRecord(
      title, content, videoPath,
      [this](int32_t result, const std::string& message) { OnShared(result, message); });
}

void ScreenRecorder::OnShared(int32_t code, const std::string&) {
  if (code != 0) {
    // A failed share leaves the reward untouched, so a later one can still earn it.
    Tips::ShowTips(notShared);
  } else if (IsRewardLeft()) {
    The<TaskModel>().FinishShareRecordTask();
  } else {
    Tips::ShowTips(shared);
  }
  ShowState();
}

}  // namespace Nuvor::Game
