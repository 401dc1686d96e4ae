#pragma once

#include <vector>

#include "engine/base/AttributeValue.h"
#include "engine/base/Color.h"

namespace Engine {

// Colours along a line from 0 to 1. Colour and opacity have keys of their own, in rising order; before the
// first and after the last one nothing changes. In an attribute:
//   "0 #1f2a63; 1 #ffffff", and with opacity "0 #1f2a6300; 1 #fff0"
class Gradient {
 public:
  struct ColorKey {
    float at = 0;
    Color color;  // without its opacity
  };
  struct AlphaKey {
    float at = 0, alpha = 1;
  };
  std::vector<ColorKey> colors;
  std::vector<AlphaKey> alphas;

  // Opaque white where there are no keys.
  Color At(float place) const;
};

template <>
struct AttributeValue<Gradient> {
  static bool Read(std::string_view text, Gradient& value, const AttributeContext*);
  static std::string Write(const Gradient& value);
};

}  // namespace Engine
