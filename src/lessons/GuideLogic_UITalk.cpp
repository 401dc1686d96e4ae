#include "lessons/GuideLogic_UITalk.h"

#include "core/events/FloorEvents.h"
#include "foundation/EventEmitter.h"
#include "presentation/UIManager.h"

namespace Nuvor::Game {

using Framework::UIManager;

bool GuideLogic_UITalk::Show() {
  const auto layer = UIManager::GetUILayerParent(eUILayerType::Guide);
  if (!Open("GuideLogic_UITalk", layer, *layer)) return false;
  overlay.RaycastAdaptor->Owner().SetActive(false);
  if (!Step().uiComPath.empty()) PointAtElement();
  return true;
}

// What isn't there is talked about all the same.
void GuideLogic_UITalk::PointAtElement() {
  const auto view = UIManager::GetView(static_cast<eVIEW_ID>(Group().guideViewId));
  const auto element = view && view->ViewRoot ? view->ViewRoot->Find(Step().uiComPath) : nullptr;
  if (element && element->IsActive()) {
    SetPlace(PlaceOf(*element));
    ShowRing();
  }
  if (Step().roomAregionId != 0)
    Framework::EventEmitter::Emit(MainCameraFocusEvent{.targetId = Step().roomAregionId});
}

void GuideLogic_UITalk::OnMask() { IsTyping() ? FinishTyping() : Free(Framework::LocalCode::SUCCESS); }

}  // namespace Nuvor::Game
