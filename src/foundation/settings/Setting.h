#pragma once

#include <string_view>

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

}  // namespace Nuvor::Base
