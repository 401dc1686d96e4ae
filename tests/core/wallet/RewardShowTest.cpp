/*
 * Follows rewards from Business::Show to the screen that presents them one after the other, and
 * checks the icon and text chosen for one reward. Counts differ per item, so the text on the
 * screen tells which reward is up. Taps lead from one to the next, and the end callback is noted
 * in a string that shows how often it ran.
 */
#include "core/GameScreenTest.h"
#include "core/tables/MallTables.h"
#include "core/tables/ShopTables.h"
#include "core/wallet/RewardLine.h"
#include "core/wallet/RewardShowController.h"
#include "shop/Business.h"

namespace Nuvor::Game {
namespace {

using Framework::UIManager;

class RewardShowTest : public GameScreenTest {
 protected:
  void SetUp() override {
    GameScreenTest::SetUp();
    Table<Tables::tItem>::Fill({.items = {{{1}}, {{2}}, {{3}}}});
    package.Add("UI/View/UIRewardShowView.xml",
                R"(<Template><Node name="V" box="fill" with="Group LoopAdaptor">
        <Image name="bg" with="EventAdaptor"/><RawImage name="bg2"/>
        <Node name="root" box="fill"><Image name="icon"/><Image name="light"/><Node name="giftAnim"/>
        <Node name="confetti"/><Node name="reward" box="fill"><Node name="detail" box="fill">
        <Image name="icon"/><Label name="text"/></Node><Label name="name"/></Node></Node></Node></Template>)");
    // Has to come before the first Show, as nothing else in the fixture connects the controller.
    controller.OnRegisterPersistentEvent();
  }

  // The count is ten times the id, so "20" on the screen means item 2. An empty end passes an
  // empty delegate, and otherwise the text is copied into the callback, which runs after this call
  // has returned.
  void Show(std::vector<uint32_t> items, const std::string& end) {
    std::vector<RewardItem> rewards;
    for (const uint32_t item : items) rewards.push_back({item, static_cast<int32_t>(item * 10), ""});
    Business::Show(
        std::move(rewards), end.empty() ? Engine::Delegate<void()>() : [=, this] { ends += end; });
  }
  static UIRewardShowView& View() { return *UIManager::GetView<UIRewardShowView>(); }
  static std::string Text() { return View().CountText->Text(); }
  // Raises the click directly, so it also works once the screen is hidden. The test below uses
  // that for taps that come too late.
  static void Tap() { View().CloseBtn->onPointerClick.Raise(*View().CloseBtn, {}); }

  RewardShowController controller;
  std::string ends;
};

TEST_F(RewardShowTest, AllThatComesIsSeenInOrderAndEndsOnce) {
  // With nothing to show there is nothing to tap away, so the end has to come at once.
  Show({}, "nothing ");
  EXPECT_EQ(std::exchange(ends, ""), "nothing ");
  Show({1, 2}, "first ");
  Show({3}, "last ");  // while the screen is being made
  Frames(45);
  EXPECT_EQ(Text(), "10");
  Tap();
  EXPECT_EQ(Text(), "20");
  Tap();
  EXPECT_EQ(Text(), "30");
  EXPECT_EQ(ends, "");
  Tap();
  EXPECT_FALSE(View().IsShowed());
  Tap();
  Tap();
  // The rewards of both calls were shown in a row, but only the end given last is called, and the
  // two late taps don't call it again.
  EXPECT_EQ(ends, "last ");
}

TEST_F(RewardShowTest, WhoHurriesPassesTheBoxAndANewRewardBringsAnotherOne) {
  Show({1, 2}, "");
  Frames(10);
  EXPECT_TRUE(View().giftAnimator->IsActive());
  Tap();
  EXPECT_FALSE(View().giftAnimator->IsActive());
  // One tap does both: it ends the box and passes the first reward, so the second one is up
  // already.
  EXPECT_EQ(Text(), "20");
  Frames(15);
  Show({3}, "");
  // 50 frames after the first Show, when the timing of the first box would have run out. It must
  // not end the second box.
  Frames(25);  // the first picture would be there by now, and take the box away
  EXPECT_TRUE(View().giftAnimator->IsActive());
  EXPECT_FALSE(View().rewardRoot->IsActive());
  Frames(45);
  EXPECT_FALSE(View().giftAnimator->IsActive());
  EXPECT_TRUE(View().rewardRoot->IsActive());
  // The new reward waits behind the one that was up when it came, so the box opens on 20 again and
  // not on 30.
  EXPECT_EQ(Text(), "20");
}

class RewardLineTest : public PlayerTest {};

TEST_F(RewardLineTest, SaysHowManyWhatItAddsOrWhoItIs) {
  Fill<Tables::tItem>(R"([{"id":2,"icon":"cash"},{"id":4,"itemType":"CompanyExp","icon":"exp"},
      {"id":6,"itemType":"Prop","icon":"shield"},{"id":8,"itemType":"Prop","icon":"fund"},
      {"id":9,"itemType":"Prop","icon":"card"},{"id":7,"itemType":"MonthCard","icon":"month"},
      {"id":2001,"itemType":"Pet","icon":"pet"},{"id":4001,"itemType":"ShopEmployee","icon":"ada"},
      {"id":4101,"itemType":"StoreWorker","icon":"cook"}])");
  Fill<Tables::tPets>(R"([{"id":2001,"name":71}])");
  Fill<Tables::tShopworker>(R"([{"id":4101,"Name":72}])");
  Fill<Tables::tShopEmployee>(R"([{"id":4001,"propertyType":"MoneyEnhance","propertyNum":0.2}])");
  // Countable things show their number with separators, an employee shows the bonus, 0.2 as
  // "+20%", and pets and store workers leave both fields empty. So does 99, which has no row.
  const struct {
    uint32_t item;
    const char *icon, *text;
  } cases[] = {{2, "cash", "1,500"},           {4, "exp", "1,500"}, {6, "", "1,500"}, {8, "", "1,500"},
               {9, "card", "1,500"},           {7, "", "1,500"},    {2001, "", ""},   {4101, "", ""},
               {4001, "MoneyEnhance", "+20%"}, {99, "", ""}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.item);
    // The "big" icon of the reward must not appear in the line; the expected icons come from the
    // tables.
    const RewardLine line = RewardLine::Of({each.item, 1500, "big"});
    EXPECT_EQ(line.icon, each.icon);
    EXPECT_EQ(line.text, each.text);
  }
}

}  // namespace
}  // namespace Nuvor::Game
