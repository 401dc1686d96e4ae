/*
 * Gives tests of the loader a package in a temporary folder and the means to watch loads. Load()
 * starts one, Frame() moves the whole application on, and Note() collects the answers in a string
 * that Answers() returns and empties. Derived fixtures call SetUp() first and then put their own
 * package over this one.
 */
#pragma once

#include <filesystem>
#include <fstream>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/Background.h"
#include "foundation/FoundationTest.h"
#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Framework {

// A package of three templates and a scene, loaded frame by frame.
class LoaderTest : public FoundationTest {
 protected:
  using AssetFrom = Base::AssetFrom;
  using Template = Engine::Template;
  using Channel = LoaderMgr::Channel;
  using Priority = LoaderMgr::Priority;

  void SetUp() override {
    for (const char* name : {"Chair", "Desk", "Lamp"})
      Write(std::string("Model/") + name + ".xml", "<Template><Node name='Part'/></Template>");
    Write("Scene/Yard.xml", "<Template><Node name='@Scene_Root'/></Template>");
    Engine::Package::Open(folder);
    FoundationTest::SetUp();
    LoaderMgr::Start();
    // Well over the default frame of 0.02, so that the length of a frame does not hold loads back.
    Base::DebugSetting::Instance().frameTimeout = 0.5f;
  }
  void TearDown() override {
    FoundationTest::TearDown();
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
        [this, path](LocalCode code, Engine::Asset<Template> asset) { Note(path, code, {asset}); }, scope);
  }
  void Note(const std::string& path, LocalCode code, const std::vector<Engine::Asset<Template>>& assets) {
    // "Model/Desk.prefab" with code 0 and an asset gives "Desk.prefab:0+ "; without an asset the
    // sign is "-".
    answers += path.substr(path.rfind('/') + 1) + ":" + std::to_string(static_cast<int>(code));
    for (const auto& asset : assets) answers += asset ? "+" : "-";
    answers += " ";
    last = assets.empty() ? nullptr : assets[0];
  }
  std::string Answers() { return std::exchange(answers, {}); }

  // The engine holds only what others hold, so this tells whether the loader does.
  bool IsKept(const std::string& path) {
    // The fixture's own reference would keep the asset alive and spoil the result.
    last = nullptr;
    Engine::Assets::DropUnused();
    Load(path);
    // Only a held asset is answered without a frame, so call this with no answers left over from
    // before. The trial load is then undone, by a release or by clearing the UI queue.
    const bool kept = !Answers().empty();
    if (!kept) LoaderMgr::ClearLoadingQueue({}, Channel::UI);
    Answers();
    if (kept) LoaderMgr::ReleaseAsset(path);
    last = nullptr;
    return kept;
  }

  static void Frame(double length = 0.02) { Engine::Application::Frame(length); }

  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("loader" + std::to_string(getpid()));
  std::string answers;
  Engine::Asset<Template> last;
};

}  // namespace Nuvor::Framework
