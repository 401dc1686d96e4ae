/*
 * Reads, replaces, moves and lists whole files through POSIX calls and the standard library, and
 * remembers where the program's folders are. New content goes through Write, which fills a
 * neighbouring file, syncs it and renames it over the target; Copy ends there, and so do Move
 * between file systems and Link where linking fails. The folders are one shared object without a
 * lock, so SetPlaces belongs before other threads ask for it.
 */
#include "engine/storage/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"

namespace Engine {

namespace fs = std::filesystem;

namespace {

// Never destroyed, so code that runs while the program ends can still use it.
Places& ThePlaces() {
  static Places& places = *new Places;
  return places;
}

// A folder that the user may have put elsewhere.
std::string UserFolder(const char* variable, const char* usual) {
  const char* chosen = std::getenv(variable);
  if (chosen && *chosen == '/') return chosen;
  const char* home = std::getenv("HOME");
  return std::string(home ? home : ".") + usual;
}

// For /opt/game/bin/run it tries /opt/game/bin/package, /opt/game/package, /opt/package and
// /package. If none is a folder, the answer is the first of them, though it doesn't exist.
std::string PackageFolder() {
  std::error_code error;
  const fs::path program = fs::read_symlink("/proc/self/exe", error).parent_path();
  for (fs::path folder = program;; folder = folder.parent_path()) {
    if (fs::is_directory(folder / "package", error)) return folder / "package";
    if (folder == folder.root_path()) return program / "package";
  }
}

bool Failed(std::string_view deed, const std::string& path, std::string_view reason) {
  Log::Error("can't {0} {1}: {2}", deed, path, reason);
  return false;
}

// Opened to write to it or, like a folder, to bring it safely to the disk.
class OpenFile {
 public:
  OpenFile(const std::string& path, int flags) : file(open(path.c_str(), flags | O_CLOEXEC, 0666)) {}
  ~OpenFile() {
    if (file >= 0) close(file);
  }
  OpenFile(const OpenFile&) = delete;

  bool Write(std::string_view bytes) const {
    while (!bytes.empty()) {
      // One call may take only part of the bytes, or none when a signal interrupts it; the loop
      // goes on with the rest.
      const ssize_t written = write(file, bytes.data(), bytes.size());
      if (written < 0 && errno != EINTR) return false;
      if (written > 0) bytes.remove_prefix(static_cast<size_t>(written));
    }
    return true;
  }
  bool Sync() const { return fsync(file) == 0; }
  explicit operator bool() const { return file >= 0; }

 private:
  int file;
};

bool WriteToDisk(const std::string& path, std::string_view bytes) {
  const OpenFile file(path, O_WRONLY | O_CREAT | O_TRUNC);
  return file && file.Write(bytes) && file.Sync();
}

// Made absolute first, since a bare file name has no parent folder that could be made or opened.
std::string FolderOf(const std::string& path) { return fs::absolute(path).parent_path(); }

}  // namespace

Places Places::Usual(const std::string& program) {
  return {PackageFolder(), UserFolder("XDG_DATA_HOME", "/.local/share") + "/" + program,
          UserFolder("XDG_CACHE_HOME", "/.cache") + "/" + program};
}

const Places& Files::Where() { return ThePlaces(); }
void Files::SetPlaces(Places places) { ThePlaces() = std::move(places); }

bool Files::Exists(const std::string& path) {
  std::error_code error;
  return fs::exists(path, error);
}

int64_t Files::Size(const std::string& path) {
  std::error_code error;
  const uintmax_t size = fs::file_size(path, error);
  return error ? -1 : static_cast<int64_t>(size);
}

std::optional<std::string> Files::Read(const std::string& path) {
  const int64_t size = Size(path);
  if (size < 0) return std::nullopt;
  std::string bytes(static_cast<size_t>(size), '\0');
  std::ifstream file(path, std::ios::binary);
  // This fails also when the file couldn't be opened or has shrunk since Size was asked, so a part
  // is never returned. An empty file gives an empty string, not nothing.
  if (!file.read(bytes.data(), size)) {
    Failed("read", path, std::strerror(errno));
    return std::nullopt;
  }
  return bytes;
}

bool Files::Write(const std::string& path, std::string_view bytes) {
  if (!MakeFolders(FolderOf(path))) return false;
  // It lies in the same folder because rename can't cross from one file system to another.
  const std::string beside = path + ".new";
  // The bytes must be on the disk before the rename; otherwise a crash could leave the final name
  // on an incomplete file.
  if (!WriteToDisk(beside, bytes) || rename(beside.c_str(), path.c_str()) != 0) {
    Failed("write", path, std::strerror(errno));
    unlink(beside.c_str());
    return false;
  }
  // The rename is a change to the folder, which therefore needs its own sync. The result isn't
  // used, as the new file is already in place.
  OpenFile(FolderOf(path), O_RDONLY | O_DIRECTORY).Sync();
  return true;
}

bool Files::Copy(const std::string& from, const std::string& to) {
  const auto bytes = Read(from);
  return bytes ? Write(to, *bytes) : Failed("copy", from, "there is no such file");
}

bool Files::Move(const std::string& from, const std::string& to) {
  if (!MakeFolders(FolderOf(to))) return false;
  if (rename(from.c_str(), to.c_str()) == 0) return true;
  // EXDEV means that the target is on another file system. The original is deleted only after its
  // copy has been written whole.
  if (errno == EXDEV && Size(from) >= 0) return Copy(from, to) && Delete(from);
  return Failed("move", from, std::strerror(errno));
}

bool Files::Link(const std::string& from, const std::string& to) {
  std::error_code error;
  // A hard link can't be made over an existing name, so the old target has to go first.
  fs::remove(to, error);
  fs::create_hard_link(from, to, error);
  return !error || Copy(from, to);  // not every disk has links
}

bool Files::KeepDamaged(const std::string& path) {
  std::string kept;
  for (int number = 1; kept.empty() || Exists(kept); ++number) {
    kept = Format("{0}.damaged-{1}", path, number);
  }
  Log::Warning("{0} is damaged; it is kept as {1}", path, kept);
  return Link(path, kept);
}

bool Files::Delete(const std::string& path) {
  std::error_code error;
  fs::remove_all(path, error);
  return !error || Failed("delete", path, error.message());
}

bool Files::MakeFolders(const std::string& path) {
  std::error_code error;
  fs::create_directories(path, error);
  return !error || Failed("make the folder", path, error.message());
}

std::vector<std::string> Files::List(const std::string& folder) {
  std::vector<std::string> files;
  std::error_code error;
  fs::recursive_directory_iterator entry(folder, error);
  for (; !error && entry != fs::recursive_directory_iterator(); entry.increment(error)) {
    if (entry->is_regular_file(error)) files.push_back(entry->path().lexically_relative(folder));
  }
  std::sort(files.begin(), files.end());
  return files;
}

bool Files::IsSafeName(std::string_view name) {
  if (name.find('\\') != std::string_view::npos || name.find('\0') != std::string_view::npos) return false;
  while (true) {
    // Checks one segment after the other: "a/b.txt" passes, while "/a", "a//b" and "a/" have an
    // empty segment and "a/../b" leads upward.
    const size_t slash = name.find('/');
    const std::string_view segment = name.substr(0, slash);
    if (segment.empty() || segment == "." || segment == "..") return false;
    if (slash == std::string_view::npos) return true;
    name.remove_prefix(slash + 1);
  }
}

}  // namespace Engine
