/*
 * Answers questions about the machine from the engine's facts, and turns version texts into
 * numbers.
 */
#include "foundation/native/Device.h"

#include "engine/app/Browser.h"
#include "engine/app/Facts.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/ToInt.h"
#include "engine/ui/Canvas.h"

namespace Nuvor::Game {

using Engine::Facts;

std::string Device::GetBrand() { return Facts::Maker(); }
std::string Device::GetDeviceName() { return Facts::Model(); }
std::string Device::GetOperatingSystem() { return Facts::System(); }
std::string Device::GetCpuType() { return Facts::Processor(); }
Engine::Vector2 Device::GetScreenSize() { return Engine::Canvas::ScreenPixels(); }
uint64_t Device::GetTotalMemory() { return static_cast<uint64_t>(Facts::MemoryMegabytes()); }
uint64_t Device::GetAvailMemory() { return static_cast<uint64_t>(Facts::FreeMegabytes()); }
uint64_t Device::GetGameProcessTotalMemory() { return static_cast<uint64_t>(Facts::UsedMegabytes()); }
uint32_t Device::GetBatteryLevel() { return static_cast<uint32_t>(Facts::BatteryPercent()); }
bool Device::OpenUrl(const std::string& url) { return Engine::OpenPage(url); }

uint32_t Device::GetOSVersion() {
  const std::string system = Facts::System();  // "Linux 6.1.0"
  // A view into the local copy above, which must live until the number is read. The first cut
  // drops "Linux", the second yields "6".
  std::string_view version = system;
  Engine::TakePart(version, ' ');
  uint32_t first = 0;
  Engine::ReadAttribute(Engine::TakePart(version, '.'), first);
  return first;
}

// Each part shifts the earlier ones by two decimal digits: "2.15" goes from 2 to 215. Parts must
// stay below 100, as "1.100" gives 200 just like "2.0", and only versions with equally many parts
// compare properly. An empty text gives 0.
int32_t Device::VersionToInt(std::string_view ver) {
  int32_t number = 0;
  while (!ver.empty()) {
    int32_t part = 0;
    Engine::ReadAttribute(Engine::TakePart(ver, '.'), part);
    number = Engine::ToInt<int32_t>(int64_t{number} * 100 + part);
  }
  return number;
}

}  // namespace Nuvor::Game
