/*
 * Plays the loader frame by frame on a small package in a temporary folder and compares what the
 * loads report. Load() asks for a template, and its callback goes through Note(), which adds one
 * short entry to a string; Answers() hands that string over and empties it. Because a test calls
 * Frame() itself, it can tell an answer given at once from one that took frames. IsKept() finds
 * out from outside whether the loader still holds an asset.
 */
#include <filesystem>
#include <fstream>

#include "assets/LoaderMgr.h"
#include "engine/base/Background.h"
#include "foundation/DebugSetting.h"
#include "foundation/FoundationTest.h"

namespace Nuvor::Framework {
namespace {

using Base::AssetFrom, Engine::Asset, Engine::Object, Engine::Ref, Engine::Template;
using Channel = LoaderMgr::Channel;
using Priority = LoaderMgr::Priority;

class LoaderMgrTest : public FoundationTest {
 protected:
  // The files are written before the package is opened on their folder, and the loader is started
  // only after the foundation is set up.
  void SetUp() override {
    for (const char* name : {"Chair", "Desk", "Lamp"})
      Write(std::string("Model/") + name + ".xml", "<Template><Node name='Part'/></Template>");
    Write("Scene/Yard.xml", "<Template><Node name='@Scene_Root'/></Template>");
    Engine::Package::Open(folder);
    FoundationTest::SetUp();
    LoaderMgr::Start();
    // Far above the 0.02 of a usual Frame(), so frame length holds up no load unless a test lowers
    // this limit.
    Base::DebugSetting::Instance().frameTimeout = 0.5f;
  }
  // The folder goes last, once the package that reads from it is closed.
  void TearDown() override {
    FoundationTest::TearDown();
    Engine::Assets::Clear();
    Engine::Package::Close();
    std::filesystem::remove_all(folder);
  }
  void Write(const std::string& path, const std::string& text) {
    std::filesystem::create_directories((folder / path).parent_path());
    std::ofstream(folder / path) << text;
  }

  void Load(const std::string& path, Channel channel = Channel::UI, Priority priority = Priority::UI,
            AssetFrom from = AssetFrom::Resource, Engine::ScopeToken scope = {}) {
    LoaderMgr::LoadAsync<Template>(
        path, from, channel, priority, false,
        [this, path](LocalCode code, Asset<Template> asset) { Note(path, code, {asset}); }, scope);
  }
  // Writes the file name, the code and a sign for each asset: "Model/Chair" with code 0 and an
  // asset becomes "Chair:0+ ". A path without a slash stays whole, since npos + 1 is 0.
  void Note(const std::string& path, LocalCode code, const std::vector<Asset<Template>>& assets) {
    answers += path.substr(path.rfind('/') + 1) + ":" + std::to_string(static_cast<int>(code));
    for (const auto& asset : assets) answers += asset ? "+" : "-";
    answers += " ";
    // This reference keeps the asset alive in the engine, which is why IsKept() has to drop it
    // before it looks.
    last = assets.empty() ? nullptr : assets[0];
  }
  std::string Answers() { return std::exchange(answers, {}); }

  // The engine holds only what others hold, so this tells whether the loader does.
  bool IsKept(const std::string& path) {
    last = nullptr;
    Engine::Assets::DropUnused();
    // An asset that the loader holds is answered within this call, and any other has to wait for a
    // frame. The string must be empty beforehand, or an old answer would pass for this one.
    Load(path);
    const bool kept = !Answers().empty();
    if (!kept) LoaderMgr::ClearLoadingQueue({}, Channel::UI);
    // Throws away the answer that clearing the queue has just caused. The release below gives back
    // the hold that the trial load itself took, so asking changes nothing.
    Answers();
    if (kept) LoaderMgr::ReleaseAsset(path);
    last = nullptr;
    return kept;
  }

  static void Frame(double length = 0.02) {
    Engine::ClockControl::NextFrame(length);
    // Work in the background is finished and delivered inside the frame, so results do not depend
    // on how fast threads run.
    Engine::Background::Finish();
    Engine::Background::DeliverDone();
    Engine::Assets::FinishLoaded(1000);
    Engine::Life::StartNew();
    Engine::Life::FixedStep();
    Engine::Life::Frame();
    Engine::Life::DestroyDead();
    Engine::Assets::DropUnused();
  }

