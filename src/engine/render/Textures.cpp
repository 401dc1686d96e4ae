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
#include "engine/render/TextureArrays.h"

namespace Engine {
namespace {

struct Patch {
  Region region;
  int layer = 0;  // through all arrays
  glm::ivec2 place{0, 0};
  uint32_t generation = 1;
  uint32_t usedIn = 0;
  bool present = false;
};

// An id holds the patch's index in the lower bits and its generation above, so that it never names another
// one.
constexpr uint32_t indexBits = 18, indexMask = (1 << indexBits) - 1;

// Places begin on a whole pixel of the smallest level.
constexpr int step = 1 << (Textures::levelCount - 1);

// Storage of texture arrays never changes its size, so more layers mean more arrays. Drawing changes between
// them at a price, hence a first one that has room for a whole building.
constexpr int firstLayers = 4, moreLayers = 2;

struct State {
  std::vector<GLuint> arrays;
  std::vector<ShelfPacker> layers;  // those in use, through all arrays
  std::deque<Patch> patches;        // the first stays empty: 0 is no id
  std::deque<uint32_t> free;
  uint32_t frame = 2;
  PatchId white = 0;
  std::vector<uint8_t> cell, smallerCell;  // kept for their memory
};

State& The() {
  static State& state = *new State;
  return state;
}

Patch* Find(PatchId id) {
  const uint32_t index = id & indexMask;
  if (index == 0 || index >= The().patches.size()) return nullptr;
  Patch& patch = The().patches[index];
  return patch.present && patch.generation == id >> indexBits ? &patch : nullptr;
}

void Leave(uint32_t index) {
  Patch& patch = The().patches[index];
  The().layers[static_cast<size_t>(patch.layer)].Remove(patch.place);
  patch.present = false;
  patch.generation = (patch.generation + 1) & (UINT32_MAX >> indexBits);
  The().free.push_back(index);
}

// Where a layer lies: in which array, and which of its layers.
struct ArrayPlace {
  size_t array;
  int layer;
};

ArrayPlace PlaceOf(int layer) {
  const int further = layer - firstLayers;
  if (further < 0) return {0, layer};
  return {static_cast<size_t>(1 + further / moreLayers), further % moreLayers};
}

void AddArray(int layerCount) {
  GLuint array = 0;
  glGenTextures(1, &array);
  glBindTexture(GL_TEXTURE_2D_ARRAY, array);
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, Textures::levelCount, GL_RGBA8, Textures::layerSize,
                 Textures::layerSize, layerCount);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  The().arrays.push_back(array);
}

void AddLayer() {
  State& state = The();
  state.layers.emplace_back(Textures::layerSize, step);
  if (!Device::IsOpen()) return;
  if (PlaceOf(static_cast<int>(state.layers.size()) - 1).array >= state.arrays.size())
    AddArray(state.arrays.empty() ? firstLayers : moreLayers);
}

struct Room {
  int layer;
  ShelfPacker::Cell cell;
};

std::optional<Room> FindRoom(int width, int height) {
  std::vector<ShelfPacker>& layers = The().layers;
  for (size_t layer = 0; layer < layers.size(); ++layer) {
    if (const auto cell = layers[layer].Add(width, height)) return Room{static_cast<int>(layer), *cell};
  }
  return std::nullopt;
}

// Sends away what was not used in this frame and the one before. If it is needed again, it comes back at
// once.
void DropIdle() {
  for (uint32_t index = 1; index < The().patches.size(); ++index) {
    const Patch& patch = The().patches[index];
    if (patch.present && patch.usedIn + 1 < The().frame) Leave(index);
  }
}

// On the smallest level, too, a pixel of nothing parts two pictures, so that no neighbour shines in.
int CellLength(int length) { return std::min(((length - 1) / step + 2) * step, Textures::layerSize); }

// Where a shelf ends, pictures that have left may still be seen: the next one below begins right there.
void ClearShelfEnd(int layer, int end) {
  static const std::vector<uint8_t> nothing(static_cast<size_t>(Textures::layerSize) * step * 4);
  const ArrayPlace place = PlaceOf(layer);
  glBindTexture(GL_TEXTURE_2D_ARRAY, The().arrays[place.array]);
  for (int level = 0; level < Textures::levelCount; ++level) {
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, (end - step) >> level, place.layer,
                    Textures::layerSize >> level, step >> level, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                    nothing.data());
  }
}

