/*
 * Checks which messages ULogger lets through at each level, how it fills in their placeholders,
 * and how it describes nested exceptions and colours.
 */
#include "foundation/FoundationTest.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::FirmWare {
namespace {

using ULoggerTest = Framework::FoundationTest;
using testing::ElementsAre;

TEST_F(ULoggerTest, WritesWhatTheLevelLetsThrough) {
  const auto logAt = [&](ULogger::LogLevel level) {
    ULogger::LogLv = level;
    log.clear();
    // Without arguments the text is written as it stands, braces included.
    ULogger::Error(0, "{0}");
    // Doubled braces stand for single ones, and X2 writes 10 as the two hex digits 0A.
    ULogger::Warn(1, "{0} {{{1:X2}}}", ULogger::LogLevel::WARN, 10);
    ULogger::Log(2, "log");
    ULogger::Dbg(3, "debug");
    return log.size();
  };
  EXPECT_EQ(logAt(ULogger::LogLevel::NONE), 0u);
  EXPECT_EQ(logAt(ULogger::LogLevel::ERROR), 1u);
  EXPECT_EQ(logAt(ULogger::LogLevel::LOG), 3u);
  EXPECT_EQ(logAt(ULogger::LogLevel::DEBUG), 4u);
  EXPECT_THAT(log, ElementsAre("{0}", "WARN {0A}", "log", "debug"));
}

TEST_F(ULoggerTest, DescribesFailuresWithWhatLedToThem) {
  try {
    try {
      throw std::out_of_range("inner");
    } catch (...) {
      std::throw_with_nested(std::runtime_error("outer"));
    }
  } catch (...) {
    ULogger::Error(0, "{0} failed: {1}", "table", std::current_exception());
  }
  const std::string outer = "std::_Nested_exception<std::runtime_error>";
  // The outer exception comes first, and the one inside follows under the type of the outer.
  EXPECT_THAT(log, ElementsAre("table failed: " + outer + " output:\nouter\n" + outer +
                               " internal std::out_of_range output:\ninner\n"));
}

// 0.5 * 255 is 127.5, which is rounded up to 128, or 80 in hex.
TEST_F(ULoggerTest, WritesColours) { EXPECT_EQ(ULogger::ColorToHex({1, 0.5f, 0, 1}), "#FF8000FF"); }

}  // namespace
}  // namespace Nuvor::FirmWare
