/*
 * Writes log lines to stderr and hands them to one optional listener, with level, listener and
 * lock in a single shared object.
 */
#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>

#include "engine/base/Clock.h"

namespace Engine {
namespace {

// Kept alive for ever: destructors of other static objects may still log.
struct Output {
  std::mutex guard;
  LogLevel lowest = LogLevel::Information;
  Log::Listener listener;
};

Output& TheOutput() {
  static Output& output = *new Output;
  return output;
}

}  // namespace

void Log::Write(LogLevel level, std::string_view line) {
  static constexpr const char* names[] = {"info", "warning", "error"};
  Output& output = TheOutput();
  // Held during the listener's call as well. The mutex can't be locked twice by one thread, so a
  // listener must not log or change the settings here.
  const std::lock_guard lock(output.guard);
  if (level < output.lowest) return;
  std::fprintf(stderr, "[%d %.3f] %s: %.*s\n", Clock::frameNumber, Clock::runTime,
               names[static_cast<int>(level)], static_cast<int>(line.size()), line.data());
  if (output.listener) output.listener(level, line);
}

void Log::SetLevel(LogLevel lowest) {
  const std::lock_guard lock(TheOutput().guard);
  TheOutput().lowest = lowest;
}

void Log::SetListener(Listener listener) {
  const std::lock_guard lock(TheOutput().guard);
  TheOutput().listener = std::move(listener);
}

}  // namespace Engine
