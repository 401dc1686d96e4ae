#include "engine/render/PackedPicture.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <stdexcept>

namespace Engine {
namespace {

// A packed picture is a list of steps. The upper two bits of a byte say what comes next; the lower six how
// many pixels do, 0 standing for a number in the next two bytes, or which of the recent colours it is.
enum Step : uint8_t {
  Again = 0 << 6,   // the last pixel
  Above = 1 << 6,   // those above
  Recent = 2 << 6,  // a colour that was there before
  Fresh = 3 << 6    // the next four bytes
};
constexpr size_t shortRun = 63, longestRun = UINT16_MAX;

// The last colour for each of 64 marks.
using RecentColors = std::array<uint32_t, 64>;
uint8_t MarkOf(uint32_t color) { return static_cast<uint8_t>(color * 0x9E3779B1u >> 26); }

void AddRun(std::string& packed, Step step, size_t length) {
  if (length <= shortRun) {
    packed += static_cast<char>(step | length);
  } else {
    packed += static_cast<char>(step);
    packed += static_cast<char>(length & 255);
    packed += static_cast<char>(length >> 8);
  }
}

class Reader {
 public:
  explicit Reader(std::string_view bytes) : bytes(bytes) {}

  uint8_t Byte() { return static_cast<uint8_t>(*Take(1)); }
  uint32_t Color() {
    uint32_t color;
    std::memcpy(&color, Take(sizeof color), sizeof color);
    return color;
  }
  size_t Length(uint8_t step) {
    if (const size_t length = step & shortRun) return length;
    const size_t low = Byte();
    return low | size_t{Byte()} << 8;
  }

 private:
  const char* Take(size_t count) {
    if (bytes.size() < count) throw std::runtime_error("a picture ends too early");
    const char* const start = bytes.data();
    bytes.remove_prefix(count);
    return start;
  }

  std::string_view bytes;
};

}  // namespace

std::string Pack(const Pixels& picture) {
  const size_t width = picture.width, count = width * picture.height;
  std::vector<uint32_t> pixels(count);
  std::memcpy(pixels.data(), picture.bytes, count * sizeof pixels[0]);

  std::string packed;
  RecentColors recent{};
  uint32_t last = 0;
  for (size_t at = 0; at < count; last = pixels[at - 1]) {
    const size_t end = std::min(count, at + longestRun);
    size_t again = at, above = at;
    while (again < end && pixels[again] == last) ++again;
    while (at >= width && above < end && pixels[above] == pixels[above - width]) ++above;
    if (const size_t next = std::max(again, above); next > at) {
      AddRun(packed, above > again ? Above : Again, next - at);
      at = next;
      continue;
    }
    const uint32_t color = pixels[at++];
    const uint8_t mark = MarkOf(color);
    if (recent[mark] == color) {
      packed += static_cast<char>(Recent | mark);
    } else {
      packed += static_cast<char>(Fresh);
      packed.append(reinterpret_cast<const char*>(&color), sizeof color);
      recent[mark] = color;
    }
  }
  return packed;
}

std::vector<uint32_t> Unpack(std::string_view packed, int width, int height) {
  std::vector<uint32_t> pixels;
  Unpack(packed, width, height, pixels);
  return pixels;
}

void Unpack(std::string_view packed, int width, int height, std::vector<uint32_t>& pixels) {
  const size_t count = static_cast<size_t>(width) * height;
  pixels.resize(count);
  Reader reader(packed);
  RecentColors recent{};
  uint32_t last = 0;
  for (size_t at = 0; at < count; last = pixels[at - 1]) {
    const uint8_t step = reader.Byte();
    if (step >= Recent) {
      const uint32_t color = step >= Fresh ? reader.Color() : recent[step & shortRun];
      recent[MarkOf(color)] = color;
      pixels[at++] = color;
      continue;
    }
    const size_t end = at + reader.Length(step);
    if (end == at || end > count || (step >= Above && at < static_cast<size_t>(width)))
      throw std::runtime_error("a picture is damaged");
    if (step >= Above) {
      for (; at < end; ++at) pixels[at] = pixels[at - width];
    } else {
      std::fill(pixels.begin() + static_cast<ptrdiff_t>(at), pixels.begin() + static_cast<ptrdiff_t>(end),
                last);
      at = end;
    }
  }
}

}  // namespace Engine
