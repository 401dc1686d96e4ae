/*
 * Copies pictures into larger ones and encodes them as PNG. A pixel is four bytes, its colours
 * multiplied by alpha; Png divides that out in a copy, so the image itself stays as it is.
 */
#include "builder/pictures/Image.h"

#include <png.h>

#include <algorithm>
#include <cstring>

#include "builder/Build.h"

namespace Builder {

namespace {

// Adding half of alpha rounds to the nearest: 64 at alpha 128 becomes 128. Clear pixels are left
// alone, as they would divide by zero.
void Unmultiply(uint8_t* pixel) {
  const int alpha = pixel[3];
  if (alpha == 0) return;
  for (int i = 0; i < 3; ++i)
    pixel[i] = static_cast<uint8_t>(std::min(255, (pixel[i] * 255 + alpha / 2) / alpha));
}

}  // namespace

// The target needs `edge` free pixels around the picture. Clamping the row repeats the first and
// last one, corners included.
void Image::Draw(const Image& picture, int x, int y, int edge) {
  for (int row = -edge; row < picture.height + edge; ++row) {
    const uint8_t* from = picture.At(0, std::clamp(row, 0, picture.height - 1));
    std::memcpy(At(x, y + row), from, size_t(picture.width) * 4);
    for (int i = 1; i <= edge; ++i) {
      std::memcpy(At(x - i, y + row), from, 4);
      std::memcpy(At(x + picture.width - 1 + i, y + row), from + size_t(picture.width - 1) * 4, 4);
    }
  }
}

std::string Image::Png() const {
  std::vector<uint8_t> plain = pixels;
  for (size_t i = 0; i < plain.size(); i += 4) Unmultiply(&plain[i]);
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = width;
  image.height = height;
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;  // flat art packs no better with filters
  // An upper bound at first; writing replaces it with the true size.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string file(size, '\0');
  if (!png_image_write_to_memory(&image, file.data(), &size, 0, plain.data(), 0, nullptr)) {
    throw BuildError(std::string("can't write a picture: ") + image.message);
  }
  file.resize(size);
  return file;
}

}  // namespace Builder
