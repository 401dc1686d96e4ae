#include <gtest/gtest.h>

#include "core/tables/TableRoot.h"
#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "foundation/settings/Setting.h"
#include "lessons/GuideStage.h"

namespace {

// Ends the program that a test has played, whatever it used of it: the next one begins as if it ran alone.
class CleanSlate final : public testing::EmptyTestEventListener {
  void OnTestEnd(const testing::TestInfo&) override {
    Engine::Application::Close();
    Nuvor::Base::OpenSettings::Reset();
    Nuvor::Game::GuideStage::Clear();
    Nuvor::Game::Tables::tTableRoot().Publish();
    Engine::ClockControl::Reset();
    Engine::ClockControl::SetZone("");
  }
};

[[maybe_unused]] const bool isListening = [] {
  testing::UnitTest::GetInstance()->listeners().Append(new CleanSlate);
  return true;
}();

}  // namespace
