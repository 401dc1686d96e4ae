#include "engine/render/StoredPicture.h"

#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_NO_STDIO
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#include <stb/stb_image.h>
#pragma GCC diagnostic pop

#include <stdexcept>
#include <utility>

#include "engine/base/Background.h"

namespace Engine {

Bitmap Bitmap::Decode(const std::string& file, bool isPremultiplied) {
  Bitmap image;
  const auto* const bytes = reinterpret_cast<const stbi_uc*>(file.data());
  const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
      stbi_load_from_memory(bytes, static_cast<int>(file.size()), &image.width, &image.height, nullptr, 4),
      stbi_image_free);
  if (!pixels) {
    const char* const reason = stbi_failure_reason();  // not always there
    throw std::runtime_error(std::string("not a picture") + (reason ? std::string(": ") + reason : ""));
  }
  const size_t size = static_cast<size_t>(image.width) * image.height * 4;
  image.bytes.assign(pixels.get(), pixels.get() + size);
  if (isPremultiplied) return image;
  for (size_t i = 0; i < size; i += 4) {
    const int alpha = image.bytes[i + 3];
    for (size_t part = i; part < i + 3; ++part) {
      image.bytes[part] = static_cast<uint8_t>((image.bytes[part] * alpha + 127) / 255);
    }
  }
  return image;
}

struct StoredPicture::State {
  Fetch fetch;
  std::vector<Bitmap> images;  // fetched, but not placed yet
  PatchId patch = 0;
  bool isFetching = false;  // stays so for what can't be fetched or placed: it isn't tried again
};

StoredPicture::StoredPicture(Fetch fetch) : state(std::make_shared<State>(State{std::move(fetch), {}})) {}

StoredPicture::~StoredPicture() { Textures::Remove(state->patch); }

void StoredPicture::Prepare() { state->images = state->fetch(); }

void StoredPicture::Place() const {
  if (state->images.empty()) return;
  const std::vector<Pixels> levels(state->images.begin(), state->images.end());
  state->patch = Textures::Place(levels.data(), static_cast<int>(levels.size()));
  state->images.clear();
  state->isFetching = state->patch == 0;
}

const Region* StoredPicture::Use() const {
  if (const Region* const region = Textures::Use(state->patch)) return region;
  if (!state->images.empty()) {
    Place();
    return Textures::Use(state->patch);
  }
  if (!std::exchange(state->isFetching, true)) {
    const auto images = std::make_shared<std::vector<Bitmap>>();
    Background::Run([images, fetch = state->fetch] { *images = fetch(); },
                    [images, state = state] {
                      state->images = std::move(*images);
                      state->isFetching = state->images.empty();
                    });
  }
  return nullptr;
}

}  // namespace Engine
