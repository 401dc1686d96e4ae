#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The bytes behind an asset, and what an alias passed along with them.
struct AssetFile {
  std::string path;  // as it stands in the package, with its ending
  std::string bytes;
  std::map<std::string, std::string, std::less<>> parameters;

  std::string_view Ending() const;  // "png"
};

// The folder of finished content beside the program. It is listed once; after that every question is answered
// from that list. Paths are written with "/", without regard to case; their ending may be left out.
class Package {
 public:
  // Lists the folder and reads its aliases. False when there is no such folder.
  static bool Open(const std::string& folder);
  static void Close();

  static bool Exists(std::string_view path);
  // All files at or below a folder, sorted.
  static std::vector<std::string> List(std::string_view folder);

  // From any thread. None when there is no such file or it can't be read.
  static std::optional<AssetFile> Read(std::string_view path);

  // Under which a file of the package is found: two with the same name can't be told apart.
  static std::string NameOf(std::string_view file);
  // The one spelling of a path under which an asset is known.
  static std::string Key(std::string_view path);
  // With small letters in place of A to Z.
  static std::string Lower(std::string_view text);
};

}  // namespace Engine
