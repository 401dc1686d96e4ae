#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/render/Textures.h"

namespace Engine {

// A picture that is kept packed and lies in the texture array only while it is shown.
class StoredPicture {
 public:
  // Begins at `start`, as Pack gave it; the bytes may hold others, too.
  StoredPicture(std::shared_ptr<const std::string> packed, size_t start, int width, int height);
  ~StoredPicture();
  StoredPicture(const StoredPicture&) = delete;

  Vector2 Size() const { return {width, height}; }  // in pixels

  // Null, with one log line, when it is damaged or has no room, and while it is late.
  const Region* Use() const;

  // While something covers the whole screen, new pictures come a few at a time, so that no frame takes long.
  static void SetCovered(bool isCovered);
  // Some that were wanted in this frame or the one before are still to come.
  static bool AreLate();

  // Throws std::runtime_error when it is damaged.
  std::vector<uint32_t> Unpacked() const;

 private:
  std::shared_ptr<const std::string> packed;
  size_t start;
  int width, height;
  mutable PatchId patch = 0;
  mutable bool isUseless = false;
};

}  // namespace Engine
