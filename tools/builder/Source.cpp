/*
 * Reads, writes, lists and hashes files for the builder. Source remembers each hash for its
 * lifetime, so all jobs of a run compare against the same state, and a mutex guards that memory.
 */
#include "builder/Source.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "builder/Build.h"
#include "engine/assets/PackageList.h"

namespace Builder {

namespace fs = std::filesystem;

uint64_t Hash(std::string_view bytes) { return Engine::PackageList::HashOf(bytes); }

std::string ReadFile(const fs::path& file) {
  std::ifstream stream(file, std::ios::binary);
  std::string bytes(std::istreambuf_iterator<char>(stream), {});
  // A stream that failed to open just yields no bytes, so the file itself is checked too.
  if (!fs::is_regular_file(file) || stream.bad()) throw BuildError("can't read " + file.string());
  return bytes;
}

void WriteFile(const fs::path& file, const std::string& bytes) {
  fs::create_directories(file.parent_path());
  std::ofstream stream(file, std::ios::binary);
  stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
  // Closing writes out what is still buffered, so the check has to come after it.
  stream.close();
  if (!stream) throw BuildError("can't write " + file.string());
}

std::vector<std::string> Source::Files(const std::string& below, std::string_view ending) const {
  std::vector<std::string> files;
  if (!fs::is_directory(folder / below)) return files;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder / below)) {
    const std::string name = entry.path().filename().string();
    if (entry.is_regular_file() && !name.starts_with(".") && name.ends_with(ending)) {
      files.push_back(entry.path().lexically_relative(folder).generic_string());
    }
  }
  // Directories are listed in no fixed order; without sorting, the hash of a pattern could change
  // though no file did.
  std::sort(files.begin(), files.end());
  return files;
}

uint64_t Source::HashOf(const std::string& fileOrPattern) {
  {
    const std::lock_guard lock(mutex);
    if (const auto known = hashes.find(fileOrPattern); known != hashes.end()) return known->second;
  }
  uint64_t hash = 0;
  if (const size_t star = fileOrPattern.find('*'); star != std::string::npos) {
    std::string names;
    for (const std::string& file : Files(fileOrPattern.substr(0, star), fileOrPattern.substr(star + 1))) {
      names += file + '\n';
    }
    hash = Hash(names);
  } else if (fs::is_regular_file(folder / fileOrPattern)) {
    hash = Hash(Read(fileOrPattern));
  }
  const std::lock_guard lock(mutex);
  return hashes[fileOrPattern] = hash;
}

}  // namespace Builder
