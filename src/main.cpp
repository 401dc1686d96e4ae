/*
 * Starts the program, either as a game in a window or played by a script. Both ways go through
 * StartGame, which brings up the foundation, the loader and the presentation in that order, names
 * the stations of the start and then makes the first scene. The loading screen is one of these
 * stations and hands over through its callback when patching is done. main picks the way by the
 * arguments, and its result is the exit code.
 */
#include "foundation/boot/Main.h"

#include <cstdio>
#include <string>
#include <vector>

#include "assets/loader/LoaderMgr.h"
#include "assets/loadingscreen/SystemTips.h"
#include "assets/patcher/Patcher.h"
#include "assets/patcher/VersionHelper.h"
#include "core/Entry.h"
#include "core/Features.h"
#include "core/GamePlayer.h"
#include "desktop/Services.h"
#include "developer/DeveloperConsole.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/app/Window.h"
#include "engine/net/WebRequest.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/storage/Preferences.h"
#include "foundation/Foundation.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/PackageSetting.h"
#include "foundation/settings/SystemSetting.h"
#include "presentation/Presentation.h"
#include "presentation/loadingscreen/UIPatcherView.h"

namespace {

using namespace Engine;
using namespace Nuvor::Framework;
using Nuvor::FirmWare::ULogger;

void ShowLoadingScreen(std::function<void()> onFinish) {
  ULogger::Dbg(0, "FirmWare--->Android--->Release");
  ULogger::Dbg(0, "Firmware启动时间:{0}", TimerMgr::RealtimeSinceStartup());
  VersionHelper::PutInOrder();
  // The callbacks hold copies of onFinish, so they don't depend on this function still running
  // when they are called.
  LoaderMgr::Init([onFinish](LocalCode) {
    const Ref<UIPatcherView> screen = Scene::FindAnywhereInAll("UILoadingView")->Get<UIPatcherView>();
    Patcher::DoPatcher([onFinish](const auto&) { onFinish(); }, *screen);
  });
}

void StartGame() {
  Foundation::Start();
  LoaderMgr::Start();
  SystemTips::WatchPackage();
  WebRequest::SetAgent("Domvale/" + Nuvor::Base::PackageSetting::Instance().CurrentVersionName);
  Presentation::Start();
  Nuvor::Desktop::Services::Start();
  // Set before the first scene is made, so that the stations are known by the time its objects
  // exist.
  Main::SetStations({ShowLoadingScreen, Nuvor::Game::Entry::Start, [](const std::string& event) {
                       Nuvor::Game::NativeMgr::Current().NewUserEvent(event);
                     }});
  // Loaded before the scene is created: if it can't be, the player gets a message in place of an
  // empty scene.
  const auto scene = Assets::Load<Template>("Scene/First");
  if (!scene) return SystemTips::TellDamaged({});
  Scene::Create("First");
  scene->MakeAll();
}

int PlayByScript(const StartOptions& options, const std::vector<std::string>& arguments) {
  ULogger::LogLv = ULogger::LogLevel::WARN;
  Nuvor::Game::Features::AddSteps();
  const auto fill = [](const std::string& json) {
    Nuvor::Game::PlayerData::Prepare(Nuvor::Game::GamePlayer::playerId, json);
  };
  // Scripts play as if all lessons were learnt, but for those that want them.
  const auto start = [] {
    // Has to be set before StartGame, so that the game starts with the right choice about lessons.
    SystemSetting::Instance().UseGuide = !Preferences::Get("Lessons", "").empty();
    StartGame();
    // Nor do they count money, but for those that want to.
    if (Preferences::Get("PocketMoney", "").empty()) Nuvor::Desktop::Services::TakeNoMoney();
  };
  return Driver::Run({.options = options, .start = start, .fill = fill}, arguments);
}

}  // namespace

int main(int argc, char** argv) {
  Nuvor::Game::Entry::RegisterClasses();

  const std::vector<std::string> arguments(argv + 1, argv + argc);
  const StartOptions options{
      .title = "Domvale", .folderName = "domvale", .icon = "Packge/Splash/loading/icon"};
  // Comes before the check for unknown options, as the arguments after it belong to the Driver.
  if (!arguments.empty() && arguments[0].starts_with("--drive")) return PlayByScript(options, arguments);
  // Holds only when this is the sole argument. With another one after it, the program prints its
  // usage and returns 2.
  const bool isForDevelopers = arguments == std::vector<std::string>{"--developer"};
  if (!arguments.empty() && !isForDevelopers) {
    // Help that was asked for is a success and goes to the output with 0; a wrong option goes to
    // the error stream with 2.
    const bool isAsked = arguments[0] == "--help" || arguments[0] == "-h";
    std::fputs("Domvale has no options but --developer and --drive SCRIPT.\n", isAsked ? stdout : stderr);
    return isAsked ? 0 : 2;
  }
  if (!Application::Open(options)) return 1;
  StartGame();
  // After StartGame, since the services have to be started before they can be told to take no
  // money.
  if (isForDevelopers) {
    Nuvor::Desktop::Services::TakeNoMoney();
    Nuvor::Game::DeveloperConsole::Start();
  }
  Application::Run();
  Application::Close();
  return 0;
}
