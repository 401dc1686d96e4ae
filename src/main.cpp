#include <string>
#include <vector>

#include "assets/LoaderMgr.h"
#include "building/FurnishedScene.h"
#include "core/Welcome.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/app/RegisterEngine.h"
#include "engine/render/Atlas.h"
#include "engine/text/Font.h"
#include "foundation/Foundation.h"
#include "foundation/ULogger.h"

namespace {

using namespace Engine;

// Atlases of the interface and of the scene lie in folders of their own.
void LoadAtlas(const std::string& name) {
  const std::string inInterface = "UI/Atlas/SpriteAtlas/" + name;
  Assets::LoadLater<Atlas>(Assets::Exists(inInterface) ? inInterface : "Atlas/" + name, {});
}

void StartGame() {
  Nuvor::Framework::Foundation::Start();
  Nuvor::Framework::LoaderMgr::Start();
  Atlas::SetWanted(LoadAtlas);
  Font::SetDefault(Assets::Load<Font>("UI/Font/font_entry"));
  Nuvor::Game::Welcome::Show();
}

}  // namespace

int main(int argc, char** argv) {
  RegisterEngineClasses();
  Nuvor::Framework::Foundation::RegisterClasses();
  Nuvor::Game::Welcome::RegisterClasses();

  const std::vector<std::string> arguments(argv + 1, argv + argc);
  const StartOptions options{.title = "Domvale"};
  if (!arguments.empty() && arguments[0].starts_with("--drive")) {
    Nuvor::FirmWare::ULogger::LogLv = Nuvor::FirmWare::ULogger::LogLevel::WARN;
    Nuvor::Game::FurnishedScene::AddDriverStep();
    return Driver::Run({.options = options, .start = StartGame}, arguments);
  }
  if (!Application::Open(options)) return 1;
  StartGame();
  Application::Run();
  Application::Close();
  return 0;
}
