/*
 * Checks that names taken from the enum's own code cover Saw and Rasp only: the gap at 1 and 2 and
 * the end marker Count get none.
 */
#include <gtest/gtest.h>

#include "engine/base/ValueNames.h"

namespace Engine {
namespace {

enum class Tool : uint8_t { Saw, Rasp = 3, Count };
constexpr auto NamesOf(Tool) { return NamesInCode<Tool, Tool::Count>(); }

TEST(ValueNames, AreThoseOfTheCodeWithoutGapsAndEnd) {
  EXPECT_EQ(NamesOf(Tool()).size(), 2u);
  EXPECT_EQ(NameOf(Tool::Saw), "Saw");
  EXPECT_EQ(NameOf(Tool::Rasp), "Rasp");
  Tool tool = Tool::Saw;
  EXPECT_TRUE(ValueByName("Rasp", tool) && tool == Tool::Rasp);
  EXPECT_FALSE(ValueByName("Count", tool));
}

}  // namespace
}  // namespace Engine