void FillCell(const Pixels& picture, int width, int height) {
  std::vector<uint8_t>& cell = The().cell;
  cell.assign(static_cast<size_t>(width) * height * 4, 0);
  for (int y = 0; y < std::min(picture.height, height); ++y) {
    std::memcpy(&cell[static_cast<size_t>(y) * width * 4],
                picture.bytes + static_cast<size_t>(y) * picture.width * 4,
                static_cast<size_t>(std::min(picture.width, width)) * 4);
  }
}

// Each pixel is the mean of four.
void HalveCell(int width, int height) {
  const std::vector<uint8_t>& cell = The().cell;
  std::vector<uint8_t>& half = The().smallerCell;
  half.resize(static_cast<size_t>(width / 2) * (height / 2) * 4);
  const size_t below = static_cast<size_t>(width) * 4;
  uint8_t* target = half.data();
  for (int y = 0; y < height; y += 2) {
    const uint8_t* source = &cell[y * below];
    for (int x = 0; x < width; x += 2, source += 8) {
      for (const uint8_t* corner = source; corner < source + 4; ++corner) {
        *target++ = static_cast<uint8_t>((corner[0] + corner[4] + corner[below] + corner[below + 4] + 2) / 4);
      }
    }
  }
  The().cell.swap(half);
}

void Upload(const Room& room, const Pixels& picture) {
  const ArrayPlace place = PlaceOf(room.layer);
  glBindTexture(GL_TEXTURE_2D_ARRAY, The().arrays[place.array]);
  int width = CellLength(picture.width), height = CellLength(picture.height);
  FillCell(picture, width, height);
  for (int level = 0; level < Textures::levelCount; ++level) {
    if (level > 0) {
      HalveCell(width, height);
      width /= 2;
      height /= 2;
    }
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, room.cell.place.x >> level, room.cell.place.y >> level,
                    place.layer, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE, The().cell.data());
  }
  constexpr size_t worthKeeping = 256 * 256 * 4;
  for (std::vector<uint8_t>* const buffer : {&The().cell, &The().smallerCell}) {
    if (buffer->capacity() > worthKeeping) std::vector<uint8_t>().swap(*buffer);
  }
}

}  // namespace

PatchId Textures::Place(const Pixels& picture) {
  if (picture.width > layerSize || picture.height > layerSize || picture.width < 1 || picture.height < 1) {
    Log::Error("A picture of {0} x {1} pixels has no room in a texture", picture.width, picture.height);
    return 0;
  }
  State& state = The();
  const int width = CellLength(picture.width), height = CellLength(picture.height);
  std::optional<Room> room = FindRoom(width, height);
  if (!room && static_cast<int>(state.layers.size()) >= firstLayers) {
    DropIdle();
    room = FindRoom(width, height);
  }
  if (!room) {
    AddLayer();
    room = FindRoom(width, height);
  }

  if (state.patches.empty()) state.patches.emplace_back();
  if (state.free.empty()) {
    state.free.push_back(static_cast<uint32_t>(state.patches.size()));
    state.patches.emplace_back();
  }
  const uint32_t index = state.free.front();
  state.free.pop_front();
  Patch& patch = state.patches[index];
  patch.place = room->cell.place;
  patch.usedIn = state.frame;
  patch.present = true;
  const Vector2 low = Vector2(room->cell.place) / static_cast<float>(layerSize);
  const Vector2 size = Vector2(picture.width, picture.height) / static_cast<float>(layerSize);
  patch.layer = room->layer;
  const ArrayPlace place = PlaceOf(room->layer);
  const uint32_t array = place.array > 0 && Device::IsOpen() ? state.arrays[place.array] : 0;
  patch.region = {array, static_cast<float>(place.layer), low, low + size};
  if (Device::IsOpen()) {
    if (room->cell.newEnd > 0) ClearShelfEnd(room->layer, room->cell.newEnd);
    Upload(*room, picture);
  }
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
    The().white = Place(pixels);
    place = Use(The().white);
  }
  region = *place;
  region.low = region.high = (place->low + place->high) * 0.5f;
  return region;
}

uint32_t Textures::Array() { return The().arrays.empty() ? 0 : The().arrays.front(); }

bool IsTextureArray(uint32_t texture) { return std::ranges::count(The().arrays, texture) > 0; }

void Textures::NextFrame() { ++The().frame; }

void Textures::Clear() {
  for (uint32_t index = 1; index < The().patches.size(); ++index) {
    if (The().patches[index].present) Leave(index);
  }
  if (!The().arrays.empty()) glDeleteTextures(static_cast<GLsizei>(The().arrays.size()), The().arrays.data());
  The().arrays.clear();
  The().layers.clear();
}

}  // namespace Engine
