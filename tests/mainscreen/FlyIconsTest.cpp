/*
 * Checks that a gain changes its counter when its icon lands, not when the item enters the bag.
 * Earn() adds an item together with a start and a goal, FlyIcons lets it fly, and the fixture
 * collects each change as "item:count". A gain that can't fly, or whose flight is cut off, must
 * still be reported exactly once.
 */
#include "core/GameScreenTest.h"
#include "core/events/WalletEvents.h"
#include "mainscreen/flyres/FlyIcons.h"
#include "people/EntityAnimationEvent.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::UIManager;

// Stars land after 1.2 seconds; the clip of diamonds forgets to say so, and cash has no icon.
class FlyIconsTest : public GameScreenTest, public Engine::Referable {
 protected:
  static constexpr uint32_t diamond = 1, cash = 2, star = 3;

  void SetUp() override {
    GameScreenTest::SetUp();
    EntityAnimationEvent::RegisterClasses();
    EventEmitter::Register<&FlyIconsTest::Hear>(this);
    icons.Register();
  }

  // Not part of SetUp, so that a test can also begin without a view. The star's clip starts the
  // move at 0.4 seconds and reports the landing at 1.2; the diamond has no clip, and there is no
  // node for cash.
  void AddTemplate() {
    package.Add("UI/View/UIFlyIconView.xml", R"(<Template><Node name="V" box="fill">
        <ClipPlayer name="Star" on="false" clips="UI/Clips/Fly" with="EntityAnimationEvent"/>
        <Node name="Diamond" on="false"/><ClipPlayer name="MoneyBoard" on="false"><Node name="Plank">
        <Label name="Count"/></Node></ClipPlayer></Node></Template>)");
    package.Add("UI/Clips/Fly.clips", R"(<Clips><Clip name="star" length="1.2">
        <Cue at="0.4" call="NotifyFlyAniMove"/><Cue at="1.2" call="NotifyFlyAniFinish"/></Clip></Clips>)");
  }

  static void Earn(uint32_t item, Engine::Vector2 to = {0, 0}) {
    BagController::AddItem(EAddWay::Task, item, 1, {100, 100}, to);
  }
  void Hear(BagItemNumChangeEvent& event) { changes += Engine::Format("{0}:{1} ", event.id, event.count); }
  std::string Changes() { return std::exchange(changes, {}); }

  FlyIcons icons;
  std::string changes;
};

TEST_F(FlyIconsTest, EachGainChangesItsCounterOnceWhenItLands) {
  AddTemplate();
  Earn(star);
  // The view is created on the first gain, so this one has to queue for it.
  Earn(star);  // while the view is being made
  EXPECT_FALSE(IsLocked()) << "a tap would be lost";
  Frames(60);
  Earn(star);
  Earn(diamond, {50, 50});
  EXPECT_EQ(Changes(), "");
  Frames(30);
  // The count is what the bag holds at the landing, not at the gain. The third star was already
  // earned when the first two land, so both report 3.
  EXPECT_EQ(Changes(), "3:3 3:3 ");
  Frames(120);
  EXPECT_EQ(Changes(), "3:3 1:1 ");
  Frames(120);
  EXPECT_EQ(Changes(), "");
}

TEST_F(FlyIconsTest, IsReadyForTheFirstGainOnceTheMainScreenShows) {
  using Framework::SomeViewStatusChange;
  // The view is made as soon as the main screen shows, before anything is earned.
  AddTemplate();
  EventEmitter::Emit(
      SomeViewStatusChange{.ViewId = eVIEW_ID::HOST_VIEW, .status = SomeViewStatusChange::Status::Showed});
  Frames(10);
  EXPECT_TRUE(UIManager::GetView(eVIEW_ID::FLYICON_VIEW));
}

TEST_F(FlyIconsTest, AnIconThatFliesAgainForgetsItsOldGoal) {
  AddTemplate();
  Earn(star, {50, 50});
  Frames(80);
  EXPECT_EQ(Changes(), "3:1 ");
  // This star has no goal of its own. It must still need its full flight, with 60 frames too few
  // and 90 enough, and not move to {50, 50} like the one before.
  Earn(star);
  Frames(60);
  EXPECT_EQ(Changes(), "");
  Frames(30);
  EXPECT_EQ(Changes(), "3:2 ");
}

TEST_F(FlyIconsTest, WhatCantBeShownIsCountedAtOnce) {
  // There is no template yet, so the view can't be made and the star is counted without a flight.
  Earn(star);
  Frames(10);
  EXPECT_EQ(Changes(), "3:1 ");
  AddTemplate();
  Earn(cash);
  Frames(10);
  // The first cash came while the view was being made, this one finds it ready; both are counted
  // without an icon.
  Earn(cash);
  Frames(2);
  EXPECT_EQ(Changes(), "2:1 2:2 ");
}

TEST_F(FlyIconsTest, WhatFliesWhenTheGameIsLeftIsCountedThen) {
  AddTemplate();
  Earn(star);
  // Destroying the views reports the gain immediately, with no frame in between, both while the
  // view is in the making and in mid-flight. Later gains fly as usual.
  UIManager::DestroyUIWithout(eCachePriority::LOGIN);  // in the making
  EXPECT_EQ(Changes(), "3:1 ");
  Earn(star);
  Frames(20);
  UIManager::DestroyUIWithout(eCachePriority::LOGIN);
  EXPECT_EQ(Changes(), "3:2 ");
  Earn(star);
  Frames(120);
  EXPECT_EQ(Changes(), "3:3 ");
}

TEST_F(FlyIconsTest, WhatTheRewardScreenShowsFliesWhenThatHasClosed) {
  using Framework::SomeViewStatusChange;
  AddTemplate();
  Earn(star);
  Frames(100);
  EXPECT_EQ(Changes(), "3:1 ");
  Earn(star);
  Earn(diamond, {50, 50});
  // The reward screen lists a star, so the star on its way is held back until that screen is
  // hidden, while the unlisted diamond lands meanwhile. Cash is listed but was never earned and
  // reports nothing.
  EventEmitter::Emit(RewardShowEvent{.getItems = {{star, 1, ""}, {cash, 1, ""}}});
  Frames(200);
  EXPECT_EQ(Changes(), "1:1 ");
  EventEmitter::Emit(SomeViewStatusChange{.ViewId = eVIEW_ID::REWARDSHOW_VIEW,
                                          .status = SomeViewStatusChange::Status::Hided});
  Frames(100);
  EXPECT_EQ(Changes(), "3:2 ");
}

}  // namespace
}  // namespace Nuvor::Game
