/*
 * Gives tests of the interface a running engine without window or drawing. SetUp puts the loading
 * view into a package and calls Open, which starts the layers from the bottom up, builds the root
 * of the interface and lets a few frames pass. Tests then call Frames themselves, since loading
 * goes on only while frames run.
 */
#pragma once

#include <gmock/gmock.h>

#include "assets/loader/LoaderMgr.h"
#include "engine/app/Application.h"
#include "engine/app/RegisterEngine.h"
#include "engine/base/Log.h"
#include "engine/render/TownPackage.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "foundation/Foundation.h"
#include "foundation/log/ULogger.h"
#include "foundation/settings/DebugSetting.h"
#include "presentation/Presentation.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Framework {

// The game's interface without a game, undrawn, at 60 frames a second.
class ScreenTest : public testing::Test {
 protected:
  void SetUp() override {
    Engine::RegisterEngineClasses();
    package.Add("UI/View/UISystemLoadingView.xml",
                "<Template><Canvas name='Cover' box='fill'><Image name='Content' box='fill' with='Group'/>"
                "<Image name='loading'/></Canvas></Template>");
    Open();
  }
  void TearDown() override {
    // The listener holds this fixture, so it has to go before the fixture does.
    Engine::Log::SetListener({});
    FirmWare::ULogger::LogLv = FirmWare::ULogger::LogLevel::NONE;
    Engine::Application::Close();
  }

  void Open() {
    ASSERT_TRUE(Engine::Application::Open({.window = false,
                                           .draws = false,
                                           .packageFolder = package.Folder().string(),
                                           .dataFolder = (package.Folder() / "data").string()}));
    Foundation::Start();
    LoaderMgr::Start();
    Presentation::Start();
    Base::DebugSetting::Instance().frameTimeout = 0.5f;
    FirmWare::ULogger::LogLv = FirmWare::ULogger::LogLevel::WARN;
    // Keeps whatever is more than information, so a test can demand an empty log or count the
    // complaints.
    Engine::Log::SetListener([this](Engine::LogLevel level, std::string_view line) {
      if (level != Engine::LogLevel::Information) log.emplace_back(line);
    });
    // The root needs its canvas before the layers are put below it.
    Engine::Object::Create("#UIRoot")->Add<Engine::Canvas>();
    UIManager::InitLayerParent();
    Frames(3);
  }

  static void Frames(int count) {
    for (int i = 0; i < count; ++i) Engine::Application::Frame();
  }

  // Cover has to exist, as the result isn't checked for null.
  static bool IsLocked() { return Engine::Scene::FindInAll("#UIRoot/Cover")->IsActive(); }

  Engine::TownPackage package;
  std::vector<std::string> log;
};

}  // namespace Nuvor::Framework
