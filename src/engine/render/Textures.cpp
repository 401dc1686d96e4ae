#include "engine/render/Textures.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <deque>
#include <vector>

#include "engine/base/Log.h"
#include "engine/render/Device.h"
#include "engine/render/GridPacker.h"
#include "engine/render/TextureArrays.h"

namespace Engine {
namespace {

struct Patch {
  Region region;
  int layer = 0;                       // through all arrays
  glm::ivec2 place{0, 0}, size{0, 0};  // in cells of a layer
  uint32_t generation = 1;
  uint32_t usedIn = 0;
  bool present = false;
};

// An id holds the patch's index in the lower bits and its generation above, so that it never names another
// one.
constexpr uint32_t indexBits = 18, indexMask = (1 << indexBits) - 1;

// The sides of a cell: it is a whole pixel of the smallest level.
constexpr int step = 1 << (Textures::levelCount - 1);
static_assert(GridPacker::side * step == Textures::layerSize);

// Storage of texture arrays never changes its size, and filling it takes time. The first picture needs one
// layer only; the usual array, which takes its place, has room for a whole building and the screens over it.
// Drawing changes between arrays at a price, so further ones, of one layer, go as soon as they can.
constexpr int usualLayers = 4;

// What hasn't been shown for so many frames leaves when there are further arrays.
constexpr uint32_t patience = 600;

// Cells of a small picture.
constexpr int smallSize = 16 * 16;

struct State {
  std::vector<GLuint> arrays;
  std::vector<GridPacker> layers;  // through all arrays
  std::vector<Patch> patches;      // the first stays empty: 0 is no id
  std::deque<uint32_t> free;
  uint32_t tidied = 0;  // the patch that was looked after last
  uint32_t frame = 2;
  PatchId white = 0;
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
  The().layers[static_cast<size_t>(patch.layer)].Remove(patch.place, patch.size);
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
  const int further = layer - usualLayers;
  if (further < 0) return {0, layer};
  return {static_cast<size_t>(1 + further), 0};
}

GLuint MakeArray(int layerCount) {
  GLuint array = 0;
  glGenTextures(1, &array);
  glBindTexture(GL_TEXTURE_2D_ARRAY, array);
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, Textures::levelCount, GL_RGBA8, Textures::layerSize,
                 Textures::layerSize, layerCount);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  return array;
}

void AddArray() {
  if (Device::IsOpen()) The().arrays.push_back(MakeArray(1));
  The().layers.emplace_back();
}

// To the first layer of the array that is bound.
void CopyFirstLayer(GLuint from) {
  GLuint source = 0;
  glGenFramebuffers(1, &source);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
  for (int level = 0; level < Textures::levelCount; ++level) {
    const int size = Textures::layerSize >> level;
    glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, from, level, 0);
    glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, 0, 0, 0, size, size);
  }
  glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
  glDeleteFramebuffers(1, &source);
}

struct Room {
  int layer;
  glm::ivec2 place;
};

