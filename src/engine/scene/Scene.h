#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Object.h"

namespace Engine {

// A set of root objects that come and go together. Several can be there at once.
class Scene final : public Referable {
 public:
  // Empty, and from now on the current one: new roots go there.
  static Ref<Scene> Create(std::string name);
  static Ref<Scene> Current();
  // Never unloaded; for what outlives all scene changes.
  static Ref<Scene> Lasting();
  static Ref<Scene> Find(std::string_view name);

  // Destroys all its objects; the scene before it becomes the current one.
  void Unload();

  // A new object without parent in this scene.
  Ref<Object> AddRoot(std::string name) { return Object::Create(std::move(name), &top); }

  const std::string& Name() const { return name; }
  std::vector<Ref<Object>> Roots() const { return top.Children(); }
  const Object& Top() const { return top; }  // hidden object above the roots

  Ref<Object> FindRoot(std::string_view name) const { return top.Find(name); }
  Ref<Object> FindAnywhere(std::string_view name) const;
  template <class T>
  Ref<Object> FindRootWith() const {
    for (const auto& root : top.ChildList()) {
      if (root->Get<T>()) return root.get();
    }
    return nullptr;
  }

  // In all scenes: a root by its name, or a path that begins with one.
  static Ref<Object> FindInAll(std::string_view path);
  static Ref<Object> FindAnywhereInAll(std::string_view name);
  static const std::vector<std::unique_ptr<Scene>>& All();

  // Ends everything at once, notifications included.
  static void Clear();

 private:
  friend class Object;
  friend class Instantiation;
  explicit Scene(std::string name);

  std::string name;
  Object top;
};

}  // namespace Engine
