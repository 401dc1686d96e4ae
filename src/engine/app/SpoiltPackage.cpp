#include "engine/app/SpoiltPackage.h"

#include <filesystem>
#include <stdexcept>

#include "engine/storage/Files.h"

namespace Engine {

void SpoiltPackage::Make(const std::string& folder, const std::string& package, const std::string& file,
                         bool isDamaged) {
  const auto bytes = Files::Read(package + "/" + file);
  if (!bytes) throw std::runtime_error("the package has no " + file);
  std::filesystem::remove_all(folder);
  for (const std::string& each : Files::List(package)) {
    Files::MakeFolders(std::filesystem::path(folder + "/" + each).parent_path());
    std::filesystem::create_symlink(std::filesystem::absolute(package + "/" + each), folder + "/" + each);
  }
  std::filesystem::remove(folder + "/" + file);
  if (isDamaged) Files::Write(folder + "/" + file, bytes->substr(0, bytes->size() / 2));
}

}  // namespace Engine
