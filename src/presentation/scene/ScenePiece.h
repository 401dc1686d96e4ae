#pragma once

#include <string>
#include <utility>

#include "assets/loader/LoaderMgr.h"

namespace Nuvor::Framework {

// What is put into the present scene while it stands: furniture, marks, shows.
class ScenePiece {
 public:
  // Answers within the call when it is there already.
  static void Load(const std::string& path, LoaderMgr::Answer<Engine::Template> answer,
                   Engine::ScopeToken scope) {
    LoaderMgr::LoadAsync<Engine::Template>(path, Base::LoadingSetting::Instance().GetLoadScene(),
                                           LoaderMgr::Channel::Scene, LoaderMgr::Priority::ENTITY, true,
                                           std::move(answer), std::move(scope));
  }
};

}  // namespace Nuvor::Framework
