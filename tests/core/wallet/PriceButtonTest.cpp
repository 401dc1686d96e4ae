/*
 * Taps on a buy button through the real input and checks which taps buy. The fixture builds a shop
 * whose button a gift can cover; each purchase raises the price, changes the thing on sale or
 * brings up the gift, and then shows the new price on the same button. Tap also checks that the
 * button bought exactly when its cover was off, so looks and behaviour can't drift apart.
 */
#include "core/GameScreenTest.h"
#include "core/wallet/PriceButton.h"
#include "engine/app/Input.h"
#include "engine/scene/Template.h"

namespace Nuvor::Game {
namespace {

using Engine::Input, Engine::InputEvent;

class PriceButtonTest : public GameScreenTest {
 protected:
  void SetUp() override {
    GameScreenTest::SetUp();
    package.Add("UI/Shop.xml", R"(<Template><Node name="Shop" box="fill">
        <Image name="Buy" box="c 0 0 200 80" with="EventAdaptor"><Node name="Cover"/><Label name="Price"/></Image>
        <Image name="Gift" box="fill" on="false" with="EventAdaptor"/></Node></Template>)");
    shop = Engine::Assets::Load<Engine::Template>("UI/Shop")->Make(Engine::Scene::FindInAll("#UIRoot"));
    gift = shop->Find("Gift");
    // The gift closes on a tap, and the next tap at the same spot meets the button again.
    gift->Get<FirmWare::EventAdaptor>()->onPointerClick.Add([this] { gift->SetActive(false); });
    price.Init(shop->Find("Buy")->Get<FirmWare::EventAdaptor>(),
               shop->Find("Buy/Price")->Get<Engine::Label>(), [this] { Buy(); });
    // A purse of a million each is the measure for a price jump: growth by 600 leads to 60,000, or
    // 6 % of it, growth by 6 only to 600.
    for (const uint32_t money : {cash, diamonds}) BagController::AddItem(EAddWay::GM, money, 1'000'000);
  }

  // Counts first, so the price shown is that of the next purchase: with a growth of 1.2 it goes
  // 100, 120, 144. It takes no money itself.
  void Buy() {
    ++bought;
    if (hasGift) gift->SetActive(true);
    price.Show({item, static_cast<uint32_t>(100 * std::pow(growth, bought))}, {}, sellsOthers ? bought : 0);
  }

  // Whatever a tap does: it looked like that before.
  void Tap() {
    // Both are read before the input is posted, because the tap itself may cover the button or
    // close the gift.
    const bool looksAwake = !shop->Find("Buy/Cover")->IsSwitchedOn(), isCovered = gift->IsSwitchedOn();
    const int before = bought;
    for (const auto kind : {InputEvent::Kind::MouseDown, InputEvent::Kind::MouseUp}) {
      // The middle of the screen lies within the button and within the gift, so whichever is on
      // top gets the tap.
      Input::Post({.kind = kind, .position = Engine::Canvas::ScreenPixels() / 2.0f});
      Frames(1);
    }
    if (isCovered) return;
    EXPECT_EQ(bought > before, looksAwake) << "tap at " << Engine::Clock::runTime;
  }

  static constexpr uint32_t cash = 2, diamonds = 1;
  Engine::Ref<Engine::Object> shop, gift;
  PriceButton price;
  uint32_t item = cash;
  int bought = 0;
  double growth = 1;
  bool hasGift = false, sellsOthers = false;
};

TEST_F(PriceButtonTest, BuysWhatThePlayerSeesComing) {
  // With pauses of 0.2 s, 20 taps buy cheap cash goods four times, but even 50 taps buy only once
  // for diamonds or after a big jump. The gift looked at for 1.5 s goes: buy, close the gift, buy
  // again, so three taps make two purchases.
  const struct {
    const char* what;
    uint32_t item;
    double growth;  // of the price, with each purchase
    bool hasGift;   // that lies over the button until it is tapped
    int taps;
    double pause;  // seconds between taps
    int bought;
    bool sellsOthers = false;  // another thing after each purchase
  } cases[] = {{"five taps in a second", cash, 1, false, 5, 0.2, 1},
               {"whoever wants many hammers on", cash, 1, false, 20, 0.2, 4},
               {"but not for diamonds", diamonds, 1, false, 50, 0.2, 1},
               {"the same again, calmly", cash, 1, false, 5, 0.6, 5},
               {"a little dearer each time, calmly", cash, 1.2, false, 5, 0.6, 5},
               {"a jump in price under quick taps, for ten seconds", cash, 600, false, 50, 0.2, 1},
               {"a jump that the purse hardly notices", cash, 6, false, 20, 0.2, 4},
               {"a jump in price, and time to read it", cash, 600, false, 3, 0.7, 2},
               {"another thing under quick taps, for ten seconds", cash, 600, false, 50, 0.2, 1, true},
               {"another thing, tapped calmly until it is sold", cash, 600, false, 5, 1, 2, true},
               {"another thing that was looked at", cash, 600, false, 2, 1.5, 2, true},
               {"another thing that the purse hardly notices", cash, 1, false, 5, 1, 5, true},
               {"a tap too many on the gift", cash, 1, true, 6, 0.45, 1},
               {"a gift that was looked at", cash, 1, true, 3, 1.5, 2}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    // Lets whatever the case before left in the button run out, and only then resets the count.
    Frames(200);
    gift->SetActive(false);
    bought = 0;
    item = each.item;
    growth = each.growth;
    hasGift = each.hasGift;
    sellsOthers = each.sellsOthers;
    price.Show({item, 100});
    Frames(200);
    for (int i = 0; i < each.taps; ++i) {
      Tap();
      // Tap has used two frames already: at 60 frames a second, 0.2 s are 12 frames, so 10 remain.
      Frames(static_cast<int>(each.pause * 60) - 2);
    }
    EXPECT_EQ(bought, each.bought);
  }
}

TEST_F(PriceButtonTest, ComesUpUnderAFingerThatHammers) {
  const auto button = shop->Find("Buy");
  // Posts the same input as Tap but without its check, since here the button may be switched off.
  // A tap takes 12 frames, which makes five a second.
  const auto hammer = [this](int taps) {
    for (int i = 0; i < taps; ++i) {
      for (const auto kind : {InputEvent::Kind::MouseDown, InputEvent::Kind::MouseUp}) {
        Input::Post({.kind = kind, .position = Engine::Canvas::ScreenPixels() / 2.0f});
        Frames(1);
      }
      Frames(10);
    }
  };
  price.Show({cash, 100});
  button->SetActive(false);
  hammer(20);
  button->SetActive(true);
  // Ten seconds of hammering that began before the button appeared must not buy anything. Only a
  // rest, the 100 frames below, makes the next tap count.
  hammer(50);
  EXPECT_EQ(bought, 0);
  Frames(100);
  hammer(1);
  EXPECT_EQ(bought, 1);
}

}  // namespace
}  // namespace Nuvor::Game
