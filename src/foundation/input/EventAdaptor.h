#pragma once

#include <string>

#include "engine/base/Record.h"
#include "engine/ui/PointerHandlers.h"
#include "foundation/loop/LoopAdaptor.h"

namespace Nuvor::FirmWare {

// Tells what the player does with an element of the interface. Everything that can be tapped carries one.
//
// A click is told at the release, but 0.4 s later where double clicks are told, too: a second release within
// that time makes one of both. Holding the element gives a long press; letting go right after it still counts
// as a click.
class EventAdaptor final : public Framework::LoopAdaptor,
                           public Engine::HoverHandler,
                           public Engine::PressHandler,
                           public Engine::DragHandler,
                           public Engine::ScrollHandler {
 public:
  using PointerRecord = Engine::PointerRecord;
  using PointerList = Engine::Event<EventAdaptor&, const PointerRecord&>;

  PointerList onPointerClick, onDoubleClick, onLongPressClick;
  PointerList onPointerEnter, onPointerExit, onPointerDown, onPointerUp;
  PointerList onInitializePotentialDrag, onBeginDrag, onDrag, onEndDrag, onScroll;
  Engine::Event<EventAdaptor&, const std::string&> onSdkCall;  // SDKCall was sent to its object

  // For rows of lists that hand their rows around: it has left the list, has this place now, shows this now.
  Engine::Event<EventAdaptor&> onScrollCellReturn;
  Engine::Event<EventAdaptor&, int32_t> onScrollCellIndex;
  Engine::Event<EventAdaptor&, const Engine::Ref<Engine::Object>&> onScrollCellContent;
  void ScrollCellReturn() { onScrollCellReturn.Raise(*this); }
  void ScrollCellIndex(int32_t idx) { onScrollCellIndex.Raise(*this, idx); }
  void ScrollCellContent(const Engine::Ref<Engine::Object>& obj) { onScrollCellContent.Raise(*this, obj); }

  // The list around this element. It gets all presses, drags and turns of the wheel as well, so that it can
  // be moved by its rows; what moves it is no click on the row.
  Engine::Ref<Engine::Object> AssginPentrateSceneObject;
  float LongPressTime = 2;       // seconds
  float ClickMaxOffset = 40;     // pixels between press and release, to each side
  float PointX = 0, PointY = 0;  // where it was last pressed, in pixels

  void ClearEvent() override;
  void SDKCall(const std::string& json) { onSdkCall.Raise(*this, json); }
  // Acts as if it had been clicked, without a pointer: for clips and cut-scenes.
  void EmitterPointerClickEvent() { onPointerClick.Raise(*this, {}); }

  // Also for others, who tap and drag in the player's place.
  void OnPointerEnter(const PointerRecord& record) override { onPointerEnter.Raise(*this, record); }
  void OnPointerExit(const PointerRecord& record) override { onPointerExit.Raise(*this, record); }
  void OnPointerDown(const PointerRecord& record) override;
  void OnPointerUp(const PointerRecord& record) override;
  void OnInitializePotentialDrag(const PointerRecord& record) override;
  void OnBeginDrag(const PointerRecord& record) override;
  void OnDrag(const PointerRecord& record) override;
  void OnEndDrag(const PointerRecord& record) override;
  void OnScroll(const PointerRecord& record) override;
  void OnDisabled() override;

  static constexpr auto Fields() {
    return Engine::FieldList(
        Engine::Field{"AssginPentrateSceneObject", 1, &EventAdaptor::AssginPentrateSceneObject},
        Engine::Field{"LongPressTime", 2, &EventAdaptor::LongPressTime},
        Engine::Field{"ClickMaxOffset", 3, &EventAdaptor::ClickMaxOffset});
  }

 private:
  static constexpr double never = -1;

  void LetGo(const PointerRecord& record);
  bool HasMovedList() const;
  void CheckClick(const PointerRecord& record);
  void ForgetClick();
  void StartLongPress(const PointerRecord& record);
  void EndLongPress(const PointerRecord& record);
  void ForgetLongPress();
  int64_t Later(double seconds, void (EventAdaptor::*gesture)(const PointerRecord&),
                const PointerRecord& record);
  void TellClick(const PointerRecord& record);
  void TellLongPress(const PointerRecord& record);

  Engine::Vector2 pressedAt{0, 0};  // where the element itself was
  double pressTime = 0, firstRelease = never;
  int64_t clickTicker = 0, longPressTicker = 0;  // 0: none
  // The list lay under the pointer when the press or drag began: it hears the rest, too.
  bool passesPress = false, passesDrag = false;
};

}  // namespace Nuvor::FirmWare
