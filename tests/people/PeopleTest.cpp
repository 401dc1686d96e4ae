/*
 * Follows employees and a handyman of a small house through their hours, trips to the toilet,
 * repairs, speech, mood and meetings. A test puts people straight at their desks with Employ or
 * EmployHandyman, gives them a reason to move, and lets time pass until they are where they should
 * be. Many checks look at what people share, such as the cubicle, the count of trips and the state
 * of a broken room, because a trip that ends early has to give these back.
 */
#include "core/GamePlayer.h"
#include "core/tables/ShopTables.h"
#include "people/SmallHouse.h"
#include "shop/ShopEmployeeModel.h"

namespace Nuvor::Game {
namespace {

using PeopleTest = SmallHouse;

TEST_F(PeopleTest, GoHomeInTheEveningAndComeBackInTheMorning) {
  const auto worker = Employ(0);
  Pass(1);
  EXPECT_TRUE(worker->HasFlag(EntityFlag::work));
  worker->NotifyDutyState(false);
  EXPECT_TRUE(PassUntil([&] { return worker->HasFlag(EntityFlag::outScene); }));
  worker->NotifyDutyState(true);
  EXPECT_TRUE(PassUntil([&] { return worker->HasFlag(EntityFlag::work); }));
  // Desk 0 has its seat at x = -5 in the scene, so he is back at his own desk.
  EXPECT_EQ(worker->Root->Position(), Engine::Vector3(-5, 0.5f, 0));
  // At 0.1 s a frame this allows 0.34 units, a speed of about 3.3 with a little room for rounding.
  EXPECT_LT(longestStep, 3.3f * step + 0.01f) << "nobody jumps";
}

TEST_F(PeopleTest, QueueForTheToilet) {
  // Desk 2 is at x = -3, desk 1 at -4 and desk 0 at -5, and the door is at -1. Whoever sits
  // nearest arrives first, which settles the order of the queue.
  const auto first = Employ(2), second = Employ(1), third = Employ(0);  // as they come there
  Pass(1);
  for (const auto& each : {first, second, third}) Urge(*each);
  EXPECT_TRUE(PassUntil([&] { return first->IsIn(StateType::Interact); }));
  EXPECT_FALSE(Toilet().HasEmptyFurPos());
  // Those who wait count as well as the one inside.
  EXPECT_EQ(House().BehaviorCount, 3);
  EXPECT_TRUE(PassUntil([&] { return second->IsIn(StateType::Idle) && third->IsIn(StateType::Idle); }, 9));
  // Queue1 and Queue2 of the toilet are at x = 1.5 and 2. When the second goes in, the third has
  // to move from 2 to 1.5.
  EXPECT_EQ(second->Root->Position().x, 1.5f);
  EXPECT_EQ(third->Root->Position().x, 2);
  EXPECT_TRUE(PassUntil([&] { return second->IsIn(StateType::Interact); }));
  EXPECT_TRUE(PassUntil([&] { return third->Root->Position().x == 1.5f; }, 5)) << "moves up";
  EXPECT_TRUE(PassUntil([&] { return House().BehaviorCount == 0; }, 90));
  for (const auto& each : {first, second, third}) EXPECT_TRUE(each->HasFlag(EntityFlag::work));
  EXPECT_TRUE(Toilet().HasEmptyFurPos());
  EXPECT_LT(longestStep, 3.3f * step + 0.01f);
}

// Whatever happens to somebody on a trip, at whichever moment: in the end nothing is left behind.
TEST_F(PeopleTest, GiveBackWhatTheyHoldWhenATripIsCutShort) {
  int trips = 0;
  enum Event { HoursEnd, TenantQuits, RoomBreaks };
  for (const Event event : {HoursEnd, TenantQuits, RoomBreaks}) {
    // Twenty moments from 0.5 to 29 s for each event, so the trip is cut short on the way, in the
    // queue, inside and on the way back.
    for (double moment = 0.5; moment < 30; moment += 1.5) {
      const auto first = Employ(0), second = Employ(1);
      Pass(0.5);
      Urge(*first);
      Urge(*second);
      Pass(moment);
      // Counted before the event strikes. Two people in 60 rounds make 120 at most, and the check
      // at the end wants more than 60. Without it the test would pass even if nobody had set out.
      trips += House().BehaviorCount;
      if (event == RoomBreaks) Room("Toilet_102").BrokenId = 201;
      // They have 5 s to find the toilet broken before their hours end too.
      if (event == RoomBreaks) Pass(5);
      for (const auto& each : {first, second}) {
        if (event == TenantQuits) {
          each->Dismiss();
        } else {
          each->NotifyDutyState(false);
        }
      }
      // The reference may be empty by then, as somebody who was dismissed can already be removed.
      const auto isGone = [](const auto& person) { return !person || person->HasFlag(EntityFlag::outScene); };
      EXPECT_TRUE(PassUntil([&] { return isGone(first) && isGone(second); })) << event << " at " << moment;
      EXPECT_EQ(House().BehaviorCount, 0) << event << " at " << moment;
      EXPECT_TRUE(Toilet().HasEmptyFurPos()) << event << " at " << moment;
      Room("Toilet_102").BrokenId = 0;
      // Employ puts new people at the same desks in the next round, so these have to go first.
      for (const auto& each : {first, second}) PersonManager::RemoveEntity(each);
      Pass(0.2);
      EXPECT_TRUE(PersonManager::Persons().empty());
    }
  }
  EXPECT_GT(trips, 60);
}

TEST_F(PeopleTest, RepairWhatIsBroken) {
  Fill<Tables::tEmergency>(R"([{"id":201,"type":2,"room_category":[4],"cool_time":100}])");
  const auto handyman = EmployHandyman();
  Rooms().NotifyPersonUp("PropertyCenter_100", 106001, bench, 0);
  SetLevel("PropertyCenter_100", bench, 0, 1);
  Pass(1);
  RoomData& toilet = Room("Toilet_102");
  toilet.BrokenId = 201;
  // Waits for a state instead of a fixed time, so the repair below is timed from its beginning, to
  // within a frame.
  const auto isAt = [&](StateType state) { return PassUntil([&] { return handyman->IsIn(state); }); };
  House().LoopCheckRoomBroken();
  EXPECT_EQ(toilet.FixingBroken, Fixing::Repairing);
  EXPECT_TRUE(isAt(StateType::PropertyService));
  // The repair takes 28 s: after 27 the room is still broken, after 29 it is not.
  Pass(27);  // 30 s less 2 for the furniture
  EXPECT_TRUE(RoomController::IsRoomBroken(toilet));
  Pass(2);
  EXPECT_FALSE(RoomController::IsRoomBroken(toilet));
  EXPECT_TRUE(isAt(StateType::Work));

  handyman->AddFlag(EntityFlag::offDuty);
  EXPECT_FALSE(PersonManager::GetRequestServiceEvent()) << "he is about to go home";
  handyman->RemoveFlag(EntityFlag::offDuty);

  // The boss is faster.
  toilet.BrokenId = 201;
  toilet.BrokenCDTimer.Clear();
  House().LoopCheckRoomBroken();
  Pass(1);
  // He has been sent and is on his way, so the repair by the boss meets him in the middle of the
  // trip.
  EXPECT_EQ(handyman->ServiceRoomName, "Toilet_102");
  House().FixBrokenRoomComplete("Toilet_102");
  // The limit of 20 s is shorter than a repair of 28 s, so he cannot have done the work himself.
  EXPECT_TRUE(PassUntil([&] { return handyman->IsIn(StateType::Work); }, 20)) << "he turns back at once";

  // His hours end before he is there: somebody else may go.
  toilet.BrokenId = 201;
  // Sent by hand here, without LoopCheckRoomBroken. The room has to be named before the request,
  // as the call itself does not say where to go.
  handyman->ServiceRoomName = "Toilet_102";
  handyman->NotifyRequestService();
  Pass(1);
  handyman->NotifyDutyState(false);
  EXPECT_TRUE(PassUntil([&] { return handyman->HasFlag(EntityFlag::outScene); }));
  // All three marks have to be taken back. If one stayed, the room would look as if somebody were
  // still coming.
  EXPECT_EQ(handyman->ServiceRoomName, "");
  EXPECT_EQ(toilet.FixingBroken, Fixing::Waiting);
  EXPECT_FALSE(toilet.IsRequested);

  // No way leads there.
  handyman->NotifyDutyState(true);
  EXPECT_TRUE(isAt(StateType::Work));
  // The routes lead from PropertyCenter_100 to the toilet but not to Office_1. He has to drop the
  // request and stay at work, not wait for a path.
  handyman->ServiceRoomName = "Office_1";
  handyman->NotifyRequestService();
  Pass(1);
  EXPECT_EQ(handyman->ServiceRoomName, "");
  EXPECT_TRUE(handyman->IsIn(StateType::Work));
}

TEST_F(PeopleTest, TakeTurnsToSpeak) {
  Note<EmployeeWorkStatePopEvent>(
      [](const EmployeeWorkStatePopEvent& event) { return std::to_string(event.uid); });
  const uint32_t alive = Employ(0)->UId;  // the newest: nobody has the numbers after it
  std::string inTurn;
  // Six may speak at once, and nobody checks whether they exist. The seventh and the eighth wait
  // until the refresh, which skips numbers without a person. If alive is 1, then 2 to 7 speak at
  // once, 8 and 1 wait, and the refresh lets 1 speak.
  for (uint32_t uid = alive + 1; uid <= alive + 6; ++uid) {
    PersonManager::EnqueueEmployeeWorkStatePop(post, uid);
    inTurn += std::to_string(uid) + " ";
  }
  EXPECT_EQ(TakeEvents(), inTurn);
  PersonManager::EnqueueEmployeeWorkStatePop(post, alive + 7);
  PersonManager::EnqueueEmployeeWorkStatePop(post, alive);
  EXPECT_EQ(TakeEvents(), "");
  PersonManager::RefreshEnqueueEmployeeWorkStatePop(post);
  EXPECT_EQ(TakeEvents(), std::to_string(alive) + " ") << "who has left is passed over";
}

TEST_F(PeopleTest, TellOfTheirFoodAsSoonAsTheySit) {
  const auto worker = Employ(0);
  Pass(1);
  worker->food.AddOrderAndMenu(7, 107001);
  worker->food.AddDelivered(7);
  Pass(1);
  // Listens only from here on, so that whatever was said before he sits down is not counted. No
  // time passes after ForceState: the event has to come from the change of state itself.
  Note<EmployeeWorkStatePopEvent>([](const EmployeeWorkStatePopEvent&) { return "asked"; });
  worker->ForceState(StateType::Work);
  EXPECT_NE(TakeEvents(), "");
}

TEST_F(PeopleTest, FeelItWhenSomebodyCheersTheHouseUp) {
  const auto worker = Employ(0);
  Pass(3);
  const float before = worker->GetMood();
  // The row has to be in the table before the shop employee with that id is taken on.
  Fill<Tables::tShopEmployee>(R"([{"id":4021,"propertyType":"MoodImprove","propertyNum":5}])");
  The<ShopEmployeeModel>().GetNewShopEmployee(4021);
  Pass(10);
  EXPECT_EQ(worker->GetMood(), before + 5);
}

TEST_F(PeopleTest, MeetOnceADayUnlessTheyMayMore) {
  const auto worker = Employ(0);
  // One more than the usual one, so the first meeting leaves room for a second. The next day the
  // count starts again and the extra meeting is gone: one is enough to reach the limit.
  worker->AddDailyMeetingMaxLimit();
  worker->AddDailyMeetingNumber();
  EXPECT_TRUE(worker->CheckDailyMeetingValid());
  worker->AddDailyMeetingNumber();
  EXPECT_FALSE(worker->CheckDailyMeetingValid());
  --worker->EmployeeData->MeetingDay;  // that was yesterday
  EXPECT_TRUE(worker->CheckDailyMeetingValid());
  worker->AddDailyMeetingNumber();
  EXPECT_FALSE(worker->CheckDailyMeetingValid());
}

}  // namespace
}  // namespace Nuvor::Game
