/*
 * Offers the player what the house earned while he was away. OfflineIncome holds the sum and
 * decides whether it can be taken; the code here shows it and leads the buttons to its possible
 * ends: taken once, taken threefold after an advert or for sharing, postponed, or given up when it
 * can't be taken. Register connects the events, and Begin opens the view if the income says that
 * there is reason to.
 */
#include "building/OfflineOffer.h"

#include "core/AudioT.h"
#include "core/ControllerManager.h"
#include "core/EventCollection.h"
#include "core/GamePlayer.h"
#include "core/Tips.h"
#include "core/native/GameAnalytics.h"
#include "core/native/NativeExtension.h"
#include "core/native/NativeMgr.h"
#include "engine/base/TextFormat.h"
#include "foundation/EventEmitter.h"
#include "foundation/PackageSetting.h"
#include "presentation/LanguageUtility.h"
#include "presentation/UIHelper.h"

namespace Nuvor::Game {

using namespace Framework;

namespace {

constexpr uint32_t buttonSound = 3;
constexpr uint32_t limitText = 203, cashFullText = 1629, noAdvertText = 6701;
// Names both the advert and, in the analytics event, the reason for the view.
constexpr const char* advertName = "离线3倍奖励";
constexpr int32_t sharesPerDay = 2;

BaseData& Base() { return *GamePlayer::MainPlayer()->PlayerData->BaseData; }

void OpenShop() {
  if (ControllerManager::SystemIsOpened(SystemEntry::Shop)) return;
  // The event is one shared object, so its fields are set anew before it is sent.
  EventCollection::JumpToShopEvent.tabIndex = 0;
  EventCollection::JumpToShopEvent.frameIndex = 2;
  EventEmitter::Emit(EventCollection::JumpToShopEvent);
}

}  // namespace

void OfflineOffer::Register() {
  EventEmitter::Register<&OfflineOffer::OnOpenAgain>(this);
  EventEmitter::Register<&OfflineOffer::OnPurchase>(this);
  EventEmitter::Register(typeid(UpdateTimeEvent), [] { OfflineIncome::UpdateTime(); });
}

void OfflineOffer::Begin() {
  if (income.Start()) Show();
}

void OfflineOffer::InitView(UIOfflineView& view) {
  view.btnBanner->Owner().SetActive(NativeMgr::Current().showIap);
  UIHelper::OnClick(view.btnBanner, [] { OpenShop(); });
  UIHelper::OnClick(view.btnQuit, [this] { Postpone(); });
  UIHelper::OnClick(view.btnGetReward, [this] { Take(1); });
  UIHelper::OnClick(view.btnGetReward3, [this] {
    // The outcome comes through the callback, so the reward is taken in TakeForAdvert and not
    // here.
    NativeExtension::PlayRewardAd("10001", advertName,
                                  NativeCallback::Make<&OfflineOffer::TakeForAdvert>(this));
  });
  UIHelper::OnClick(view.btnShare, [this] { TakeForSharing(); });
}

void OfflineOffer::Show() {
  GameAnalytics::NewBusinessEvent("show_button", {{"view_reason", advertName}});
  NativeMgr::PlayBannerAd(true);
  screen.Open([this](UIOfflineView& view) {
    view.rewardNum->SetText(Engine::Format("+{0}", income.Reward()));
    ShowTime(view);
    UIManager::UnlockInput();  // the main screen's button has locked it
  });
}

// Apart from Show, because a purchase made while the view is open can change these values, and
// OnPurchase then calls this again.
void OfflineOffer::ShowTime(UIOfflineView& view) const {
  view.offLineTxt->SetText(income.TimeAway());
  view.offLineSld->SetValue(static_cast<float>(income.ShareOfLimit()));
  view.offLineLimit->SetText(Engine::Format(LanguageUtility::ToWords(limitText),
                                            Engine::Format("{0}H", OfflineIncome::LimitHours())));
}

void OfflineOffer::Close() {
  screen.Close();
  NativeMgr::PlayBannerAd(false);
}

void OfflineOffer::Postpone() {
  AudioT::PlayGeneralAudio(buttonSound);
  income.Postpone();
  Close();
}

void OfflineOffer::Take(uint32_t times) {
  // When the income can't be taken, the view stays open behind the tip, and giveUp is what ends
  // both the income and the view.
  if (income.Take(times)) return Close();
  const auto giveUp = [this] {
    income.GiveUp();
    Close();
  };
  Tips::ShowBtnTips(LanguageUtility::ToWords(cashFullText), giveUp, "");
}

// A finished advert pays threefold. A failed one pays nothing, but in the ChatApp channel it
// brings up the share button as another way to the same reward. With sharesPerDay at 2, a
// ShareCount of 0 or 1 shows the button and 2 shows the tip.
void OfflineOffer::TakeForAdvert(const NativeCallbackObject& result) {
  if (result.adResult == ADResult::AD_Reward_Finished) return Take(3);
  const bool canShare = Base::PackageSetting::Instance().Channel == Base::Channel::ChatApp;
  if (result.adResult != ADResult::AD_Reward_Failed || !canShare) return;
  if (Base().ShareCount >= sharesPerDay) return Tips::ShowTips(noAdvertText);
  screen->btnShare->Owner().SetActive(true);
}

void OfflineOffer::TakeForSharing() {
  AudioT::PlayGeneralAudio(buttonSound);
  // Nothing is counted or paid when this returns false.
  if (!NativeMgr::ShareAppMessage()) return;
  Base().SetShareCount(false);
  // Before Take, which may close the view. If Take can't pay and the view stays, the button is
  // gone as well.
  screen->btnShare->Owner().SetActive(false);
  Take(3);
}

void OfflineOffer::OnOpenAgain(OpenOfflineViewEvent&) { Show(); }

// What was bought may let the house earn for longer.
void OfflineOffer::OnPurchase(ShopPurchaseResultEvent& event) {
  if (event.result == 0 && screen.IsOpen() && screen) ShowTime(*screen);
}

}  // namespace Nuvor::Game
