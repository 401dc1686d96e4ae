#include "desktop/ServiceData.h"

#include <memory>
#include <mutex>
#include <utility>

#include "engine/base/Background.h"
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

// What is on its way to the disk, with its place in the order in which all were written.
struct Letter {
  std::string text, path = Path(), copy = CopyPath();
  bool isCopyKept = false;
  uint64_t number = ++last;

  static inline uint64_t last = 0;
};

// What was written before becomes the copy. One that is overtaken by a newer one isn't needed any more.
bool Send(const Letter& letter) {
  static std::mutex guard;
  static uint64_t newest = 0;
  const std::lock_guard lock(guard);
  if (letter.number < newest) return true;
  if (!letter.isCopyKept && Engine::Files::Exists(letter.path)) Engine::Files::Link(letter.path, letter.copy);
  if (!Engine::Files::Write(letter.path, letter.text)) return false;
  newest = letter.number;
  return true;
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

bool ServiceData::Write() const { return Send({.text = Engine::WriteJson(*this), .isCopyKept = wasDamaged}); }

void ServiceData::WriteLater(std::function<void(bool isWritten)> done) const {
  const auto isWritten = std::make_shared<bool>(false);
  Engine::Background::Run([letter = Letter{.text = Engine::WriteJson(*this), .isCopyKept = wasDamaged},
                           isWritten] { *isWritten = Send(letter); },
                          [done = std::move(done), isWritten] { done(*isWritten); });
}

}  // namespace Nuvor::Desktop
