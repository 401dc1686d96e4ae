#pragma once

#include <gtest/gtest.h>

#include "engine/scene/Life.h"
#include "engine/scene/Scene.h"
#include "engine/ui/RegisterUi.h"

namespace Engine {

// A test with elements of the interface, on a clock of its own.
class UiTest : public testing::Test {
 protected:
  void SetUp() override { RegisterUiClasses(); }
  void TearDown() override { Scene::Clear(); }

  static Ref<Object> Element(const char* name, Ref<Object> parent, Vector2 size, Vector2 position = {0, 0}) {
    const Ref<Object> element = Object::Create(name, parent);
    element->AddBox().SetSize(size);
    element->GetBox()->SetPosition(position);
    return element;
  }
};

}  // namespace Engine
