/*
 * Checks the lowest and the highest company rank and that numbers just outside, 0 and 8, give an
 * empty text.
 */
#include <gtest/gtest.h>

#include "mainscreen/tasks/TaskInfo.h"

namespace Nuvor::Game {
namespace {

TEST(TaskInfoTest, GradesCompanies) {
  EXPECT_EQ(TaskInfo::GetRank(1), "D");
  EXPECT_EQ(TaskInfo::GetRank(7), "SSS");
  for (const uint32_t unknown : {0, 8}) EXPECT_EQ(TaskInfo::GetRank(unknown), "");
}

}  // namespace
}  // namespace Nuvor::Game
