/*
 * Shows the loading screen while the game is updated and started. Init puts up the pictures and
 * lets the start go on after a short pause. OnStageChange then tells the stage, and each fixed
 * step scrolls the background, moves the bar towards its target, watches for a start that stands
 * still and closes the screen when all is nearly full. Progress and the bar's visibility belong to
 * the whole file, so the static setters need no screen. Questions about updates pass the player's
 * choice to a callback, restart the game or end it.
 */
#include "presentation/loadingscreen/UIPatcherView.h"

#include <algorithm>

#include "assets/http/PackageWebConfig.h"
#include "assets/loader/LoaderMgr.h"
#include "assets/loadingscreen/SplashManager.h"
#include "assets/loadingscreen/StartTexts.h"
#include "assets/loadingscreen/SystemTips.h"
#include "assets/patcher/VersionHelper.h"
#include "engine/app/Browser.h"
#include "engine/base/TextFormat.h"
#include "engine/render/TextureArrays.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HitTest.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/PackageSetting.h"
#include "presentation/audio/AudioT.h"
#include "presentation/ui/GameExtension.h"

namespace Nuvor::Framework {
namespace {

constexpr double pause = 0.2;         // seconds before the start goes on
constexpr float barStep = 0.02f;      // of the whole bar
constexpr float scrollStep = 0.003f;  // of the picture
constexpr float nearlyFull = 0.95f;
constexpr double patience = 30;  // seconds

// The tables of sounds come later than this one.
constexpr const char* hello = "Sound/hello.ogg";
constexpr double signFalls = 0.2;  // seconds
const Game::SoundId busArrives{74};

float progress = 0;
bool showsProgress = true;

// A missing picture leaves no white area.
void Show(Engine::Ref<Engine::Image> image, const Engine::Sprite& sprite) {
  image->sprite = sprite;
  // Without a sprite the image is switched off, not left blank.
  image->SetEnabled(static_cast<bool>(sprite));
  image->SetNativeSize();
}

}  // namespace

void UIPatcherView::RegisterClasses() { Engine::Classes::Add<UIPatcherView>("UIPatcherView"); }

// Takes 0 to 100 and keeps 0 to 1, so 95 becomes 0.95, which is just enough for the screen to
// close.
void UIPatcherView::SetInitialProgressBar(float percent) { progress = percent / 100; }
float UIPatcherView::InitialProgressBar() { return progress; }
void UIPatcherView::SetShowProgressBar(bool show) { showsProgress = show; }

void UIPatcherView::OnCreated() {
  // These outlive a screen, so a new one starts afresh. Whatever was set before it was created is
  // lost here.
  progress = 0;
  showsProgress = true;
}

void UIPatcherView::Init(std::function<void()> callback) {
  Game::NativeMgr::Current().NewUserEvent("loading_start");
  Game::GameAnalytics::NewBusinessEvent("init", {{"success", "0"}});
  const SplashManager::Pictures& pictures = SplashManager::Loaded();
  background->texture = pictures.LoadingBg;
  filling->sprite = pictures.LoadingTopSprite;
  Show(logo, pictures.LogoSprite);
  Show(healthNotice, pictures.HealthTextSprite);
  Show(ageButton->Get<Engine::Image>(), pictures.AgeIconSprite);
  ageButton->Get<FirmWare::EventAdaptor>()->onPointerClick.Add(
      [] { EventEmitter::Emit(Game::SDKAgeInfoEvent()); });
  // The age notice is shown on this channel only.
  ageButton->SetActive(Base::PackageSetting::Instance().Channel == Base::Channel::China);
  FirmWare::ULogger::Dbg(0, "启动时间:{0}加载页初始化", TimerMgr::RealtimeSinceStartup());
  if (Game::AudioT::WereEffectsOn()) {
    TimerMgr::StartTimeTick(signFalls, [screen = Engine::Ref(this)](TickInfoBase&) {
      // The screen may have closed before the time is up; then the greeting is left out.
      if (screen) AudioManager::PlaySound(hello, AudioChannel::Ui);
    });
  }
  // When the pictures show, nobody minds that a frame takes longer.
  TimerMgr::StartFrameTick(2, [](TickInfoBase&) { Engine::ReserveTextures(); });
  TimerMgr::StartTimeTick(pause, [callback = std::move(callback)](TickInfoBase&) { callback(); });
}

// Each stage fills the bar from the start, so the steps of the stage before don't count.
void UIPatcherView::OnStageChange(Patcher::Stage newStage) {
  stage = newStage;
  shown = 0;
  bar->SetValue(0);
}

// Fixed steps keep the movement even, whatever the frames are like.
void UIPatcherView::OnFixedStep() {
  Game::GameExtension::BgRawImageUpdate(*background, scrollStep);
  content->SetActive(showsProgress);
  const std::optional<float> target = GetProgressBar();
  // Without a target there is nothing to measure, and the bar is hidden.
  bar->Owner().SetActive(target.has_value());
  WatchOverStart();
  // Once everything is there nobody should wait for the bar.
  for (int step = 0; target && step < (*target == 1 ? 2 : 1); ++step) MoveBar(*target);
  // Both must be nearly full: progress may already be 1 while the bar still climbs. At two steps
  // of 0.02 each time, an empty bar needs 24 fixed steps to pass 0.95. Closing destroys the
  // screen, so it comes last.
  if (stage == Patcher::Stage::UpdateCompleted && progress >= nearlyFull && bar->Value() >= nearlyFull)
    Close();
}

std::optional<float> UIPatcherView::GetProgressBar() const {
  if (stage == Patcher::Stage::UpdateCompleted) return progress;
  const auto& brief = Patcher::VerBrief();
  // A size of 0 can't be divided by, so there is no bar then. Otherwise 30 loaded of 120 gives
  // 0.25.
  if (stage != Patcher::Stage::UpdateSource || brief->PatcherSize == 0) return std::nullopt;
  return std::min(1.0f, static_cast<float>(brief->DownSize()) / static_cast<float>(brief->PatcherSize));
}

// Climbs step by step, but falls at once. It rests one step above the target.
void UIPatcherView::MoveBar(float target) {
  if (shown == target) return;
  // With a target of 0.5, 0.49 becomes 0.51 and then 0.52, where it stays. If the target drops to
  // 0.2, the next step gives 0.22.
  shown = std::min(shown, target) + barStep;
  bar->SetValue(shown);
}

// Standing still is fine while a dialog waits for the player. Downloads look after themselves.
void UIPatcherView::WatchOverStart() {
  const double now = TimerMgr::RealtimeSinceStartup();
  // Whatever is hit in the middle of the screen tells whether something else covers this one.
  const Engine::Object* const inFront = Engine::HitTest::First(Engine::Canvas::ScreenPixels() / 2.0f);
  const bool isStarting = stage != Patcher::Stage::CheckUpdate && stage != Patcher::Stage::UpdateSource;
  // Each of these starts the 30 seconds anew: progress that moved, a stage that only checks or
  // downloads, or something else in front. A tip that covers the middle thus keeps the next from
  // being shown at every step.
  if (progress != lastProgress || !isStarting || !inFront || !inFront->IsBelow(Owner())) {
    lastProgress = progress;
    movedAt = now;
  }
  if (now - movedAt < patience) return;
  const Engine::Ref<UIPatcherView> screen = this;
  // The answer comes later, when the screen may have closed because the start went on after all.
  // Then the game must not quit.
  const auto quit = [screen] {
    if (screen) Game::NativeMgr::Exit(false);
  };
  SystemTips::ShowTips("Domvale", StartTexts::notReady, StartTexts::quit, quit);
}

// --- What the player must know or decide about an update

namespace {

std::string WithSize(const std::string& text) {
  return Engine::Format(text,
                        VersionHelper::SizeFormat(static_cast<uint64_t>(Patcher::VerBrief()->PatcherSize)));
}

void Quit() { Game::NativeMgr::Exit(false); }

void Restart() {
  // Where the platform can't restart the game, it at least ends, so the player can open it again.
  if (!Game::NativeMgr::Current().RestartGame()) Quit();
}

}  // namespace

// There is no way to play on without this update: the callback hears only of consent, and refusing
// ends the game.
void UIPatcherView::OnForeceUpdate(Code callback) {
  SystemTips::Ask(
      "Domvale", WithSize(StartTexts::forced), StartTexts::update,
      [callback] { callback(LocalCode::SUCCESS); }, StartTexts::quit, &Quit);
}

// Here refusal is an answer too, given as CANCELED, and the start can go on with what is
// installed.
void UIPatcherView::OnNotForceUpdate(Code callback) {
  SystemTips::Ask(
      "Domvale", WithSize(StartTexts::offered), StartTexts::update,
      [callback] { callback(LocalCode::SUCCESS); }, StartTexts::playOn,
      [callback] { callback(LocalCode::CANCELED); });
}

void UIPatcherView::OnPkgOutOfDate() {
  FirmWare::ULogger::Error(0, "需要更换底包");
  const std::string page = PackageWebConfig::Data().changeBasePacketDumpUrl;
  // With no page to send the player to, quitting is the only choice offered.
  if (page.empty()) return SystemTips::ShowTips("Domvale", StartTexts::tooOld, StartTexts::quit, &Quit);
  const auto open = [page] {
    Engine::OpenPage(page);
    Quit();
  };
  SystemTips::Ask("Domvale", StartTexts::tooOld, StartTexts::getNew, open, StartTexts::quit, &Quit);
}

void UIPatcherView::OnUpdateNeedRestart() {
  SystemTips::ShowTips("Domvale", StartTexts::installed, StartTexts::restart, &Restart);
}

// The callback gets (true, false) for another try and (false, true) for playing on without the
// update. The same two choices are given when room is lacking; only the words differ.
void UIPatcherView::OnUpdateFaild(std::function<void(bool, bool)> callback) {
  const bool lacksRoom = Patcher::VerBrief()->lacksRoom;
  SystemTips::Ask(
      "Domvale", lacksRoom ? StartTexts::lacksRoom : StartTexts::failed,
      lacksRoom ? StartTexts::tryAgain : StartTexts::connectAgain, [callback] { callback(true, false); },
      StartTexts::playOn, [callback] { callback(false, true); });
}

void UIPatcherView::Close() {
  Game::GameAnalytics::NewBusinessEvent("init", {{"success", "1"}});
  Game::AudioT::PlayGeneralAudio(busArrives);
  SplashManager::Clear();
  LoaderMgr::ClearCache(LoaderMgr::ClearFlag::All);
  Owner().Destroy();
}

}  // namespace Nuvor::Framework
