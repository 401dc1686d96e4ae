/*
 * Checks the arithmetic of the runner game without a scene: what a gate makes of a crowd, which
 * ways through cfg survive, where each member stands and how long a step of a fight takes.
 */
#include <gmock/gmock.h>

#include "engine/base/TextFormat.h"
#include "minigames/runner/CrowdRules.h"

namespace Nuvor::Minigame002 {
namespace {

TEST(CrowdRules, GatesChangeTheCrowd) {
  // Division drops the remainder, so 5 becomes 2. Dividing by 0 or an empty side leaves the crowd
  // alone. Apply may go below zero, as 2 - 3 does; the limit is up to the caller.
  const struct {
    const char *side, *shown;
    int32_t before, after;
  } cases[] = {{"+5", "+5", 1, 6},  {"*4", "×4", 1, 4}, {"/2", "÷2", 5, 2},
               {"-3", "−3", 2, -1}, {"/0", "÷0", 7, 7}, {"", "", 7, 7}};
  for (const auto& [side, shown, before, after] : cases) {
    const Modification modification = Modification::Parse(side);
    EXPECT_EQ(modification.Apply(before), after) << side;
    EXPECT_EQ(modification.Text(), shown);
  }
}

// There is a way past all geese, and it takes thought: it isn't always the larger number.
TEST(CrowdRules, SomeWaysLeadPastAllGeese) {
  std::string won;
  // Each bit of the way picks the side at one gate, with 1 for the right. Way 8 has only its
  // fourth bit set and reads LLLR.
  for (int way = 0; way < 16; ++way) {
    int32_t crowd = 1;
    std::string sides;
    for (size_t i = 0; i < cfg.size() && crowd > 0; ++i) {
      const bool isLeft = !(way >> i & 1);
      const std::string_view side = isLeft ? cfg[i].left : cfg[i].right;
      // A gate leaves at least one; only the geese behind it can end the way.
      crowd = std::max(1, Modification::Parse(side).Apply(crowd)) - cfg[i].enemies;
      sides += isLeft ? 'L' : 'R';
    }
    if (crowd > 0) won += sides + " ";
  }
  EXPECT_EQ(won, "LLLL LLLR ");
}

TEST(CrowdRules, CrowdsStandInRowsOfSix) {
  const auto places = [](int32_t count, float side) {
    std::string text;
    for (int32_t i = 0; i < count; ++i) {
      const Engine::Vector3 place = PlaceInCrowd(i, count, side);
      text += Engine::Format("{0:0.0} {1:0.0}, ", place.x, place.z);
    }
    return text;
  };
  EXPECT_EQ(places(1, -1), "0.0 0.0, ");
  EXPECT_EQ(places(5, -1), "-1.6 0.0, -0.8 0.0, 0.0 0.0, 0.8 0.0, 1.6 0.0, ");
  // The seventh begins a second row, at the left end and 0.8 further on.
  EXPECT_EQ(places(7, 1), "-2.4 0.0, -1.6 0.0, -0.8 0.0, 0.0 0.0, 0.8 0.0, 1.6 0.0, -2.4 0.8, ");
}

// With 10 on the smaller side a step takes 0.3, with 20 only half of that.
TEST(CrowdRules, LargeFightsGoFaster) {
  EXPECT_FLOAT_EQ(StepOfFight(30, 10), 0.3f);
  EXPECT_FLOAT_EQ(StepOfFight(20, 30), 0.15f);
}

}  // namespace
}  // namespace Nuvor::Minigame002
