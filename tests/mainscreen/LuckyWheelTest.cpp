/*
 * Plays the wheel through its screen: taps go to the buttons, frames let it turn, and the purse,
 * the rewards shown and the saved counters tell what came of it. The fixture puts in an advert
 * service that only remembers its callbacks, so a test decides when and how an advert ends. Tables
 * with a single prize make the outcome certain, and a small template stands in for the real view.
 * A turn has stages: it begins, it stops and pays, and its reward window is closed, after which
 * the next may begin. The two tests at the end need no screen and check the draw and the lamps
 * alone.
 */
#include "core/GameScreenTest.h"
#include "core/events/WalletEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/TaskTables.h"
#include "foundation/settings/PackageSetting.h"
#include "mainscreen/wheel/LuckyWheel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::SomeViewStatusChange, Framework::UIManager;

struct AdvertsThatWait : NativeImpl {
  // Static, so that tests can reach the callbacks after the object has gone to NativeMgr. It
  // therefore outlives each test and has to be cleared in SetUp.
  static inline std::vector<NativeCallback> asked;
  void PlayAdvertising(ADType, NativeCallbackObject, NativeCallback callback) override {
    asked.push_back(callback);
  }
};

// Three lamps; each turn wins 7 diamonds, and costs 20 when it isn't free.
class LuckyWheelTest : public GameScreenTest, public Engine::Referable {
 protected:
  void SetUp() override {
    GameScreenTest::SetUp();
    AdvertsThatWait::asked.clear();
    NativeMgr::SetCurrent(std::make_unique<AdvertsThatWait>());
    FillSettings({{Setting::WheelLamps, 3}, {Setting::WheelPrice, 20}, {Setting::WheelAdvertPause, 4}});
    Table<Tables::tItem>::Fill({.items = {{{1}}, {{3007}}}});
    // Group 9 gives item 1, the diamonds, seven at a time. The only row of the turntable points to
    // it, so whatever is drawn wins 7.
    Table<Tables::tDropGroup>::Fill({.items = {{{9}, {1}, {7}}}});
    Table<Tables::tTurntable>::Fill({.items = {{{1}, 9, 0, "", 0, 1}}});
    package.Add("UI/View/UIWheelView.xml",
                R"(<Template><Node name="V" with="LoopAdaptor"><Node name="Content">
        <Node name="BtnClose" with="EventAdaptor"/><Node name="BtnHelp" with="EventAdaptor"/><Node name="ObjHelp"/>
        <Node name="BtnAd" with="EventAdaptor"><Node name="Cover"/><Label name="LblTime"/><Node name="Offer"/></Node>
        <Node name="BtnShare" with="EventAdaptor"/>
        <Node name="BtnFree" with="EventAdaptor"><Label name="Text" box="fill"/><Label name="LblFreeCount"/></Node>
        <Node name="BtnCost" with="EventAdaptor"><Node name="Cover"/><Label name="LblCost"/></Node>
        <Node name="ObjWheel"><Node name="area"><Node name="S"><Image name="icon" with="EventAdaptor"/>
        <Label name="num"/></Node></Node><Node name="light"><Node name="1"><Node name="Off"/><Node name="On"/></Node>
        </Node><Node name="Goose"/><Node name="Treadwheel"><Node name="Spokes"/></Node></Node>
        <Node name="ObjPet" with="EventAdaptor"><Node name="Content"><Image name="ImgIcon"/><Label name="LblName"/>
        <Label name="LblDesc"/><Node name="buff"/></Node></Node></Node></Node></Template>)");
    EventEmitter::Register<&LuckyWheelTest::Hear>(this);
    wheel.emplace();
    // The wheel has to listen before Open emits its event, or no view would appear.
    wheel->Register();
    Open();
  }
  void TearDown() override {
    // The wheel goes first, while the screen and the managers that the base class tears down are
    // still there.
    wheel.reset();
    GameScreenTest::TearDown();
  }

  // Adds up the items shown, not the events, so a reward shown twice would count twice.
  void Hear(RewardShowEvent& event) { seen += static_cast<int>(event.getItems.size()); }
  static void Open() {
    EventEmitter::Emit(OpenWheelEvent());
    Frames(20);
  }
  static UIWheelView& View() { return *UIManager::GetView<UIWheelView>(); }
  static void Tap(const UIWheelView::Button& button) { button->onPointerClick.Raise(*button, {}); }
  static void CloseReward() {
    EventEmitter::Emit(SomeViewStatusChange{.ViewId = eVIEW_ID::REWARDSHOW_VIEW,
                                            .status = SomeViewStatusChange::Status::Hided});
  }
  static void Answer(ADResult result) {
    // Goes through a copy, because a callback may ask for another advert and so change the vector.
    // Earlier callbacks stay in the list and are called again, which lets a test send late or
    // repeated answers.
    for (const NativeCallback& callback : std::vector(AdvertsThatWait::asked)) callback({.adResult = result});
  }
  // Long enough for a whole turn, from the tap until the prize is paid.
  static constexpr int turn = 230;  // frames

