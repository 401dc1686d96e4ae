#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Camera.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "foundation/serialization/Keyframe.h"

namespace Nuvor::Framework {

// What screens and scenes do with objects all day long. An object may be none: then nothing happens, and
// nothing is found.
class EngineExtensions {
 public:
  using GameObject = Engine::Ref<Engine::Object>;

  // --- Finding. Paths are like "Content/BtnClose"; the empty one means the object itself.

  static GameObject FindByPath(const GameObject& gameObj, std::string_view path) {
    return gameObj ? gameObj->Find(path) : nullptr;
  }
  template <class T>
  static Engine::Ref<T> FindByType(const GameObject& gameObj, std::string_view path = {}) {
    const GameObject found = FindByPath(gameObj, path);
    return found ? found->Get<T>() : nullptr;
  }
  // First active one of that name, the object itself included, however deep.
  static GameObject FindByName(const GameObject& gameObj, std::string_view childrenName);
  // All below whose names begin like this.
  static std::vector<GameObject> FindAll(const GameObject& trans, std::string_view startName);

  // From `parent` down to the object, without the first `cullParentLevel` names; from the root without a
  // parent. Empty when the object doesn't lie below it.
  static std::string GetTransformPath(const GameObject& child, const GameObject& parent = {},
                                      int32_t cullParentLevel = 0);
  // Makes what is missing on the way.
  static GameObject CreatePath(const GameObject& root, std::string_view path);

  template <class T>
  static Engine::Ref<T> GetOrAddComponent(const GameObject& obj) {
    return obj ? obj->GetOrAdd<T>() : nullptr;
  }

  // --- Changing

  static void SetActivate(const GameObject& go, bool active) {
    if (go) go->SetActive(active);
  }
  // The object's own switch, whatever those above it say.
  static bool GetActivate(const GameObject& obj) { return obj && obj->IsSwitchedOn(); }

  // As the last child, with the place, turn and scale that it had below its old parent; with keepWorldDir it
  // looks the same way as before. Does nothing without a parent.
  static void Attach(const GameObject& source, const GameObject& parent, bool keepWorldDir = false);
  // Then sets the scale to 1: to that of the world with scaleOne, else to that of the parent.
  static void Attach(const GameObject& source, const GameObject& parent, bool keepWorldDir, bool scaleOne);

  // A copy beside the source, with a number of its own behind its name.
  static GameObject Clone(const GameObject& source);
  // The same component of a copy of its object.
  template <class T>
  static Engine::Ref<T> Clone(const Engine::Ref<T>& source) {
    return FindByType<T>(source ? Clone(GameObject(source->Owner())) : nullptr);
  }

  // What they were made from may be given back then.
  static void clearChild(const GameObject& self);
  static void SetLayerRecursive(const GameObject& root, int32_t layer) { root->SetLayer(layer, true); }
  // Leaves out objects that carry T, with all below them; `root` itself is always set.
  template <class T>
  static void SetLayerRecursive(const GameObject& root, int32_t layer) {
    root->SetLayer(layer);
    for (const GameObject& child : root->Children()) {
      if (!child->Get<T>()) SetLayerRecursive<T>(child, layer);
    }
  }

  static void InitLocal(const GameObject& source);
  // Position, angles and scale, as many as are given.
  static void SetLocal(const GameObject& source, const std::vector<Engine::Vector3>& localTransform);
  static void SetLocalPosition(const GameObject& transform, float x, float y, float z) {
    transform->SetPosition({x, y, z});
  }
  static void SetLocalPositionX(const GameObject& transform, float value) { SetAxis(transform, 0, value); }
  static void SetLocalPositionY(const GameObject& transform, float value) { SetAxis(transform, 1, value); }
  static void SetLocalPositionZ(const GameObject& transform, float value) { SetAxis(transform, 2, value); }

  // --- Looks

  static void SetSprite(const Engine::Ref<Engine::Image>& image, const Engine::Sprite& sprite) {
    if (image) image->sprite = sprite;
  }
  static void ToGrey(const Engine::Ref<Engine::Graphic>& image, bool isColours) {
    if (image) image->look.mode = isColours ? Engine::LookMode::Normal : Engine::LookMode::Grey;
  }
  static void ToYellow(const Engine::Ref<Engine::Graphic>& image, bool isColours) {
    if (image) image->look.mode = isColours ? Engine::LookMode::Normal : Engine::LookMode::Yellow;
  }
  static void ChangeDefaultShader(const Engine::Ref<Engine::Graphic>& graphic, const std::string& shaderName);
  static void Culling(const Engine::Ref<Engine::Camera>& cam, int32_t layer, bool mask) {
    cam->SetShown(layer, mask);
  }

  // --- The game

  // Stops the game's time and silences it, for an advert or a question that can't wait.
  static void SetPauseGame(bool pause);
  // Then a tap on the world isn't meant for it.
  static bool IsPointerOverUi();

  // Length of a curve.
  static float Time(const std::vector<Keyframe>& curve) { return curve.empty() ? 0 : curve.back().time; }

 private:
  static void SetAxis(const GameObject& transform, int axis, float value);
};

}  // namespace Nuvor::Framework
