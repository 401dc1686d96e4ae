/*
 * Plays reward adverts, or skips them and reports success itself. PlayRewardAd reports the click,
 * then either hands over to NativeMgr, whose results pass through Hear, or calls the callback at
 * once with a finished result. A finished advert and a skipped one both go through CountAdvert
 * before the callback grants anything.
 */
#include "shop/adverts/NativeExtension.h"

#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "developer/GMController.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using FirmWare::ULogger;

const ActivityId watchedAdvert{1006};

// What it was watched for comes in this frame, and must outlive a crash.
void CountAdvert() {
  Engine::Preferences::FlushSoon();
  Framework::EventEmitter::Emit(ActivityChangeEvent{.id = watchedAdvert});
}

void Hear(const NativeCallbackObject& result, const std::string& businessId, const NativeCallback& callback) {
  if (result.adResult == ADResult::AD_Reward_Finished) {
    // A skipped advert doesn't come through here, so it adds nothing to the ad times and sends no
    // rv_finish.
    GamePlayer::MainPlayer()->AddAdTimes();
    CountAdvert();
    NativeMgr::Current().AfEvent("rv_finish", {{"placement", businessId}});
  }
  callback(result);
  ULogger::Log(2, "播放广告结果:{0}", result.adResult);
}

}  // namespace

bool NativeExtension::IsFreeOfAdverts() {
  return The<ShopModel>().IsTarialCardValid() || BagController::IsEnough(KnownItems::adFreePass, 1) ||
         GMController::IsGmAdOff;
}

void NativeExtension::PlayRewardAd(const std::string& businessId, const std::string& businessName,
                                   NativeCallback callback) {
  // Read before the callback can grant anything, so the reward isn't part of it.
  const uint32_t cash = BagController::GetCashNum();
  GameAnalytics::NewBusinessEvent("click_button", {{"view_reason", businessName}});
  if (!IsFreeOfAdverts()) {
    // Captured by copy, because the caller's strings may be gone when the advert ends.
    return NativeMgr::PlayAD(ADType::RewardAD, businessId, businessName, cash,
                             [=](const NativeCallbackObject& result) { Hear(result, businessId, callback); });
  }
  CountAdvert();
  // This runs before PlayRewardAd returns, so callers must have their state ready:
  // AdvertButtons::Watch sets isAsked before the call, and its Hear clears it within.
  callback({.businessName = businessName,
            .businessId = businessId,
            .cashNum = cash,
            .adResult = ADResult::AD_Reward_Finished});
  ULogger::Log(2, "免除广告，跳过广告");
}

void NativeExtension::PageOpenDot(uint32_t id) {
  GameAnalytics::NewBusinessEvent("page_open", {{"ID", id}, {"star", BagController::GetStarNum()}});
}

}  // namespace Nuvor::Game
