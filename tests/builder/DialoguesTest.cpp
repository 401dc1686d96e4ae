/*
 * Checks how the text of a talk is read into rows, how ways are drawn as a graph that parts and
 * joins again, and how spoken words are set as remarks behind the lines.
 */
#include <gmock/gmock.h>

#include "builder/dialogues/Ways.h"
#include "builder/dialogues/Words.h"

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
  // Counted from 0, fork is node 1 and leads to 2 and 3; both of these lead to 4, and the end has
  // no next.
  EXPECT_EQ(next, "[1][2,3][4][4]null");
}

TEST(DialoguesTest, ShowWhatIsSaidBehindEachLine) {
  const Texts texts{{1, {"", {{"en", "Hello"}}}}, {2, {"", {{"en", "Yes"}}}}, {3, {"", {{"en", "No"}}}}};
  const std::string shown =
      "# A talk\nthem 1  # Hello\nme 2 | 3  # Yes | No\nchoose 2 1 | 3 1  # Yes | No\ndom 3 1  # Hello\ncash "
      "1\n";
  EXPECT_EQ(WithWords("# A talk\nthem 1\nme 2 | 3  # old\nchoose 2 1 | 3 1\ndom 3 1\ncash 1\n", texts),
            shown);
  // Remarks are replaced, not added to, so a second pass changes nothing.
  EXPECT_EQ(WithWords(shown, texts), shown);
}

}  // namespace
}  // namespace Builder
