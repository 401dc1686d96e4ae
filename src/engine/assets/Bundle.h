#pragma once

#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Many files of a package in one: a zip without compression.
class Bundle {
 public:
  // From any thread. One file is never open twice: as long as somebody holds it, everybody gets the same.
  // None when there is no such file or it is no bundle.
  static std::shared_ptr<const Bundle> Open(const std::string& file);
  ~Bundle();
  Bundle(const Bundle&) = delete;

  // By its path or its bare name, both with the ending and without regard to case. None when it isn't in here
  // or is damaged.
  std::optional<std::string> Read(std::string_view name) const;

  // The same files always give the same bytes. Throws when it can't be written.
  static void Write(const std::string& file, const std::map<std::string, std::string>& contents);

 private:
  explicit Bundle(void* archive);

  void* const archive;
  std::map<std::string, uint64_t, std::less<>> places;
  mutable std::mutex guard;  // one reader at a time
};

}  // namespace Engine
