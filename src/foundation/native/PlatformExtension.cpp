/*
 * Sorts the machine into one of three levels by processor speed, processor count and memory, and
 * sets the frame rate from that level.
 */
#include "foundation/native/PlatformExtension.h"

#include "engine/app/Application.h"
#include "engine/app/Facts.h"

namespace Nuvor::Game {

PhoneBenchLevel PlatformExtension::Rate(int32_t megahertz, int32_t processors, int32_t megabytes) {
  // Both must be small: 1400 MHz with 3000 MB is still Medium.
  if (megahertz <= 1500 && megabytes <= 1500) return PhoneBenchLevel::Low;
  const bool isFast = processors >= 4 && megahertz >= 1800 && megabytes >= 3000;
  return isFast ? PhoneBenchLevel::High : PhoneBenchLevel::Medium;
}

void PlatformExtension::InitPhoneBenchLevel() {
  BenchLevel = Rate(Engine::Facts::ProcessorMegahertz(), Engine::Facts::Processors(),
                    Engine::Facts::MemoryMegabytes());
  Engine::Application::SetFrameRate(BenchLevel == PhoneBenchLevel::High ? 60 : 30);
}

}  // namespace Nuvor::Game
