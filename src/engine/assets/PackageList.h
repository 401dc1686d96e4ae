#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace Engine {

// What a package holds when it is whole. Whoever makes it puts the list inside, so that a file that was
// changed or lost later is found out before anything is read from it.
class PackageList {
 public:
  static constexpr const char* fileName = "files.txt";

  PackageList() = default;
  explicit PackageList(std::string_view text);
  std::string ToText() const;

  static uint64_t HashOf(std::string_view bytes);

  // Also true for a file that isn't listed.
  bool IsIntact(const std::string& path, std::string_view bytes) const;

  // Called in a later answer phase, once for each damaged or missing file that somebody wanted to read.
  // Bundles come with their whole path.
  static void SetDamageHandler(std::function<void(const std::string& path)> handler);
  // From any thread.
  static void TellDamage(const std::string& path);

  std::map<std::string, uint64_t> hashes;  // by path, as it stands in the package
};

}  // namespace Engine
