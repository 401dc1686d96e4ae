#pragma once

#include "engine/assets/Assets.h"
#include "engine/base/AttributeValue.h"

namespace Engine {

// Templates name an asset by its path. It is loaded with the template's copy, so this is for small things.
template <class T>
struct AttributeValue<Asset<T>> {
  static constexpr bool refers = true;
  static bool Read(std::string_view text, Asset<T>& value, const AttributeContext*) {
    value = Assets::Load<T>(text);
    return text.empty() || value;
  }
  static std::string Write(const Asset<T>& value) { return value.Path(); }
};

}  // namespace Engine
