/*
 * Packs pictures without loss into runs, references to recent colours and plain colours, and
 * unpacks them row by row. Pack and Unpacker keep the same state, the last pixel and a table of 64
 * recent colours, both starting at zero. A change to how one of them updates it must be made in
 * the other, too. Runs may go on over the end of a row, so the Unpacker carries the rest into the
 * next call.
 */
#include "engine/render/PackedPicture.h"

#include <algorithm>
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

// The upper 6 bits of the product, 0 to 63: they fit the table as well as the lower bits of a
// step.
uint8_t MarkOf(uint32_t color) { return static_cast<uint8_t>(color * 0x9E3779B1u >> 26); }

void AddRun(std::string& packed, Step step, size_t length) {
  if (length <= shortRun) {
    packed += static_cast<char>(step | length);
  } else {
    // Lower byte first: a run of 300 becomes the bare step, then 44 and 1. A length of 0 must not
    // get here, since Begin takes it for damage.
    packed += static_cast<char>(step);
    packed += static_cast<char>(length & 255);
    packed += static_cast<char>(length >> 8);
  }
}

}  // namespace

std::string Pack(const Pixels& picture) {
  const size_t width = picture.width, count = width * picture.height;
  std::vector<uint32_t> pixels(count);
  std::memcpy(pixels.data(), picture.bytes, count * sizeof pixels[0]);

  std::string packed;
  std::array<uint32_t, 64> recent{};
  uint32_t last = 0;
  for (size_t at = 0; at < count; last = pixels[at - 1]) {
    const size_t end = std::min(count, at + longestRun);
    size_t again = at, above = at;
    while (again < end && pixels[again] == last) ++again;
    while (at >= width && above < end && pixels[above] == pixels[above - width]) ++above;
    // The longer run wins, and the last pixel when both are equal. Both stop at `end`, so the
    // length fits in two bytes.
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

Unpacker::Unpacker(std::string_view packed, int width, int height)
    : packed(packed), pixelsLeft(static_cast<size_t>(width) * height), row(static_cast<size_t>(width)) {}

// The row still holds the one above.
const uint32_t* Unpacker::NextRow() {
  for (size_t at = 0; at < row.size();) {
    if (runLeft == 0) {
      const auto step = static_cast<uint8_t>(*Take(1));
      // Both kinds of run lie below Recent. Begin just sets the run up, and the next round copies
      // from it.
      if (step < Recent) {
        Begin(step);
        continue;
      }
      if (step >= Fresh) {
        std::memcpy(&last, Take(sizeof last), sizeof last);
      } else {
        last = recent[step & shortRun];
      }
      // Pack has the same entry by now: it stores fresh colours, and a recent one is there
      // already.
      recent[MarkOf(last)] = last;
      row[at++] = last;
      --pixelsLeft;
      continue;
    }
    // A run that is longer than the row leaves its rest in `runLeft`.
    const size_t length = std::min(runLeft, row.size() - at);
    if (!isAbove) std::fill_n(&row[at], length, last);
    at += length;
    last = row[at - 1];
    runLeft -= length;
    pixelsLeft -= length;
  }
  isFirstRow = false;
  return row.data();
}

void Unpacker::Begin(uint8_t step) {
  isAbove = step >= Above;
  runLeft = step & shortRun;
  if (runLeft == 0) {
    const char* const length = Take(2);
    // Through uint8_t, as a char may be signed and a byte above 127 would turn negative.
    runLeft = static_cast<uint8_t>(length[0]) | static_cast<size_t>(static_cast<uint8_t>(length[1])) << 8;
  }
  // A run beyond the picture or one that looks above the first row would give pixels that don't
  // exist.
  if (runLeft == 0 || runLeft > pixelsLeft || (isAbove && isFirstRow))
    throw std::runtime_error("a picture is damaged");
}

const char* Unpacker::Take(size_t count) {
  if (packed.size() < count) throw std::runtime_error("a picture ends too early");
  const char* const start = packed.data();
  packed.remove_prefix(count);
  return start;
}

std::vector<uint32_t> Unpack(std::string_view packed, int width, int height) {
  std::vector<uint32_t> pixels;
  pixels.reserve(static_cast<size_t>(width) * height);
  Unpacker unpacker(packed, width, height);
  for (int y = 0; y < height; ++y) {
    const uint32_t* const row = unpacker.NextRow();
    pixels.insert(pixels.end(), row, row + width);
  }
  return pixels;
}

}  // namespace Engine
