#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace Engine {

// Small values and saves that outlive the run, by key. Changes stay in memory until Flush, which writes all
// of them or none. Main thread only.
class Preferences {
 public:
  // Reads the file and keeps it to itself until Close. Before that, values live only in memory. False when
  // the file can't be used now, most likely because the program runs twice; then nothing gets saved.
  static bool Open(const std::string& path);
  // Flushes, forgets everything and lets go of the file. False when the last changes are lost.
  static bool Close();
  // Whether the file was damaged when it was opened: it was moved aside, and everything is new.
  static bool WasDamaged();

  static bool Has(std::string_view key);
  // Answers `otherwise` when there is no such key or it holds another type.
  static int32_t Get(std::string_view key, int32_t otherwise);
  static float Get(std::string_view key, float otherwise);
  static std::string Get(std::string_view key, std::string_view otherwise);

  static void Set(std::string_view key, int32_t value);
  static void Set(std::string_view key, float value);
  static void Set(std::string_view key, std::string_view value);
  // For long texts that change all the time: the key is there at once, but its text is made only when it is
  // read or flushed. `produce` must not use the preferences; when it fails, the key keeps what it had.
  static void SetLater(std::string_view key, std::function<std::string()> produce);

  static void Delete(std::string_view key);
  static void DeleteAll();

  // Brings all changes to the disk. After a failure they wait for the next time.
  static bool Flush();

  // For the main loop: saves in the background what has waited for half a minute.
  static void EndOfFrame();
};

}  // namespace Engine
