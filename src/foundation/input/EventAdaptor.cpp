/*
 * Raises one control's pointer events to its listeners, makes clicks, double clicks and long
 * presses of them, and hands events on to a second object that lies under the pointer.
 * OnPointerDown notes where a press began and starts the wait for a long press; OnPointerUp judges
 * the click, then ends that wait. passesPress and passesDrag remember whether the second object
 * got the start of a press or drag, and so is owed its end. Being disabled drops pending clicks
 * and long presses and ends a passed drag.
 */
#include "foundation/input/EventAdaptor.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::FirmWare {
namespace {

using Engine::Clock, Engine::PointerDispatcher, Engine::PointerEvent;
using Framework::TimerMgr;

constexpr double doubleClickTime = 0.4, shortestDoubleClick = 0.1;  // seconds from release to release
constexpr float noticeable = 10;                                    // logical units

// False when the target doesn't lie under the pointer.
bool PassOn(PointerEvent event, const Engine::Ref<Engine::Object>& target,
            const Engine::PointerRecord& record) {
  if (!target) return false;
  const auto hits = PointerDispatcher::HitAll(record.position);
  return std::ranges::find(hits, target) != hits.end() && PointerDispatcher::Run(event, target, record);
}

}  // namespace

void EventAdaptor::ClearEvent() {
  LoopAdaptor::ClearEvent();
  for (PointerList* const list :
       {&onPointerClick, &onDoubleClick, &onLongPressClick, &onPointerEnter, &onPointerExit, &onPointerDown,
        &onPointerUp, &onInitializePotentialDrag, &onBeginDrag, &onDrag, &onEndDrag, &onScroll}) {
    list->Clear();
  }
  onSdkCall.Clear();
  onScrollCellReturn.Clear();
}

// --- What the pointer does

void EventAdaptor::OnPointerDown(const PointerRecord& record) {
  PointX = record.position.x;
  PointY = record.position.y;
  // Where the owner itself stands, for HasMovedList to tell later whether it moved under the
  // finger.
  pressedAt = Engine::Canvas::ToPixel(Owner());
  onPointerDown.Raise(*this, record);
  StartLongPress(record);
  passesPress = PassOn(PointerEvent::Down, AssginPentrateSceneObject, record);
}

void EventAdaptor::OnPointerUp(const PointerRecord& record) {
  onPointerUp.Raise(*this, record);
  CheckClick(record);
  EndLongPress(record);
  // Only a press that got through is followed by its release, wherever the pointer is by now.
  if (std::exchange(passesPress, false)) {
    PointerDispatcher::Run(PointerEvent::Up, AssginPentrateSceneObject, record);
  }
}

void EventAdaptor::OnInitializePotentialDrag(const PointerRecord& record) {
  onInitializePotentialDrag.Raise(*this, record);
  PassOn(PointerEvent::PotentialDrag, AssginPentrateSceneObject, record);
}

void EventAdaptor::OnBeginDrag(const PointerRecord& record) {
  onBeginDrag.Raise(*this, record);
  passesDrag = PassOn(PointerEvent::BeginDrag, AssginPentrateSceneObject, record);
}

void EventAdaptor::OnDrag(const PointerRecord& record) {
  onDrag.Raise(*this, record);
  if (passesDrag) {
    PointerDispatcher::Run(PointerEvent::Drag, AssginPentrateSceneObject, record);
  } else {
    // The drag hasn't got through yet: each move tries to begin it, and Drag itself follows from
    // the next move on.
    passesDrag = PassOn(PointerEvent::BeginDrag, AssginPentrateSceneObject, record);
  }
}

void EventAdaptor::OnEndDrag(const PointerRecord& record) {
  onEndDrag.Raise(*this, record);
  LetGo(record);
}

// A row may be taken away under the finger, and serve for something else at once; the list around it stays.
void EventAdaptor::OnDisabled() {
  LoopAdaptor::OnDisabled();
  ForgetClick();
  ForgetLongPress();
  LetGo({});
}

