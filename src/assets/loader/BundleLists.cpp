/*
 * Joins two lists that run side by side into one map, and throws a ReadError when their lengths
 * differ or a key stands twice.
 */
#include "assets/loader/BundleLists.h"

#include "engine/base/ReadError.h"

namespace Nuvor::Framework {

Asset2BundleSc::Map Asset2BundleSc::Pair(const std::vector<std::string>& keys,
                                         const std::vector<std::string>& values) {
  if (keys.size() != values.size()) throw Engine::ReadError("lists of different lengths");
  Map map;
  for (size_t i = 0; i < keys.size(); ++i) {
    if (map.Contains(keys[i])) throw Engine::ReadError("stands twice", keys[i]);
    map.Set(keys[i], values[i]);
  }
  return map;
}

}  // namespace Nuvor::Framework
