#include "desktop/ServiceData.h"

#include "engine/base/Guard.h"
#include "engine/storage/Files.h"

namespace Nuvor::Desktop {
namespace {

// Players have it under this name.
std::string Path() { return Engine::Files::Where().data + "/phone.json"; }
std::string CopyPath() { return Path() + ".copy"; }

bool ReadFile(const std::string& path, ServiceData& data) {
  const std::optional<std::string> text = Engine::Files::Read(path);
  return text && Engine::Guarded([&] { data = Engine::ReadJson<ServiceData>(*text); }, [&] { return path; });
}

}  // namespace

ServiceData ServiceData::Read() {
  ServiceData data;
  const bool hasFile = Engine::Files::Exists(Path()), hasCopy = Engine::Files::Exists(CopyPath());
  if ((!hasFile && !hasCopy) || ReadFile(Path(), data)) return data;
  if (hasFile) Engine::Files::KeepDamaged(Path());
  ReadFile(CopyPath(), data);
  data.wasDamaged = true;
  data.Write();
  return data;
}

// What was written before becomes the copy.
bool ServiceData::Write() const {
  if (!wasDamaged && Engine::Files::Exists(Path())) Engine::Files::Link(Path(), CopyPath());
  return Engine::Files::Write(Path(), Engine::WriteJson(*this));
}

}  // namespace Nuvor::Desktop
