#pragma once

#include <atomic>
#include <cstdint>
#include <exception>
#include <string>
#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/TextFormat.h"
#include "foundation/settings/DebugSetting.h"

namespace Nuvor::FirmWare {

// The game's log, from any thread. It is silent until somebody raises LogLv, which players' runs never do;
// but failures that were caught are always written.
//
// Each call begins with the number of its author, 0 for nearly all; the line doesn't show it. With values the
// text is a pattern for Engine::Format, and an exception among them is described in full; without values the
// text is written as it is.
class ULogger {
 public:
  using LogLevel = Base::DebugSetting::Level;

  static inline std::atomic<LogLevel> LogLv = LogLevel::NONE;

  template <class... Values>
  static void Dbg(int32_t, std::string_view text, const Values&... values) {
    Write(LogLevel::DEBUG, text, values...);
  }
  template <class... Values>
  static void Log(int32_t, std::string_view text, const Values&... values) {
    Write(LogLevel::LOG, text, values...);
  }
  template <class... Values>
  static void Warn(int32_t, std::string_view text, const Values&... values) {
    Write(LogLevel::WARN, text, values...);
  }
  template <class... Values>
  static void Error(int32_t, std::string_view text, const Values&... values) {
    Write(LogLevel::ERROR, text, values...);
  }
  // For error boundaries: `catch (...) { ULogger::Error(0, std::current_exception()); }`. Never silent:
  // players can send what it says.
  static void Error(int32_t, const std::exception_ptr& failure) {
    WriteLine(LogLevel::ERROR, Readable(failure));
  }

  // #RRGGBBAA
  static std::string ColorToHex(const Engine::Color& color);

 private:
  template <class... Values>
  static void Write(LogLevel level, std::string_view text, const Values&... values) {
    if (LogLv < level) return;
    if constexpr (sizeof...(values) == 0) {
      WriteLine(level, text);
    } else {
      WriteLine(level, Engine::Format(text, Readable(values)...));
    }
  }
  template <class Value>
  static const Value& Readable(const Value& value) {
    return value;
  }
  static std::string Readable(const std::exception_ptr& failure);
  static void WriteLine(LogLevel level, std::string_view line);
};

}  // namespace Nuvor::FirmWare