// Small pictures gather at the end of the usual array: those that stay leave room for large ones.
std::optional<Room> FindRoom(glm::ivec2 size, size_t layerCount) {
  const size_t usual = std::min(layerCount, size_t{usualLayers});
  for (size_t i = 0; i < layerCount; ++i) {
    const size_t layer = i < usual && size.x * size.y < smallSize ? usual - 1 - i : i;
    if (const auto place = The().layers[layer].Add(size)) return Room{static_cast<int>(layer), *place};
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

Room MakeRoom(glm::ivec2 size) {
  const auto& layers = The().layers;
  if (const auto room = FindRoom(size, layers.size())) return *room;
  if (!layers.empty() && layers.size() < usualLayers) {
    ReserveTextures();
  } else {
    DropIdle();
  }
  if (const auto room = FindRoom(size, layers.size())) return *room;
  AddArray();
  return FindRoom(size, layers.size()).value();
}

// Looks after one picture each frame, as long as there are further arrays: it leaves when nobody has needed
// it for long, or when there is room by now in the usual one, where it comes back at once.
void TidyUp() {
  State& state = The();
  const auto isIdle = [&](const Patch& patch) { return patch.usedIn + patience < state.frame; };
  const auto mayLeave = [&](const Patch& patch) {
    return patch.present && (patch.layer >= usualLayers || isIdle(patch));
  };
  const auto next = std::find_if(state.patches.begin() + state.tidied + 1, state.patches.end(), mayLeave);
  state.tidied = next == state.patches.end() ? 0 : static_cast<uint32_t>(next - state.patches.begin());
  if (state.tidied > 0) {
    const auto room = isIdle(*next) ? std::nullopt : FindRoom(next->size, usualLayers);
    if (room) state.layers[static_cast<size_t>(room->layer)].Remove(room->place, next->size);
    if (room || isIdle(*next)) Leave(state.tidied);
  }
  while (state.layers.size() > usualLayers && state.layers.back().IsEmpty()) {
    state.layers.pop_back();
    if (state.arrays.empty()) continue;
    glDeleteTextures(1, &state.arrays.back());
    state.arrays.pop_back();
  }
}

// On the smallest level, too, a pixel of nothing parts two pictures, so that no neighbour shines in.
int CellsFor(int length) { return std::min((length - 1) / step + 2, GridPacker::side); }

// Some rows of a picture on their way to a texture, each level made from the last one.
class Strip {
 public:
  static constexpr int mostRows = 8 * step;

  // Fills in what the picture has there; it begins at `shift`.
  void Fill(glm::ivec2 picture, Textures::NextRow nextRow, glm::ivec2 shift, int first, glm::ivec2 newSize) {
    size = newSize;
    pixels.resize(static_cast<size_t>(size.x) * size.y);
    const int shown = std::min(picture.x, size.x - shift.x);
    for (int y = 0; y < size.y; ++y) {
      uint32_t* const row = &pixels[static_cast<size_t>(y) * size.x];
      const int source = first + y - shift.y;
      const bool isInside = source >= 0 && source < picture.y;
      std::fill_n(row, isInside ? shift.x : size.x, 0);
      if (!isInside) continue;
      std::memcpy(row + shift.x, nextRow(), static_cast<size_t>(shown) * 4);
      std::fill(row + shift.x + shown, row + size.x, 0);
    }
  }

  // Each pixel is the mean of four.
  void Halve() {
    size /= 2;
    const size_t width = static_cast<size_t>(size.x);
    for (size_t y = 0; y < static_cast<size_t>(size.y); ++y) {
      const uint32_t* const upper = &pixels[y * 4 * width];
      const uint32_t* const lower = upper + 2 * width;
      uint32_t* const target = &pixels[y * width];
      for (size_t x = 0; x < width; ++x)
        target[x] = Mean(upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1]);
    }
  }

  glm::ivec2 Size() const { return size; }
  const uint32_t* Bytes() const { return pixels.data(); }

 private:
  // Two of the four parts at a time.
  static uint32_t Mean(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
    constexpr uint32_t parts = 0x00ff00ff, half = 0x00020002;
    const auto mean = [=](int shift) {
      const uint32_t sum =
          (a >> shift & parts) + (b >> shift & parts) + (c >> shift & parts) + (d >> shift & parts) + half;
      return (sum >> 2 & parts) << shift;
    };
    return mean(0) | mean(8);
  }

  glm::ivec2 size{0, 0};
  std::vector<uint32_t> pixels;
};

// With nothing around it: pictures that have left may still be seen there.
void Upload(const Room& room, glm::ivec2 picture, Textures::NextRow nextRow, glm::ivec2 cells) {
  static Strip& strip = *new Strip;
  const ArrayPlace place = PlaceOf(room.layer);
  const bool isSeen = Device::IsOpen();
  if (isSeen) glBindTexture(GL_TEXTURE_2D_ARRAY, The().arrays[place.array]);
  const glm::ivec2 before(room.place.x > 0 ? step : 0, room.place.y > 0 ? step : 0);
  const glm::ivec2 corner = room.place * step - before, size = cells * step + before;
  for (int row = 0; row < size.y; row += Strip::mostRows) {
    strip.Fill(picture, nextRow, before, row, {size.x, std::min(Strip::mostRows, size.y - row)});
    for (int level = 0; isSeen && level < Textures::levelCount; ++level) {
      if (level > 0) strip.Halve();
      glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, corner.x >> level, (corner.y + row) >> level, place.layer,
                      strip.Size().x, strip.Size().y, 1, GL_RGBA, GL_UNSIGNED_BYTE, strip.Bytes());
    }
  }
}

