/*
 * Answers which files the package has and reads them. The list is a Contents that isn't changed
 * once it is published: Open, Close and BundledFiles::Set put another in its place, while a reader
 * in the background keeps the one it took hold of. A path is looked up among the files first and
 * then among the aliases; the bytes come from the folder, compared with the PackageList, or from a
 * bundle through its Source.
 */
#include "engine/assets/Package.h"

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <memory>
#include <unordered_map>

#include "engine/assets/Aliases.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundledFiles.h"
#include "engine/assets/PackageList.h"
#include "engine/base/Log.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

// Opened when something is first read from it, and open from then on.
class Source {
 public:
  explicit Source(std::string file) : file(std::move(file)) {}

  std::optional<std::string> Read(const std::string& path) const {
    std::shared_ptr<const Bundle> open = bundle;
    // Two threads may both find it empty; Bundle::Open gives them the same bundle, so it doesn't
    // matter who stores last. A failure isn't kept, and the next read tries again.
    if (!open) bundle = open = Bundle::Open(file);
    return open ? open->Read(path) : std::nullopt;
  }

  const std::string file;

 private:
  mutable std::atomic<std::shared_ptr<const Bundle>> bundle;
};

// Replaced as a whole, since others may be reading in the background.
struct Contents {
  struct File {
    std::string path;
    std::shared_ptr<const Source> bundle;  // none: in the folder
  };

  std::string root;
  std::unordered_map<std::string, File> files;  // by key
  Aliases aliases;
  PackageList whole;

  const File* Find(std::string_view path) const {
    const auto found = files.find(Key(path));
    return found == files.end() ? nullptr : &found->second;
  }

  // A name may itself contain dots, so the whole path is tried before its ending is cut off.
  std::string Key(std::string_view path) const;

  // The alias for a path that has no file of its own, when there is the file that it uses.
  std::optional<Aliases::Target> FindAlias(std::string_view path) const {
    std::optional<Aliases::Target> target = aliases.Find(Key(path));
    // Looks only among the files, so an alias can't lead to another alias. When the file is
    // absent, later aliases aren't tried.
    if (target && !Find(target->path)) target.reset();
    return target;
  }

  // None for a file that isn't as it was made: whatever stands in it, nobody is prepared for that.
  std::optional<std::string> Read(const File& file) const {
    std::optional<std::string> bytes =
        file.bundle ? file.bundle->Read(file.path) : Files::Read(root + "/" + file.path);
    // The list is about the package's own files, so what comes from a bundle isn't compared with
    // it; there Bundle::Read relies on the checksum of the zip.
    if (bytes && !file.bundle && !whole.IsIntact(file.path, *bytes)) bytes.reset();
    if (!bytes) PackageList::TellDamage(file.bundle ? file.bundle->file : file.path);
    return bytes;
  }

  void ReadAliases() {
    // Goes through Find and Read, so `files`, `root` and `whole` must be filled before. Without
    // the file there are no aliases.
    const File* const list = Find("aliases.xml");
    aliases = list ? Aliases(Read(*list).value_or("")) : Aliases();
  }
};

using ContentsHold = std::shared_ptr<const Contents>;

// Never destroyed, so a background thread can still read while the program ends.
std::atomic<ContentsHold>& Present() {
  static auto& contents = *new std::atomic<ContentsHold>(std::make_shared<Contents>());
  return contents;
}

// A plain pointer without a lock: Open, Close and BundledFiles::Set must not run at the same time.
ContentsHold folderOnly;  // without bundles

std::string_view WithoutEnding(std::string_view path) {
  const size_t dot = path.rfind('.');
  if (dot == std::string_view::npos) return path;
  const size_t slash = path.rfind('/');
  // A dot before the last slash belongs to a folder: "v1.2/desk" stays whole, "v1.2/desk.png"
  // becomes "v1.2/desk".
  return slash != std::string_view::npos && dot < slash ? path : path.substr(0, dot);
}

std::string Contents::Key(std::string_view path) const {
  std::string key = Package::Lower(path);
  // With a file "desk.v2.png", listed as "desk.v2", the question "desk.v2" is found whole and
  // "desk.v2.png" is cut to it. Cutting at once would turn the first into "desk".
  if (!files.contains(key)) key.resize(WithoutEnding(key).size());
  return key;
}

}  // namespace

std::string_view AssetFile::Ending() const {
  const std::string_view whole = path;
  const size_t length = WithoutEnding(whole).size();
  return length == whole.size() ? std::string_view() : whole.substr(length + 1);
}

