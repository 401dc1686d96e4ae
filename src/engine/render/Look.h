#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/ElementFile.h"
#include "engine/base/Color.h"
#include "engine/base/Record.h"

namespace Engine {

enum class LookMode { Normal, Grey, Silhouette, Yellow, Preview };
constexpr auto NamesOf(LookMode) {
  return Names<LookMode>({{"normal", LookMode::Normal},
                          {"grey", LookMode::Grey},
                          {"silhouette", LookMode::Silhouette},
                          {"yellow", LookMode::Yellow},
                          {"preview", LookMode::Preview}});
}

// How something is shaded. Each graphic holds its own by value, so that greying one never greys another. All
// modes run in one shader, so that graphics of different looks are drawn together.
struct Look {
  LookMode mode = LookMode::Normal;
  Color tint{};
  Color outlineColor{0, 0, 0, 1};
  float outlineWidth = 0;      // texts: part of the letters' size; pictures: logical units
  Color emission{0, 0, 0, 0};  // added light; parts may exceed 1

  bool operator==(const Look&) const = default;

  static constexpr auto Fields() {
    return FieldList(Field{"mode", 1, &Look::mode}, Field{"tint", 2, &Look::tint},
                     Field{"outlineColor", 3, &Look::outlineColor},
                     Field{"outlineWidth", 4, &Look::outlineWidth}, Field{"emission", 5, &Look::emission});
  }
};

// Named looks are files like UI/Look/titleOutline.look.
template <>
struct AssetKind<Look> {
  static bool Accepts(std::string_view ending) { return ending == "look" || ending == "mat"; }
  static std::shared_ptr<Look> Read(const AssetFile& file) { return ReadElement<Look>(file); }
};

// An attribute names a mode, a look of the folder UI/Look, or any other one by its path.
template <>
struct AttributeValue<Look> {
  static bool Read(std::string_view text, Look& value, const AttributeContext*);
  static std::string Write(const Look& value) { return std::string(NameOf(value.mode)); }
};

}  // namespace Engine
