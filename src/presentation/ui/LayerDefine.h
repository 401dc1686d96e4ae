#pragma once

namespace Nuvor::Framework {

// Layers of objects: cameras choose by them what they show.
struct LayerDefine {
  static constexpr int Default = 0;
  static constexpr int UI = 5;
};

}  // namespace Nuvor::Framework
