#pragma once

#include <gmock/gmock.h>

#include "engine/app/Application.h"
#include "engine/app/NativeCalls.h"
#include "engine/assets/Assets.h"
#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Routine.h"
#include "engine/scene/Life.h"
#include "engine/scene/Scene.h"
#include "foundation/Foundation.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

// The services in a program that lives only for one test. Frames last as long as the test wants.
class FoundationTest : public testing::Test {
 protected:
  void SetUp() override {
    Engine::ClockControl::Reset();
    Foundation::Start();
    FirmWare::ULogger::LogLv = FirmWare::ULogger::LogLevel::WARN;
    Engine::Log::SetListener([this](Engine::LogLevel, std::string_view line) { log.emplace_back(line); });
  }
  void TearDown() override {
    Engine::Scene::Clear();
    Engine::NativeCalls::Clear();
    Engine::Log::SetListener({});
    FirmWare::ULogger::LogLv = FirmWare::ULogger::LogLevel::NONE;
  }

  static void Frame(double length = 0.25) { Engine::Application::Frame(length); }

  // All that is being loaded in the background arrives.
  static void FinishLoading() {
    Engine::Background::Finish();
    Engine::Background::DeliverDone();
    Engine::Assets::FinishLoaded(1000);
    Engine::Life::FixedStep();
  }

  // What callbacks leave in `heard`, with a blank after each frame.
  std::string HeardIn(int frames) {
    for (int i = 0; i < frames; ++i) {
      Frame();
      heard += ' ';
    }
    return std::exchange(heard, {});
  }

  std::string heard;
  std::vector<std::string> log;
};

}  // namespace Nuvor::Framework
