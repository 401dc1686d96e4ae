/*
 * Asks for the place of every note at a given time and counts those that have landed, which must
 * then lie exactly on the goal. No state is carried from one time to the next.
 */
#include <gtest/gtest.h>

#include "mainscreen/flyres/Payoff.h"

namespace Nuvor::Game {
namespace {

TEST(Payoff, LandsNoteByNoteOnTheCounter) {
  constexpr size_t notes = Payoff::many;
  const Engine::Vector2 goal(-100, 600);
  const auto landed = [&](double seconds) {
    size_t count = 0;
    for (size_t i = 0; i < notes; ++i) {
      const Payoff::Note note = Payoff::At(i, notes, 1, {0, 0}, goal, seconds);
      if (!note.hasLanded) continue;
      EXPECT_EQ(note.place, goal);
      ++count;
    }
    return count;
  };
  EXPECT_EQ(landed(0.8), 0u);
  EXPECT_EQ(landed(0.86), 1u);
  // Five more notes within a quarter of a second, so they land about 0.05 s apart.
  EXPECT_EQ(landed(1.11), 6u);
  EXPECT_EQ(landed(Payoff::SecondsFor(notes)), notes);
}

}  // namespace
}  // namespace Nuvor::Game
