#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The folders that belong to the program.
struct Places {
  std::string package;  // what it brings along; read only
  std::string data;     // what must last
  std::string cache;    // what can be fetched or made again

  // The folder "package" beside the program or above it, and the user's own folders for a program of this
  // name.
  static Places Usual(const std::string& program);
};

// Whole files and folders by path. What can't be done is logged, changes nothing and answers false.
class Files {
 public:
  static const Places& Where();
  // For the start of the program and for tests.
  static void SetPlaces(Places places);

  // Whether there is a file or folder.
  static bool Exists(const std::string& path);
  // In bytes; -1 without such a file.
  static int64_t Size(const std::string& path);
  // Nothing without such a file, which isn't logged.
  static std::optional<std::string> Read(const std::string& path);

  // These three make missing folders and replace the target in one step: whoever reads it meanwhile, or after
  // a crash, finds the old content or the new one, whole.
  static bool Write(const std::string& path, std::string_view bytes);
  static bool Copy(const std::string& from, const std::string& to);
  static bool Move(const std::string& from, const std::string& to);

  // A second name for the same file. What replaces the one leaves the other as it is.
  static bool Link(const std::string& from, const std::string& to);
  // Keeps what is in a damaged file as "FILE.damaged-1" and so on, before something else takes its place.
  static bool KeepDamaged(const std::string& path);

  // A file, or a folder with all that is in it; true also when nothing was there.
  static bool Delete(const std::string& path);
  static bool MakeFolders(const std::string& path);
  // All files at any depth, sorted, relative to the folder.
  static std::vector<std::string> List(const std::string& folder);

  // Whether a name that came from elsewhere stays below the folder that it is appended to.
  static bool IsSafeName(std::string_view name);
};

}  // namespace Engine
