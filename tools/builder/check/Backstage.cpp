/*
 * Makes objects from templates under one inactive parent, which is created with the helper, handed
 * to each template and destroyed at its end.
 */
#include "builder/check/Backstage.h"

namespace Builder {

Backstage::Backstage(const Content& content) : content(content), hidden(Engine::Object::Create("Hidden")) {
  hidden->SetActive(false);
}

Backstage::~Backstage() { hidden->Destroy(); }

Engine::Ref<Engine::Object> Backstage::Make(const std::string& path) const {
  const auto file = content.exists(path) ? Engine::Assets::Load<Engine::Template>(path) : nullptr;
  return file ? file->Make(hidden) : nullptr;
}

}  // namespace Builder
