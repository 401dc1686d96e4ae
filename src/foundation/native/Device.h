#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/Delegate.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

// The machine that the game runs on.
class Device {
 public:
  virtual ~Device() = default;

  // The window came to the front, or left it.
  Engine::Delegate<void(bool)> onFocusChange;

  virtual std::string GetBrand();
  virtual std::string GetDeviceName();
  virtual std::string GetOperatingSystem();
  virtual uint32_t GetOSVersion();  // its first number
  virtual std::string GetCpuType();
  virtual Engine::Vector2 GetScreenSize();  // of the window, in pixels

  // In megabytes
  virtual uint64_t GetTotalMemory();
  virtual uint64_t GetAvailMemory();
  virtual uint64_t GetGameProcessTotalMemory();

  virtual uint32_t GetBatteryLevel();  // percent; 100 without one
  virtual std::string GetNetworkType() { return "LAN"; }
  virtual uint32_t GetRSSI() { return 100; }  // strength of its signal in percent

  // From 0 to 1. A window leaves the screen's brightness to the player: false.
  virtual uint32_t GetScreenBrightness() { return 1; }
  virtual bool SetScreenBrightness(int32_t /*value*/) { return false; }

  // These would tell one player's machine from all others, so they are the same everywhere.
  virtual std::string GetIsp() { return "SampleIsp"; }
  virtual std::string GetIMEI() { return "888888888888888"; }
  virtual std::string GetIMSI() { return "888888888888888"; }
  virtual std::string GetMAC() { return "00:00:00:00:00:00"; }

  // False when it is no page for a browser.
  virtual bool OpenUrl(const std::string& url);

  // 10203 for "1.2.3".
  static int32_t VersionToInt(std::string_view ver);
};

}  // namespace Nuvor::Game
