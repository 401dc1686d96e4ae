/*
 * Checks that a meeting lets people in by groups and forgets its room when the last has finished.
 */
#include <gtest/gtest.h>

#include "people/minds/Meeting.h"

namespace Nuvor::Game {
namespace {

TEST(MeetingTest, GoesOnInGroupsUntilAllHaveBeenThere) {
  Meeting meeting;
  EXPECT_FALSE(meeting.CanGoMeeting());
  meeting.Begin("Office_1", 3, 5, 3);
  // Asking also takes a place. Three go in, and the fourth is refused; the remaining two of five
  // follow when the first group is out.
  EXPECT_TRUE(meeting.CanGoMeeting() && meeting.CanGoMeeting() && meeting.CanGoMeeting());
  EXPECT_FALSE(meeting.CanGoMeeting());
  meeting.Finish();
  meeting.Finish();
  EXPECT_FALSE(meeting.CanGoMeeting()) << "one is still there";
  meeting.Finish();
  EXPECT_TRUE(meeting.CanGoMeeting() && meeting.CanGoMeeting());
  meeting.Finish();
  EXPECT_EQ(meeting.MeetingByRoom(), "Office_1");
  meeting.Finish();
  EXPECT_EQ(meeting.MeetingByRoom(), "");
}

}  // namespace
}  // namespace Nuvor::Game
