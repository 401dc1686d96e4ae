#include <gtest/gtest.h>

#include "engine/app/DriverScript.h"

namespace Engine {
namespace {

TEST(DriverScriptTest, WritesOutStepsOfItsOwn) {
  const auto steps = ReadScriptSteps(
      "start fresh\n"
      "# twice in each room\n"
      "define buy SLOT\n"
      "  tap Item{SLOT}\n"
      "  wait 1\n"
      "end\n"
      "define furnish ROOM SLOT\n"
      "  tap {ROOM}/door\n"
      "  buy {SLOT}\n"
      "end\n"
      "\n"
      "furnish Office_1 3\n"
      "buy 4");
  std::string text;
  for (const ScriptStep& step : steps) text += std::to_string(step.line) + " " + step.text + "\n";
  EXPECT_EQ(text,
            "1 start fresh\n"
            "8 tap Office_1/door\n"
            "4 tap Item3\n"
            "5 wait 1\n"
            "4 tap Item4\n"
            "5 wait 1\n");
}

}  // namespace
}  // namespace Engine
