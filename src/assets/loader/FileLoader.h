#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Background.h"
#include "engine/base/Guard.h"
#include "engine/storage/Files.h"

namespace Nuvor::Framework {

// Reads any file on the disk as an asset of the wanted kind: Texture, Sound, Bytes.
class FileLoader {
 public:
  // Answers in a later frame, with none when there is no such file or it is damaged.
  template <class T>
  static void ReadFileAsync(const std::string& path, std::function<void(Engine::Asset<T>)> callback) {
    const auto content = std::make_shared<std::shared_ptr<T>>();
    const auto decode = [content, path] {
      if (auto bytes = Engine::Files::Read(path)) {
        *content = Engine::AssetKind<T>::Read({path, std::move(*bytes), {}});
      }
    };
    const auto read = [decode, path] { Engine::Guarded(decode, [&] { return path; }); };
    Engine::Background::Run(read, [content, path, callback = std::move(callback)] {
      callback(Engine::Asset<T>(std::move(*content), path));
    });
  }
};

}  // namespace Nuvor::Framework
