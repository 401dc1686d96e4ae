/*
 * Guides the player to tap or drag an element of a screen. Show finds the element, opens the
 * overlay in its screen, shapes a catching area over it and covers the price if the lesson pays.
 * Input lands on that area and is passed on to the element by hand, so the element acts as if it
 * had been touched itself. A tap ends the step at once; a drag ends it when it reaches its goal or
 * when an event confirms it, and otherwise the hints go on.
 */
#include "lessons/GuideLogic_UIClikDrag.h"

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/boot/UINode.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/MathExtensions.h"
#include "foundation/ext/ScreenExtensions.h"
#include "lessons/GuideModel.h"
#include "lessons/GuideWorth.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Engine::Object, Engine::PointerDispatcher, Engine::PointerEvent, Engine::Ref, Engine::Vector2;
using Framework::EventEmitter, Framework::LocalCode, Framework::ScreenExtensions, Framework::UINode;

// --- The element

// Who would rather have another room first builds that in peace.
bool GuideLogic_UIClikDrag::IsRoomChosen() const {
  const RoomData* const room = The<RoomModel>().GetRoomData(Step().roomAregionId);
  // A step whose id belongs to no known room isn't bound to a choice.
  return !room || room->RoomName == The<FloorModel>().CurSelectRoomName;
}

bool GuideLogic_UIClikDrag::Show() {
  target = FindElement();
  // For a step about a room, a missing element or another chosen room doesn't use up the half
  // minute.
  if (Step().roomAregionId != 0 && (!target || !IsRoomChosen())) WaitOn();
  if (!target || !IsThere()) return false;
  const Ref<Object> screen = ScreenOf(target);
  const bool onlyPart = Group().keepEvent == GuideEvent::OpenUINode && Step().maskStatus != 0;
  // Only a lesson that began with a part of a screen, and isn't dark, is hung below that part; if
  // it isn't found, the whole screen serves.
  const Ref<Object> part = onlyPart && screen ? screen->Find(Group().keepUINode) : nullptr;
  if (!screen || !Open(Kind(), part ? part : screen, *screen->Parent())) return false;
  // Must run before ShowRing, which moves the skip button out of the way of this area.
  ShapeArea();
  Listen();
  CoverPrice();
  const bool isRinged = Step().maskStatus == 0 || Step().funcType == GuideFunc::FreeSelect;
  // With another click condition the area doesn't fit the element, so a ring would mark the wrong
  // place.
  if (isRinged && Step().uiClikCondition == 0) ShowRing();
  hints.Show(Step(), overlay.EffectRoot, overlay.RaycastAdaptor->Owner());
  return true;
}

// Whether a tap would reach it, were it not for this lesson.
bool GuideLogic_UIClikDrag::IsThere() {
  if (!target || !target->IsActive() || !target->GetBox() || !IsRoomChosen()) return false;
  const Vector2 middle = Engine::Canvas::ToPixel(*target, target->GetBox()->Local().Middle());
  for (const Ref<Object>& hit : PointerDispatcher::HitAll(middle)) {
    // Hits of the lesson's own overlay are passed over, and the first other one decides. If a
    // popup lies between overlay and target, the popup is hit first and the answer is false.
    if (!IsOpen() || !hit->IsBelow(overlay.canvas->Owner())) return hit->IsBelow(*target);
  }
  return false;
}

bool GuideLogic_UIClikDrag::Follow() {
  if (!IsOpen() || !target || !target->IsActive()) return false;
  if (Step().followTarget) ShapeArea();
  return true;
}

void GuideLogic_UIClikDrag::ShapeArea() {
  constexpr int32_t overElement = 0, everywhere = 1;
  if (Step().uiClikCondition == everywhere) {
    // The overlay's space has its origin in the middle: a screen of 1920 by 1080 reaches from
    // (-960, -540) to (960, 540). With a condition other than these two the area keeps the
    // template's place.
    const Vector2 half = ScreenExtensions::ScreenArea() * 0.5f;
    SetPlace({-half, half});
  } else if (Step().uiClikCondition == overElement) {
    SetPlace(AreaOf(*target));
  }
}

void GuideLogic_UIClikDrag::Listen() {
  FirmWare::EventAdaptor& area = *overlay.RaycastAdaptor;
  using Area = FirmWare::EventAdaptor;
  area.onPointerClick.Add([this](Area&, const PointerRecord& record) { OnTap(record); });
  area.onBeginDrag.Add([this](Area&, const PointerRecord& record) { OnBeginDrag(record); });
  area.onDrag.Add([this](Area&, const PointerRecord& record) { OnDrag(record); });
  area.onEndDrag.Add([this](Area&, const PointerRecord& record) { OnEndDrag(record); });
  if (Step().uiDragCondition > 0) EventEmitter::Register<&GuideLogic_UIClikDrag::OnConditionEventBack>(this);
}

