#include "engine/assets/Package.h"

#include <algorithm>
#include <filesystem>
#include <unordered_map>

#include "engine/assets/Aliases.h"
#include "engine/assets/PackageList.h"
#include "engine/base/Log.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

std::string root;
std::unordered_map<std::string, std::string> files;  // key to real path
Aliases aliases;
PackageList whole;

std::string_view WithoutEnding(std::string_view path) {
  const size_t dot = path.rfind('.');
  if (dot == std::string_view::npos) return path;
  const size_t slash = path.rfind('/');
  return slash != std::string_view::npos && dot < slash ? path : path.substr(0, dot);
}

const std::string* FindFile(std::string_view path) {
  const auto found = files.find(Package::Key(path));
  return found == files.end() ? nullptr : &found->second;
}

// The alias for a path that has no file of its own, when there is the file that it uses.
std::optional<Aliases::Target> FindAlias(std::string_view path) {
  std::optional<Aliases::Target> target = aliases.Find(Package::Key(path));
  if (target && !FindFile(target->path)) target.reset();
  return target;
}

// None for a file that isn't as it was made: whatever stands in it, nobody is prepared for that.
std::optional<std::string> ReadBytes(const std::string& path) {
  std::optional<std::string> bytes = Files::Read(root + "/" + path);
  if (bytes && whole.IsIntact(path, *bytes)) return bytes;
  PackageList::TellDamage(path);
  return std::nullopt;
}

}  // namespace

std::string_view AssetFile::Ending() const {
  const std::string_view whole = path;
  const size_t length = WithoutEnding(whole).size();
  return length == whole.size() ? std::string_view() : whole.substr(length + 1);
}

bool Package::Open(const std::string& folder) {
  Close();
  std::error_code error;
  std::filesystem::recursive_directory_iterator entry(folder, error), end;
  if (error) {
    Log::Error("no package folder at {0}: {1}", folder, error.message());
    return false;
  }
  root = folder;
  for (; entry != end; entry.increment(error)) {
    if (!entry->is_regular_file(error)) continue;
    const std::string path = entry->path().lexically_relative(folder).string();
    files.emplace(NameOf(path), path);
  }
  whole = PackageList(Files::Read(folder + "/" + PackageList::fileName).value_or(""));
  // One that is gone can't be read, which is told when somebody needs it.
  for (const auto& [path, hash] : whole.hashes) files.emplace(NameOf(path), path);
  aliases = files.contains("aliases") ? Aliases(ReadBytes("aliases.xml").value_or("")) : Aliases();
  return true;
}

void Package::Close() {
  files.clear();
  aliases = {};
  whole = {};
}

std::string Package::NameOf(std::string_view file) { return Lower(WithoutEnding(file)); }

std::string Package::Lower(std::string_view text) {
  std::string lower(text);
  for (char& letter : lower) {
    if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
  }
  return lower;
}

// A name may itself contain dots, so the whole path is tried before its ending is cut off.
std::string Package::Key(std::string_view path) {
  std::string key = Lower(path);
  if (!files.contains(key)) key.resize(WithoutEnding(key).size());
  return key;
}

bool Package::Exists(std::string_view path) { return FindFile(path) || FindAlias(path); }

std::vector<std::string> Package::List(std::string_view folder) {
  std::string start = Lower(folder);
  if (!start.empty() && start.back() != '/') start += '/';
  std::vector<std::string> found;
  for (const auto& [key, path] : files) {
    if (key.starts_with(start)) found.push_back(path);
  }
  std::ranges::sort(found);
  return found;
}

std::optional<AssetFile> Package::Read(std::string_view path) {
  AssetFile file;
  if (const std::string* real = FindFile(path)) {
    file.path = *real;
  } else if (std::optional<Aliases::Target> target = FindAlias(path)) {
    file.path = *FindFile(target->path);
    file.parameters = std::move(target->parameters);
  }
  if (file.path.empty()) return std::nullopt;
  std::optional<std::string> bytes = ReadBytes(file.path);
  if (!bytes) return std::nullopt;
  file.bytes = std::move(*bytes);
  return file;
}

}  // namespace Engine
