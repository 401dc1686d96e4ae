/*
 * Counts how often each visitor may come in a day, across a restart and into the next day.
 */
#include "building/BuildingTest.h"
#include "core/tables/SharedTables.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {
namespace {

class NPCEventModelTest : public BuildingTest {
 protected:
  // Uses up what is left for today, so a second call on the same day gives 0. It stops at 9, which
  // therefore stands for no limit.
  static int Visits(uint32_t visitor) {
    int count = 0;
    for (; The<NPCEventModel>().MayCome(visitor) && count < 9; ++count)
      The<NPCEventModel>().SetEventTimes(visitor);
    return count;
  }
};

TEST_F(NPCEventModelTest, EverybodyMayComeSoOftenADay) {
  FillSettings({{Setting::MeetingsADay, 4}});
  Fill<Tables::tAD>(R"([{"id":1,"eventLimit":3}])");
  The<NPCEventModel>().InitEventTimes();
  EXPECT_EQ(Visits(1), 3);
  EXPECT_EQ(Visits(NPCEventModel::meeting), 0) << "nobody is here to learn";
  Companies().NotifyCompanySettle("Office_1", post);
  EXPECT_EQ(Visits(NPCEventModel::meeting), 4);
  EXPECT_EQ(Visits(NPCEventModel::nightVisitor), 9) << "always";
  // Visitor 2 isn't in the table yet.
  EXPECT_EQ(Visits(2), 0);

  // The game starts again on the same day, with somebody new in the tables.
  Fill<Tables::tAD>(R"([{"id":1,"eventLimit":3},{"id":2,"eventLimit":2}])");
  The<NPCEventModel>().InitEventTimes();
  // What was used up before the restart stays used up, while the newcomer gets a full allowance.
  EXPECT_EQ(Visits(1), 0);
  EXPECT_EQ(Visits(2), 2);

  // The clock takes milliseconds, morning is in seconds.
  Engine::ClockControl::SetVirtualWall((morning + 86400) * 1000);
  The<NPCEventModel>().CheckDay();
  EXPECT_EQ(Visits(1), 3);
  The<NPCEventModel>().CheckDay();
  EXPECT_EQ(Visits(1), 0) << "only once a day";
}

}  // namespace
}  // namespace Nuvor::Game
