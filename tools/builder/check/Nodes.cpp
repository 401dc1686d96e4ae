#include "engine/scene/Nodes.h"

#include "builder/check/Content.h"

namespace Builder {

// Makes each template out of sight, as the game does before it shows one.
void CheckNodes(const Content& content, Problems& problems) {
  const Engine::Ref<Engine::Object> hidden = Engine::Object::Create("Hidden");
  hidden->SetActive(false);
  for (const auto& [path, check] : Engine::TemplateUses::All()) {
    const auto file = content.exists(path) ? Engine::Assets::Load<Engine::Template>(path) : nullptr;
    const Engine::Ref<Engine::Object> root = file ? file->Make(hidden) : nullptr;
    if (!root) {
      problems.Add(path, "the package has no such template");
      continue;
    }
    for (const std::string& problem : file->Problems()) problems.Add(path, "{0}", problem);
    check(*root, [&](const std::string& node, std::string_view wanted) {
      problems.Add(path, "has no {0} at \"{1}\"", wanted, node);
    });
  }
  hidden->Destroy();
}

}  // namespace Builder
