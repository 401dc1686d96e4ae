#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "engine/render/StoredPicture.h"

namespace Engine {

// Many pictures on a few large pages.
class Atlas : public std::enable_shared_from_this<Atlas> {
 public:
  const std::string& Name() const { return name; }

  // None when it holds no sprite of that name.
  Sprite Find(std::string_view sprite) const;

  // Asked for an atlas by name when a sprite of it is needed and it isn't loaded; once, until it comes.
  // Whoever answers loads it some time.
  static void SetWanted(std::function<void(const std::string& name)> handler);

  // Sprites that are needed from now on come from atlases that are loaded anew.
  static void Forget();

  // Grows whenever an atlas comes: sizes of sprites that had no picture yet may be others now.
  static int Arrivals();

 private:
  friend struct AssetKind<Atlas>;
  friend class Sprite;
  static std::shared_ptr<const Sprite::Data> FindWanted(const std::string& fullName);

  std::string name;
  std::map<size_t, StoredPicture> pictures;  // by their place in the file
  std::map<std::string, Sprite::Data, std::less<>> sprites;
};

template <>
struct AssetKind<Atlas> {
  static bool Accepts(std::string_view ending) { return ending == "spriteatlas"; }
  static std::shared_ptr<Atlas> Read(const AssetFile& file);
  static void Finish(Atlas& atlas);
};

}  // namespace Engine