  std::optional<LuckyWheel> wheel;
  int seen = 0;
};

TEST_F(LuckyWheelTest, EachTurnIsPaidAndWinsOnce) {
  Tap(View().BtnFree);
  // Neither a second tap nor the close button may do anything while the wheel turns: one prize
  // comes, and the view stays.
  Tap(View().BtnFree);
  Tap(View().BtnClose);
  Frames(60);
  EXPECT_EQ(BagController::GetDiamondNum(), 0u) << "it still turns";
  Frames(turn);
  EXPECT_EQ(BagController::GetDiamondNum(), 7u);
  EXPECT_EQ(seen, 1);
  Tap(View().BtnClose);
  EXPECT_TRUE(View().IsShowed()) << "the prize is being looked at";
  CloseReward();
  // A window reported as closed twice must not pay again or start another turn.
  CloseReward();
  EXPECT_FALSE(View().BtnFree->Owner().IsActive());
  // The 7 won and these 13 make exactly the price of 20, so the paid turn leaves 0. A prize paid
  // twice would show here as a remainder.
  BagController::AddItem(EAddWay::GM, 1, 13);
  Frames(80);  // taps meant for the prize are over
  Tap(View().BtnCost);
  EXPECT_EQ(BagController::GetDiamondNum(), 0u);
  EXPECT_FALSE(View().BtnCost->IsEnabled()) << "nobody is told now that diamonds are missing";
  Frames(turn);
  CloseReward();
  EXPECT_TRUE(View().BtnCost->IsEnabled());
  EXPECT_EQ(BagController::GetDiamondNum(), 7u);
  EXPECT_EQ(The<BaseData>().WheelTotalNum, 2);
  Tap(View().BtnClose);
  EXPECT_FALSE(View().IsShowed());
}

TEST_F(LuckyWheelTest, AGameThatEndsInTheMiddleOwesThePrize) {
  Tap(View().BtnFree);
  Frames(60);
  // Takes the view away in mid-turn. The frames that follow pay nothing, since the prize stays
  // owed in the save.
  UIManager::DestroyUIWithout(eCachePriority::LOGIN);
  Frames(turn);
  EXPECT_EQ(BagController::GetDiamondNum(), 0u);
  // Puts a new wheel in the place of the old one, as a new start of the game would.
  wheel.emplace();
  wheel->Register();
  wheel->Begin();
  // The first Begin pays the 7 that are owed, the second finds nothing left to pay.
  wheel->Begin();
  EXPECT_EQ(BagController::GetDiamondNum(), 7u);
  EXPECT_EQ(seen, 1);
}

TEST_F(LuckyWheelTest, AnAdvertIsWorthOneTurnHoweverItIsAnswered) {
  Tap(View().BtnAd);
  // One request is open already, so this tap must not ask for a second advert.
  Tap(View().BtnAd);
  EXPECT_EQ(AdvertsThatWait::asked.size(), 1u);
  Answer(ADResult::AD_Reward_Failed);
  EXPECT_EQ(The<BaseData>().WheelTotalNum, 0);
  Tap(View().BtnAd);
  // The view closes while the second advert is still open, so its answer comes when no wheel can
  // turn.
  Tap(View().BtnClose);
  Answer(ADResult::AD_Reward_Finished);  // also by the one that had failed
  // Two callbacks have reported success, yet one turn is kept. It is stored as a free turn and not
  // counted in WheelTotalNum until it is used.
  EXPECT_EQ(BagController::GetFreeTurnWhellNum(), 1u) << "nobody sees the wheel: the turn waits";
  EXPECT_EQ(The<BaseData>().WheelTotalNum, 0);
  Open();
  EXPECT_TRUE(View().LblTime->IsActive());
  // Four hours in milliseconds, the whole of WheelAdvertPause. The frames after it give the
  // countdown time to notice and hide.
  Engine::ClockControl::ShiftWall(4 * 3'600'000);
  Frames(70);
  EXPECT_FALSE(View().LblTime->IsActive());
}

