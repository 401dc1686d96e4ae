/*
 * Shows a reward that can be taken once as it is, or twice over after an advert. DoubleTipsEvent
 * reaches SetPanel, which wraps it in a DoubleReward and opens the screen; the claim button and
 * the advert's answer then both end in Take, where the first one wins.
 */
#include "mainscreen/tasks/DoubleRewardController.h"

#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/wallet/BagController.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/SalesBanner.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::UIHelper;

namespace {

const SoundId openingSound{14};

void OpenGifts() {
  if (ControllerManager::SystemIsOpened(SystemEntry::GiftCenter)) return;
  EventEmitter::Emit(JumpToGiftCenterEvent{.jumpIndex = 0});
}

}  // namespace

void DoubleRewardController::OnRegisterPersistentEvent() {
  // Registered apart from the screen, because it is this event that opens it.
  EventEmitter::Register<&DoubleRewardController::SetPanel>(this);
}

void DoubleRewardController::Init(UIDoubleRewardView& view) {
  SalesBanner::HideIfClosed(view.btn_banner, SystemEntry::GiftCenter);
  UIHelper::OnButton(view.btn_banner, [] { OpenGifts(); });
  UIHelper::OnClick(view.btn_Claim, [this] { Take(*offer, 1); });
  UIHelper::AnswerEnter(view.btn_Claim);
  // Its task can still be claimed, and the answer of an advert that comes late still counts.
  UIHelper::OnClose(view.btn_quit, [this] { screen.Close(); });
  twice.Init(view.btn_Double, view.btn_Share);
}

// Who asks again withdraws what was offered before: its task can still be claimed.
void DoubleRewardController::SetPanel(DoubleTipsEvent& event) {
  if (offer) offer->Withdraw();
  // A new object, not a changed one: an advert that was started earlier still holds the old offer,
  // finds it withdrawn and pays nothing.
  offer = std::make_shared<DoubleReward>(event);
  twice.ReportShown();
  screen.Open([event](UIDoubleRewardView& view) {
    const std::string amount = Framework::LanguageUtility::Number(event.rewardNum);
    view.go_Crash->SetActive(event.rewardType == BagController::id_SOURCE_CASH);
    view.go_Diamond->SetActive(event.rewardType == BagController::id_SOURCE_DIAMOND);
    view.tx_crash->SetText(amount);
    view.tx_diamond->SetText(amount);
    view.btn_Share->Owner().SetActive(false);
    AudioT::PlayGeneralAudio(openingSound);
  });
}

void DoubleRewardController::Take(DoubleReward& reward, int64_t times) {
  // Read before the screen closes. An advert may answer when the panel is gone already, and then
  // the icon starts at (0, 0).
  const Engine::Vector2 from = screen ? Engine::Canvas::ToPixel(*screen->benefit) : Engine::Vector2(0, 0);
  // Leaving here keeps the panel open when a late answer belongs to an older offer than the one on
  // show.
  if (!reward.Take(times, from)) return;
  screen.Close();
  // Only the advert's answer passes 2; a plain claim passes 1 and ends with the closed panel.
  if (times > 1) EventEmitter::Emit(OpenTrialCardEvent());
}

template std::shared_ptr<Controller> Features::NewController<DoubleRewardController>();

}  // namespace Nuvor::Game
