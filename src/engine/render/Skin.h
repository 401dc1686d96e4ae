#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/render/Atlas.h"
#include "engine/render/Rig.h"

namespace Engine {

// What the bones of one figure look like.
class Skin : public std::enable_shared_from_this<Skin> {
 public:
  const Rig* GetRig() const { return rig.Get(); }  // null when it is missing
  float Scale() const { return scale; }

  // What a bone shows for one of the rig's pictures; none when it shows nothing. Not loaded before the atlas
  // is there.
  const Sprite& Part(int bone, int picture) const {
    return parts[static_cast<size_t>(bone) * static_cast<size_t>(rig->PictureCount()) +
                 static_cast<size_t>(picture)];
  }

 private:
  friend struct AssetKind<Skin>;
  struct Entry {
    std::string bone, picture, sprite;
  };
  void TakeSprites();

  std::string rigPath, atlasPath;
  std::vector<Entry> entries;
  float scale = 1;
  Asset<Rig> rig;
  Asset<Atlas> atlas;
  std::vector<Sprite> parts;  // bone after bone, each with all pictures
};

template <>
struct AssetKind<Skin> {
  static bool Accepts(std::string_view ending) { return ending == "skin"; }
  static std::shared_ptr<Skin> Read(const AssetFile& file);
  static void Finish(Skin& skin);
};

}  // namespace Engine