TEST_F(LuckyWheelTest, TheLastLampBringsABonusThatNobodyDisturbs) {
  // Two of three lamps are lit, so the free turn lights the last one and the bonus follows by
  // itself once the reward is closed.
  The<BaseData>().SetWheelBurstCount(2);
  Tap(View().BtnFree);
  Frames(turn);
  CloseReward();
  BagController::AddItem(EAddWay::GM, 1, 100);
  // The purse could pay for this turn, but the bonus has the wheel. Had the tap counted, 20 would
  // be missing below.
  Tap(View().BtnCost);
  Tap(View().BtnClose);
  Frames(70);
  EXPECT_EQ(The<BaseData>().WheelBurstCount, 1);
  Frames(turn);
  CloseReward();
  // 7 from the free turn, 100 given and 7 from the bonus. Nothing was spent, and both turns count
  // in the total.
  EXPECT_EQ(BagController::GetDiamondNum(), 114u);
  EXPECT_EQ(The<BaseData>().WheelTotalNum, 2);
}

TEST_F(LuckyWheelTest, ABonusOfTheLastRunIsStillOwed) {
  Tap(View().BtnClose);
  // All lamps are lit before the view opens, as if the game had ended before the bonus. Opening it
  // is enough to start the turn, and the free turn of the day stays unused.
  The<BaseData>().SetWheelBurstCount(3);
  Open();
  Frames(60 + turn);
  EXPECT_EQ(BagController::GetDiamondNum(), 7u);
  EXPECT_EQ(The<BaseData>().WheelBurstCount, 1);
  EXPECT_FALSE(The<BaseData>().IsFreeWheelUsed);
}

TEST_F(LuckyWheelTest, WhereThereIsNoAdvertSharingTurnsItTwiceADay) {
  Base::PackageSetting::Instance().Channel = Base::Channel::ChatApp;
  for (int32_t shares = 0; shares < 3; ++shares) {
    // Without this the pause after the round before would hold back the advert, and there would be
    // no failure to offer sharing for.
    The<BaseData>().SetAdWheelDateTime(0);
    Tap(View().BtnAd);
    Answer(ADResult::AD_Reward_Failed);
    // The failed advert brings up the share button in the first two rounds. In the third it stays
    // hidden, which ends the loop.
    EXPECT_EQ(View().BtnShare->Owner().IsActive(), shares < 2);
    if (shares == 2) break;
    Tap(View().BtnShare);
    Frames(turn);
    CloseReward();
    EXPECT_EQ(The<BaseData>().WheelTotalNum, shares + 1);
    // A shared turn starts the advert pause too.
    EXPECT_GT(The<BaseData>().ADWheelDateTime, 0);
  }
}

TEST(WheelSlotTest, DrawsByWeightAndABonusAmongTheSpecial) {
  using Slots = std::vector<WheelSlot>;
  const Slots plain{{.weight = 0}, {.weight = 3}, {.weight = 0}, {.weight = 1}};
  // A bonus draws only among special slots, so the second one wins all 4000 draws in spite of its
  // small weight. Where no slot is special, as in the plain list, a bonus draws like any other
  // turn.
  const Slots special{{.weight = 9}, {.weight = 1, .isSpecial = true}, {.weight = 9}};
  const struct {
    Slots slots;
    bool isBonus;
    std::vector<int> drawn;  // of 4000, in thousands
  } cases[] = {{plain, false, {0, 3, 0, 1}},
               {plain, true, {0, 3, 0, 1}},
               {special, true, {0, 4, 0}},
               {{{.weight = 0}, {.weight = 0}}, false, {4, 0}}};
  for (const auto& each : cases) {
    std::vector<int> count(each.slots.size());
    for (int i = 0; i < 4000; ++i) ++count[WheelSlot::Draw(each.slots, each.isBonus)];
    // A weight of 3 out of 4 means about 3000 hits with a standard deviation near 27, so a margin
    // of 150 is more than five of them and chance hardly ever fails the test.
    for (size_t i = 0; i < count.size(); ++i) EXPECT_NEAR(count[i], each.drawn[i] * 1000, 150) << i;
  }
}

TEST(WheelLightsTest, PairsRunAround) {
  std::vector<int> lit;
  for (int lamp = 0; lamp < 15; ++lamp) {
    if (WheelLights::IsChasing(lamp, 3, 15)) lit.push_back(lamp);
  }
  // Two neighbours are lit, and two more seven lamps further on. Lamp 0 stays dark although 7 and
  // 14 are lit.
  EXPECT_EQ(lit, (std::vector{6, 7, 13, 14}));
}

}  // namespace
}  // namespace Nuvor::Game
