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
  isPointing = false;
  PointAtElement();
  if (!Step().uiComPath.empty() && Step().roomAregionId != 0)
    Framework::EventEmitter::Emit(MainCameraFocusEvent{.targetId = Step().roomAregionId});
  return true;
}

// Its screen may still be opening. What never comes is talked about all the same.
bool GuideLogic_UITalk::IsThere() {
  PointAtElement();
  return true;
}

void GuideLogic_UITalk::PointAtElement() {
  if (isPointing || Step().uiComPath.empty()) return;
  const Engine::Ref<Engine::Object> element = FindElement();
  if (!element || !element->IsActive()) return;
  isPointing = true;
  SetPlace(PlaceOf(*element));
  ShowRing();
}

void GuideLogic_UITalk::OnMask() { IsTyping() ? FinishTyping() : Free(Framework::LocalCode::SUCCESS); }

}  // namespace Nuvor::Game
