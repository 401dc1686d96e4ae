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
  void SetUp() override {
    for (const char* name : {"Chair", "Desk", "Lamp"})
      Write(std::string("Model/") + name + ".xml", "<Node name='Part'/>");
    Write("Scene/Yard.xml", "<Scene><Node name='@Scene_Root'/></Scene>");
    Engine::Package::Open(folder);
    FoundationTest::SetUp();
    LoaderMgr::Start();
    Base::DebugSetting::Instance().frameTimeout = 0.5f;
  }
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
  void Note(const std::string& path, LocalCode code, const std::vector<Asset<Template>>& assets) {
    answers += path.substr(path.rfind('/') + 1) + ":" + std::to_string(static_cast<int>(code));
    for (const auto& asset : assets) answers += asset ? "+" : "-";
    answers += " ";
    last = assets.empty() ? nullptr : assets[0];
  }
  std::string Answers() { return std::exchange(answers, {}); }

  // The engine holds only what others hold, so this tells whether the loader does.
  bool IsKept(const std::string& path) {
    last = nullptr;
    Engine::Assets::DropUnused();
    Load(path);
    const bool kept = !Answers().empty();
    if (!kept) LoaderMgr::ClearLoadingQueue({}, Channel::UI);
    Answers();
    if (kept) LoaderMgr::ReleaseAsset(path);
    last = nullptr;
    return kept;
  }

  static void Frame(double length = 0.02) {
    Engine::ClockControl::NextFrame(length);
    Engine::Background::Finish();
    Engine::Background::DeliverDone();
    Engine::Assets::FinishLoaded(1000);
    Engine::Life::StartNew();
    Engine::Life::FixedStep();
    Engine::Life::Frame();
    Engine::Life::DestroyDead();
    Engine::Assets::DropUnused();
  }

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
  EXPECT_EQ(Answers(), "Chair.prefab:65539- Chair.prefab:0+ Chair.prefab:0+ None.prefab:65545- batch:0+-+ ");
  Load("Model/Chair.prefab");
  EXPECT_EQ(Answers(), "Chair.prefab:0+ ");
  EXPECT_THAT(Engine::Pending(), testing::IsEmpty());
}

}  // namespace
}  // namespace Nuvor::Framework
