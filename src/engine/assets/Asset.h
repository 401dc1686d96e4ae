#pragma once

#include <memory>
#include <string>

namespace Engine {

// A hold on something loaded: it lives at least as long as anybody holds it. Copies hold the same thing.
// Equal to none when empty.
template <class T>
class Asset {
 public:
  Asset() = default;
  Asset(std::nullptr_t) {}
  explicit Asset(std::shared_ptr<T> content, std::string path = {})
      : content(std::move(content)), path(std::make_shared<const std::string>(std::move(path))) {}

  explicit operator bool() const { return content != nullptr; }
  T* operator->() const { return content.get(); }
  T& operator*() const { return *content; }
  T* Get() const { return content.get(); }

  // Under which it was loaded; empty for what was made by code.
  const std::string& Path() const {
    static const std::string& none = *new std::string;
    return path ? *path : none;
  }

  bool operator==(const Asset& other) const { return content == other.content; }
  bool operator==(std::nullptr_t) const { return !content; }

 private:
  std::shared_ptr<T> content;
  std::shared_ptr<const std::string> path;
};

}  // namespace Engine
