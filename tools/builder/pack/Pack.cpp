/*
 * Reads a package into memory, regroups it into bundles and plain files under FOLDER/package, and
 * compares the result with what the server folder holds. Publish looks at the files on disk, so
 * the bundles and plain files must be written before it runs. The number it returns goes into the
 * package setting, which is therefore written after it. The list of hashes comes last, as it needs
 * what was written before it.
 */
#include "builder/pack/Pack.h"

#include <algorithm>
#include <charconv>

#include "assets/loader/ABundlePath.h"
#include "assets/patcher/VersionInfo.h"
#include "builder/Build.h"
#include "builder/Parallel.h"
#include "builder/Source.h"
#include "builder/pack/Bundling.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/PackageList.h"
#include "engine/base/Json.h"
#include "engine/base/TextFormat.h"
#include "engine/storage/Files.h"
#include "foundation/settings/LoadingSetting.h"
#include "foundation/settings/PackageSetting.h"

namespace Builder {
namespace {

using namespace Nuvor::Framework;
using Engine::Files, Engine::Format, Nuvor::Base::PackageSetting;

constexpr const char* packageSetting = "Setting/PackageSetting.json";
constexpr const char* loadingSetting = "Setting/LoadingSetting.json";

std::map<std::string, std::string> ReadAll(const std::string& folder) {
  std::vector<std::string> names = Files::List(folder);
  // The old list is dropped because Pack writes a new one for the new files.
  std::erase(names, Engine::PackageList::fileName);
  if (names.empty()) throw BuildError("there is no package in " + folder);
  std::vector<std::string> bytes(names.size());
  // Each call fills its own slot of a vector that is already full size, so the calls need no lock.
  // The map is filled afterwards, by one thread.
  InParallel(names.size(), [&](size_t i) { bytes[i] = ReadFile(folder + "/" + names[i]); });
  std::map<std::string, std::string> files;
  for (size_t i = 0; i < names.size(); ++i) files.emplace(names[i], std::move(bytes[i]));
  return files;
}

// --- The server's folder

std::string ListOf(const std::string& server, uint32_t version) {
  return Format("{0}/Versions/{1}.json", server, version);
}

// From 1 on, without gaps; 0 when nothing was ever packed.
uint32_t LatestIn(const std::string& server) {
  uint32_t latest = 0;
  for (const std::string& name : Files::List(server + "/Versions")) {
    uint32_t version = 0;
    // Reads the leading digits, so "12.json" gives 12, and a name without any leaves 0. Comparing
    // numbers and not names puts 10 after 9.
    std::from_chars(name.data(), name.data() + name.size(), version);
    latest = std::max(latest, version);
  }
  return latest;
}

// The lists of bundles come with every version: whoever plays from plain files hasn't got them.
bool ComesAlways(const std::string& name) {
  return name.ends_with(BundleManifest::bundle) || name.ends_with(Asset2BundleSc::bundle);
}

// Adds a version, and tells of it last. Files that are as before stay where they are.
uint32_t Publish(const std::string& server, const std::string& package, const PackageSetting& setting) {
  const uint32_t before = LatestIn(server);
  const auto old = VersionInfo::Read(Files::Read(ListOf(server, before)).value_or(""));
  // The first version takes its number from the setting, but at least 1, since 0 means that
  // nothing was packed. Later ones count on from the newest: after 4 comes 5, whatever the setting
  // says.
  VersionInfo list{.verCode = old ? before + 1 : std::max(1u, setting.PkgVersionCode)};
  bool isNew = !old;
  for (const std::string& name : Files::List(package)) {
    // What lies outside these two folders is neither handed out nor a reason for a new version.
    if (!name.starts_with(ABundlePath::BundleRelativeRoot) && !name.starts_with("Packge/")) continue;
    const std::string bytes = ReadFile(package + "/" + name);
    const PatchAssetInfo* const known = old ? old->assets.Find(name) : nullptr;
    // Compares with the folder of the version that last changed the file: one listed under 3 is
    // read from there even when the newest is 7. A file that is missing on the server counts as
    // changed.
    const bool isSame = known && Files::Read(Format("{0}/{1}/{2}", server, known->version, name)) == bytes;
    isNew |= !isSame;
    // An unchanged file keeps its old entry and so its old folder. The lists of bundles get the
    // new number even when unchanged, but don't cause a version by themselves, as `isNew` looks at
    // the content.
    list.assets.Set(name, isSame && !ComesAlways(name)
                              ? *known
                              : PatchAssetInfo{list.verCode, static_cast<uint32_t>(bytes.size())});
  }
  if (!isNew) return before;

  for (const auto& [name, info] : list.assets) {
    // Entries with an older number already lie in that version's folder.
    if (info.version != list.verCode) continue;
    WriteFile(Format("{0}/{1}/{2}", server, info.version, name), ReadFile(package + "/" + name));
  }
  // LatestIn counts a version from this file on, so a run that breaks off earlier leaves the
  // number free for the next one.
  WriteFile(ListOf(server, list.verCode), Engine::WriteJson(list));
  WriteFile(Format("{0}/OnlineAssets/{1}.json", server, list.verCode), "[]");
  const std::string answer = Format("{0}/RepositoryID{1}.json", server, setting.VersionRepositoryID);
  VersionReply reply{.exten = "{}", .patchFrom = 1};
  // Whom it serves, whether they must update and what they are told is the author's.
  if (Files::Exists(answer)) reply = Engine::ReadJson<VersionReply>(ReadFile(answer));
  // These three follow the package each time, even when the rest of the answer was read from the
  // existing file.
  reply.latest = list.verCode;
  reply.currentName = reply.latestName = setting.CurrentVersionName;
  WriteFile(answer, Engine::WriteJson(reply));
  return list.verCode;
}

// --- The package

void WriteBundles(const Bundling& bundling, const std::string& package) {
  std::vector<const std::pair<const std::string, std::map<std::string, std::string>>*> bundles;
  // Pointers let InParallel reach a bundle by index without copying its content.
  for (const auto& bundle : bundling.Bundles()) bundles.push_back(&bundle);
  InParallel(bundles.size(), [&](size_t i) {
    Engine::Bundle::Write(Format("{0}/{1}/{2}", package, ABundlePath::BundleRelativeRoot, bundles[i]->first),
                          bundles[i]->second);
  });
}

}  // namespace

uint32_t Pack(const std::string& package, const std::string& folder) {
  std::map<std::string, std::string> files = ReadAll(package);
  const std::string packed = folder + "/package";
  // Publish goes through all files in this folder, so leftovers of an earlier run would be
  // published too.
  Files::Delete(packed);
  const Bundling bundling(files);
  WriteBundles(bundling, packed);
  Engine::PackageList plain;
  // Keeps file and hash together: writing a path again replaces both.
  const auto write = [&](const std::string& path, const std::string& bytes) {
    WriteFile(packed + "/" + path, bytes);
    plain.hashes[path] = Engine::PackageList::HashOf(bytes);
  };
  for (const std::string& path : bundling.PlainFiles()) write(path, files[path]);
  auto setting = Engine::ReadJson<PackageSetting>(files[packageSetting]);
  // The setting goes in with the package's own number, which counts for a first version, and comes
  // out with the published one.
  setting.PkgVersionCode = Publish(folder + "/server", packed, setting);
  write(packageSetting, Engine::WriteJson(setting));
  // Made afresh, not read from the package.
  Nuvor::Base::LoadingSetting sources;
  sources.AllBundle();
  write(loadingSetting, Engine::WriteJson(sources));
  // Written past `write`, so that the list doesn't contain itself.
  WriteFile(packed + "/" + Engine::PackageList::fileName, plain.ToText());
  return setting.PkgVersionCode;
}

}  // namespace Builder
