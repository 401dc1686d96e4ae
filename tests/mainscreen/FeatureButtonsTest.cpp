#include "mainscreen/FeatureButtons.h"
#include "mainscreen/MainScreenTest.h"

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
  BagController::AddItem(EAddWay::GuideLimit, BagController::id_SOURCE_STAR, 7);
  EXPECT_FALSE(IsShown(view.BtnMap) || view.dock->IsActive());
  EXPECT_TRUE(IsShown(view.btnSetting) && IsShown(view.btnMenu));
  BagController::AddItem(EAddWay::GuideLimit, BagController::id_SOURCE_STAR, 1);
  EXPECT_TRUE(IsShown(view.BtnMap) && view.dock->IsActive());
  EXPECT_TRUE(view.BtnMapGuide->IsActive());
  Tap(view.BtnMap);
  EXPECT_FALSE(view.BtnMapGuide->IsActive());
}

}  // namespace
}  // namespace Nuvor::Game
