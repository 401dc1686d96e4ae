/*
 * Shows or hides a shop's banner and makes the window around it taller or shorter by the banner's
 * height.
 */
#include "shop/SalesBanner.h"

#include "engine/ui/Canvas.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"

namespace Nuvor::Game {

bool SalesBanner::IsOpen(SystemEntry shop) {
  return NativeMgr::Current().showIap && ControllerManager::IsRegistered(shop);
}

void SalesBanner::HideIfClosed(const Engine::Ref<FirmWare::EventAdaptor>& banner, SystemEntry shop) {
  if (!IsOpen(shop)) Show(banner, false);
}

void SalesBanner::Show(const Engine::Ref<FirmWare::EventAdaptor>& banner, bool isShown) {
  Engine::Object& root = banner->Owner();
  // The height may change only on a real switch; otherwise a second call with the same state would
  // add or take it twice.
  if (root.IsSwitchedOn() == isShown) return;
  Engine::Box& window = *root.Parent()->GetBox();
  const float height = root.GetBox()->Size().y;
  root.SetActive(isShown);
  window.SetHeight(window.Size().y + (isShown ? height : -height));
}

}  // namespace Nuvor::Game