  // The process number keeps test programs that run side by side out of each other's folder.
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("loader" + std::to_string(getpid()));
  std::string answers;
  Asset<Template> last;
};

TEST_F(LoaderMgrTest, AnswersEachLoadOnce) {
  Load("");
  EXPECT_EQ(Answers(), ":65539- ");
  Load("Model/Chair.prefab");
  Load("Model/Chair.prefab");
  Load("Model/None.prefab");
  Load("Model/Chair.prefab", Channel::UI, Priority::UI, AssetFrom::Bundle);
  LoaderMgr::LoadAsync<Template>({"Model/Chair", "Model/None", "Model/Desk"}, AssetFrom::Resource,
                                 Channel::Scene, Priority::SCENE_DATA, false,
                                 [this](LocalCode code, auto assets) { Note("batch", code, assets); });
  EXPECT_EQ(Answers(), "");
  Frame();
  Frame();
  // The bundle load was asked for fourth but fails first. The batch answers once, with code 0
  // although its second path is missing, and lists its assets in the order of the paths.
  EXPECT_EQ(Answers(), "Chair.prefab:65539- Chair.prefab:0+ Chair.prefab:0+ None.prefab:65545- batch:0+-+ ");
  Load("Model/Chair.prefab");
  EXPECT_EQ(Answers(), "Chair.prefab:0+ ");
  EXPECT_THAT(Engine::Pending(), testing::IsEmpty());
}

TEST_F(LoaderMgrTest, LetsGoOfAnAssetWheneverItsLoadEnds) {
  const std::string path = "Model/Desk.prefab";
  Engine::Scope owner;
  const std::function<void()> mishaps[] = {
      [&] { LoaderMgr::ClearLoadingQueue({}, Channel::UI); },
      [&] { owner.End(); },
      [&] {
        for (int i = 0; i < 2; ++i) LoaderMgr::ReleaseAsset(path);
      },
  };
  // Tries each mishap after 0, 1, 2 and 3 frames, so it strikes while the load waits, while it
  // runs and after it has ended.
  for (int moment = 0; moment < 4; ++moment) {
    for (const auto& happen : mishaps) {
      owner.Renew();
      Load(path, Channel::UI, Priority::UI, AssetFrom::Resource, owner);
      for (int i = 0; i < moment; ++i) Frame();
      happen();
      for (int i = 0; i < 3; ++i) Frame();
      EXPECT_THAT(Engine::Pending(), testing::IsEmpty());
      // Only a load that ended well may have left a hold to give back. After the double release
      // this is one call too many, which must do no harm.
      if (Answers() == "Desk.prefab:0+ ") LoaderMgr::ReleaseAsset(path);
      EXPECT_FALSE(IsKept(path));
    }
  }
}

TEST_F(LoaderMgrTest, ClearsOnlyWhatWaitsAndMayGo) {
  Load("Model/Chair", Channel::UI, Priority::HERO);
  Load("Model/Desk", Channel::UI, Priority::TABLE);
  Load("Model/Lamp", Channel::Data, Priority::TABLE);
  // The flags are indexed by the value of Priority. HERO is spared, so of the two loads in the UI
  // channel only Desk is dropped; Lamp has the same priority as Desk but waits in another channel.
  std::vector<bool> spared(5);
  spared[static_cast<size_t>(Priority::HERO)] = true;
  LoaderMgr::ClearLoadingQueue(spared, Channel::UI);
  EXPECT_EQ(Answers(), "Desk:65537- ");
  Frame();
  Frame();
  EXPECT_EQ(Answers(), "Lamp:0+ Chair:0+ ");
}

TEST_F(LoaderMgrTest, StartsNothingAfterALongFrame) {
  // Frames of 0.02 are over this limit and those of 0.01 are under it, so three long frames bring
  // nothing and two short ones bring the chair.
  Base::DebugSetting::Instance().frameTimeout = 0.015f;
  Load("Model/Chair");
  for (int i = 0; i < 3; ++i) Frame(0.02);
  EXPECT_EQ(Answers(), "");
  for (int i = 0; i < 2; ++i) Frame(0.01);
  EXPECT_EQ(Answers(), "Chair:0+ ");
}

TEST_F(LoaderMgrTest, LastInstanceGivesItsTemplateBack) {
  const std::string path = "Model/Lamp.prefab";
  Load(path);
  Frame();
  Frame();
  const Ref<Object> room = Object::Create("Room");
  const Ref<Object> first = LoaderMgr::InstanceSync(last, room);
  const Ref<Object> second = LoaderMgr::InstanceSync(last);
  // Its template comes straight from the engine, so the loader has to destroy a copy for which it
  // holds nothing.
  const Ref<Object> stranger = LoaderMgr::InstanceSync(Engine::Assets::Load<Template>("Model/Chair"));
  // The answer of the first load must be gone before IsKept() takes a filled string as its sign.
  Answers();
  Frame();
  room->Destroy();
  LoaderMgr::DestorySync(stranger);
  Frame();
  EXPECT_FALSE(first);
  // first went with its room, but second still stands on the template, so the loader must keep it.
  EXPECT_TRUE(IsKept(path));
  LoaderMgr::DestorySync(second, 0.1f);
  LoaderMgr::DestorySync(second);
  // The template is free as soon as the last copy is given up, a frame before that copy is gone.
  // Giving it up twice, first with a delay, must count once.
  EXPECT_FALSE(IsKept(path));
  Frame();
  EXPECT_FALSE(second);
}

// "Yard" is found as "Scene/Yard.xml" without folder or ending. The missing "Street" must still
// answer, with a code of its own.
TEST_F(LoaderMgrTest, MakesScenesByTheirBareName) {
  std::string codes;
  for (const char* scene : {"Yard", "Street"}) {
    LoaderMgr::LoadSceneAsync(scene, AssetFrom::Resource, false,
                              [&](LocalCode code) { codes += std::to_string(static_cast<int>(code)) + " "; });
  }
  Frame();
  Frame();
  EXPECT_EQ(codes, "0 65545 ");
  ASSERT_TRUE(Engine::Scene::Find("Yard"));
  EXPECT_TRUE(Engine::Scene::Find("Yard")->FindRoot("@Scene_Root"));
}

}  // namespace
}  // namespace Nuvor::Framework
