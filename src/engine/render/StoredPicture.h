#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/render/Textures.h"

namespace Engine {

// A picture in memory, premultiplied.
struct Bitmap {
  int width = 0, height = 0;
  std::vector<uint8_t> bytes;

  operator Pixels() const { return {bytes.data(), width, height}; }

  // Reads PNG and JPEG files. Throws std::runtime_error for anything else.
  static Bitmap Decode(const std::string& file, bool isPremultiplied = false);
};

// A picture that lies in the texture array while it is shown. When it had to leave, it is fetched again.
class StoredPicture {
 public:
  // Gives the picture, and smaller ones if there are any. Runs on any thread; may throw.
  using Fetch = std::function<std::vector<Bitmap>()>;

  explicit StoredPicture(Fetch fetch);
  ~StoredPicture();
  StoredPicture(const StoredPicture&) = delete;

  // Fetches it now, on any thread, so that the first use need not wait.
  void Prepare();
  // Places it now, when it was prepared.
  void Place() const;

  // Null while it is on its way.
  const Region* Use() const;

 private:
  struct State;
  std::shared_ptr<State> state;
};

}  // namespace Engine
