#include "foundation/boot/UINode.h"

#include "engine/scene/Scene.h"

namespace Nuvor::Framework {

using Engine::Object, Engine::Ref;

Ref<Engine::Camera> UINode::UiCamera() {
  static Ref<Engine::Camera> camera;
  if (!camera) {
    if (const Ref<Object> object = Engine::Scene::FindInAll("#UICamera"))
      camera = object->Get<Engine::Camera>();
  }
  return camera;
}

Ref<Object> UINode::UiRoot() {
  static Ref<Object> root;
  if (!root) root = Engine::Scene::FindInAll("#UIRoot");
  return root;
}

Ref<Object> UINode::PoolRoot() {
  static Ref<Object> pool;
  if (pool || !UiRoot()) return pool;
  pool = Object::Create("#PoolRoot", UiRoot());
  pool->SetActive(false);
  pool->AddBox().SetAnchors({0, 0}, {1, 1});
  pool->GetBox()->SetOffsets({0, 0}, {0, 0});
  return pool;
}

}  // namespace Nuvor::Framework
