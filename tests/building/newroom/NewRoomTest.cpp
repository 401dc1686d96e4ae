/*
 * Follows a room from the question whether it may be built, through paying for it, to finishing it
 * early for diamonds. Rooms, purse and clock come from the building fixture, and events noted as
 * text show what was announced and how often.
 */
#include "building/BuildingTest.h"
#include "building/newroom/BuildTimer.h"
#include "building/newroom/NewRoom.h"
#include "core/events/RoomEvents.h"

namespace Nuvor::Game {
namespace {

using NewRoomTest = BuildingTest;

// Obstacles are cleared one by one, so the answers also fix the order in which they are named:
// room, stars, power, cash.
TEST_F(NewRoomTest, TellsWhatIsMissing) {
  using Answer = NewRoom::Answer;
  RoomData& office = Room("Office_2");
  EXPECT_EQ(NewRoom::MayBuild(Room("Office_1")), Answer::NotNow);
  EXPECT_EQ(NewRoom::MayBuild(office), Answer::RoomFirst);
  Floor().ChangeRoomState(Room("Toilet_102"), RoomState::Built, 0);
  EXPECT_EQ(NewRoom::MayBuild(office), Answer::Stars);
  Give(BagController::id_SOURCE_STAR, 2);
  // The office needs 2 more power. With 9 in use that makes 11 and is refused; with 8 it makes 10
  // and passes.
  House().PowerConsume = 9;
  EXPECT_EQ(NewRoom::PowerNeed(office), 2);
  EXPECT_EQ(NewRoom::MayBuild(office), Answer::Power);
  House().PowerConsume = 8;
  Give(BagController::id_SOURCE_CASH, 1999);
  EXPECT_EQ(NewRoom::MayBuild(office), Answer::Cash);
  // A refused build must leave the cash alone, or the single coin given next wouldn't be enough.
  EXPECT_FALSE(NewRoom::Build(office));
  Give(BagController::id_SOURCE_CASH, 1);
  EXPECT_EQ(NewRoom::MayBuild(office), Answer::Yes);
}

TEST_F(NewRoomTest, IsPaidOnceHoweverOftenOneTaps) {
  Note<BuildRoomStartEvent>([](const BuildRoomStartEvent& event) {
    return Engine::Format("{0}>{1}", event.roomName, event.buildTime);
  });
  Note<BuildRoomEndEvent>([](const BuildRoomEndEvent& event) { return event.roomName; });
  Give(BagController::id_SOURCE_CASH, 1000);
  Give(BagController::id_SOURCE_DIAMOND, 3);
  RoomData& toilet = Room("Toilet_102");
  EXPECT_TRUE(NewRoom::Build(toilet));
  EXPECT_FALSE(NewRoom::Build(toilet));
  EXPECT_EQ(BagController::GetCashNum(), 500u);
  // The event gives the time at which building ends, not its length: 60 s after the fixture's
  // morning. Taking the events also empties the notes, so the next check sees the end event alone.
  EXPECT_EQ(TakeEvents(), Engine::Format("Toilet_102>{0} ", morning + 60));

  EXPECT_TRUE(NewRoom::Finish(toilet));
  EXPECT_FALSE(NewRoom::Finish(toilet));
  // A whole minute is left, which costs one diamond; the refused second call takes none.
  EXPECT_EQ(BagController::GetDiamondNum(), 2u);
  EXPECT_EQ(TakeEvents(), "Toilet_102 ");
  EXPECT_TRUE(RoomController::IsRoomUnLock("Toilet_102"));
}

TEST_F(NewRoomTest, CostsADiamondForEachMinuteBegun) {
  RoomData& toilet = Room("Toilet_102");
  // Seconds left are rounded up to minutes: 60 cost 1 and 61 cost 2. A time already past costs 0,
  // not a negative number.
  for (const auto& [seconds, diamonds] : {std::pair(-5, 0u), {0, 0}, {1, 1}, {60, 1}, {61, 2}, {3600, 60}}) {
    Floor().ChangeRoomState(toilet, RoomState::Building, morning + seconds);
    EXPECT_EQ(BuildTimer::FinishCost(toilet.BuildTime), diamonds) << seconds;
  }
}

TEST_F(NewRoomTest, OneRoomPaysItselfBack) {
  Give(BagController::id_SOURCE_CASH, 500);
  EXPECT_TRUE(NewRoom::Build(Room("Office_3")));
  EXPECT_EQ(BagController::GetCashNum(), 30000u);
}

}  // namespace
}  // namespace Nuvor::Game
