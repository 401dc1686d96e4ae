/*
 * Pins down how values are turned into text by format patterns and how dates are written and read.
 * The first test runs a table of pattern, value and expected text through FormatText; the second
 * takes one date through DateText and ParseDate.
 */
#include <gtest/gtest.h>

#include "engine/base/DateText.h"
#include "engine/base/TextFormat.h"

namespace Engine {
namespace {

TEST(TextFormat, FillsPlaces) {
  // Halves round away from zero on the decimal digits: the float nearest 10.15 is about
  // 10.1499996, yet gives 10.2. A result of zero loses its minus sign. For 49 hours hh shows 01,
  // as whole days are left out.
  const struct {
    std::string pattern;
    FormatValue value;
    std::string text;
  } cases[] = {
      {"{0}", 0.1f, "0.1"},
      {"{0}", 16777216.0f, "16777220"},
      {"{0}", 1e20, "100000000000000000000"},
      {"{0}", 0.1 + 0.2, "0.3"},
      {"{0}", -0.0, "0"},
      {"{0}", INT64_MIN, "-9223372036854775808"},
      {"{0:N0}", 1234567, "1,234,567"},
      {"{0:n0}", -999.5, "-1,000"},
      {"{0:N0}", 0, "0"},
      {"{0:N2}", 1234.5, "1,234.50"},
      {"{0:00}", 5, "05"},
      {"{0:00}", 123, "123"},
      {"{0:D2}", -5, "-05"},
      {"{0:X2}", 10, "0A"},
      {"{0:X2}", 255, "FF"},
      {"{0:F}", 3, "3.00"},
      {"{0:F1}", 10.15f, "10.2"},
      {"{0:0.0}", 10.15, "10.2"},
      {"{0:0.0}", -0.04, "0.0"},
      {"{0:0.0}", 9.96, "10.0"},
      {"{0:F1}", 0.05, "0.1"},
      {R"({0:hh\:mm\:ss})", TimeSpan{((49 * 60 + 2) * 60 + 3) * 1000}, "01:02:03"},
      {"{{{0}}}", "x", "{x}"},
      {"{1}|{name}|{0", "x", "|{name}|{0"},
  };
  for (const auto& [pattern, value, text] : cases) {
    EXPECT_EQ(FormatText(pattern, std::span(&value, 1)), text) << pattern;
  }
}

TEST(DateText, ReadsWhatItWrites) {
  const DateTime date =
      DateTime::FromParts({.year = 2024, .month = 3, .day = 7, .hour = 14, .minute = 5, .second = 9});
  EXPECT_EQ(DateText(date), "03/07/2024 14:05:09");
  EXPECT_EQ(ParseDate("03/07/2024 14:05:09"), date);
  EXPECT_EQ(ParseDate("Thu, 07 Mar 2024 14:05:09 GMT", "ddd, dd MMM yyyy HH':'mm':'ss 'GMT'"), date);
  // The offset is taken off: 16:35:09 at +02:30 is 14:05:09.
  EXPECT_EQ(ParseDate("Thu, 07 Mar 2024 16:35:09 +02:30", "ddd, dd MMM yyyy HH:mm:ss zzz"), date);
  EXPECT_FALSE(ParseDate("02/30/2024 14:05:09"));
  EXPECT_FALSE(ParseDate("03/07/2024 14:05"));
  EXPECT_EQ(DateText(DateTime()), "01/01/0001 00:00:00");
}

}  // namespace
}  // namespace Engine
