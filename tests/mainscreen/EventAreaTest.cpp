/*
 * Checks which buttons the event area shows. Events announce rewards, letters, meetings and
 * visitors, the area turns its child buttons on or off, and Here() lists the active ones from
 * first to last. Whether a button may appear also depends on the systems that are open and on
 * whether the player is out in the town.
 */
#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/MallEvents.h"
#include "mainscreen/EventArea.h"
#include "mainscreen/MainScreenTest.h"

namespace Nuvor::Game {
namespace {

class EventAreaTest : public MainScreenTest {
 protected:
  void SetUp() override {
    MainScreenTest::SetUp();
    AddSystem(SystemEntry::Floor);
    // The buttons have to exist before a test calls Init. Here() follows the order of the
    // children, so the order of these names decides the expected texts.
    for (const char* name : {"SkipNightHint", "OffLineReward", "BtnThanks", "npc1", "npc2"})
      Element(view.ViewRoot, std::string("Content/goMenu/EventArea/") + name)->Add<FirmWare::EventAdaptor>();
    // An active return button means that the player is out in the town, where the area shows
    // nothing.
    view.btnReturn->Owner().SetActive(false);
    area.Register();
  }
  static void Come(uint32_t visitor) { EventEmitter::Emit(NPCComeEvent{.eventId = visitor}); }
  std::string Here() const {
    std::string names;
    for (const auto& button : view.eventArea->ChildList()) {
      if (button->IsActive()) names += button->Name() + " ";
    }
    return names;
  }

  EventArea area;
};

TEST_F(EventAreaTest, RemembersWhatWaitedBeforeTheScreenWasThere) {
  // The area is registered but has no view yet, so the reward must be kept until Init and the next
  // ShowAreaEvent.
  EventEmitter::Emit(OffLineRewardEvent{});
  area.Init(view);
  EventEmitter::Emit(ShowAreaEvent());
  EXPECT_EQ(Here(), "OffLineReward ");
  EventEmitter::Emit(SceneReleaseEvent());
  EXPECT_EQ(Here(), "OffLineReward ") << "it moves along";
  // Letters appear only while their system is there and their count isn't 0.
  AddSystem(SystemEntry::TreeHoleList);
  EventEmitter::Emit(TreeHoleRedPointEvent{.count = 1});
  EventEmitter::Emit(SceneReleaseEvent());
  EXPECT_EQ(Here(), "OffLineReward BtnThanks ") << "so do letters";
  EventEmitter::Emit(TreeHoleRedPointEvent{.count = 0});
  EXPECT_EQ(Here(), "OffLineReward ");
}

TEST_F(EventAreaTest, ShowsVisitorsWhomThePlayerCanMeet) {
  area.Init(view);
  // Without the system for visitors nobody can be met, so this one is not shown.
  Come(1);
  EXPECT_EQ(Here(), "");
  Controller& meeting = AddSystem(SystemEntry::NPCEvent);
  Come(1);
  Come(100);  // has a button of his own
  Come(7);    // has none
  EXPECT_EQ(Here(), "npc1 ");
  view.btnReturn->Owner().SetActive(true);
  EventEmitter::Emit(ShowAreaEvent());
  EXPECT_EQ(Here(), "") << "the player is out in the town";
  view.btnReturn->Owner().SetActive(false);
  EventEmitter::Emit(ShowAreaEvent());
  Tap(view.eventArea->Find("npc1")->Get<FirmWare::EventAdaptor>());
  EXPECT_TRUE(meeting.IsOpen);
  // With the visitor met and the scene released, the whole area is switched off, not just its
  // buttons.
  EventEmitter::Emit(SceneReleaseEvent());
  EXPECT_FALSE(view.eventArea->IsActive());
}

TEST_F(EventAreaTest, VisitorsShareAButtonOnceTheColumnIsLong) {
  for (const char* name : {"BtnMallPositive", "BtnMallNegative", "BtnMeeting"})
    Element(view.ViewRoot, std::string("Content/goMenu/EventArea/") + name)->Add<FirmWare::EventAdaptor>();
  for (const SystemEntry system : {SystemEntry::NPCEvent, SystemEntry::Mall, SystemEntry::TreeHoleList})
    AddSystem(system);
  area.Init(view);
  // Five buttons still fit side by side with the visitors shown singly. The mall button would be
  // the sixth, so npc1, npc2 and the mall button are folded into BtnVisitors, whose label counts
  // these 3. When the mall button goes, the five return as they were.
  EventEmitter::Emit(OffLineRewardEvent{});
  EventEmitter::Emit(TreeHoleRedPointEvent{.count = 1});
  EventEmitter::Emit(MeetingEvent{.isShowed = true});
  Come(1);
  Come(2);
  EXPECT_EQ(Here(), "OffLineReward BtnThanks npc1 npc2 BtnMeeting ");
  EventEmitter::Emit(HostMallPositiveBtnEvent{.isActive = true});
  EXPECT_EQ(Here(), "BtnVisitors OffLineReward BtnThanks BtnMeeting ");
  EXPECT_EQ(view.LblVisitors->Text(), "3");
  EventEmitter::Emit(HostMallPositiveBtnEvent{.isActive = false});
  EXPECT_EQ(Here(), "OffLineReward BtnThanks npc1 npc2 BtnMeeting ");
}

}  // namespace
}  // namespace Nuvor::Game
