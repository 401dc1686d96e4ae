#pragma once

#include <string>

#include "foundation/native/NativeCallbackObject.h"

namespace Nuvor::Game {

// What features ask of the platform.
class NativeExtension {
 public:
  // For good, or for a while.
  static bool IsFreeOfAdverts();
  // Plays an advert, or skips it for players who are free of them. The callback hears of every step: grant
  // the reward when adResult is AD_Reward_Finished, which comes at most once.
  static void PlayRewardAd(const std::string& businessId, const std::string& businessName,
                           NativeCallback callback);

  // Reports that a page of the shop or of an offer was opened.
  static void PageOpenDot(uint32_t id);
};

}  // namespace Nuvor::Game
