/*
 * Reads and writes zip archives with libzip. Open shares one Bundle among all who hold the same
 * file; the constructor notes the index of each entry by name, and Read fetches the bytes by that
 * index, under a lock because the archive handle can't serve two threads at once. Write stores
 * entries in the order of the map, uncompressed and with a fixed time.
 */
#include "engine/assets/Bundle.h"

#include <zip.h>

#include <stdexcept>

#include "engine/assets/Package.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

constexpr uint64_t largest = 256 << 20;         // of what is in it: a damaged one may claim anything
// The extra day keeps the local time within 1980 in time zones behind UTC as well.
constexpr time_t sameTime = 315532800 + 86400;  // 1980, where the times of a zip begin

struct OpenBundles {
  std::mutex guard;
  std::map<std::string, std::weak_ptr<const Bundle>> byFile;
};

OpenBundles& The() {
  static auto& bundles = *new OpenBundles;
  return bundles;
}

zip_t* ArchiveOf(void* archive) { return static_cast<zip_t*>(archive); }

}  // namespace

std::shared_ptr<const Bundle> Bundle::Open(const std::string& file) {
  const std::lock_guard lock(The().guard);
  // Only a weak hold, so the table keeps no bundle open. The lock lasts until the new one is
  // noted, or two threads could open the same file.
  std::weak_ptr<const Bundle>& known = The().byFile[file];
  if (auto open = known.lock()) return open;
  int error = 0;
  zip_t* const archive = zip_open(file.c_str(), ZIP_RDONLY, &error);
  if (!archive) return nullptr;
  const std::shared_ptr<const Bundle> bundle(new Bundle(archive));
  known = bundle;
  return bundle;
}

Bundle::Bundle(void* archive) : archive(archive) {
  const auto count = static_cast<uint64_t>(zip_get_num_entries(ArchiveOf(archive), 0));
  for (uint64_t place = 0; place < count; ++place) {
    const char* const name = zip_get_name(ArchiveOf(archive), place, 0);
    if (!name) continue;
    const std::string path = Package::Lower(name);
    // A whole path replaces a bare name, but not the other way round: after "a/x.png" the name
    // "x.png" means that entry, until an entry "x.png" at the top takes it over.
    places.insert_or_assign(path, place);
    places.emplace(path.substr(path.rfind('/') + 1), place);
  }
}

Bundle::~Bundle() { zip_discard(ArchiveOf(archive)); }

std::optional<std::string> Bundle::Read(std::string_view name) const {
  const auto found = places.find(Package::Lower(name));
  if (found == places.end()) return std::nullopt;
  const std::lock_guard lock(guard);
  zip_stat_t stat;
  if (zip_stat_index(ArchiveOf(archive), found->second, 0, &stat) != 0 || stat.size > largest)
    return std::nullopt;
  zip_file_t* const entry = zip_fopen_index(ArchiveOf(archive), found->second, 0);
  if (!entry) return std::nullopt;
  // The checksum is compared where the end is reached, hence the attempt to read more.
  std::string bytes(stat.size + 1, '\0');
  // For 10 bytes the buffer has 11: one read may give 10, the next gives 0 and ends the loop. An
  // entry that yields 11 is refused. After an error the loop's step still adds the -1, so length
  // ends at -2, which fits no size.
  int64_t length = 0;
  for (int64_t read = 1; read > 0; length += read) {
    read = zip_fread(entry, bytes.data() + length, bytes.size() - static_cast<size_t>(length));
    if (read < 0) length = -1;
  }
  zip_fclose(entry);
  if (length != static_cast<int64_t>(stat.size)) return std::nullopt;
  bytes.resize(stat.size);
  return bytes;
}

void Bundle::Write(const std::string& file, const std::map<std::string, std::string>& contents) {
  const auto fail = [&](const std::string& reason) { throw std::runtime_error(file + ": " + reason); };
  if (!Files::MakeFolders(file.substr(0, file.rfind('/')))) fail("there is no room for it");
  int error = 0;
  zip_t* const archive = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &error);
  if (!archive) fail("can't be written");
  for (const auto& [name, bytes] : contents) {
    // The bytes aren't copied, and zip_close is what reads them, so `contents` must stay unchanged
    // until then.
    zip_source_t* const source = zip_source_buffer(archive, bytes.data(), bytes.size(), 0);
    const int64_t place = zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8);
    zip_set_file_compression(archive, static_cast<uint64_t>(place), ZIP_CM_STORE, 0);
    zip_file_set_mtime(archive, static_cast<uint64_t>(place), sameTime, 0);
  }
  if (zip_close(archive) == 0) return;
  // A failed zip_close leaves the archive open, so the reason is fetched before it is discarded.
  const std::string reason = zip_strerror(archive);
  zip_discard(archive);
  fail(reason);
}

}  // namespace Engine
