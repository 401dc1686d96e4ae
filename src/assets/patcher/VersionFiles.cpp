/*
 * Keeps the version lists on disk and brings downloaded files from the cache folder into the
 * patcher folder. Read and Write turn a list into a record and back. Install puts files before
 * lists, and Discard clears both folders.
 */
#include "assets/patcher/VersionFiles.h"

#include "assets/loader/ABundlePath.h"
#include "engine/base/Json.h"
#include "engine/storage/Files.h"

namespace Nuvor::Framework {

using Engine::Files;

std::string VersionFiles::Current() { return ABundlePath::PatcherFolder() + "/version/current.json"; }
std::string VersionFiles::Latest() { return ABundlePath::PatcherFolder() + "/version/latest.json"; }
std::string VersionFiles::Patching() { return ABundlePath::PatcherFolder() + "/version/patching.json"; }

std::optional<VersionInfo> VersionFiles::Read(const std::string& path) {
  const std::optional<std::string> text = Files::Read(path);
  return text ? VersionInfo::Read(*text) : std::nullopt;
}

bool VersionFiles::Write(const std::string& path, const VersionInfo& info) {
  return Files::Write(path, Engine::WriteJson(info));
}

bool VersionFiles::Install() {
  const std::string arrived = ABundlePath::PatcherCacheFolder();
  for (const std::string& name : Files::List(arrived)) {
    if (!Files::Move(arrived + "/" + name, ABundlePath::PatcherFolder() + "/" + name)) return false;
  }
  // Each step runs only if the one before succeeded, so the current list is replaced after the
  // last file has moved and the cache folder is gone. Later code relies on this: with no cache
  // folder, just the lists are left to do.
  return Files::Delete(arrived) && Files::Move(Patching(), Current()) && Files::Delete(Latest());
}

void VersionFiles::Discard() {
  const std::string folder = ABundlePath::PatcherFolder(), aside = folder + "Old";
  // A folder that is half deleted would be taken for a whole one.
  Files::Delete(aside);
  if (Files::Exists(folder)) Files::Move(folder, aside);
  Files::Delete(aside);
  Files::Delete(ABundlePath::PatcherCacheFolder());
}

}  // namespace Nuvor::Framework
