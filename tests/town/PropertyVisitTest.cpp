/*
 * Checks the celebration after a purchase: the screens are hidden, a scene plays, then the screens
 * return and the callback runs. The fixture supplies a half-second scene, a house and its root
 * object. The tests end the celebration by its own time, by a missing scene and by leaving early.
 */
#include "engine/ui/Group.h"
#include "mainscreen/MainScreenTest.h"
#include "town/PropertyModel.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {
namespace {

class PropertyVisitTest : public MainScreenTest {
 protected:
  void SetUp() override {
    package.Add("Scene/Clips/Feast.clips", "<Clips><Clip name='feast' length='0.5'/></Clips>");
    package.Add("Model/Timeline/Feast.xml",
                "<Template><ClipPlayer name='Feast' clips='Scene/Clips/Feast' autoPlay='false'/></Template>");
    MainScreenTest::SetUp();
    Tables::tProperty house;
    house.id = 7;
    Table<Tables::tProperty>::Fill({.items = {house}});
    The<PropertyModel>().houseRoot = Engine::Object::Create("House");
    Engine::Object::Create("TimeLine", The<PropertyModel>().houseRoot);
  }
  void Celebrate(const std::string& scene) {
    visit.Begin(7, scene, [] {});
    Frames(10);
    visit.HideScreens();
    EXPECT_FALSE(AreScreensThere());
    visit.Celebrate([this] { ++finished; });
  }
  static bool AreScreensThere() {
    const auto group = Framework::UIManager::GetUILayerParent(eUILayerType::Default)->Get<Engine::Group>();
    // Hidden screens must let touches through, and visible ones must take them, so both values
    // have to change together.
    EXPECT_EQ(group->takesHits, group->alpha == 1);
    return group->takesHits;
  }

  PropertyVisit visit;
  int finished = 0;
};

TEST_F(PropertyVisitTest, ScreensComeBackAfterTheScene) {
  Celebrate("Feast");
  Frames(10);
  EXPECT_FALSE(AreScreensThere());
  Frames(30);
  EXPECT_TRUE(AreScreensThere());
  // The scene has already ended by itself, so this second report must not call back again.
  visit.Finish();
  EXPECT_EQ(finished, 1) << "once, whoever tells of the end";
}

TEST_F(PropertyVisitTest, AMissingSceneStopsNobody) {
  Celebrate("Lost");
  // No template has this name, so Celebrate finishes at once, without a single frame.
  EXPECT_TRUE(AreScreensThere());
  EXPECT_EQ(finished, 1);
}

TEST_F(PropertyVisitTest, WhoLeavesInTheMiddleHasTheScreensBack) {
  Celebrate("Feast");
  visit.End();
  EXPECT_TRUE(AreScreensThere());
  // As many frames as the whole scene takes in the first test: a visit that was left must not call
  // back later.
  Frames(40);
  EXPECT_EQ(finished, 0);
}

}  // namespace
}  // namespace Nuvor::Game
