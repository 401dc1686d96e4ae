/*
 * Builds a copy of a package out of symbolic links and puts one faulty file in place of its link,
 * so the package itself stays as it is. Both ways read the file first and throw before the target
 * folder is touched if the package lacks it.
 */
#include "engine/app/SpoiltPackage.h"

#include <filesystem>
#include <stdexcept>

#include "engine/storage/Files.h"

namespace Engine {

static std::string ReadFrom(const std::string& package, const std::string& file) {
  auto bytes = Files::Read(package + "/" + file);
  if (!bytes) throw std::runtime_error("the package has no " + file);
  return std::move(*bytes);
}

// The same files, but for one.
static void LinkOthers(const std::string& folder, const std::string& package, const std::string& file) {
  // Whatever an earlier call left in this folder goes.
  std::filesystem::remove_all(folder);
  for (const std::string& each : Files::List(package)) {
    Files::MakeFolders(std::filesystem::path(folder + "/" + each).parent_path());
    // A relative target would be looked up from the folder of the link, hence the absolute path.
    std::filesystem::create_symlink(std::filesystem::absolute(package + "/" + each), folder + "/" + each);
  }
  // Without this, writing the faulty file would follow the link and change the package.
  std::filesystem::remove(folder + "/" + file);
}

void SpoiltPackage::Make(const std::string& folder, const std::string& package, const std::string& file,
                         bool isDamaged) {
  const std::string bytes = ReadFrom(package, file);
  LinkOthers(folder, package, file);
  if (isDamaged) Files::Write(folder + "/" + file, bytes.substr(0, bytes.size() / 2));
}

void SpoiltPackage::Change(const std::string& folder, const std::string& package, const std::string& file,
                           std::string_view text, std::string_view newText) {
  std::string bytes = ReadFrom(package, file);
  const size_t at = bytes.find(text);
  if (at == std::string::npos) throw std::runtime_error(file + " doesn't hold " + std::string(text));
  LinkOthers(folder, package, file);
  Files::Write(folder + "/" + file, bytes.replace(at, text.size(), newText));
}

}  // namespace Engine
