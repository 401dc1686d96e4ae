/*
 * Builds whole paths by joining a relative one to the patcher folder if the file exists there, and
 * to the package folder otherwise. The disk is asked at each call, so a newly placed update counts
 * from the next call on.
 */
#include "assets/loader/ABundlePath.h"

#include "engine/storage/Files.h"

namespace Nuvor::Framework {

using Engine::Files;

const std::string& ABundlePath::StreammingFolder() { return Files::Where().package; }
std::string ABundlePath::PatcherFolder() { return Files::Where().data + "/patcher"; }
std::string ABundlePath::PatcherCacheFolder() { return Files::Where().data + "/patcherCache"; }

bool ABundlePath::AssetExists(const std::string& relPath, const std::string& relParent) {
  return Files::Exists(GetAbsoluteUrl(relPath, relParent));
}

std::string ABundlePath::GetAbsoluteUrl(const std::string& relPath, const std::string& relParent) {
  const std::string path = relParent.empty() ? relPath : relParent + "/" + relPath;
  const std::string updated = PatcherFolder() + "/" + path;
  // "ui" below "Android/AssetBundles" becomes "<data>/patcher/Android/AssetBundles/ui" if that
  // exists, else "<package>/Android/AssetBundles/ui". The second path isn't checked, which is why
  // AssetExists tests the result once more.
  return Files::Exists(updated) ? updated : StreammingFolder() + "/" + path;
}

}  // namespace Nuvor::Framework
