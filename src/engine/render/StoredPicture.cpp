#include "engine/render/StoredPicture.h"

#include <algorithm>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/base/TextFormat.h"
#include "engine/render/PackedPicture.h"

namespace Engine {

static std::string_view From(const std::string& packed, size_t start) {
  return std::string_view(packed).substr(std::min(start, packed.size()));
}

namespace {

bool isCovered = false;
int32_t lateFrame = -1;  // the last one in which a picture had to wait
int32_t paceFrame = -1;  // the one that `room` counts for
int room = 0;            // pixels that may still come

// In the first frame all wait: by the next one, what was shown before may leave the textures.
bool MayCome(int pixels) {
  constexpr int perFrame = 2'000'000;
  if (!isCovered) return true;
  const int32_t frame = Clock::frameNumber;
  if (std::exchange(paceFrame, frame) != frame) room = lateFrame == frame - 1 ? perFrame : 0;
  if (room <= 0) {
    lateFrame = frame;
    return false;
  }
  room -= pixels;
  return true;
}

}  // namespace

void StoredPicture::SetCovered(bool value) { isCovered = value; }
bool StoredPicture::AreLate() {
  return lateFrame == Clock::frameNumber || lateFrame == Clock::frameNumber - 1;
}

StoredPicture::StoredPicture(std::shared_ptr<const std::string> packed, size_t start, int width, int height)
    : packed(std::move(packed)), start(start), width(width), height(height) {}

StoredPicture::~StoredPicture() { Textures::Remove(patch); }

const Region* StoredPicture::Use() const {
  if (const Region* const region = Textures::Use(patch)) return region;
  if (isUseless || !MayCome(width * height)) return nullptr;
  patch = 0;
  Guarded(
      [&] {
        Unpacker unpacker(From(*packed, start), width, height);
        patch = Textures::Place(width, height, [&] { return unpacker.NextRow(); });
      },
      [&] { return Format("picture of {0} x {1} pixels", width, height); });
  isUseless = patch == 0;
  return Textures::Use(patch);
}

std::vector<uint32_t> StoredPicture::Unpacked() const { return Unpack(From(*packed, start), width, height); }

}  // namespace Engine
