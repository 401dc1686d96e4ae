#include "engine/render/Textures.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <deque>
#include <vector>

#include "engine/base/Log.h"
#include "engine/render/Device.h"
#include "engine/render/ShelfPacker.h"

namespace Engine {
namespace {

struct Patch {
  Region region;
  glm::ivec2 place{0, 0};
  uint32_t generation = 1;
  uint32_t usedIn = 0;
  TextureGroup group = TextureGroup::Scene;
  bool present = false;
};

struct Array {
  int levels;  // the first one included
  int limit = 8;
  GLuint name = 0;
  std::vector<ShelfPacker> layers{};

  int Step() const { return 1 << (levels - 1); }
};

// An id holds the patch's index in the lower bits and its generation above, so that it never names another
// one.
constexpr uint32_t indexBits = 18, indexMask = (1 << indexBits) - 1;

struct State {
  std::array<Array, 2> arrays{{{4}, {1}}};
  std::deque<Patch> patches;  // the first stays empty: 0 is no id
  std::deque<uint32_t> free;
  uint32_t frame = 2;
  PatchId white = 0;
};

State& The() {
  static State& state = *new State;
  return state;
}

Array& ArrayFor(TextureGroup group) { return The().arrays[static_cast<size_t>(group)]; }

Patch* Find(PatchId id) {
  const uint32_t index = id & indexMask;
  if (index == 0 || index >= The().patches.size()) return nullptr;
  Patch& patch = The().patches[index];
  return patch.present && patch.generation == id >> indexBits ? &patch : nullptr;
}

void Leave(uint32_t index) {
  Patch& patch = The().patches[index];
  ArrayFor(patch.group).layers[static_cast<size_t>(patch.region.layer)].Remove(patch.place);
  patch.present = false;
  patch.generation = (patch.generation + 1) & (UINT32_MAX >> indexBits);
  The().free.push_back(index);
}

// Storage of texture arrays never changes its size, so a larger one takes over the contents.
void AddLayer(Array& array) {
  array.layers.emplace_back(Textures::layerSize, array.Step());
  if (!Device::IsOpen()) return;
  GLuint grown = 0;
  glGenTextures(1, &grown);
  glBindTexture(GL_TEXTURE_2D_ARRAY, grown);
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, array.levels, GL_RGBA8, Textures::layerSize, Textures::layerSize,
                 static_cast<GLsizei>(array.layers.size()));
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER,
                  array.levels > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
  if (array.name) {
    GLuint source = 0;
    glGenFramebuffers(1, &source);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
    for (int layer = 0; layer + 1 < static_cast<int>(array.layers.size()); ++layer) {
      for (int level = 0; level < array.levels; ++level) {
        glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, array.name, level, layer);
        const int size = Textures::layerSize >> level;
        glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, layer, 0, 0, size, size);
      }
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &source);
    glDeleteTextures(1, &array.name);
  }
  array.name = grown;
}

struct Room {
  int layer;
  glm::ivec2 place;
};

std::optional<Room> FindRoom(Array& array, int width, int height) {
  for (size_t layer = 0; layer < array.layers.size(); ++layer) {
    if (const auto place = array.layers[layer].Add(width, height))
      return Room{static_cast<int>(layer), *place};
  }
  return std::nullopt;
}

// Sends away what was not used in this frame and the one before, oldest first, until there is room.
std::optional<Room> MakeRoom(TextureGroup group, int width, int height) {
  std::vector<std::pair<uint32_t, uint32_t>> idle;  // last use, index
  for (uint32_t index = 1; index < The().patches.size(); ++index) {
    const Patch& patch = The().patches[index];
    if (patch.present && patch.group == group && patch.usedIn + 1 < The().frame) {
      idle.emplace_back(patch.usedIn, index);
    }
  }
  std::ranges::sort(idle);
  for (const auto& [usedIn, index] : idle) {
    Leave(index);
    if (const auto room = FindRoom(ArrayFor(group), width, height)) return room;
  }
  return std::nullopt;
}

// Each pixel is the mean of four.
std::vector<uint8_t> Halved(const Pixels& from) {
  const int width = std::max(1, from.width / 2), height = std::max(1, from.height / 2);
  std::vector<uint8_t> half(static_cast<size_t>(width) * height * 4);
  const int right = from.width > 1 ? 4 : 0, below = from.height > 1 ? from.width * 4 : 0;
  for (int y = 0; y < height; ++y) {
    const uint8_t* source = from.bytes + static_cast<size_t>(y) * 2 * from.width * 4;
    uint8_t* target = &half[static_cast<size_t>(y) * width * 4];
    for (int x = 0; x < width; ++x, source += 8) {
      for (int part = 0; part < 4; ++part) {
        const uint8_t* corner = source + part;
        *target++ =
            static_cast<uint8_t>((corner[0] + corner[right] + corner[below] + corner[below + right] + 2) / 4);
      }
    }
  }
  return half;
}

