#include "engine/assets/Package.h"

#include <algorithm>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>
#include <unordered_map>

#include "engine/base/Log.h"

namespace Engine {
namespace {

// One file that answers for many paths: each "*" of the pattern becomes a parameter.
struct Alias {
  std::string pattern, use;
  std::vector<std::pair<std::string, std::string>> parameters;
};

std::filesystem::path root;
std::unordered_map<std::string, std::string> files;  // key to real path
std::vector<Alias> aliases;

std::string Lower(std::string_view text) {
  std::string lower(text);
  for (char& letter : lower) {
    if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
  }
  return lower;
}

std::string_view WithoutEnding(std::string_view path) {
  const size_t dot = path.rfind('.');
  if (dot == std::string_view::npos) return path;
  const size_t slash = path.rfind('/');
  return slash != std::string_view::npos && dot < slash ? path : path.substr(0, dot);
}

// Each star takes as little as it can and never crosses a "/".
bool Matches(std::string_view pattern, std::string_view text, std::vector<std::string>& stars) {
  if (pattern.empty()) return text.empty();
  if (pattern[0] != '*') {
    return !text.empty() && text[0] == pattern[0] && Matches(pattern.substr(1), text.substr(1), stars);
  }
  for (size_t length = 1; length <= text.size() && text[length - 1] != '/'; ++length) {
    stars.emplace_back(text.substr(0, length));
    if (Matches(pattern.substr(1), text.substr(length), stars)) return true;
    stars.pop_back();
  }
  return false;
}

void ReadAliases(const std::filesystem::path& file) {
  pugi::xml_document document;
  if (!document.load_file(file.c_str())) return;
  for (const pugi::xml_node node : document.child("Aliases").children("Alias")) {
    Alias alias{Lower(node.attribute("path").value()), node.attribute("use").value(), {}};
    for (const pugi::xml_attribute& attribute : node.attributes()) {
      const std::string_view name = attribute.name();
      if (name != "path" && name != "use") alias.parameters.emplace_back(name, attribute.value());
    }
    aliases.push_back(std::move(alias));
  }
}

std::string FillStars(std::string text, const std::vector<std::string>& stars) {
  for (size_t i = 0; i < stars.size(); ++i) {
    const std::string place = "{" + std::to_string(i + 1) + "}";
    for (size_t at = text.find(place); at != std::string::npos; at = text.find(place, at + stars[i].size())) {
      text.replace(at, place.size(), stars[i]);
    }
  }
  return text;
}

const std::string* FindFile(std::string_view path) {
  const auto found = files.find(Package::Key(path));
  return found == files.end() ? nullptr : &found->second;
}

std::optional<std::string> ReadBytes(const std::string& path) {
  std::ifstream stream(root / path, std::ios::binary | std::ios::ate);
  if (!stream) return std::nullopt;
  std::string bytes(static_cast<size_t>(stream.tellg()), '\0');
  stream.seekg(0);
  stream.read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
  if (!stream) return std::nullopt;
  return bytes;
}

}  // namespace

std::string_view AssetFile::Ending() const {
  const std::string_view whole = path;
  const size_t length = WithoutEnding(whole).size();
  return length == whole.size() ? std::string_view() : whole.substr(length + 1);
}

bool Package::Open(const std::filesystem::path& folder) {
  Close();
  std::error_code error;
  std::filesystem::recursive_directory_iterator entry(folder, error), end;
  if (error) {
    Log::Error("no package folder at {0}: {1}", folder.string(), error.message());
    return false;
  }
  root = folder;
  for (; entry != end; entry.increment(error)) {
    if (!entry->is_regular_file(error)) continue;
    const std::string path = std::filesystem::path(entry->path()).lexically_relative(folder).generic_string();
    files.emplace(Lower(WithoutEnding(path)), path);
  }
  ReadAliases(folder / "aliases.xml");
  return true;
}

void Package::Close() {
  files.clear();
  aliases.clear();
}

// A name may itself contain dots, so the whole path is tried before its ending is cut off.
std::string Package::Key(std::string_view path) {
  std::string key = Lower(path);
  if (!files.contains(key)) key.resize(WithoutEnding(key).size());
  return key;
}

bool Package::Exists(std::string_view path) {
  if (FindFile(path)) return true;
  const std::string key = Key(path);
  std::vector<std::string> stars;
  return std::ranges::any_of(aliases, [&](const Alias& alias) { return Matches(alias.pattern, key, stars); });
}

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
  } else {
    const std::string key = Key(path);
    for (const Alias& alias : aliases) {
      std::vector<std::string> stars;
      if (!Matches(alias.pattern, key, stars)) continue;
      const std::string* const used = FindFile(FillStars(alias.use, stars));
      if (!used) continue;
      file.path = *used;
      for (const auto& [name, value] : alias.parameters) file.parameters[name] = FillStars(value, stars);
      break;
    }
  }
  if (file.path.empty()) return std::nullopt;
  std::optional<std::string> bytes = ReadBytes(file.path);
  if (!bytes) return std::nullopt;
  file.bytes = std::move(*bytes);
  return file;
}

}  // namespace Engine
