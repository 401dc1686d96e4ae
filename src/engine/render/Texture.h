#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "engine/render/StoredPicture.h"

namespace Engine {

// A whole picture. Shown through a rectangle that may lie anywhere, it repeats without end; as a sprite it
// lies in an array with all others.
class Texture : public std::enable_shared_from_this<Texture> {
 public:
  // The contents of a PNG or JPEG file. Throws std::runtime_error for anything else.
  explicit Texture(const std::string& file);
  ~Texture();
  Texture(const Texture&) = delete;

  // From any file on the disk, outside the package, too. None, with a log line, when it is no picture.
  static Asset<Texture> LoadFile(const std::string& file);

  Vector2 Size() const { return picture.Size(); }  // in pixels

  // Four bytes each, colours times opacity, from the upper left corner.
  std::vector<uint32_t> Pixels() const { return picture.Unpacked(); }

  // All of it, on a texture of its own.
  Region Whole() const;

  // Pivot in the middle, 100 pixels a unit of the world. The border keeps its size when the sprite is
  // stretched.
  Sprite AsSprite(Vector4 border = {0, 0, 0, 0}) const;

 private:
  StoredPicture picture;
  mutable bool isSolid = false;  // nothing shows through anywhere
  mutable uint32_t id = 0;
  mutable uint32_t device = 0;  // the opening of the device in which the id is good
};

template <>
struct AssetKind<Texture> {
  static bool Accepts(std::string_view ending) {
    return ending == "png" || ending == "jpg" || ending == "jpeg";
  }
  static std::shared_ptr<Texture> Read(const AssetFile& file) {
    return std::make_shared<Texture>(file.bytes);
  }
};

}  // namespace Engine
