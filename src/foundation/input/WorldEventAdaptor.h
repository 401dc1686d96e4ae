#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Classes.h"
#include "foundation/loop/LoopAdaptor.h"

namespace Nuvor::FirmWare {

// Tells what happens to an object of the world: rooms, stores and cars that can be tapped, effects that play.
// Taps need an Engine::Area on the same object, which also tells who walks in and out. They come through the
// interface as well: ask EngineExtensions::IsPointerOverUi.
class WorldEventAdaptor : public Framework::LoopAdaptor {
 public:
  using WorldList = Engine::Event<WorldEventAdaptor&>;

  // What it is and which one, for handlers that serve many objects. Set by its owner.
  uint32_t ObjectId = 0, SecondId = 0;

  WorldList onMouseDown, onMouseUp;                  // up: wherever the pointer is by now
  WorldList onMouseDrag;                             // every frame in between
  WorldList onMouseEnter, onMouseOver, onMouseExit;  // over: every frame
  Engine::Event<WorldEventAdaptor&, const Engine::Cue&> onAnimationEvent;  // a clip called OnAnimationEvent
  Engine::Event<WorldEventAdaptor&, const std::string&> onSdkCall;         // SDKCall was sent to its object

  void ClearEvent() override;
  void OnAnimationEvent(const Engine::Cue& cue) { onAnimationEvent.Raise(*this, cue); }
  void SDKCall(const std::string& json) { onSdkCall.Raise(*this, json); }

  void OnCreated() override;
  void OnFrame() override;

 private:
  void Press();
  void Release();
  void FollowPointer();

  bool isPressed = false, isOver = false;
};

}  // namespace Nuvor::FirmWare
