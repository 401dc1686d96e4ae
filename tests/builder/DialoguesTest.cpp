#include <gmock/gmock.h>

#include "builder/dialogues/Ways.h"

namespace Builder {
namespace {

using Engine::Json;

TEST(DialoguesTest, WaysPartAndMeetAgain) {
  const std::vector<DialogueRow> rows = ReadRows("# A talk\n\nthem 1\nme 2 | 3  # either\nthem 4 |\n");
  ASSERT_EQ(rows.size(), 3u);
  EXPECT_EQ(rows[1].line, 4);
  EXPECT_THAT(rows[1].ways, testing::ElementsAre("2", "3"));

  DialogueWays ways;
  for (const char* const first : {"a", "fork"}) ways.Add(0, first);
  ways.Part(2);
  ways.Add(0, "left");
  ways.Add(1, "right");
  ways.Meet();
  ways.Add(0, "end");
  const Json graph = ways.Graph();
  std::string next;
  for (const Json& node : graph["nodes"].Items()) next += node["next"].Write();
  EXPECT_EQ(next, "[1][2,3][4][4]null");
}

}  // namespace
}  // namespace Builder
