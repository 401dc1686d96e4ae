/*
 * Lets the player earn a reward by an advert or, in one channel, by sharing the game. Watch asks
 * `promise` for the reward and plays the advert; its results come back to Hear, which after a
 * failure may bring up the share button. While isAsked is set, another tap does nothing.
 */
#include "shop/adverts/AdvertButtons.h"

#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/tips/Tips.h"
#include "engine/scene/Object.h"
#include "foundation/KnownIds.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/PackageSetting.h"
#include "presentation/ui/UIHelper.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {
namespace {

const TextId noAdvertText{6701};
constexpr int32_t sharesPerDay = 2;

}  // namespace

void AdvertButtons::Init(Engine::Ref<FirmWare::EventAdaptor> advert,
                         Engine::Ref<FirmWare::EventAdaptor> share) {
  shareButton = share;
  Framework::UIHelper::OnButton(advert, [this] { Watch(); });
  Framework::UIHelper::OnButton(share, [this] { Share(); });
}

void AdvertButtons::ReportShown(const std::string& reason) {
  isAsked = false;
  GameAnalytics::NewBusinessEvent("show_button", {{"view_reason", reason}});
}

void AdvertButtons::Watch() {
  if (isAsked) return;
  const Reward reward = promise();
  if (!reward) return;
  // Set after the promise was asked, so a refusal leaves the button usable.
  isAsked = true;
  NativeExtension::PlayRewardAd(businessId, businessName,
                                [self = Engine::Ref(this), reward](const NativeCallbackObject& result) {
                                  // The lambda has its own copy of the reward, which is therefore
                                  // granted even when these buttons are gone.
                                  if (result.adResult == ADResult::AD_Reward_Finished) reward();
                                  if (self) self->Hear(result.adResult);
                                });
}

void AdvertButtons::Hear(ADResult result) {
  // Start and Clicked come while the advert still runs; any other result frees the button.
  if (result != ADResult::AD_Reward_Start && result != ADResult::AD_Reward_Clicked) isAsked = false;
  if (result == ADResult::AD_Reward_Failed) OfferSharing();
}

void AdvertButtons::OfferSharing() {
  if (Base::PackageSetting::Instance().Channel != Base::Channel::ChatApp) return;
  // Share counts 0 and 1 bring up the button, 2 gives the tip instead.
  if (The<BaseData>().ShareCount >= sharesPerDay) return Tips::ShowTips(noAdvertText);
  if (shareButton) shareButton->Owner().SetActive(true);
}

void AdvertButtons::Share() {
  const Reward reward = promise();
  if (!reward || !NativeMgr::ShareAppMessage()) return;
  The<BaseData>().SetShareCount(false);
  shareButton->Owner().SetActive(false);
  reward();
}

}  // namespace Nuvor::Game