// Whoever has spent elsewhere what the lesson gave him.
void GuideLogic_UIClikDrag::CoverPrice() {
  covered = PriceButton::On(*target);
  // Dropped when the lesson doesn't pay this price, so that Hide and OnTap touch only a button
  // that was really covered.
  if (covered && !Covers(Group(), covered->Shown())) covered = nullptr;
  if (covered) covered->SetCovered(true);
}

void GuideLogic_UIClikDrag::Hide() {
  if (covered) covered->SetCovered(false);
  EventEmitter::Unregister<&GuideLogic_UIClikDrag::OnConditionEventBack>(this);
  GuideLogic_Overlay::Hide();
}

// --- A tap

void GuideLogic_UIClikDrag::TapOn(const Ref<Object>& element, const PointerRecord& record) {
  PointerDispatcher::Run(PointerEvent::Down, element, record);
  PointerDispatcher::Run(PointerEvent::Up, element, record);
}

void GuideLogic_UIClikDrag::OnTap(const PointerRecord& record) {
  if (CanNotTouch() || Step().funcType != GuideFunc::UIComponentClik) return;
  // Kept in a local, so the tap below doesn't depend on what Free does to this step.
  const Ref<Object> element = target;
  if (covered) {
    // The price goes to the model before the tap reaches the button.
    const auto [item, count] = covered->Shown();
    GuideModel::CheckPlayerItemNum({item, count});
  }
  // Ends the step before the tap, so that whatever the tap opens or starts finds this step already
  // over.
  Free(LocalCode::SUCCESS);
  TapOn(element, record);
}

// --- A drag

void GuideLogic_UIClikDrag::OnBeginDrag(const PointerRecord& record) {
  if (!IsDragging()) return;
  // Reset before the element hears of the drag: an answer from an earlier drag must not count, but
  // one that comes during this drag must.
  isConfirmed = false;
  PointerDispatcher::Run(PointerEvent::Down, target, record);
  PointerDispatcher::Run(PointerEvent::BeginDrag, target, record);
  hints.Rest();
}

void GuideLogic_UIClikDrag::OnDrag(const PointerRecord& record) {
  if (IsDragging()) PointerDispatcher::Run(PointerEvent::Drag, target, record);
}

void GuideLogic_UIClikDrag::OnEndDrag(const PointerRecord& record) {
  if (!IsDragging()) return;
  PointerDispatcher::Run(PointerEvent::Up, target, record);
  PointerDispatcher::Run(PointerEvent::EndDrag, target, record);
  // Above 0 an event has to confirm the drag, at 0 the place where it ended decides, and below 0
  // it counts as missed.
  if (Step().uiDragCondition > 0) {
    Engine::Routines::Start(this, WaitForConfirmation());
  } else if (Step().uiDragCondition == 0 && IsAtGoal(record.position)) {
    Free(LocalCode::SUCCESS);
  } else {
    OnMissed();
  }
}

bool GuideLogic_UIClikDrag::IsAtGoal(Vector2 pixel) const {
  // Compared in the UI root's space, with the goal adjusted to the screen. For a goal at (200,
  // 100) and a radius of 50, letting go at (230, 130) is about 42 away and counts.
  const auto point = Engine::Canvas::FromPixel(*UINode::UiRoot(), pixel);
  const Vector2 goal = ScreenExtensions::AdjustScreenPos(Step().uiDragTargetPoint);
  return point && Framework::MathExtensions::PointInCircle(*point, goal, Step().uiDragTargetRect, 0);
}

// Whoever knows what the drag has done says so, at the latest now.
Engine::Routine GuideLogic_UIClikDrag::WaitForConfirmation() {
  constexpr double longest = 0.3;  // seconds
  const double end = Engine::Clock::runTime + longest;
  // Goes on at once if the confirmation came during the drag.
  co_await Engine::Until([this, end] { return isConfirmed || Engine::Clock::runTime > end; });
  isConfirmed ? Free(LocalCode::SUCCESS) : OnMissed();
}

void GuideLogic_UIClikDrag::OnConditionEventBack(GuideLogicConditionEvent& event) {
  // The last event of the right type decides, so a later one can take a confirmation back.
  if (static_cast<int32_t>(event.type) == Step().uiDragCondition) isConfirmed = event.condition;
}

// Now it gets dark in any case; the ring has a darkness of its own.
void GuideLogic_UIClikDrag::OnMissed() {
  // The step may have been closed while it waited for the confirmation.
  if (!IsOpen()) return;
  hints.GoOn();
  overlay.VisualMask->Owner().SetActive(!overlay.Masker->Owner().IsSwitchedOn());
}

}  // namespace Nuvor::Game
