#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/TextFormat.h"

namespace Engine {

enum class LogLevel { Information, Warning, Error };

// The program's log: one line an entry, with frame number and time. May be written from any thread.
class Log {
 public:
  template <class... Values>
  static void Information(std::string_view pattern, const Values&... values) {
    Write(LogLevel::Information, Format(pattern, values...));
  }
  template <class... Values>
  static void Warning(std::string_view pattern, const Values&... values) {
    Write(LogLevel::Warning, Format(pattern, values...));
  }
  template <class... Values>
  static void Error(std::string_view pattern, const Values&... values) {
    Write(LogLevel::Error, Format(pattern, values...));
  }

  static void Write(LogLevel level, std::string_view line);

  // Entries below this level are dropped. Default: Information.
  static void SetLevel(LogLevel lowest);

  // Sees every entry that is written, on the thread that writes it; one at a time, empty for none.
  using Listener = std::function<void(LogLevel, std::string_view)>;
  static void SetListener(Listener listener);
};

}  // namespace Engine
