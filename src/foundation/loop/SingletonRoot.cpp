/*
 * Looks the root object up by name in the lasting scene and adds it when absent, so repeated calls
 * share one.
 */
#include "foundation/loop/SingletonRoot.h"

#include "engine/scene/Scene.h"

namespace Nuvor::Framework {

Engine::Object& SingletonRoot::Root() {
  static constexpr const char* name = "#SingletonRoot";
  const Engine::Ref<Engine::Scene> scene = Engine::Scene::Lasting();
  const Engine::Ref<Engine::Object> present = scene->FindRoot(name);
  return present ? *present : *scene->AddRoot(name);
}

}  // namespace Nuvor::Framework