// The index of one that is free, a new one when none is.
uint32_t TakePatch() {
  State& state = The();
  if (state.patches.empty()) state.patches.emplace_back();
  if (state.free.empty()) {
    state.free.push_back(static_cast<uint32_t>(state.patches.size()));
    state.patches.emplace_back();
  }
  const uint32_t index = state.free.front();
  state.free.pop_front();
  return index;
}

}  // namespace

PatchId Textures::Place(const Pixels& picture) {
  const uint8_t* next = picture.bytes;
  return Place(picture.width, picture.height,
               [&] { return std::exchange(next, next + static_cast<size_t>(picture.width) * 4); });
}

PatchId Textures::Place(int width, int height, NextRow nextRow) {
  if (width > layerSize || height > layerSize || width < 1 || height < 1) {
    Log::Error("A picture of {0} x {1} pixels has no room in a texture", width, height);
    return 0;
  }
  State& state = The();
  const glm::ivec2 size(CellsFor(width), CellsFor(height));
  const Room room = MakeRoom(size);
  try {
    Upload(room, {width, height}, nextRow, size);
  } catch (...) {
    state.layers[static_cast<size_t>(room.layer)].Remove(room.place, size);
    throw;
  }
  const uint32_t index = TakePatch();
  Patch& patch = state.patches[index];
  patch.place = room.place;
  patch.size = size;
  patch.usedIn = state.frame;
  patch.present = true;
  patch.layer = room.layer;
  const Vector2 low = Vector2(room.place * step) / static_cast<float>(layerSize);
  const ArrayPlace place = PlaceOf(room.layer);
  const uint32_t array = place.array > 0 && Device::IsOpen() ? state.arrays[place.array] : 0;
  patch.region = {array, static_cast<float>(place.layer), low,
                  low + Vector2(width, height) / static_cast<float>(layerSize)};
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
  region.solidHigh = Vector2(1);
  return region;
}

uint32_t Textures::Array() { return The().arrays.empty() ? 0 : The().arrays.front(); }

bool IsTextureArray(uint32_t texture) { return std::ranges::count(The().arrays, texture) > 0; }

void ReserveTextures() {
  State& state = The();
  if (state.layers.size() >= usualLayers) return;
  if (Device::IsOpen()) {
    const GLuint usual = MakeArray(usualLayers);
    if (state.arrays.empty()) {
      state.arrays.push_back(usual);
    } else {
      CopyFirstLayer(state.arrays[0]);
      glDeleteTextures(1, &state.arrays[0]);
      state.arrays[0] = usual;
    }
  }
  state.layers.resize(usualLayers);
}

void Textures::NextFrame() {
  ++The().frame;
  if (The().layers.size() > usualLayers) TidyUp();
}

void Textures::Clear() {
  for (uint32_t index = 1; index < The().patches.size(); ++index) {
    if (The().patches[index].present) Leave(index);
  }
  if (!The().arrays.empty()) glDeleteTextures(static_cast<GLsizei>(The().arrays.size()), The().arrays.data());
  The().arrays.clear();
  The().layers.clear();
}

}  // namespace Engine
