/*
 * Pins down how ReadScriptSteps unfolds defined steps into a flat list, and which line number a
 * step bears afterwards. Written turns the list into text, so that one comparison covers order,
 * numbers and words.
 */
#include <gtest/gtest.h>

#include "engine/app/DriverScript.h"

namespace Engine {
namespace {

std::string Written(const std::vector<ScriptStep>& steps) {
  std::string text;
  for (const ScriptStep& step : steps) text += std::to_string(step.line) + " " + step.text + "\n";
  return text;
}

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
  EXPECT_EQ(Written(steps),
            "1 start fresh\n"
            "8 tap Office_1/door\n"
            "4 tap Item3\n"
            "5 wait 1\n"
            "4 tap Item4\n"
            "5 wait 1\n");
}

TEST(DriverScriptTest, TakesStepsFromOtherFiles) {
  const auto steps = ReadScriptSteps(
      "use house.steps\n"
      "define enter ROOM\n"
      "  enter {ROOM}\n"
      "  look\n"
      "end\n"
      "enter Office_1\n"
      "leave",
      [](const std::string& file) {
        // A step from another file bears the line of the script that called it, hence 7 twice for
        // leave. Inside the script's own enter, the same name means the file's one, not itself.
        return "define enter ROOM\ntap {ROOM}/" + file + "\nend\ndefine leave\nwait 1\ntap door\nend";
      });
  EXPECT_EQ(Written(steps),
            "3 tap Office_1/house.steps\n"
            "4 look\n"
            "7 wait 1\n"
            "7 tap door\n");
}

}  // namespace
}  // namespace Engine
