/*
 * Runs the screen on which a new player picks or names the boss. Choosing a figure takes a default
 * name, while the name button goes through NameEntry; both ways meet in Begin. That stores the
 * choice, closes the clouds and only then exits the system, which leads to OnExited, where the
 * screen is cleared away and the finish event sent.
 */
#include "core/OpenSelectController.h"

#include "assets/loadingscreen/SplashManager.h"
#include "assets/loadingscreen/StartTexts.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/NameEntry.h"
#include "core/OpenSelectModel.h"
#include "core/events/FloorEvents.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/LanguageMatcher.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/loadingscreen/UIPatcherView.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/ui/GameExtension.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using namespace Framework;

namespace {

const SoundId music{13};

}  // namespace

void OpenSelectController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([](UIOpenSelectView&) {
    // Set along with the start of the music below, which is what IsOpenSelect() tells others.
    isOpenSelect = true;
    UIPatcherView::SetInitialProgressBar(100);
    GameAnalytics::NewBusinessEvent("login");
    NativeMgr::Current().NewUserEvent("select_people");
    AudioT::PlayMusic(music);
  });
}

void OpenSelectController::InitView(UIOpenSelectView& view) {
  constexpr float drift = 0.003f;
  // A handle of its own for the update below, which runs long after this call has returned.
  const Engine::Ref<Engine::RawImage> background = view.background;
  background->texture = SplashManager::LoadingBg();
  view.LoopAdaptor->fixedUpdate.Add([background] { GameExtension::BgRawImageUpdate(*background, drift); });
  // `boss` is captured by value, so each button keeps its own number, 0 or 1.
  for (int32_t boss = 0; boss < 2; ++boss)
    UIHelper::OnButton(view.btnSelect[static_cast<size_t>(boss)], [this, boss] { Choose(boss); });
  NameEntry::UseKeyboard(view.inputField);
  UIHelper::OnButton(view.btnName, [this] {
    // The text is read at the press, not when the view is set up.
    NameEntry::Check(screen->inputField->Text(), [this](const std::string& name) { Begin(name); });
  });
}

void OpenSelectController::Choose(int32_t bossId) {
  // The reported result is the reverse of the boss number: boss 0 sends "1", boss 1 sends "0".
  GameAnalytics::NewBusinessEvent("selective_sex", {{"result", bossId == 0 ? "1" : "0"}});
  NativeMgr::Current().NewUserEvent("people_sure");
  // Must come before Begin, which stores this number with the name.
  selectIndex = bossId;
  Begin(DefaultBossName(LanguageMatcher::SelectLan()));
}

void OpenSelectController::Begin(const std::string& bossName) {
  The<OpenSelectModel>().SetBossInfo(selectIndex, bossName);
  Engine::Preferences::FlushSoon();
  // The system is left from the callback, once the clouds are closed, so the player doesn't see
  // the screen go.
  SceneSwitch::DisplaySceneSwitchClose([] { ControllerManager::ExitSystem(SystemEntry::OpenSelect); });
}

// Also when the screen couldn't be shown: then the house comes at once, and the next start asks again.
void OpenSelectController::OnExited() {
  Controller::OnExited();
  NativeMgr::HideKeyBoard();
  screen.Close();
  // Has to come before the event: its listeners put up the house, and clearing the scene
  // afterwards would take that away again.
  SceneMgr::ClearScene();
  EventEmitter::Emit(OpenSelectFinishEvent());
}

std::string OpenSelectController::DefaultBossName(std::string_view language) {
  constexpr Framework::StartText name{"小萌", "Alex", "小萌", "小野", "도현", "ชนิดา", "Minh", "Adi"};
  return name.In(language);
}

// The template's body is in MakeFeature.h; code that sees only the declaration in Features.h links
// to this instance.
template std::shared_ptr<Controller> Features::NewController<OpenSelectController>();

}  // namespace Nuvor::Game
