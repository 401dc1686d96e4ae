#include "shop/SalesBanner.h"

#include "core/ControllerManager.h"
#include "core/native/NativeMgr.h"
#include "engine/ui/Canvas.h"

namespace Nuvor::Game {

void SalesBanner::HideIfClosed(const Engine::Ref<FirmWare::EventAdaptor>& banner, SystemEntry shop) {
  if (NativeMgr::Current().showIap && ControllerManager::IsRegistered(shop)) return;
  Engine::Object& root = banner->Owner();
  Engine::Box& window = *root.Parent()->GetBox();
  root.SetActive(false);
  window.SetHeight(window.Size().y - root.GetBox()->Size().y);
}

}  // namespace Nuvor::Game
