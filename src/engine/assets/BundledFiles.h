#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Files that lie in bundles take the places of the package's own; who reads from the package doesn't notice.
class BundledFiles {
 public:
  struct File {
    std::string path;
    std::string bundle;  // whole path of its file
  };
  // None: only the package's own count again.
  static void Set(const std::vector<File>& files);

  // The file behind a path, with its ending, wherever it lies; empty when there is none.
  static std::string Find(std::string_view path);
};

}  // namespace Engine
