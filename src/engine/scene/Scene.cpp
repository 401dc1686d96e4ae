/*
 * Owns all scenes in one list, in the order of their creation. The lasting scene is at the front
 * and the current one at the back, which is why Create and Current call Lasting first.
 */
#include "engine/scene/Scene.h"

#include <algorithm>

#include "engine/scene/Life.h"

namespace Engine {
namespace {

std::vector<std::unique_ptr<Scene>>& Scenes() {
  static auto& scenes = *new std::vector<std::unique_ptr<Scene>>;
  return scenes;
}

constexpr const char* lastingName = "Lasting";

}  // namespace

Scene::Scene(std::string name) : name(std::move(name)), top("") {
  top.scene = this;
  // Activity depends on all objects above, so without this no root could become active.
  top.active = true;
}

Ref<Scene> Scene::Create(std::string name) {
  Lasting();
  Scenes().emplace_back(new Scene(std::move(name)));
  return Scenes().back().get();
}

Ref<Scene> Scene::Lasting() {
  if (Scenes().empty()) Scenes().emplace_back(new Scene(lastingName));
  return Scenes().front().get();
}

Ref<Scene> Scene::Current() {
  Lasting();
  return Scenes().back().get();
}

Ref<Scene> Scene::Find(std::string_view name) {
  const auto found = std::ranges::find_if(Scenes(), [&](const auto& scene) { return scene->name == name; });
  return found == Scenes().end() ? nullptr : found->get();
}

void Scene::Unload() {
  top.DestroyChildren();
  const auto place = std::ranges::find(Scenes(), this, &std::unique_ptr<Scene>::get);
  // Erasing deletes this scene, so nothing may use it afterwards. The lasting one at the front
  // only loses its objects.
  if (place != Scenes().begin()) Scenes().erase(place);
}

Ref<Object> Scene::FindAnywhere(std::string_view wanted) const { return top.FindAnywhere(wanted); }

Ref<Object> Scene::FindInAll(std::string_view path) {
  // The lasting scene is searched first, so its objects win over others of the same name.
  for (const auto& scene : Scenes()) {
    if (const Ref<Object> found = scene->top.Find(path)) return found;
  }
  return nullptr;
}

Ref<Object> Scene::FindAnywhereInAll(std::string_view name) {
  for (const auto& scene : Scenes()) {
    if (const Ref<Object> found = scene->top.FindAnywhere(name)) return found;
  }
  return nullptr;
}

const std::vector<std::unique_ptr<Scene>>& Scene::All() { return Scenes(); }

// What handlers make meanwhile ends as well.
void Scene::Clear() {
  const auto isFilled = [](const auto& scene) { return scene->top.ChildCount() > 0; };
  do {
    for (const auto& scene : Scenes()) scene->top.DestroyChildren();
    Life::DestroyDead();
  } while (std::ranges::any_of(Scenes(), isFilled));
  // Scenes go after their objects, so that handlers still find them above. A later Create or
  // Current makes a new lasting scene.
  Scenes().clear();
}

}  // namespace Engine
