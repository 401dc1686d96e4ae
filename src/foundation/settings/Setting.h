#pragma once

#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Guard.h"
#include "engine/base/Json.h"

namespace Nuvor::Base {

// Reads a settings file of the package (JSON). One that is missing or damaged is logged, and what it doesn't
// say keeps the value of a fresh record.
template <class T>
T ReadSetting(std::string_view path) {
  T setting;
  const auto file = Engine::Assets::Load<Engine::Bytes>(path);
  if (file)
    Engine::Guarded([&] { setting = Engine::ReadJson<T>(file->bytes); }, [&] { return std::string(path); });
  return setting;
}

// The settings that are open to changes: one record of each kind.
class OpenSettings {
 public:
  // Read at its first use.
  template <class T>
  static T& Get(std::string_view path) {
    static T setting = [path] {
      resets.push_back([] { Get<T>({}) = {}; });
      return ReadSetting<T>(path);
    }();
    return setting;
  }

  // Fresh records, as if the package had none: for tests, which change them.
  static void Reset() {
    for (const auto reset : resets) reset();
  }

 private:
  static inline std::vector<void (*)()> resets;
};

}  // namespace Nuvor::Base
