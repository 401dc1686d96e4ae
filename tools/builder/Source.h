#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

namespace Builder {

uint64_t Hash(std::string_view bytes);

// Whole content of a file; a BuildError when it can't be read.
std::string ReadFile(const std::filesystem::path& file);
// With its folders; a BuildError when it can't be written.
void WriteFile(const std::filesystem::path& file, const std::string& bytes);

// The content folder, as it is during one run. Used from several threads at once.
class Source {
 public:
  explicit Source(const std::filesystem::path& folder) : folder(std::filesystem::absolute(folder)) {}

  std::string Read(const std::string& file) const { return ReadFile(folder / file); }

  // Relative to the content folder, sorted; hidden files are left out.
  std::vector<std::string> Files(const std::string& below, std::string_view ending) const;

  // Hash of a file's content, or of the names that a pattern like "sound/*.txt" finds; 0 when it is missing.
  // Each is computed once.
  uint64_t HashOf(const std::string& fileOrPattern);

 private:
  std::filesystem::path folder;
  std::mutex mutex;
  std::map<std::string, uint64_t> hashes;
};

}  // namespace Builder
