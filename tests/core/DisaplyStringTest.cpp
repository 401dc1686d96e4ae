/*
 * Checks how bonuses and Roman numerals are written for the player.
 */
#include <gtest/gtest.h>

#include "core/DisaplyString.h"

namespace Nuvor::Game {
namespace {

TEST(DisaplyStringTest, WritesNumbersAsPlayersReadThem) {
  using EnumDefine::ValueProperty;
  // The kind decides the form: money is a fraction, so 0.07 becomes 7%, while cooking speed is in
  // percent already. Mood loses its decimals without rounding.
  EXPECT_EQ(DisaplyString::ToDisaplyString(0.07f, ValueProperty::MoneyEnhance), "+7%");
  EXPECT_EQ(DisaplyString::ToDisaplyString(15, ValueProperty::CookingSpeed), "+15%");
  EXPECT_EQ(DisaplyString::ToDisaplyString(3.7f, ValueProperty::MoodImprove), "+3");
  EXPECT_EQ(DisaplyString::ToDisaplyString(1, ValueProperty::None), "");
  EXPECT_EQ(DisaplyString::ConvertToRoman(3999), "MMMCMXCIX");
  EXPECT_EQ(DisaplyString::ConvertToRoman(44), "XLIV");
  // Numbers outside 1 to 3999 give an empty text; joining both results checks the two ends at
  // once.
  EXPECT_EQ(DisaplyString::ConvertToRoman(0) + DisaplyString::ConvertToRoman(4000), "");
}

}  // namespace
}  // namespace Nuvor::Game
