#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/Delegate.h"

namespace Engine {

// Small values and saves that outlive the run, by key. Changes stay in memory until Flush, which writes all
// of them or none. Main thread only.
class Preferences {
 public:
  // Reads the file and keeps it to itself until Close. Before that, values live only in memory. False when
  // there is a file that can't be used now, because the program runs already or may not read it; then nothing
  // gets saved.
  static bool Open(const std::string& path);
  // Whether that was because another program holds the file.
  static bool IsInUse();
  // Flushes, forgets everything and lets go of the file. False when the last changes are lost.
  static bool Close();
  // False after an attempt to save has failed, until one succeeds. The main loop goes on trying.
  static bool CanSave();

  // --- Damage. What isn't whole when the file is opened takes the value that it had at the last KeepCopy, or
  // none. The damaged file stays beside the new one.

  // Whether anything was damaged or had vanished. That stays so, also from run to run, until it is set anew
  // or a copy is kept.
  static bool WasDamaged();
  static bool WasDamaged(std::string_view key);
  // Text as it was at the last KeepCopy. Only after damage.
  static std::string FromCopy(std::string_view key);
  // Everything is as it should be: keeps a copy beside the file.
  static void KeepCopy();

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
  static void SetLater(std::string_view key, Delegate<std::string()> produce);

  static void Delete(std::string_view key);
  static void DeleteAll();

  // Brings all changes to the disk. After a failure they wait for the next time.
  static bool Flush();
  // The same in the background, at the end of this frame.
  static void FlushSoon();

  // For the main loop: saves in the background what has waited for half a minute.
  static void EndOfFrame();
};

}  // namespace Engine
