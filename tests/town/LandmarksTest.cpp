/*
 * Checks the short form in which amounts of cash are written.
 */
#include "core/PlayerTest.h"
#include "town/Landmarks.h"

namespace Nuvor::Game {
namespace {

using LandmarksTest = PlayerTest;

TEST_F(LandmarksTest, SignsTellWhatATillHoldsInAFewLetters) {
  const struct {
    uint32_t cash;
    const char* text;
  } cases[] = {{9'999, "9999"},     {10'000, "10K"},       {12'460, "12.5K"},
               {960'000, "960K"},   {1'000'000, "1M"},     {1'560'000, "1.6M"},
               {25'040'000, "25M"}, {156'000'000, "156M"}, {4'294'967'295, "4295M"}};
  // 12'460 rounds to 12.5K, while 25'040'000 drops its zero decimal and reads 25M. The last case
  // is the largest uint32_t.
  for (const auto& [cash, text] : cases) EXPECT_EQ(Landmarks::ShortCash(cash), text);
}

}  // namespace
}  // namespace Nuvor::Game
