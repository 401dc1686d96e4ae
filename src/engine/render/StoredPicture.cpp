#include "engine/render/StoredPicture.h"

#include <algorithm>
#include <utility>

#include "engine/base/Guard.h"
#include "engine/base/TextFormat.h"
#include "engine/render/PackedPicture.h"

namespace Engine {

static std::string_view From(const std::string& packed, size_t start) {
  return std::string_view(packed).substr(std::min(start, packed.size()));
}

StoredPicture::StoredPicture(std::shared_ptr<const std::string> packed, size_t start, int width, int height)
    : packed(std::move(packed)), start(start), width(width), height(height) {}

StoredPicture::~StoredPicture() { Textures::Remove(patch); }

const Region* StoredPicture::Use() const {
  if (const Region* const region = Textures::Use(patch)) return region;
  if (isUseless) return nullptr;
  patch = 0;
  Guarded(
      [&] {
        static auto& pixels = *new std::vector<uint32_t>;
        Unpack(From(*packed, start), width, height, pixels);
        patch = Textures::Place({reinterpret_cast<const uint8_t*>(pixels.data()), width, height});
      },
      [&] { return Format("picture of {0} x {1} pixels", width, height); });
  isUseless = patch == 0;
  return Textures::Use(patch);
}

std::vector<uint32_t> StoredPicture::Unpacked() const { return Unpack(From(*packed, start), width, height); }

}  // namespace Engine
