/*
 * Shows newly received rewards one after another until the player has tapped through them all. An
 * event adds its items to waiting and opens the screen, whose StartShow resets the view and queues
 * Reveal on the sequence. Reveal fills in the front item and animates it. GoOn drops that item,
 * then starts the next or closes the screen and runs the sender's callback. Init has to come
 * before StartShow, as it creates the sequence.
 */
#include "core/wallet/RewardShowController.h"

#include "core/MakeFeature.h"
#include "core/wallet/RewardLine.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/audio/AudioT.h"
#include "presentation/ui/GameExtension.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Engine::Ref, Engine::Tween, Engine::Vector3;

const SoundId closeSound{18}, hopSound{30};

Tween FadeTo(const Ref<Engine::Image>& image, float alpha) {
  return Engine::TweenTo<float>(
      Ref<Engine::Referable>(image), [image] { return image->color.a; },
      [image](float a) { image->color.a = a; }, alpha, 0.1f);
}

// Small pictures of icons are for small places.
Engine::Sprite LargeSprite(const UIRewardShowView& view, const std::string& name) {
  // "coin" becomes "coin-big" where the view has such a sprite, and stays "coin" otherwise.
  const std::string large = name + "-big";
  return view.GetSprite(view.ContaninsSprite(large) ? large : name);
}

}  // namespace

void RewardShowController::OnRegisterPersistentEvent() {
  Framework::EventEmitter::Register<&RewardShowController::OnRewardShowEvent>(this);
  // If the screen fails, the rewards would stay in the queue and the sender would wait, so the
  // queue is emptied and the callback runs all the same.
  screen.OnFailed([this] {
    waiting.clear();
    End();
  });
}

void RewardShowController::OnRewardShowEvent(RewardShowEvent& event) {
  if (event.getItems.empty()) {
    if (event.actionCallBack) event.actionCallBack();
    return;
  }
  Engine::Preferences::FlushSoon();
  waiting.insert(waiting.end(), event.getItems.begin(), event.getItems.end());
  afterwards = event.actionCallBack;
  screen.Open([this](UIRewardShowView& view) { StartShow(view, true); });
}

void RewardShowController::Init(UIRewardShowView& view) {
  constexpr float drift = 0.002f;
  view.CloseBtn->onPointerClick.Add([this] { GoOn(); });
  Framework::UIHelper::AnswerEscape(view.CloseBtn);
  Framework::UIHelper::AnswerEnter(view.CloseBtn);
  view.LoopAdaptor->fixedUpdate.Add(
      [background = view.bg] { GameExtension::BgRawImageUpdate(*background, drift); });
  reveal.emplace(Ref<Engine::Object>(view.BigIcon->Owner()));
}

void RewardShowController::StartShow(UIRewardShowView& view, bool fromBox) {
  // A tap may come in the middle of an animation. The light grows outside the sequence and needs a
  // stop of its own, or it would go on growing after the reset below.
  reveal->Stop();
  Engine::Tweens::StopAll(view.Light->Owner());
  view.rewardRoot->SetActive(false);
  view.giftAnimator->SetActive(false);
  view.BigIcon->Owner().SetScale(0);
  view.Light->Owner().SetScale(0);
  if (fromBox) {
    constexpr float untilOpen = 0.5f;
    view.giftAnimator->SetActive(true);
    view.confetti->SetActive(false);
    // Confetti waits half a second for the box to open. Reveal is queued behind this pause; a
    // later reward has no box and appears without it.
    reveal->Pause(untilOpen).Call([&view] { view.confetti->SetActive(true); });
  }
  reveal->Call([this, &view] { Reveal(view); });
}

void RewardShowController::Fill(UIRewardShowView& view) const {
  const RewardItem& reward = waiting.front();
  const RewardLine line = RewardLine::Of(reward);
  view.BigIcon->sprite = LargeSprite(view, reward.icon);
  view.BigIcon->color.a = 1;
  view.DetailIcon->Owner().SetActive(!line.icon.empty());
  if (!line.icon.empty()) view.DetailIcon->sprite = view.GetSprite(line.icon);
  view.CountText->SetText(line.text);
  view.NameText->SetText(line.name);
}

void RewardShowController::Reveal(UIRewardShowView& view) {
  Fill(view);
  AudioT::PlayGeneralAudio(hopSound);
  Engine::ScaleTo(view.Light->Owner(), Vector3(1), 0.2f);
  // The icon grows for 0.25 s, then dims to 0.2 and comes back in 0.1 s each, so the details
  // appear about 0.45 s after the reveal begins.
  reveal->Append([&view] { return Engine::ScaleTo(view.BigIcon->Owner(), Vector3(1), 0.25f); })
      .Append([&view] { return FadeTo(view.BigIcon, 0.2f); })
      .Append([&view] { return FadeTo(view.BigIcon, 1); })
      .Call([&view] {
        view.rewardRoot->SetActive(true);
        view.giftAnimator->SetActive(false);
      });
}

// A closing screen still takes taps.
void RewardShowController::GoOn() {
  if (waiting.empty()) return;
  waiting.erase(waiting.begin());
  if (!waiting.empty()) {
    Framework::UIHelper::PlayTap();
    return StartShow(*screen, false);
  }
  AudioT::PlayGeneralAudio(closeSound);
  reveal->Stop();
  screen.Close();
  End();
}

void RewardShowController::End() {
  // The callback is taken out before it runs: it runs once, and one that a new event sets during
  // the call isn't wiped out.
  if (const Engine::Delegate<void()> then = std::exchange(afterwards, {})) then();
}

template std::shared_ptr<Controller> Features::NewController<RewardShowController>();

}  // namespace Nuvor::Game
