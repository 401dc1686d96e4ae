/*
 * Assembles object trees without notifying their components, then wakes them in one step: Finish
 * hangs the tree up, runs OnCreated for its components and only then lets them become active.
 */
#include "engine/scene/Instantiation.h"

#include "engine/scene/LifeLists.h"
#include "engine/scene/Scene.h"

namespace Engine {

std::unique_ptr<Object> Instantiation::NewObject(std::string name) {
  return std::unique_ptr<Object>(new Object(std::move(name)));
}

Object& Instantiation::AddChild(Object& parent, std::unique_ptr<Object> child) {
  Object& object = *child;
  parent.Adopt(std::move(child), parent.children.size());
  return object;
}

Component& Instantiation::AddComponent(Object& object, const ComponentClass& componentClass) {
  return object.AddQuietly(componentClass);
}

Ref<Object> Instantiation::Finish(std::unique_ptr<Object> object, Ref<Object> parent) {
  const Ref<Object> made = object.get();
  Object& above = parent ? *parent : Scene::Current()->top;
  above.Adopt(std::move(object), above.children.size());
  const std::vector<Ref<Component>> components = made->GetAllBelow<Component>();
  for (const Ref<Component>& component : components) {
    if (component) LifeLists::Created(*component);
  }
  // Adopt has refreshed activity already, but without `created` the components stayed inactive;
  // this pass, after the last OnCreated, is what sends OnEnabled.
  for (const Ref<Component>& component : components) {
    if (component) component->RefreshActivity();
  }
  return made;
}

}  // namespace Engine
