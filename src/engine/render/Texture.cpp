#include "engine/render/Texture.h"

#include <GLES3/gl3.h>

#include "engine/base/Guard.h"
#include "engine/render/Device.h"
#include "engine/storage/Files.h"

namespace Engine {

Texture::Texture(Bitmap decoded)
    : image(std::make_shared<const Bitmap>(std::move(decoded))), size(image->width, image->height) {}

Texture::~Texture() {
  if (Device::IsOpen() && device == Device::Openings()) glDeleteTextures(1, &id);
}

Asset<Texture> Texture::LoadFile(const std::string& file) {
  const std::optional<std::string> bytes = Files::Read(file);
  if (!bytes) return nullptr;
  Asset<Texture> texture;
  Guarded([&] { texture = Asset<Texture>(std::make_shared<Texture>(Bitmap::Decode(*bytes)), file); },
          [&] { return file; });
  return texture;
}

Region Texture::Whole() const {
  if (Device::IsOpen() && device != Device::Openings()) {
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, image->width, image->height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 image->bytes.data());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    device = Device::Openings();
  }
  return {id};
}

Sprite Texture::AsSprite(Vector4 border) const {
  if (!stored) {
    stored = std::make_unique<StoredPicture>([image = image] { return std::vector<Bitmap>{*image}; });
    stored->Prepare();
  }
  struct Whole {
    std::shared_ptr<const Texture> texture;
    Sprite::Data data;
  };
  const auto whole = std::make_shared<Whole>(
      Whole{shared_from_this(), {.size = size, .border = border, .picture = stored.get()}});
  return Sprite(std::shared_ptr<const Sprite::Data>(whole, &whole->data));
}

}  // namespace Engine
