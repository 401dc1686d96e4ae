/*
 * Asks SDL, uname and the text files that Linux keeps under /proc and /sys about the machine.
 * Nothing is stored, so each call reads the present state. A file that can't be opened raises no
 * error: its value stays empty or 0, or gets a fallback.
 */
#include "engine/app/Facts.h"

#include <SDL_cpuinfo.h>
#include <SDL_locale.h>
#include <SDL_power.h>
#include <SDL_stdinc.h>
#include <sys/utsname.h>

#include <fstream>
#include <memory>
#include <string_view>

#include "engine/base/AttributeValue.h"

namespace Engine {
namespace {

std::string FirstLine(const char* file) {
  std::string line;
  std::getline(std::ifstream(file), line);
  return line;
}

// Of a file with lines like "MemAvailable:  20480 kB".
std::string ValueIn(const char* file, std::string_view name) {
  std::ifstream lines(file);
  for (std::string line; std::getline(lines, line);) {
    // TakePart cuts off the name and leaves what follows the colon. The first fitting line wins,
    // which matters for /proc/cpuinfo, where "model name" comes once per processor.
    std::string_view value = line;
    if (Trim(TakePart(value, ':')) == name) return std::string(Trim(value));
  }
  return {};
}

int32_t MegabytesIn(const char* file, std::string_view name) {
  int32_t kilobytes = 0;
  // The string must outlive number, which only points into it. "20480 kB" is cut at the blank and
  // gives 20480 / 1024 = 20; a value that isn't found gives 0.
  const std::string value = ValueIn(file, name);
  std::string_view number = value;
  ReadAttribute(TakePart(number, ' '), kilobytes);
  return kilobytes / 1024;
}

}  // namespace

std::string Facts::Language() {
  const std::unique_ptr<SDL_Locale[], void (*)(void*)> locales(SDL_GetPreferredLocales(), SDL_free);
  // SDL ends the list with an entry without a language, so an empty list stops here too. The first
  // entry is the user's favourite: "zh" and "TW" become "zh_TW".
  if (!locales || !locales[0].language) return {};
  std::string language = locales[0].language;
  if (locales[0].country) language.append("_").append(locales[0].country);
  return language;
}

std::string Facts::Maker() { return FirstLine("/sys/class/dmi/id/sys_vendor"); }
std::string Facts::Model() { return FirstLine("/sys/class/dmi/id/product_name"); }
std::string Facts::Processor() { return ValueIn("/proc/cpuinfo", "model name"); }

std::string Facts::System() {
  utsname system{};
  uname(&system);
  return std::string(system.sysname) + " " + system.release;
}

int32_t Facts::FreeMegabytes() { return MegabytesIn("/proc/meminfo", "MemAvailable"); }
// VmRSS is what the process has in memory right now, not all that it has reserved.
int32_t Facts::UsedMegabytes() { return MegabytesIn("/proc/self/status", "VmRSS"); }

int32_t Facts::BatteryPercent() {
  // SDL reports -1 when there is no battery or it can't tell, and both count as full.
  int percent = -1;
  SDL_GetPowerInfo(nullptr, &percent);
  return percent < 0 ? 100 : percent;
}

int32_t Facts::Processors() { return SDL_GetCPUCount(); }
int32_t Facts::MemoryMegabytes() { return SDL_GetSystemRAM(); }

int32_t Facts::ProcessorMegahertz() {
  int32_t kilohertz = 0;
  // The file holds kilohertz: 3600000 gives 3600. If it can't be read, the 0 stays and leads to
  // 2000.
  std::ifstream("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq") >> kilohertz;
  return kilohertz > 0 ? kilohertz / 1000 : 2000;
}

}  // namespace Engine
