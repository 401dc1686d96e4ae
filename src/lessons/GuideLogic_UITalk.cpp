#include "lessons/GuideLogic_UITalk.h"

#include "building/camera/FloorCamera.h"
#include "core/events/FloorEvents.h"
#include "engine/base/Contains.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideWorth.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Vector2, Framework::UIManager;

bool GuideLogic_UITalk::Show() {
  if (Group().learntBy == LearntBy::Tenant && !IsLearnt(Group())) return false;  // nobody has signed yet
  if (!Step().uiComPath.empty() && !IsElementSeen() && MayComeYet()) return false;
  const auto layer = UIManager::GetUILayerParent(eUILayerType::Guide);
  if (!Open("GuideLogic_UITalk", layer, *layer)) return false;
  overlay.RaycastAdaptor->Owner().SetActive(false);
  pointedAt = nullptr;
  PointAtElement();
  if (Step().roomAregionId != 0)
    Framework::EventEmitter::Emit(MainCameraFocusEvent{.targetId = Step().roomAregionId});
  return true;
}

// The player may have opened something else, above the lesson's screen, too.
bool GuideLogic_UITalk::IsElsewhere() const {
  const std::vector<Ref<Object>> screens = UIManager::GetUILayerParent(eUILayerType::FullScreen)->Children();
  const Ref<Framework::View> view = UIManager::GetView(Group().guideViewId);
  const Ref<Object> own = view && view->IsShowed() ? view->ViewRoot : nullptr;
  return !screens.empty() && own != screens.back() && (!own || Engine::Contains(screens, own));
}

bool GuideLogic_UITalk::MayComeYet() {
  constexpr double patience = 4;  // seconds
  if (IsElsewhere()) WaitOn();
  return Age() < patience || FloorCamera::IsLockCamera();  // the player is shown something
}

// Its screen may still be on its way.
bool GuideLogic_UITalk::Follow() {
  if (!IsOpen()) return false;
  if (pointedAt && pointedAt->IsActive()) SetPlace(AreaOf(*pointedAt));
  return true;
}

// Or still be opening. What never comes is talked about all the same.
bool GuideLogic_UITalk::IsThere() {
  PointAtElement();
  return true;
}

// Another screen may still lie over it.
bool GuideLogic_UITalk::IsElementSeen() const {
  const Ref<Object> element = FindElement();
  if (!element || !element->IsActive()) return false;
  const Vector2 middle = Engine::Canvas::ToPixel(*element, element->GetBox()->Local().Middle());
  const std::vector<Ref<Object>> hits = Engine::PointerDispatcher::HitAll(middle);
  return hits.empty() || hits.front()->IsBelow(*ScreenOf(element));
}

void GuideLogic_UITalk::PointAtElement() {
  if (pointedAt || Step().uiComPath.empty()) return;
  const Ref<Object> element = FindElement();
  if (!element || !element->IsActive()) return;
  pointedAt = element;
  SetPlace(AreaOf(*element));
  ShowRing();
}

void GuideLogic_UITalk::OnMask() { IsTyping() ? FinishTyping() : Free(Framework::LocalCode::SUCCESS); }

}  // namespace Nuvor::Game
