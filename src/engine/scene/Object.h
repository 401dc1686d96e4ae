#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Affine.h"
#include "engine/scene/Box.h"
#include "engine/scene/Classes.h"
#include "engine/scene/Component.h"

namespace Engine {

class Scene;

// A node of the scene tree: a place, a name, children and components. The tree owns it; everybody else holds
// a Ref. Screens and world share one tree.
class Object final : public Referable {
 public:
  // Under a parent, or as a root of the current scene.
  static Ref<Object> Create(std::string name, Ref<Object> parent = {});
  ~Object() override;

  // --- Basics

  int32_t Id() const { return id; }  // never used again in this run
  const std::string& Name() const { return name; }
  void SetName(std::string_view text) { name = text; }
  const std::string& Tag() const { return tag; }
  void SetTag(std::string text) { tag = std::move(text); }

  int Layer() const { return layer; }  // 0 to 31
  void SetLayer(int index, bool withAllBelow = false);

  // Gone from its parent at once, but usable until the end of the frame.
  void Destroy();
  // After so many seconds of game time.
  void DestroyAfter(float seconds);
  bool IsDestroyed() const { return destroyed; }

  // --- Activity: the own flag, and whether it and all above are on

  bool IsSwitchedOn() const { return switchedOn; }
  bool IsActive() const { return active; }
  void SetActive(bool on);

  // --- Tree

  Ref<Object> Parent() const;
  // Under a parent or none, always as last child. Keeps its local values, or its place in the world.
  void SetParent(Ref<Object> parent, bool keepWorldPlace = false);
  int ChildCount() const { return static_cast<int>(children.size()); }
  Ref<Object> Child(int index) const;         // none when there is no such child
  std::vector<Ref<Object>> Children() const;  // a copy, safe to walk while the tree changes
  const std::vector<std::unique_ptr<Object>>& ChildList() const { return children; }  // while nothing changes
  void DestroyChildren();
  int Index() const;  // among its siblings
  void SetIndex(int index);
  void MoveToFront() { SetIndex(0); }
  void MoveToEnd() { SetIndex(static_cast<int>(INT32_MAX)); }
  bool IsBelow(const Object& ancestor) const;  // also true for itself

  // --- Finding: inactive objects count, too

  // By a path "a/b" below this; empty = itself.
  Ref<Object> Find(std::string_view path) const;
  Ref<Object> FindAnywhere(std::string_view name) const;  // first in tree order, however deep
  Ref<Object> FindByTag(std::string_view tag) const;
  // "Root/Child", from a given ancestor or from the root.
  std::string Path(const Object* from = nullptr) const;

  // --- Placement

  const Vector3& Position() const;  // local
  void SetPosition(Vector3 value);
  const Vector3& Angles() const { return angles; }  // local, in degrees, as they were set
  void SetAngles(Vector3 degrees);
  void SetAngle(float degrees) { SetAngles({0, 0, degrees}); }  // counter-clockwise
  const Vector3& Scale() const { return scale; }
  void SetScale(Vector3 value);
  void SetScale(float value) { SetScale(Vector3(value)); }

  // From this object's space to the world. Always true, whatever moved above.
  const Affine& World() const;
  Vector3 WorldPosition() const { return World().origin; }
  void SetWorldPosition(Vector3 value);
  Vector3 WorldScale() const;
  Vector3 WorldAngles() const;  // each in [0, 360)
  void SetWorldAngles(Vector3 degrees);
  Vector3 ToWorld(Vector3 point) const { return World().Point(point); }
  Vector3 ToLocal(Vector3 point) const { return World().Inverse().Point(point); }
  // Turns so that the z axis points at the place.
  void LookAt(Vector3 worldPoint);

  // The rectangle of a screen element; null for objects of the world.
  Box* GetBox() const { return box.get(); }
  Box& AddBox();  // keeps its place; there may be one already

  // --- Components

  template <class T>
  Ref<T> Add() {
    return static_cast<T*>(AddOf(ComponentClass::Of<T>()).Get());
  }
  Ref<Component> AddOf(const ComponentClass& componentClass);

