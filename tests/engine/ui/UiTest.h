#pragma once

#include <gtest/gtest.h>

#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "engine/scene/Life.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerDispatcher.h"
#include "engine/ui/RegisterUi.h"

namespace Engine {

// A test with a screen of 720 x 1280 pixels, on a clock of its own. Elements lie in the middle of their
// parent unless told otherwise.
class UiTest : public testing::Test {
 protected:
  void SetUp() override {
    RegisterUiClasses();
    PointerDispatcher::Reset();
    Canvas::SetScreen(Canvas::referenceSize, {{0, 0}, Canvas::referenceSize});
    screen = Object::Create("Screen");
    screen->Add<Canvas>();
  }
  void TearDown() override { Scene::Clear(); }

  static Ref<Object> Element(const char* name, Ref<Object> parent, Vector2 size, Vector2 position = {0, 0}) {
    const Ref<Object> element = Object::Create(name, parent);
    element->AddBox().SetSize(size);
    element->GetBox()->SetPosition(position);
    return element;
  }

  static void Frame(double length = 1.0 / 60) { Application::Frame(length); }

  Ref<Object> screen;
};

}  // namespace Engine
