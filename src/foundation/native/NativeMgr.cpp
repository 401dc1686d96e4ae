/*
 * Gives the game one platform object and passes its calls on. The object is made at the first
 * Current, unless SetCurrent put one there before, and then stays until SetCurrent replaces it.
 */
#include "foundation/native/NativeMgr.h"

#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Game {
namespace {

std::unique_ptr<NativeImpl> current;

}  // namespace

NativeImpl& NativeMgr::Current() {
  if (current) return *current;
  // The phone's platform needs both a maker in ofPhone and the setting; otherwise the plain
  // NativeImpl answers. The setting is read only while no object exists, so a later change has no
  // effect on the one in use.
  const bool isOnPhone = ofPhone && Base::DebugSetting::Instance().UseNativeImpl;
  current = isOnPhone ? ofPhone() : std::make_unique<NativeImpl>();
  return *current;
}

// Destroys the former object, so references from Current must not be kept across this. Null makes
// the next Current choose afresh.
void NativeMgr::SetCurrent(std::unique_ptr<NativeImpl> native) { current = std::move(native); }

void NativeMgr::PlayAD(ADType adType, const std::string& businessId, const std::string& businessName,
                       uint32_t cashNum, NativeCallback callback) {
  Current().PlayAdvertising(adType,
                            {.businessName = businessName,
                             .businessId = businessId,
                             .cashNum = cashNum,
                             .adResult = ADResult::AD_Reward_Start},
                            std::move(callback));
}

void NativeMgr::Pay(const std::string& iapId, int32_t price, NativeCallback callback,
                    const std::string& productName) {
  Current().Pay(iapId, price, std::move(callback), productName);
}

// Only the web's platform has an opinion on texts, and this isn't it.
void NativeMgr::CheckText(const std::string& txt, NativeImpl::Answer<>,
                          NativeImpl::Answer<const std::string&> onComplete) {
  onComplete(txt);
}

void NativeMgr::ShowKeyBoard(NativeImpl::Answer<const std::string&> onValueChange,
                             NativeImpl::Answer<> onKeybroadHide) {
  Current().ShowKeyboard(std::move(onValueChange), std::move(onKeybroadHide));
}

}  // namespace Nuvor::Game
