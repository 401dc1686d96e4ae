#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/motion/Ease.h"
#include "engine/scene/Playback.h"

namespace Engine {

// A recorded movement of an object and what lies below it.
struct Clip : Timeline {
  struct Key {
    float time = 0;
    std::string text;           // as written, for members that can't be blended
    std::vector<float> values;  // empty for those
  };
  // One member over time: a placement ("at", "turn", "scale", "on", "position", "size") or a member of a
  // component, with its class when several have it ("Image.color").
  struct Track {
    std::string path, member;
    Ease ease = Ease::Linear;
    std::vector<Key> keys;
  };

  std::vector<Track> tracks;
};

// The clips that a player can choose from; the first is the default.
struct ClipSet {
  std::vector<Clip> clips;

  const Clip* Find(std::string_view name) const;
  static std::shared_ptr<ClipSet> Parse(std::string_view xml);  // throws when it is damaged
};

template <>
struct AssetKind<ClipSet> {
  static bool Accepts(std::string_view ending) { return ending == "clips"; }
  static std::shared_ptr<ClipSet> Read(const AssetFile& file) { return ClipSet::Parse(file.bytes); }
};

}  // namespace Engine
