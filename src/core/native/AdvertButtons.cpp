/*
 * Runs a pair of buttons that earn the same reward. The first plays an advert and pays when it was
 * watched to its end. If the advert fails, the second may appear, and pays as soon as the game was
 * shared.
 */
#include "core/native/AdvertButtons.h"

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/Tips.h"
#include "core/native/GameAnalytics.h"
#include "core/native/NativeExtension.h"
#include "core/native/NativeMgr.h"
#include "core/save/BaseData.h"
#include "engine/scene/Object.h"
#include "foundation/PackageSetting.h"
#include "presentation/UIHelper.h"

namespace Nuvor::Game {
namespace {

const TextId noAdvertText{6701};
constexpr int32_t sharesPerDay = 2;

}  // namespace

void AdvertButtons::Init(Engine::Ref<FirmWare::EventAdaptor> advert,
                         Engine::Ref<FirmWare::EventAdaptor> share) {
  // Kept because OfferSharing and Share switch its object on and off later.
  shareButton = share;
  Framework::UIHelper::OnButton(advert, [this] { Watch(); });
  Framework::UIHelper::OnButton(share, [this] { Share(); });
}

void AdvertButtons::ReportShown() const {
  GameAnalytics::NewBusinessEvent("show_button", {{"view_reason", businessName}});
}

void AdvertButtons::Watch() {
  const Engine::Ref<AdvertButtons> self(this);
  NativeExtension::PlayRewardAd(businessId, businessName,
                                [self, reward = promise()](const NativeCallbackObject& result) {
                                  if (result.adResult == ADResult::AD_Reward_Finished) reward();
                                  if (result.adResult == ADResult::AD_Reward_Failed && self)
                                    self->OfferSharing();
                                });
}

void AdvertButtons::OfferSharing() {
  // On other channels a failed advert ends here without a tip. On this one, counts of 0 and 1 lead
  // to the offer, and 2 leads to the tip.
  if (Base::PackageSetting::Instance().Channel != Base::Channel::ChatApp) return;
  if (The<BaseData>().ShareCount >= sharesPerDay) return Tips::ShowTips(noAdvertText);
  if (shareButton) shareButton->Owner().SetActive(true);
}

void AdvertButtons::Share() {
  // When sharing doesn't start, the button stays and nothing is paid.
  if (!NativeMgr::ShareAppMessage()) return;
  The<BaseData>().SetShareCount(false);
  shareButton->Owner().SetActive(false);
  promise()();
}

}  // namespace Nuvor::Game
