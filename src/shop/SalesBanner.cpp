#include "shop/SalesBanner.h"

#include "engine/ui/Canvas.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"

namespace Nuvor::Game {

void SalesBanner::HideIfClosed(const Engine::Ref<FirmWare::EventAdaptor>& banner, SystemEntry shop) {
  if (NativeMgr::Current().showIap && ControllerManager::IsRegistered(shop)) return;
  Engine::Object& root = banner->Owner();
  Engine::Box& window = *root.Parent()->GetBox();
  root.SetActive(false);
  window.SetHeight(window.Size().y - root.GetBox()->Size().y);
}

}  // namespace Nuvor::Game
