#pragma once

#include <cstdint>

#include "engine/base/Json.h"

namespace Nuvor::Framework {

// A point of a curve. In JSON it is the list of its members in this order.
struct Keyframe {
  float value = 0, inTangent = 0, inWeight = 0, outTangent = 0, outWeight = 0;
  int32_t tangentMode = 0;
  float time = 0;
  int32_t weightedMode = 0;  // whose weights count: 1 in, 2 out, 3 both

  bool operator==(const Keyframe&) const = default;
};

class KeyframeConverter {
 public:
  static Engine::Json Write(const Keyframe& keyframe);
  // Nothing gives a keyframe of zeros. Throws ReadError for anything but eight numbers.
  static Keyframe Read(const Engine::Json& json);
};

}  // namespace Nuvor::Framework

template <>
struct Engine::JsonValue<Nuvor::Framework::Keyframe> : Nuvor::Framework::KeyframeConverter {};
