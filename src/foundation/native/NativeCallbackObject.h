#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Delegate.h"
#include "engine/base/Record.h"

namespace Nuvor::Game {

enum class ADType { RewardAD, FullScreenAd, InterAd, BannerAd };

// How far an advert has come. Only the finished one earns a reward.
enum class ADResult {
  None,
  AD_Reward_Finished,
  AD_Reward_Clicked,
  AD_Reward_Failed,
  AD_Reward_Start,
  AD_Reward_Close
};
constexpr auto NamesOf(ADResult) { return Engine::NamesInCode<ADResult>(); }

enum class IapResult { None, Success, Fail };

// What the platform says of an advert or a payment.
struct NativeCallbackObject {
  int32_t errorCode = 0;  // -1 for an answer that can't be read
  std::string msg;        // what went wrong
  std::string businessName;
  std::string businessId;  // the advert's place; of a paid order its number
  uint32_t cashNum = 0;    // the player's cash when the advert was asked for
  ADResult adResult = ADResult::None;
  IapResult iapResult = IapResult::None;
};

using NativeCallback = Engine::Delegate<void(const NativeCallbackObject&)>;

}  // namespace Nuvor::Game
