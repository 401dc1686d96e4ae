#include <gtest/gtest.h>

#include "core/SaveChoice.h"

namespace Nuvor::Game {
namespace {

struct Case {
  const char* what;
  SaveChoice::Cloud cloud;
  SaveChoice::Device device;
  bool takesCloud, uploads;
  uint32_t cloudStars;
};

TEST(SaveChoice, TakesTheSaveWithMoreStars) {
  const SaveChoice::Device played{.hasSave = true, .stars = 120}, fresh{}, wish{true, 120, true};
  for (const Case& c : {Case{"nothing in the cloud", {"", ""}, played, false, true, 0},
                        Case{"equal", {"save", "120"}, played, false, false, 120},
                        Case{"more", {"save", "121"}, played, true, false, 121},
                        Case{"unreadable version", {"save", "abc"}, played, false, false, 0},
                        Case{"half readable version", {"save", "500x"}, played, false, false, 0},
                        Case{"the player's wish", {"save", "5"}, wish, true, false, 5},
                        Case{"older form", {"save", "1.2"}, played, false, true, 0},
                        Case{"older form, wished for", {"save", "1.2"}, wish, true, true, 0},
                        Case{"new device, no stars yet", {"save", "0"}, fresh, true, false, 0},
                        Case{"new device, unreadable version", {"save", "?"}, fresh, true, false, 0}}) {
    const SaveChoice choice = SaveChoice::Make(c.cloud, c.device);
    EXPECT_EQ(choice.takesCloud, c.takesCloud) << c.what;
    EXPECT_EQ(choice.uploads, c.uploads) << c.what;
    EXPECT_EQ(choice.cloudStars, c.cloudStars) << c.what;
    EXPECT_EQ(choice.isNewUser, c.cloud.record.empty()) << c.what;
  }
}

}  // namespace
}  // namespace Nuvor::Game