void EventAdaptor::LetGo(const PointerRecord& record) {
  if (!std::exchange(passesDrag, false)) return;
  PointerDispatcher::Run(PointerEvent::EndDrag, AssginPentrateSceneObject, record);
}

void EventAdaptor::OnScroll(const PointerRecord& record) {
  onScroll.Raise(*this, record);
  PassOn(PointerEvent::Scroll, AssginPentrateSceneObject, record);
}

// --- Clicks

// A finger is never quite still: that alone makes no drag of a tap.
bool EventAdaptor::HasMovedList() const {
  // Reads passesDrag, which LetGo clears, so the release must be judged before the drag ends. At 2
  // pixels per unit the owner has to move more than 20 pixels.
  return passesDrag && glm::distance(Engine::Canvas::ToPixel(Owner()), pressedAt) >
                           noticeable * Engine::Canvas::PixelsPerUnit();
}

void EventAdaptor::CheckClick(const PointerRecord& record) {
  const Engine::Vector2 way = record.position - Engine::Vector2(PointX, PointY);
  if (HasMovedList() || std::abs(way.x) > ClickMaxOffset || std::abs(way.y) > ClickMaxOffset) {
    return ForgetClick();
  }
  // Without listeners for double clicks there is nothing to wait for.
  if (onDoubleClick.Count() == 0) return onPointerClick.Raise(*this, record);

  const double gap = Clock::runTime - firstRelease;
  // Releases at 5.0 and 5.2 seconds make a double click; at 5.0 and 5.5 the second counts as a new
  // first one.
  if (firstRelease != never && gap > shortestDoubleClick && gap < doubleClickTime) {
    // Cancels the waiting single click, so that only the double one is told.
    ForgetClick();
    return onDoubleClick.Raise(*this, record);
  }
  firstRelease = Clock::runTime;
  // The single click waits, since a second release may still turn it into a double click.
  if (onPointerClick.Count() > 0) clickTicker = Later(doubleClickTime, &EventAdaptor::TellClick, record);
}

void EventAdaptor::TellClick(const PointerRecord& record) {
  clickTicker = 0;
  firstRelease = never;
  if (IsActive()) onPointerClick.Raise(*this, record);
}

void EventAdaptor::ForgetClick() {
  firstRelease = never;
  TimerMgr::CancelTicker(std::exchange(clickTicker, 0));
}

// --- Long presses

void EventAdaptor::StartLongPress(const PointerRecord& record) {
  ForgetLongPress();  // the press before may have ended unheard
  if (onLongPressClick.Count() == 0) return;
  // A long press doesn't cancel the click: the release after it still goes through CheckClick, so
  // listeners of both may hear both.
  if (onPointerClick.Count() > 0 || onDoubleClick.Count() > 0) {
    ULogger::Warn(3, "在长按事件中有点击或者双击事件，请注意是否需要{0}", Owner().Name());
  }
  pressTime = Clock::runTime;
  longPressTicker = Later(LongPressTime, &EventAdaptor::TellLongPress, record);
}

void EventAdaptor::EndLongPress(const PointerRecord& record) {
  if (longPressTicker == 0) return;
  // The time may be up before the ticker has run; the long press is then told here, and
  // TellLongPress cancels the ticker so that it isn't told again.
  if (Clock::runTime - pressTime >= LongPressTime) return TellLongPress(record);
  ForgetLongPress();
}

void EventAdaptor::TellLongPress(const PointerRecord& record) {
  ForgetLongPress();
  if (IsActive()) onLongPressClick.Raise(*this, record);
}

void EventAdaptor::ForgetLongPress() { TimerMgr::CancelTicker(std::exchange(longPressTicker, 0)); }

int64_t EventAdaptor::Later(double seconds, void (EventAdaptor::*gesture)(const PointerRecord&),
                            const PointerRecord& record) {
  // The record is captured by copy, as the reference may not outlive the event, and the Ref is
  // tested when the time is up.
  return TimerMgr::StartTimeTick(
      seconds, [self = Engine::Ref<EventAdaptor>(this), gesture, record](Framework::TickInfoBase&) {
        if (self) (*self.*gesture)(record);
      });
}

}  // namespace Nuvor::FirmWare
