/*
 * Checks that buttons of the main screen appear once their system is open and their other
 * conditions hold. The tests change the stored state and then look at the view; stars tell the
 * buttons about themselves, while lessons and purchases need their event after the data has
 * changed.
 */
#include "core/events/GuideEvents.h"
#include "core/events/ShopEvents.h"
#include "lessons/GuideData.h"
#include "mainscreen/FeatureButtons.h"
#include "mainscreen/MainScreenTest.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using FeatureButtonsTest = MainScreenTest;

TEST_F(FeatureButtonsTest, ComeWithTheirSystemAndEnoughStars) {
  FeatureButtons features;
  features.Register();
  features.Init(view);
  features.Show();
  EXPECT_FALSE(IsShown(view.BtnTask) || view.dock->IsActive() || IsShown(view.btnMenu));
  AddSystem(SystemEntry::CityMap);
  AddSystem(SystemEntry::SettingController);
  // Seven stars are one too few for the map, while the settings button needs none. The dock stays
  // hidden as long as the map does.
  BagController::AddItem(EAddWay::GuideLimit, BagController::id_SOURCE_STAR, 7);
  EXPECT_FALSE(IsShown(view.BtnMap) || view.dock->IsActive());
  EXPECT_TRUE(IsShown(view.btnSetting) && IsShown(view.btnMenu));
  BagController::AddItem(EAddWay::GuideLimit, BagController::id_SOURCE_STAR, 1);
  EXPECT_TRUE(IsShown(view.BtnMap) && view.dock->IsActive());
  // The hint on the map button stays until the first tap.
  EXPECT_TRUE(view.BtnMapGuide->IsActive());
  Tap(view.BtnMap);
  EXPECT_FALSE(view.BtnMapGuide->IsActive());
}

TEST_F(FeatureButtonsTest, BundlesAreThereFromTheLessonUntilAllIsBought) {
  constexpr uint32_t lesson = 1008;
  FillSettings({{Setting::Bundles, 0, {10}}});
  Tables::tShopItem bundle;
  bundle.id = 10;
  // The bundle consists of item 11 alone, so buying that leaves nothing to offer.
  bundle.item_content = {11};
  Table<Tables::tShopItem>::Fill({.items = {bundle}});
  AddSystem(SystemEntry::GiftCenter);
  FeatureButtons features;
  features.Register();
  features.Init(view);
  features.Show();
  EXPECT_FALSE(IsShown(view.BtnGroup));
  // The finished set is filled before the event, as the button is judged when the event arrives.
  The<GuideData>().FinishedGuideGroupIds.Add(lesson);
  EventEmitter::Emit(GuideGroupFinishEvent{.guideId = lesson});
  EXPECT_TRUE(IsShown(view.BtnGroup));
  The<ShopModel>().AddBuyTimes(11);
  EventEmitter::Emit(ShopPurchaseResultEvent{.itemId = 11});
  EXPECT_FALSE(IsShown(view.BtnGroup));
}

}  // namespace
}  // namespace Nuvor::Game
