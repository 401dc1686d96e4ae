/*
 * Changes a tree of objects at random and compares each picture with a plain walk through the
 * tree. Change edits the tree, DrawList::Draw lets every visible Mark add its name to the shared
 * string, and InTree works out the same string without remembering anything. World positions are
 * checked likewise against Placed. The string must be emptied before each picture.
 */
#include <gtest/gtest.h>

#include <random>

#include "engine/base/TextFormat.h"
#include "engine/render/DrawList.h"
#include "engine/render/Graphic.h"
#include "engine/scene/Life.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

std::string drawn;  // names of what was drawn, in order

struct Mark : Graphic {
  void Draw(Painter&) override { drawn += Owner().Name() + " "; }
};

// What is remembered from picture to picture, checked against the tree itself after any changes.
class ChangingTreeTest : public testing::Test {
 protected:
  void SetUp() override { Object::Create("Camera")->Add<Camera>(); }

  // From 0 up to end - 1, so end must be at least 1.
  int Number(int end) { return std::uniform_int_distribution(0, end - 1)(random); }
  Ref<Object> Any() { return objects[Number(static_cast<int>(objects.size()))]; }

  void Change() {
    // Destroyed objects may stay referenced until DestroyDead runs, so they are dropped here
    // before one can be picked.
    std::erase_if(objects, [](const Ref<Object>& object) { return !object || object->IsDestroyed(); });
    // With fewer than 5 objects the new one gets no parent, which also keeps Any from picking out
    // of an empty list.
    const Ref<Object> object = objects.size() < 5 ? nullptr : Any();
    if (!object || Number(3) == 0) {
      const Ref<Object> added = Object::Create(std::to_string(++count), object);
      if (Number(2)) added->Add<Mark>();
      if (Number(6) == 0) added->Add<Canvas>();
      objects.push_back(added);
      return;
    }
    const Ref<Mark> mark = object->Get<Mark>();
    const Ref<Canvas> canvas = object->Get<Canvas>();
    const Ref<Object> other = Any();
    switch (Number(9)) {
      case 0:
        if (Number(3) == 0) object->Destroy();
        break;
      case 1:
      case 2:
        object->SetActive(!object->IsSwitchedOn());
        break;
      case 3:
        // A parent from below the object itself would close a loop in the tree.
        if (!other->IsBelow(*object)) object->SetParent(other);
        break;
      case 4:
        object->SetIndex(Number(3));
        break;
      case 5:
        if (mark) mark->SetEnabled(!mark->IsEnabled());
        break;
      case 6:
        if (mark) {
          object->Remove(mark);
        } else {
          object->Add<Mark>();
        }
        break;
      case 7:
        if (canvas) object->Remove(canvas);
        break;
      case 8:
        // Whole numbers and scales of 1 or 2 avoid rounding, as the positions are compared
        // exactly.
        object->SetPosition({Number(9), Number(9), 0});
        object->SetScale(static_cast<float>(1 + Number(2)));
        break;
    }
  }

  // The world first, then one canvas after the other.
  static std::string InTree() {
    std::vector<std::string> layers(1);
    for (const auto& scene : Scene::All()) Read(scene->Top(), 0, layers);
    std::string all;
    for (const std::string& layer : layers) all += layer;
    return all;
  }
  static void Read(const Object& object, size_t layer, std::vector<std::string>& layers) {
    if (!object.IsActive()) return;
    if (object.Get<Canvas>()) {
      // The index is passed by value, so siblings that follow go back to the outer layer. For A
      // with the children B, which has a canvas, and C, all marked, the result is "A C B ".
      layer = layers.size();
      layers.emplace_back();
    }
    const Ref<Mark> mark = object.Get<Mark>();
    if (mark && mark->IsEnabled()) layers[layer] += object.Name() + " ";
    for (const auto& child : object.ChildList()) Read(*child, layer, layers);
  }

  // Multiplies the local transforms from the root down, without using any stored world transform.
  static Affine Placed(const Object& object) {
    const Affine local = Affine::From(object.Position(), object.Angles(), object.Scale());
    return object.RawParent() ? Placed(*object.RawParent()) * local : local;
  }

  // The fixed seed repeats the same run with the same standard library, so a reported picture
  // number can be reached again.
  std::mt19937 random{1};
  std::vector<Ref<Object>> objects;
  int count = 0;
};

TEST_F(ChangingTreeTest, IsSeenAsItIs) {
  for (int picture = 0; picture < 3000; ++picture) {
    // No change at all is possible too: then the same tree is drawn twice.
    for (int changes = Number(4); changes > 0; --changes) Change();
    drawn.clear();
    DrawList::Draw();
    ASSERT_EQ(drawn, InTree()) << "in picture " << picture;
    for (const Ref<Object>& object : objects) {
      if (!object) continue;
      ASSERT_EQ(object->WorldPosition(), Placed(*object).origin) << "in picture " << picture;
    }
    // Done only now and then, so that pictures are also drawn while destroyed objects wait to be
    // removed.
    if (Number(5) == 0) Life::DestroyDead();
  }
}

}  // namespace
}  // namespace Engine
