/*
 * Writes lines to the engine's log and puts caught failures into words. A failure is rethrown to
 * learn its type and message, then the exceptions nested in it are followed from the outside in,
 * adding to the same text.
 */
#include "foundation/log/ULogger.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/TypeName.h"

namespace Nuvor::FirmWare {
namespace {

void AppendInner(std::string& text, const std::exception& outer) {
  try {
    // Does nothing when no exception is nested in this one, which ends the recursion.
    std::rethrow_if_nested(outer);
  } catch (const std::exception& inner) {
    text += Engine::Format("{0} internal {1} output:\n{2}\n", Engine::FullName(typeid(outer)),
                           Engine::FullName(typeid(inner)), inner.what());
    AppendInner(text, inner);
  } catch (...) {
    text += "unknown failure";
  }
}

}  // namespace

std::string ULogger::Readable(const std::exception_ptr& failure) {
  // Rethrowing a null pointer is undefined, so it gives an empty text.
  if (!failure) return {};
  try {
    std::rethrow_exception(failure);
  } catch (const std::exception& error) {
    std::string text = Engine::Format("{0} output:\n{1}\n", Engine::FullName(typeid(error)), error.what());
    AppendInner(text, error);
    return text;
  } catch (...) {
    return "unknown failure";
  }
}

void ULogger::WriteLine(LogLevel level, std::string_view line) {
  using Severity = Engine::LogLevel;
  Engine::Log::Write(level == LogLevel::ERROR  ? Severity::Error
                     : level == LogLevel::WARN ? Severity::Warning
                                               : Severity::Information,
                     line);
}

std::string ULogger::ColorToHex(const Engine::Color& color) {
  // A part of 0.5 gives 127.5, rounded to 128 and written as 80. Nothing is clamped, so parts
  // should lie within 0 to 1.
  const auto part = [](float value) { return std::lrint(value * 255); };  // halves go to the even neighbour
  return Engine::Format("#{0:X2}{1:X2}{2:X2}{3:X2}", part(color.r), part(color.g), part(color.b),
                        part(color.a));
}

}  // namespace Nuvor::FirmWare
