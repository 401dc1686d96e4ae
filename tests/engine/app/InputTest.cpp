/*
 * Feeds made-up events to Input and looks at what a frame makes of them. Post queues an event and
 * StartFrame works through the queue, so the state asked for afterwards is that of the whole
 * frame. The later tests add a focused text field or an element on the screen, to see who gets an
 * event first and what a lost focus undoes.
 */
#include <gtest/gtest.h>

#include "engine/app/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Blocker.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/UiTest.h"

namespace Engine {
namespace {

void Finger(InputEvent::Kind kind, int64_t finger = 1) {
  Input::Post({.kind = kind, .position = {360, 640}, .finger = finger});
}

// After a long frame several taps may come at once.
TEST(InputTest, HearsTheNextTouchInTheFrameInWhichTheLastOneEnded) {
  // Down, up and down again in one frame: both changes are reported, and the finger counts as held
  // at the end.
  Finger(InputEvent::Kind::FingerDown);
  Finger(InputEvent::Kind::FingerUp);
  Finger(InputEvent::Kind::FingerDown);
  Input::StartFrame();
  EXPECT_TRUE(Input::WentDown());
  EXPECT_TRUE(Input::WentUp());
  EXPECT_TRUE(Input::IsDown());

  Finger(InputEvent::Kind::FingerDown, 2);
  Finger(InputEvent::Kind::FingerUp);
  Input::StartFrame();
  EXPECT_TRUE(Input::WentUp());
  EXPECT_FALSE(Input::WentDown());  // the second finger waits until it is alone
  EXPECT_EQ(Input::Touches().back().phase, Touch::Phase::Began);
}

// As on a phone, where it puts the keyboard away.
TEST(InputTest, TheBackKeyFirstEndsTyping) {
  RegisterUiClasses();
  Object::Create("Field")->Add<TextInput>()->Select();
  // The first Escape ends the typing and is kept from the game. The second finds no focused field
  // and reaches it.
  for (const bool isForTheGame : {false, true}) {
    Input::Post({.kind = InputEvent::Kind::KeyDown, .key = Key::Escape});
    Input::StartFrame();
    EXPECT_EQ(Input::WentDown(Key::Escape), isForTheGame);
    EXPECT_FALSE(TextInput::Focused());
  }
}

TEST(InputTest, GoesOnWhenTheEndOfTypingFails) {
  RegisterUiClasses();
  const Ref<TextInput> field = Object::Create("Field")->Add<TextInput>();
  // A throwing listener must not get out of StartFrame, or it would take the rest of the frame
  // with it.
  field->onEnded.Add([] { throw std::runtime_error("on purpose"); });
  field->Select();
  Input::Post({.kind = InputEvent::Kind::KeyDown, .key = Key::Enter});
  EXPECT_NO_THROW(Input::StartFrame());
}

using InputOnScreenTest = UiTest;

TEST_F(InputOnScreenTest, OnlyThePrimaryButtonPresses) {
  // Within this test the name hides the Key that lists the keys of the keyboard.
  struct Key : Component, PressHandler {
    void OnPointerDown(const PointerRecord&) override { ++presses; }
    int presses = 0;
  };
  const Ref<Object> element = Element("Key", screen, {700, 700});
  element->Add<Blocker>();
  const Ref<Key> key = element->Add<Key>();
  // The primary button 0 comes last, so presses stays 0 for buttons 2 and 1 and becomes 1 at the
  // end. Input still knows all of them as held.
  for (const int32_t button : {2, 1, 0}) {
    Input::Post({.kind = InputEvent::Kind::MouseDown, .position = {360, 640}, .button = button});
    Input::StartFrame();
    EXPECT_EQ(key->presses, button == 0 ? 1 : 0);
    EXPECT_TRUE(Input::IsButtonDown(button));
  }
}

// Nobody tells the game when they are let go outside.
TEST_F(InputOnScreenTest, LosingTheFocusLetsGoOfAllButtons) {
  struct Handle : Component, DragHandler {
    void OnBeginDrag(const PointerRecord&) override { ++drags; }
    int drags = 0;
  };
  const Ref<Object> element = Element("Handle", screen, {700, 700});
  element->Add<Blocker>();
  const Ref<Handle> handle = element->Add<Handle>();
  for (const int32_t button : {0, 1}) {
    Input::Post({.kind = InputEvent::Kind::MouseMove, .position = {360, 640}});
    Input::Post({.kind = InputEvent::Kind::MouseDown, .position = {360, 640}, .button = button});
    Input::Post({.kind = InputEvent::Kind::FocusLost});
    // A move of 100 that would begin a drag if the button still counted as held. All four events
    // fall into one frame, so their order alone decides.
    Input::Post({.kind = InputEvent::Kind::MouseMove, .position = {460, 640}});
    Input::StartFrame();
    EXPECT_EQ(handle->drags, 0) << "button " << button;
  }
}

}  // namespace
}  // namespace Engine
