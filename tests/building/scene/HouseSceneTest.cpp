/*
 * Sends the events for entering and leaving a house and checks the model in the scene, the state
 * of the House system and the place and size of the view. A small package supplies the models, and
 * HouseScene, once registered, reacts to the events. Entering takes several frames because the
 * model has to load, while the tests look at the results of leaving without running another frame.
 */
#include "assets/loader/LoaderMgr.h"
#include "building/camera/Camera2DFollow.h"
#include "building/scene/HouseScene.h"
#include "core/PlayerTest.h"
#include "core/events/CityEvents.h"
#include "engine/app/RegisterEngine.h"
#include "engine/assets/LoadedAssets.h"
#include "engine/render/TownPackage.h"
#include "foundation/settings/DebugSetting.h"
#include "foundation/systems/ControllerManager.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

using namespace Engine;
using Framework::EventEmitter;

class HouseSceneTest : public PlayerTest {
 protected:
  void SetUp() override {
    RegisterEngineClasses();
    package.Add("Model/building/Cottage.xml",
                "<Template><Node name='Cottage' at='100 0 0'><Node name='Focus' at='1 2 0'/>"
                "<BoxArea name='MoveBounds' area='4 4'/></Node></Template>");
    PlayerTest::SetUp();
    Base::DebugSetting::Instance().frameTimeout = 0.5f;
    // A plain controller stands for the House system, so that the tests can ask whether it was
    // opened.
    ControllerManager::RegisterController(SystemEntry::House, std::make_shared<Controller>());
    camera->Owner().Add<Camera2DFollow>();
    // The town view begins without an area; the Cottage brings its own in MoveBounds.
    Object::Create("Move", camera->Owner())->Add<Camera2DMove>()->Begin(target, nullptr);
    scene.Register();
  }
  void TearDown() override {
    ControllerManager::Clear();
    PlayerTest::TearDown();
  }

  void Enter(const std::string& name) {
    EventEmitter::Emit(
        Click2HouseEvent{.houseName = name, .system = static_cast<int32_t>(SystemEntry::House)});
    // Pending loads are finished before each frame, which gives the steps of entering five frames
    // to follow one another.
    for (int i = 0; i < 5; ++i) {
      FinishLoading();
      Frame(0.02);
    }
  }
  static Ref<Object> House() { return The<PropertyModel>().houseRoot; }

  TownPackage package;
  Ref<Camera> camera = Object::Create("Camera")->Add<Camera>();
  Ref<Object> target = Object::Create("Target");
  // Declared last and so destroyed first, while the camera, the target and the package still
  // exist.
  HouseScene scene;
};

TEST_F(HouseSceneTest, ViewGoesToTheHouseAndBack) {
  Enter("Palace");
  // The package has no model of this name, so no house appears and the system must not stay open.
  EXPECT_FALSE(House());
  EXPECT_FALSE(ControllerManager::SystemIsOpened(SystemEntry::House));

  Enter("Cottage");
  ASSERT_TRUE(House());
  EXPECT_TRUE(ControllerManager::SystemIsOpened(SystemEntry::House));
  // The focus lies at (1, 2) within a house at x = 100, which makes 101 and 2 in the world.
  EXPECT_EQ(target->Position(), Vector3(101, 2, 0));

  EventEmitter::Emit(ExitHouseEvent{.houseName = "Cottage"});
  camera->Owner().Get<Camera2DFollow>()->Mover()->ResumeBounds();
  EXPECT_FALSE(House());
  EXPECT_EQ(target->Position(), Vector3(0));
}

TEST_F(HouseSceneTest, NothingIsLeftOfAHouseThatCannotBeShown) {
  package.Add("Atlas/homes.spriteatlas", "<Atlas name='homes'/>");
  target->SetPosition({3, 4, 0});
  Enter("Palace");
  camera->Owner().Get<Camera2DFollow>()->Mover()->ResumeBounds();
  EXPECT_EQ(target->Position(), Vector3(3, 4, 0));
  // Drops what nobody holds any more; an atlas still listed afterwards would have been kept by the
  // failed entry.
  Assets::DropUnused();
  EXPECT_THAT(LoadedAssets(), testing::Not(testing::Contains(testing::HasSubstr("homes"))));
}

TEST_F(HouseSceneTest, ViewKeepsItsSizeInAHouseThatNamesNoPlaceToLookAt) {
  package.Add("Model/building/Shed.xml", "<Template><Node name='Shed'/></Template>");
  // Set before entering, so that a size changed on the way in or not restored on the way out would
  // show.
  camera->halfHeight = 12;
  Enter("Shed");
  ASSERT_TRUE(House());
  EventEmitter::Emit(ExitHouseEvent{.houseName = "Shed"});
  EXPECT_EQ(camera->halfHeight, 12);
}

}  // namespace
}  // namespace Nuvor::Game