bool Package::Open(const std::string& folder) {
  // Comes first, so after a failure the package is empty instead of showing the former folder.
  Close();
  std::error_code error;
  std::filesystem::recursive_directory_iterator entry(folder, error), end;
  if (error) {
    Log::Error("no package folder at {0}: {1}", folder, error.message());
    return false;
  }
  Contents contents{.root = folder};
  for (; entry != end; entry.increment(error)) {
    if (!entry->is_regular_file(error)) continue;
    const std::string path = entry->path().lexically_relative(folder).string();
    // The first file under a name stays: of "a.png" and "a.xml" just one can be found.
    contents.files.emplace(NameOf(path), Contents::File{path, {}});
  }
  contents.whole = PackageList(Files::Read(folder + "/" + PackageList::fileName).value_or(""));
  // One that is gone can't be read, which is told when somebody needs it.
  for (const auto& [path, hash] : contents.whole.hashes)
    contents.files.emplace(NameOf(path), Contents::File{path, {}});
  // After the list of hashes, since reading the aliases already compares them with it.
  contents.ReadAliases();
  folderOnly = std::make_shared<Contents>(std::move(contents));
  Present() = folderOnly;
  return true;
}

void Package::Close() {
  folderOnly = std::make_shared<Contents>();
  Present() = folderOnly;
}

void BundledFiles::Set(const std::vector<File>& files) {
  if (files.empty()) return Present().store(folderOnly);
  // Starts from the folder and not from what is present, so bundles of an earlier call don't
  // linger.
  Contents contents = *folderOnly;
  std::map<std::string, std::shared_ptr<const Source>> sources;
  for (const auto& [path, bundle] : files) {
    std::shared_ptr<const Source>& source = sources[bundle];
    // One Source for each bundle, shared by all its files, so it is looked up and opened once for
    // them together.
    if (!source) source = std::make_shared<Source>(bundle);
    // Replaces the package's own file of that name; among the given files the last one counts.
    contents.files.insert_or_assign(Package::NameOf(path), Contents::File{path, source});
  }
  // Read anew, because the file of aliases may itself lie in a bundle now.
  contents.ReadAliases();
  Present() = std::make_shared<Contents>(std::move(contents));
}

// For names that do have an ending. "desk.v2" becomes "desk" here, while Key first looks whether
// the whole is known.
std::string Package::NameOf(std::string_view file) { return Lower(WithoutEnding(file)); }

std::string Package::Lower(std::string_view text) {
  std::string lower(text);
  for (char& letter : lower) {
    // Changes ASCII letters only, so the bytes of other UTF-8 letters stay as they are, whatever
    // the locale.
    if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
  }
  return lower;
}

// An alias isn't followed here: two paths that lead to one file keep separate keys, and so become
// separate assets with their own parameters.
std::string Package::Key(std::string_view path) { return Present().load()->Key(path); }

bool Package::Exists(std::string_view path) { return !BundledFiles::Find(path).empty(); }

std::string BundledFiles::Find(std::string_view path) {
  // Held until the end, because `file` points into it and another thread may replace the contents
  // meanwhile.
  const ContentsHold contents = Present();
  if (const Contents::File* const file = contents->Find(path)) return file->path;
  const std::optional<Aliases::Target> target = contents->FindAlias(path);
  // FindAlias has made sure that this file exists, so Find can't give null.
  return target ? contents->Find(target->path)->path : std::string();
}

std::vector<std::string> Package::List(std::string_view folder) {
  std::string start = Lower(folder);
  // With the slash "ui" doesn't also list "uikit/a.png". An empty folder lists everything.
  if (!start.empty() && start.back() != '/') start += '/';
  std::vector<std::string> found;
  const ContentsHold contents = Present();
  for (const auto& [key, file] : contents->files) {
    if (key.starts_with(start)) found.push_back(file.path);
  }
  std::ranges::sort(found);
  return found;
}

std::optional<AssetFile> Package::Read(std::string_view path) {
  const ContentsHold contents = Present();
  AssetFile file;
  const Contents::File* real = contents->Find(path);
  if (!real) {
    std::optional<Aliases::Target> target = contents->FindAlias(path);
    if (!target) return std::nullopt;
    real = contents->Find(target->path);
    file.parameters = std::move(target->parameters);
  }
  std::optional<std::string> bytes = contents->Read(*real);
  if (!bytes) return std::nullopt;
  // The path of the real file, not the one asked for, so Ending tells the kind even when an alias
  // or a path without ending led here.
  file.path = real->path;
  file.bytes = std::move(*bytes);
  return file;
}

}  // namespace Engine
