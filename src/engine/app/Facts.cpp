#include "engine/app/Facts.h"

#include <SDL_cpuinfo.h>
#include <SDL_locale.h>
#include <SDL_stdinc.h>

#include <fstream>
#include <memory>

namespace Engine {

std::string Facts::Language() {
  const std::unique_ptr<SDL_Locale[], void (*)(void*)> locales(SDL_GetPreferredLocales(), SDL_free);
  if (!locales || !locales[0].language) return {};
  std::string language = locales[0].language;
  if (locales[0].country) language.append("_").append(locales[0].country);
  return language;
}

int32_t Facts::Processors() { return SDL_GetCPUCount(); }
int32_t Facts::MemoryMegabytes() { return SDL_GetSystemRAM(); }

int32_t Facts::ProcessorMegahertz() {
  int32_t kilohertz = 0;
  std::ifstream("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq") >> kilohertz;
  return kilohertz > 0 ? kilohertz / 1000 : 2000;
}

}  // namespace Engine
