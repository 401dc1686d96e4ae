#pragma once

#include "core/save/DataTableBase.h"
#include "engine/base/OrderedSet.h"

namespace Nuvor::Game {

// Lessons, by tGuideGroup id. Nobody teaches yet: those that others wait for count as finished, and nothing
// is saved.
struct GuideData : SaveTable<GuideData> {
  static constexpr std::string_view name = "GuideData";

  Engine::OrderedSet<uint32_t> RunningGuideGroupIds;
  Engine::OrderedSet<uint32_t> FinishedGuideGroupIds{1001, 1008, 1011, 1018};

  static constexpr auto Fields() { return Engine::FieldList(); }
};

}  // namespace Nuvor::Game
