/*
 * PNG or JPEG bytes become a packed picture, which can then be shown in two ways. Whole unpacks it
 * into a texture of its own, made when first asked for and again after the device was reopened.
 * AsSprite hands out the stored picture instead, which finds its own place in the shared arrays.
 * Colours are multiplied by opacity once, before packing, so both ways get the same pixels.
 */
#include "engine/render/Texture.h"

#include <GLES3/gl3.h>
#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_NO_STDIO
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#include <stb/stb_image.h>
#pragma GCC diagnostic pop

#include <algorithm>
#include <limits>
#include <stdexcept>

#include "engine/base/Guard.h"
#include "engine/render/Device.h"
#include "engine/render/PackedPicture.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

void Premultiply(stbi_uc* pixels, size_t size) {
  for (stbi_uc* pixel = pixels; pixel < pixels + size; pixel += 4) {
    // Adding 127 rounds to the nearest: 3 at opacity 128 is 1.5 and becomes 2, not 1. `size`
    // counts bytes, four to a pixel.
    for (int part = 0; part < 3; ++part)
      pixel[part] = static_cast<stbi_uc>((pixel[part] * pixel[3] + 127) / 255);
  }
}

StoredPicture Decode(const std::string& file) {
  int width = 0, height = 0;
  const auto* const bytes = reinterpret_cast<const stbi_uc*>(file.data());
  // Four channels are asked for whatever the file has, as the steps below count on four bytes a
  // pixel.
  const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
      stbi_load_from_memory(bytes, static_cast<int>(file.size()), &width, &height, nullptr, 4),
      stbi_image_free);
  if (!pixels) {
    const char* const reason = stbi_failure_reason();  // not always there
    throw std::runtime_error(std::string("not a picture") + (reason ? std::string(": ") + reason : ""));
  }
  Premultiply(pixels.get(), static_cast<size_t>(width) * height * 4);
  return {std::make_shared<const std::string>(Pack({pixels.get(), width, height})), 0, width, height};
}

}  // namespace

Texture::Texture(const std::string& file) : picture(Decode(file)) {}

Texture::~Texture() {
  // An id from an earlier opening of the device means nothing in the present one, where the same
  // number may belong to another texture.
  if (Device::IsOpen() && device == Device::Openings()) glDeleteTextures(1, &id);
}

Asset<Texture> Texture::LoadFile(const std::string& file) {
  const std::optional<std::string> bytes = Files::Read(file);
  if (!bytes) return nullptr;
  Asset<Texture> texture;
  Guarded([&] { texture = Asset<Texture>(std::make_shared<Texture>(*bytes), file); }, [&] { return file; });
  return texture;
}

Region Texture::Whole() const {
  // While the device is closed, nothing is made, and `isSolid` keeps its last value.
  if (Device::IsOpen() && device != Device::Openings()) {
    const std::vector<uint32_t> pixels = Pixels();
    isSolid = std::ranges::all_of(pixels, [](uint32_t pixel) { return pixel >> 24 == 255; });
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, static_cast<GLsizei>(Size().x), static_cast<GLsizei>(Size().y),
                 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // Only level 0 is filled, and the default filter would need the smaller ones. Wrapping stays
    // at its default, which repeats.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    device = Device::Openings();
  }
  Region region{id};
  constexpr float endless = std::numeric_limits<float>::infinity();
  if (isSolid) {
    // The picture repeats without end, so if all of it is solid, any part of any size is.
    region.solidLow = Vector2(-endless);
    region.solidHigh = Vector2(endless);
  }
  return region;
}

Sprite Texture::AsSprite(Vector4 border) const {
  struct Whole {
    std::shared_ptr<const Texture> texture;
    Sprite::Data data;
  };
  const auto whole = std::make_shared<Whole>(
      Whole{shared_from_this(), {.size = Size(), .border = border, .picture = &picture}});
  // The sprite points to the data but shares ownership of `whole`, which keeps the texture alive,
  // and with it the picture that the data points to. The texture itself must be held by a
  // shared_ptr for this.
  return Sprite(std::shared_ptr<const Sprite::Data>(whole, &whole->data));
}

}  // namespace Engine
