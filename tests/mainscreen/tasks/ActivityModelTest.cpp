/*
 * Follows daily deeds from an event to points and from points to gifts, with a clock that the
 * tests set. Deeds are counted, claimed once they are done, and their points go to both the day's
 * and the week's sum, each of which opens its own gifts. BeginNewDay does the change of day: it
 * pays what was left unclaimed and starts the counters anew. Tables are filled first, then Restart
 * makes the data from them.
 */
#include "core/PlayerTest.h"
#include "core/events/HostEvents.h"
#include "engine/base/Json.h"
#include "mainscreen/tasks/ActivityData.h"
#include "mainscreen/tasks/ActivityModel.h"

namespace Nuvor::Game {
namespace {

using Tables::tActivity, Tables::tActivityAward;

// Two desks to buy in a day, and an advert to watch.
class ActivityModelTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    // Hours are local, so a fixed zone keeps the morning at eight wherever the tests run.
    Engine::ClockControl::SetZone("UTC");
    // Deed 1001 must be done twice for 20 points, 1006 once for 15.
    Table<tActivity>::Fill({.items = {{{1001}, 0, 2, 0, 20}, {{1006}, 0, 1, 0, 15}}});
    // The first gift opens at 20 points of the day, the other at 30 points of the week. Both draw
    // from the group that gives 5 diamonds.
    Table<tActivityAward>::Fill({.items = {{{1}, 1, "", 20, {9101}}, {{11}, 2, "", 30, {9101}}}});
    Table<Tables::tItem>::Fill({.items = {{{1}}}});
    Table<Tables::tDropGroup>::Fill({.items = {{{9101}, {1}, {5}}}});
    GoTo(2, 9);
    Restart();
    Activity().BeginNewDay();
  }
  void TearDown() override {
    // Tables are shared by the whole program, so they are emptied for the tests that follow.
    Table<tActivity>::Fill({});
    Table<tActivityAward>::Fill({});
    PlayerTest::TearDown();
  }
  // In March 2026; the second is a Monday.
  static void GoTo(int day, int hour) {
    Engine::ClockControl::SetVirtualWall(
        Engine::Clock::FromLocal({.year = 2026, .month = 3, .day = day, .hour = hour}));
  }
  static void Do(uint32_t id, int times) {
    while (times-- > 0) Framework::EventEmitter::Emit(ActivityChangeEvent{.id = id});
  }
  static ActivityModel& Activity() { return The<ActivityModel>(); }
  static ActivityData& Data() { return The<ActivityData>(); }
};

TEST_F(ActivityModelTest, PaysForEachDeedAndGiftOnce) {
  Do(1001, 1);
  // A deed that isn't in the table is ignored.
  Do(99, 1);
  EXPECT_FALSE(Activity().IsFinishActivity());
  EXPECT_FALSE(Activity().ClaimTask(1001));
  Do(1001, 5);
  // Six were reported, but the count stops at the target.
  EXPECT_EQ(Data().taskDict[1001].current, 2);
  EXPECT_TRUE(Activity().IsFinishActivity());
  EXPECT_TRUE(Activity().ClaimTask(1001));
  EXPECT_FALSE(Activity().ClaimTask(1001));

  const tActivityAward& gift = *Table<tActivityAward>::At(0);
  EXPECT_TRUE(Activity().IsGiftReady(gift));
  // 20 points reach the day's gift exactly and fall short of the week's 30.
  EXPECT_FALSE(Activity().IsGiftReady(*Table<tActivityAward>::At(1)));
  EXPECT_EQ(Activity().OpenGift(gift).size(), 1u);
  EXPECT_TRUE(Activity().OpenGift(gift).empty());
  EXPECT_FALSE(Activity().IsGiftReady(gift));
  // The one finished deed is claimed and its gift opened, while 1006 was never done, so nothing is
  // left to collect.
  EXPECT_FALSE(Activity().IsFinishActivity());
}

TEST_F(ActivityModelTest, DaysBeginAtEightAndWeeksOnMondays) {
  const struct {
    int day, hour;
    bool isNew;
    int32_t dayPoints, weekPoints;  // with one advert watched
  } cases[] = {{2, 23, false, 15, 15}, {3, 7, false, 15, 15}, {3, 8, true, 15, 30},
               {3, 23, false, 15, 30}, {8, 10, true, 15, 45}, {9, 7, false, 15, 45},
               {9, 8, true, 15, 15},   {17, 9, true, 15, 30}, {23, 9, true, 15, 15}};
  for (const auto& each : cases) {
    SCOPED_TRACE(Engine::Format("{0}. {1}:00", each.day, each.hour));
    GoTo(each.day, each.hour);
    EXPECT_EQ(Activity().BeginNewDay(), each.isNew);
    Do(1006, 1);
    Activity().ClaimTask(1006);
    EXPECT_EQ(Data().dailyActivity, each.dayPoints);
    EXPECT_EQ(Data().weeklyActivity, each.weekPoints);
  }
}

// Nothing was claimed: neither the points of the day, nor the gifts that they reach.
TEST_F(ActivityModelTest, GiftsThatWaitArriveBeforeTheyEnd) {
  const struct {
    int day;
    uint32_t diamonds;
  } cases[] = {{3, 5}, {4, 5}, {9, 10}, {10, 10}};
  Do(1001, 2);
  Do(1006, 1);
  for (const auto& each : cases) {
    GoTo(each.day, 8);
    Activity().BeginNewDay();
    EXPECT_EQ(BagController::GetDiamondNum(), each.diamonds) << each.day;
    EXPECT_EQ(Activity().lateGifts.size(), each.diamonds / 5);
  }
}

TEST_F(ActivityModelTest, CountsDownToTheNextMorning) {
  const struct {
    int day, hour;
    int64_t toDay, toWeek;  // hours
  } cases[] = {{3, 3, 5, 149}, {3, 9, 23, 143}, {8, 8, 0, 24}, {9, 7, 1, 1}, {9, 9, 23, 167}};
  for (const auto& each : cases) {
    SCOPED_TRACE(Engine::Format("{0}. {1}:00", each.day, each.hour));
    GoTo(each.day, each.hour);
    EXPECT_EQ(ActivityModel::SecondsToNewDay(), each.toDay * 3600);
    EXPECT_EQ(ActivityModel::SecondsToNewWeek(), each.toWeek * 3600);
  }
}

// One deed leaves the tables, another one joins them.
TEST_F(ActivityModelTest, FollowsTheTables) {
  Do(1001, 1);
  Do(1006, 1);
  Table<tActivity>::Fill({.items = {{{1001}, 0, 3, 0, 20}, {{1007}, 0, 2, 0, 5}}});
  // The restart matches the saved deeds with the new table: 1001 keeps its count and gets the new
  // target, and 1007 joins.
  Restart();
  EXPECT_EQ(Data().taskDict[1001].current, 1);
  EXPECT_EQ(Data().taskDict[1001].target, 3);
  EXPECT_EQ(Data().taskDict[1007].target, 2);
  // 1006 was done but has left the table, so it no longer counts as something to claim.
  EXPECT_FALSE(Activity().IsFinishActivity());
}

}  // namespace
}  // namespace Nuvor::Game
