/*
 * Turns a keyframe into a list of eight numbers and back, by place and not by name.
 */
#include "foundation/serialization/Keyframe.h"

namespace Nuvor::Framework {

using Engine::Json;

Json KeyframeConverter::Write(const Keyframe& keyframe) {
  // Names bind by position, so the order of Keyframe's members decides the stored order and must
  // match the places in Read.
  const auto& [value, inTangent, inWeight, outTangent, outWeight, tangentMode, time, weightedMode] = keyframe;
  return Json::List{value, inTangent, inWeight, outTangent, outWeight, tangentMode, time, weightedMode};
}

Keyframe KeyframeConverter::Read(const Json& json) {
  if (json.Empty()) return {};
  if (json.Items().size() < 8) throw Engine::ReadError("is not a keyframe");
  const auto real = [&](size_t place) { return static_cast<float>(json[place].Number()); };
  const auto integer = [&](size_t place) { return static_cast<int32_t>(json[place].Integer()); };
  return {real(0), real(1), real(2), real(3), real(4), integer(5), real(6), integer(7)};
}

}  // namespace Nuvor::Framework
