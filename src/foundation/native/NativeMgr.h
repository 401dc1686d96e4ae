#pragma once

#include <memory>
#include <string>

#include "foundation/native/NativeImpl.h"

namespace Nuvor::Game {

// The way to the platform's services.
class NativeMgr {
 public:
  // Made at the first use, by the debug settings, and kept for the run.
  static NativeImpl& Current();

  // Makes the one that asks the phone's SDK: it knows the game's prices, so the game hands it in.
  static inline std::unique_ptr<NativeImpl> (*ofPhone)() = nullptr;

  // Another platform, for tests; none to choose again.
  static void SetCurrent(std::unique_ptr<NativeImpl> native);

  // Features ask NativeExtension::PlayRewardAd.
  static void PlayAD(ADType adType, const std::string& businessId, const std::string& businessName,
                     uint32_t cashNum, NativeCallback callback);
  static void PlayBannerAd(bool show) { Current().PlayBannerAd(show); }
  static void Pay(const std::string& iapId, int32_t price, NativeCallback callback,
                  const std::string& productName);

  static void ShowKeyBoard(NativeImpl::Answer<const std::string&> onValueChange,
                           NativeImpl::Answer<> onKeybroadHide);
  static void HideKeyBoard() { Current().HideKeyBoard(); }

  // Whether the player may use this text as a name.
  static void CheckText(const std::string& txt, NativeImpl::Answer<> onFail,
                        NativeImpl::Answer<const std::string&> onComplete);

  // Whether the game was shared.
  static bool ShareAppMessage() { return Current().ShareAppMessage(); }

  // Ends the program; without saving when the player's data was just deleted.
  static void Exit(bool isDeleteData) { Current().QuiteGame(isDeleteData); }
};

}  // namespace Nuvor::Game
