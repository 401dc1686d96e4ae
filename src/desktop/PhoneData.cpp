/*
 * Keeps PhoneData as JSON in one file of the data folder.
 */
#include "desktop/PhoneData.h"

#include "engine/base/Guard.h"
#include "engine/storage/Files.h"
#include "features/PhoneData.h"

namespace Nuvor::Desktop {
namespace {

std::string Path() { return Engine::Files::Where().data + "/phone.json"; }

}  // namespace

PhoneData PhoneData::Read() {
  PhoneData data;
  const std::optional<std::string> text = Engine::Files::Read(Path());
  // A missing file gives the defaults. One that can't be parsed gives them too, and is moved aside
  // so that the next Write doesn't replace it.
  if (text && !Engine::Guarded([&] { data = Engine::ReadJson<PhoneData>(*text); }, Path)) {
    Engine::Files::Move(Path(), Path() + ".damaged");
  }
  return data;
}

bool PhoneData::Write() const { return Engine::Files::Write(Path(), Engine::WriteJson(*this)); }

}  // namespace Nuvor::Desktop
