/*
 * Sends one Shop controller through opening, pausing and closing, and reads from heard which calls
 * got through. Calls that do not fit the present state leave no trace there, and a system without
 * a controller does not open.
 */
#include <gtest/gtest.h>

#include "core/events/WalletEvents.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"

namespace Nuvor::Game {
namespace {

struct Shop : Controller {
  std::string heard;
  void OnRegisterPersistentEvent() override { Framework::EventEmitter::Register<&Shop::OnTips>(this); }
  void OnStartup(int32_t param) override {
    Controller::OnStartup(param);
    heard += "open" + std::to_string(param) + " ";
  }
  void OnLogicPause(bool isPause) override { heard += isPause ? "pause " : "resume "; }
  void OnExited() override {
    Controller::OnExited();
    heard += "exit ";
  }
  void OnTips(TipsEvent& tips) { heard += tips.Param.Content + " "; }
};

TEST(ControllerManager, OpensPausesAndClosesOnlyWhatItCan) {
  const auto shop = std::make_shared<Shop>();
  ControllerManager::RegisterController(SystemEntry::Shop, shop);
  ControllerManager::ExitSystem(SystemEntry::Shop);
  ControllerManager::OpenSystem(SystemEntry::Shop, 3);
  // The shop is already open, so the 4 does not reach OnStartup and heard shows open3 alone.
  ControllerManager::OpenSystem(SystemEntry::Shop, 4);
  ControllerManager::OpenSystem(SystemEntry::LoginModule);
  ControllerManager::PauseAllSystem(true);
  // A system that is already paused hears no second "pause".
  ControllerManager::PauseAllSystem(true);
  ControllerManager::PauseSystem(SystemEntry::Shop, false);
  Framework::EventEmitter::Emit(TipsEvent{.Param = {.Content = "tip"}});
  EXPECT_TRUE(ControllerManager::SystemIsOpened(SystemEntry::Shop));
  EXPECT_FALSE(ControllerManager::SystemIsOpened(SystemEntry::LoginModule));
  ControllerManager::ExitSystem(SystemEntry::Shop);
  EXPECT_EQ(shop->heard, "open3 pause resume tip exit ");
  // The manager and the emitter are shared state that would outlast this test, and a handler bound
  // to shop was registered with the emitter.
  ControllerManager::Clear();
  Framework::EventEmitter::Clear();
}

}  // namespace
}  // namespace Nuvor::Game
