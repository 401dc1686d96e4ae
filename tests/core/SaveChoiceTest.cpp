/*
 * Goes through tables of cloud and device saves and checks which one is chosen, whether the device
 * uploads its own and what the player is told. SaveChoice::Make is a plain function of the two
 * descriptions, so each row stands alone and can be added or moved freely.
 */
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

// With 120 stars on the device, 121 in the cloud win and an equal number changes nothing. A
// version that isn't wholly a number counts as 0 stars, even "500x", and isn't overwritten by an
// upload either. A new device takes whatever save there is.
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
    // New is whoever has no record in the cloud, whatever the device holds.
    EXPECT_EQ(choice.isNewUser, c.cloud.record.empty()) << c.what;
  }
}

// The table of SaveChoice.h, and whose wishes go beyond it.
TEST(SaveChoice, SaysWhatHappenedAndNeverBeginsAnewUnasked) {
  using Word = SaveChoice::Word;
  // The versions 9 and 1 lie on either side of the 4 stars on the device. The last cloud save is
  // marked as unreadable although its version is higher.
  const SaveChoice::Cloud none{}, ahead{"save", "9"}, behind{"save", "1"}, unreadable{"save", "9", false};
  const SaveChoice::Device fresh{}, whole{true, 4}, damaged{true, 4, false, true},
      lost{true, 0, false, true, true}, wish{true, 4, true};
  // A damaged save with 4 stars still beats a cloud save with 1, whereas a lost one counts 0 and
  // gives way. With no usable cloud save, a lost one leads to a question. The player's wish
  // overrides the stars, but not an unreadable cloud save.
  const struct {
    SaveChoice::Device device;
    SaveChoice::Cloud cloud;
    Word word;
    bool takesCloud;
  } cases[] = {{fresh, none, Word::None, false},        {fresh, ahead, Word::None, true},
               {fresh, behind, Word::None, true},       {fresh, unreadable, Word::AskCloudDamaged, false},
               {whole, none, Word::None, false},        {whole, ahead, Word::None, true},
               {whole, behind, Word::None, false},      {whole, unreadable, Word::CloudDamaged, false},
               {damaged, none, Word::Damaged, false},   {damaged, ahead, Word::Damaged, true},
               {damaged, behind, Word::Damaged, false}, {damaged, unreadable, Word::Damaged, false},
               {lost, none, Word::AskLost, false},      {lost, ahead, Word::Damaged, true},
               {lost, behind, Word::Damaged, true},     {lost, unreadable, Word::AskLost, false},
               {wish, behind, Word::None, true},        {wish, unreadable, Word::CloudDamaged, false}};
  for (const auto& test : cases) {
    // Names a failing row by its position in the table.
    SCOPED_TRACE(&test - cases);
    const SaveChoice choice = SaveChoice::Make(test.cloud, test.device);
    EXPECT_EQ(choice.word, test.word);
    EXPECT_EQ(choice.takesCloud, test.takesCloud);
  }
}

}  // namespace
}  // namespace Nuvor::Game
