#pragma once

#include <any>
#include <functional>
#include <string>
#include <vector>

#include "assets/loader/AssetType.h"
#include "engine/base/Scope.h"
#include "foundation/loop/LocalCode.h"
#include "foundation/settings/LoadingSetting.h"

namespace Nuvor::Framework {

// One load that waits or is under way. Each path in it holds a reference.
struct LoadRequest {
  enum class Kind { Asset, Batch, Scene };

  Kind kind;
  std::vector<std::string> paths;
  const AssetType* type;
  Base::AssetFrom from;
  bool resident;  // keeps its bundles open for the rest of the run
  Engine::ScopeToken scope;
  double deadline;
  // Assets stand at the places of their paths. A load that was cancelled or came too late brings none.
  std::function<void(LocalCode, const std::vector<std::any>& assets)> answer;

  // For logs: its first path.
  std::string Name() const { return paths.empty() ? std::string() : paths.front(); }
};

}  // namespace Nuvor::Framework
