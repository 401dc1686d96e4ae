/*
 * Builds the scenes once from the content folder, which is looked up in the working directory, and
 * adds a minimal rig, a skin and atlases that give sizes but no pixels. One test runs the checks
 * over the unchanged buildings and expects no problem. The other breaks the first building in one
 * place at a time and expects the matching check to say so. The package on disk is shared by the
 * suite, while its content is read anew for each test.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "assets/loader/LoaderMgr.h"
#include "builder/check/scenes/SceneFacts.h"
#include "builder/copy/Copy.h"
#include "builder/scenes/Scenes.h"
#include "engine/app/RegisterEngine.h"
#include "engine/assets/Package.h"
#include "engine/base/Log.h"
#include "engine/physics/Area.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Scene.h"
#include "presentation/text/LanguageData.h"

namespace Builder {
namespace {

namespace fs = std::filesystem;
using namespace Engine;
using Nuvor::Framework::LanguageData, Nuvor::Framework::LoaderMgr;
using ::testing::Contains;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

// The pictures that these tests measure, without their pixels.
constexpr const char* atlases[][2] = {{"scene", R"(
  <Sprite name="street" native="130 545" pivot="0 1"/>
  <Sprite name="column" native="109 229" pivot="0.5 0"/>
  <Sprite name="core-gate-open" native="118 336" pivot="0 0"/>
  <Sprite name="gate-leaf" native="38 163" pivot="0 0"/>)"},
                                      {"traffic", R"(
  <Sprite name="bus" native="355 177" pivot="0.5 0"/>)"},
                                      {"furniture", R"(
  <Sprite name="103104_1" native="101 89" pivot="0.5 0"/>)"},
                                      {"backdrop", R"(
  <Sprite name="sky-day" native="16 400" pivot="0 0"/>
  <Sprite name="lawn" native="130 130" pivot="0 1"/>)"}};

// The game's own buildings, laid out anew.
class ScenesTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    RegisterEngineClasses();
    Log::SetLevel(LogLevel::Error);  // most pictures are missing
    root = fs::path(testing::TempDir()) / ("scenes_test_" + std::to_string(getpid()));
    // Only scenes and copies are planned, not pictures, so the atlases that the checks measure are
    // written separately below.
    ASSERT_EQ(
        BuildPackage({"content", root / "package", root / "stamp.json"}, {PlanScenes, PlanCopies}).failed, 0);
    fs::create_directories(root / "package/Atlas");
    fs::create_directories(root / "package/Model/figure");
    std::ofstream(root / "package/Model/figure/person.rig") << "<Rig><Bone name='hip'/></Rig>";
    std::ofstream(root / "package/Model/figure/emp07.skin") << "<Skin rig='Model/figure/person'/>";
    for (const auto& [name, sprites] : atlases) {
      // A zero byte and something behind it follow the text, as in a built atlas, where the pixels
      // come there.
      std::ofstream(root / "package/Atlas" / (std::string(name) + ".spriteatlas"))
          << "<Atlas name='" << name << "'>" << sprites << "</Atlas>" << '\0' << "nobody looks at them";
    }
  }
  static void TearDownTestSuite() {
    // Labels have asked for their texts.
    LoaderMgr::ClearLoadingQueue({}, LoaderMgr::Channel::Data);
    LanguageData::Clear();
    Scene::Clear();
    // The level is shared by the whole program and would otherwise stay at Error for later suites.
    Log::SetLevel(LogLevel::Information);
    Package::Close();
    fs::remove_all(root);
  }

  // gtest makes a new fixture for each test, so a test may change its content, as the first one
  // does, without the next seeing it.
  ScenesTest() { content = ReadContent("content", root / "package", unread); }

  inline static fs::path root;
  // Takes the problems met while reading, so that they don't mix with those a check reports.
  Problems unread;
  Content content;
};

TEST_F(ScenesTest, AllBuildingsKeepToTheRules) {
  // An empty list would pass the checks below, so the number of buildings is settled first.
  ASSERT_EQ(content.scenes.size(), 5u);
  content.atlases.clear();  // they hold only a few pictures here
  Problems problems;
  CheckScenes(content, problems);
  CheckGeometry(content, problems);
  EXPECT_THAT(problems.Lines(), IsEmpty());
}

Object& Find(SceneFacts& scene, const char* path) { return *scene.root->Find(path); }

void Move(SceneFacts& scene, const char* path, Vector3 way) {
  Object& object = Find(scene, path);
  object.SetPosition(object.Position() + way);
}

// Each breaks the first building's scene in one place.
TEST_F(ScenesTest, SaysWhatIsWrongWithAScene) {
  // Each case pairs a change with the one check that must notice it and a part of the line it must
  // report; other lines may stand beside it. CheckWays compares places exactly: in the first case
  // a seat moves by a single float step towards 0, and its way is no longer found.
  const struct {
    void (*break_)(SceneFacts& scene);
    void (*check)(const SceneFacts& scene, Problems& problems);
    std::string problem;
  } cases[] = {
      {[](SceneFacts& s) { s.rooms[0].seats[0].place.x = std::nextafter(s.rooms[0].seats[0].place.x, 0.0f); },
       CheckWays, "there is no way Office_1 from -3.3"},
      {[](SceneFacts& s) {
         Move(s, "StaticScene/TakeOutRack/Floor1/Rack/TakePos/Pos2", {0, 0.1f, 0});
       },
       CheckWays, "there is no way TakeOutRackToOffice_1 from -1.8"},
      {[](SceneFacts& s) { s.routes.listPathNode[s.routes.listCircleIndex[2]].pathInfo.path.pop_back(); },
       CheckWays, "Circle3 ends at"},
      {[](SceneFacts& s) { s.rooms[0].pieces[0]->Find("model/Front")->Get<Picture>()->order = 1; },
       CheckOrder,
       "Office_1: 103104_0/std/desk/model/Front stands before somebody at work, but is drawn behind"},
      {[](SceneFacts& s) {
         Move(s, "StaticScene/Rooms/Toilet_102/furniture/103141_0", {0, 0.3f, 0});
       },
       CheckOrder, "has the depth 0.104"},
      {[](SceneFacts& s) {
         Move(s, "StaticScene/Rooms/Office_2/furniture/103104_1", {0.5f, 0, 0});
       },
       CheckSpace, "Office_2: 103104_1 and 103104_2 stand in the same place"},
      {[](SceneFacts& s) {
         Move(s, "StaticScene/Rooms/Office_2/furniture/103104_0", {-2, 0, 0});
       },
       CheckSpace, "Office_2: 103104_0 stands in the wall"},
      {[](SceneFacts& s) {
         // Office_1 is blue already, so this puts two equal colours side by side.
         Find(s, "StaticScene/Houses/House1/Office_2/Room").Get<Picture>()->sprite =
             Sprite("scene/room-blue");
       },
       CheckHouses, "Office_1 and Office_2 are neighbours of the same colour"},
      {[](SceneFacts& s) {
         Move(s, "StaticScene/Rooms/Office_1", {0, -2, 0});
       },
       CheckView, "the camera jumps back after it showed Office_1"},
      {[](SceneFacts& s) {
         Move(s, "Dynamic/Ground/Lawn", {4, 0, 0});
       },
       CheckView, "nothing is drawn at"},
      {[](SceneFacts& s) {
         // A wider zone also reaches people who only walk by.
         Find(s, "StaticScene/Houses/House1/Core2/Lift/Zone").Get<BoxArea>()->area.x = 0.6f;
       },
       CheckZones, "opens StaticScene/Houses/House1/Core2/Lift in passing"},
      {[](SceneFacts& s) {
         // An extra last point far away lengthens the walk, and with it the seconds that
         // CheckTimes counts.
         s.routes.listPathNode[0].pathInfo.path.push_back({40, 4, 0});
       },
       CheckTimes, "seconds to Office_1"},
      {[](SceneFacts& s) {
         // Where it stood before, the column hid the place at which Visitor1 appears.
         Move(s, "Dynamic/Pavement/Column", {1, 0, 0});
       },
       CheckHiding, "Visitor1 appears in plain sight"},
  };
  // Loaded once and held through all cases, so the pictures can be measured while the scenes are
  // built and checked.
  std::vector<Asset<Atlas>> loaded;
  for (const auto& [name, sprites] : atlases)
    loaded.push_back(Assets::Load<Atlas>(std::string("Atlas/") + name));
  for (const auto& [break_, check, problem] : cases) {
    // Built anew for each case, so that no break is left over for the next.
    SceneFacts scene(content, content.tables.tRoomList.items[0]);
    break_(scene);
    Problems problems;
    check(scene, problems);
    EXPECT_THAT(problems.Lines(), Contains(HasSubstr(problem)));
  }
}

}  // namespace
}  // namespace Builder