// A row and a column of nothing go with the picture, so that no neighbour shines in at its edge.
void Upload(const Array& array, const Room& room, int level, const Pixels& pixels) {
  const int width = std::min(pixels.width + 1, Textures::layerSize >> level);
  const int height = std::min(pixels.height + 1, Textures::layerSize >> level);
  static std::vector<uint8_t>& padded = *new std::vector<uint8_t>;
  const uint8_t* bytes = pixels.bytes;
  if (width != pixels.width || height != pixels.height) {
    padded.assign(static_cast<size_t>(width) * height * 4, 0);
    for (int y = 0; y < pixels.height; ++y) {
      std::memcpy(&padded[static_cast<size_t>(y) * width * 4],
                  pixels.bytes + static_cast<size_t>(y) * pixels.width * 4,
                  static_cast<size_t>(pixels.width) * 4);
    }
    bytes = padded.data();
  }
  glBindTexture(GL_TEXTURE_2D_ARRAY, array.name);
  glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, room.place.x >> level, room.place.y >> level, room.layer, width,
                  height, 1, GL_RGBA, GL_UNSIGNED_BYTE, bytes);
}

void UploadLevels(const Array& array, const Room& room, const Pixels* levels, int levelCount) {
  std::vector<uint8_t> computed;
  Pixels last;
  for (int level = 0; level < array.levels; ++level) {
    if (level < levelCount) {
      last = levels[level];
    } else {
      std::vector<uint8_t> half = Halved(last);
      computed.swap(half);
      last = {computed.data(), std::max(1, last.width / 2), std::max(1, last.height / 2)};
    }
    Upload(array, room, level, last);
  }
}

}  // namespace

PatchId Textures::Place(TextureGroup group, const Pixels* levels, int levelCount) {
  const Pixels& picture = *levels;
  if (picture.width > layerSize || picture.height > layerSize || picture.width < 1 || picture.height < 1) {
    Log::Error("A picture of {0} x {1} pixels has no room in a texture", picture.width, picture.height);
    return 0;
  }
  Array& array = ArrayFor(group);
  const int width = std::min(picture.width + 1, layerSize), height = std::min(picture.height + 1, layerSize);
  std::optional<Room> room = FindRoom(array, width, height);
  if (!room && static_cast<int>(array.layers.size()) >= array.limit) room = MakeRoom(group, width, height);
  if (!room) {
    AddLayer(array);
    room = FindRoom(array, width, height);
  }

  State& state = The();
  if (state.patches.empty()) state.patches.emplace_back();
  if (state.free.empty()) {
    state.free.push_back(static_cast<uint32_t>(state.patches.size()));
    state.patches.emplace_back();
  }
  const uint32_t index = state.free.front();
  state.free.pop_front();
  Patch& patch = state.patches[index];
  patch.group = group;
  patch.place = room->place;
  patch.usedIn = state.frame;
  patch.present = true;
  const Vector2 low = Vector2(room->place) / static_cast<float>(layerSize);
  const Vector2 size = Vector2(picture.width, picture.height) / static_cast<float>(layerSize);
  patch.region = {IdOf(group), static_cast<float>(room->layer), low, low + size};
  if (Device::IsOpen()) UploadLevels(array, *room, levels, levelCount);
  return patch.generation << indexBits | index;
}

const Region* Textures::Use(PatchId id) {
  Patch* const patch = Find(id);
  if (!patch) return nullptr;
  patch->usedIn = The().frame;
  return &patch->region;
}

void Textures::Remove(PatchId id) {
  if (Find(id)) Leave(id & indexMask);
}

const Region& Textures::White() {
  static Region region;
  const Region* place = Use(The().white);
  if (!place) {
    constexpr int size = 4;
    std::array<uint8_t, size * size * 4> bytes;
    bytes.fill(255);
    const Pixels pixels{bytes.data(), size, size};
    The().white = Place(TextureGroup::Interface, &pixels, 1);
    place = Use(The().white);
  }
  region = *place;
  region.low = region.high = (place->low + place->high) * 0.5f;
  return region;
}

void Textures::SetLayerLimit(TextureGroup group, int layers) { ArrayFor(group).limit = std::max(1, layers); }

uint32_t Textures::ArrayOf(TextureGroup group) { return ArrayFor(group).name; }

void Textures::NextFrame() { ++The().frame; }

void Textures::Clear() {
  for (uint32_t index = 1; index < The().patches.size(); ++index) {
    if (The().patches[index].present) Leave(index);
  }
  for (Array& array : The().arrays) {
    if (array.name) glDeleteTextures(1, &array.name);
    array.name = 0;
    array.layers.clear();
  }
}

}  // namespace Engine