  // All look-ups also find derived classes; none when there is no such component.
  template <class T>
  Ref<T> Get() const {
    for (const auto& component : components) {
      if (T* const found = dynamic_cast<T*>(component.get())) return found;
    }
    return nullptr;
  }
  template <class T>
  Ref<T> GetOrAdd() {
    const Ref<T> present = Get<T>();
    return present ? present : Add<T>();
  }
  // First one here or below, in tree order.
  template <class T>
  Ref<T> GetBelow(bool inactiveToo = true) const {
    if (!inactiveToo && !active) return nullptr;
    if (const Ref<T> own = Get<T>()) return own;
    for (const auto& child : children) {
      if (const Ref<T> found = child->GetBelow<T>(inactiveToo)) return found;
    }
    return nullptr;
  }
  template <class T>
  std::vector<Ref<T>> GetAllBelow(bool inactiveToo = true) const {
    std::vector<Ref<T>> found;
    EachBelow<T>([&](T& match) { found.push_back(match); }, inactiveToo);
    return found;
  }
  // Calls with the same ones, without a list of them: nothing may come or go meanwhile.
  template <class T, class Call>
  void EachBelow(const Call& call, bool inactiveToo = true) const {
    if (!inactiveToo && !active) return;
    for (const auto& component : components) {
      if (T* const match = dynamic_cast<T*>(component.get())) call(*match);
    }
    for (const auto& child : children) child->EachBelow<T>(call, inactiveToo);
  }
  template <class T>
  Ref<T> GetAbove() const {
    for (const Object* object = this; object; object = object->parent) {
      if (const Ref<T> found = object->Get<T>()) return found;
    }
    return nullptr;
  }
  const std::vector<std::unique_ptr<Component>>& Components() const { return components; }
  // Ends one component at the end of the frame.
  void Remove(Ref<Component> component);

  // --- For the engine itself

  // Includes the hidden object above a scene's roots.
  Object* RawParent() const { return parent; }
  Scene* OwningScene() const;
  // Where the object stands when the whole tree is read from front to back; -1 for what is destroyed.
  int32_t TreeOrder() const;
  // Something about the placement changed.
  void Moved();
  // Grows whenever an object or component comes, goes, changes its place in the tree or is switched on or
  // off: as long as it stays, whatever was collected from the tree holds.
  static uint64_t ShapeVersion();
  // In which version that last happened here or below,
  uint64_t Shape() const { return shape; }
  // and to this object itself, its components or its place below another parent.
  uint64_t OwnShape() const { return ownShape; }
  // What the draw list holds of this and all below: from where, counted from what it holds of the parent.
  struct Listed {
    uint32_t from = 0, count = 0;
  };
  mutable Listed listed;

 private:
  friend class Component;
  friend class Scene;
  friend class Life;
  friend struct LifeLists;
  friend class Instantiation;

  explicit Object(std::string name);
  void Adopt(std::unique_ptr<Object> child, size_t index);
  std::unique_ptr<Object> Release();
  Component& AddQuietly(const ComponentClass& componentClass);
  void RefreshActivity();
  void MarkActivity(bool parentActive, std::vector<Ref<Component>>& changed);
  void ShapeChanged();
  void OrderChanged();
  void NumberBelow(int32_t& next) const;

  std::string name, tag;
  int32_t id;
  int8_t layer = 0;
  bool switchedOn = true, active = false, destroyed = false;
  Object* parent = nullptr;
  Scene* scene = nullptr;  // only on the hidden object above the roots
  std::vector<std::unique_ptr<Object>> children;
  std::vector<std::unique_ptr<Component>> components;

  mutable Vector3 position{0, 0, 0};
  Vector3 angles{0, 0, 0}, scale{1, 1, 1};
  std::unique_ptr<Box> box;

  mutable Affine world;
  mutable bool isPlaced = false;  // `world` holds, and that of all above
  uint64_t shape = 0, ownShape = 0;
  mutable int32_t treeOrder = -1;
  mutable uint64_t numberedIn = 0;  // the state of the tree in which that was so
};

}  // namespace Engine
