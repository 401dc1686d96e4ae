/*
 * Runs the loading screen from its first picture until the game takes over. Init fills in the
 * pictures and lets the start go on a moment later; from then on the fixed step does the work. It
 * moves the background, picks what the bar has to show at this stage, watches for a start that
 * stands still, and closes the screen when all is nearly done. The progress of the start comes in
 * through static setters and is kept outside the view. The dialogs at the end turn the player's
 * answers into calls back to whoever runs the update.
 */
#include "assets/UIPatcherView.h"

#include <algorithm>

#include "assets/LoaderMgr.h"
#include "assets/PackageWebConfig.h"
#include "assets/SplashManager.h"
#include "assets/SystemTips.h"
#include "assets/VersionHelper.h"
#include "core/GameExtension.h"
#include "core/events/StartEvents.h"
#include "core/native/GameAnalytics.h"
#include "core/native/NativeMgr.h"
#include "engine/app/Browser.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HitTest.h"
#include "foundation/EventAdaptor.h"
#include "foundation/EventEmitter.h"
#include "foundation/PackageSetting.h"
#include "foundation/TimerMgr.h"
#include "foundation/ULogger.h"

namespace Nuvor::Framework {
namespace {

constexpr double pause = 0.2;         // seconds before the start goes on
constexpr float barStep = 0.02f;      // of the whole bar
constexpr float scrollStep = 0.003f;  // of the picture
constexpr float nearlyFull = 0.95f;
constexpr double patience = 30;  // seconds

// From 0 to 1, while the setter takes percent: 50 is kept as 0.5. It belongs to no view, so it can
// be set without having one at hand.
float progress = 0;
bool showsProgress = true;

// A missing picture leaves no white area.
void Show(Engine::Ref<Engine::Image> image, const Engine::Sprite& sprite) {
  image->sprite = sprite;
  image->SetEnabled(static_cast<bool>(sprite));
  image->SetNativeSize();
}

}  // namespace

void UIPatcherView::RegisterClasses() { Engine::Classes::Add<UIPatcherView>("UIPatcherView"); }

void UIPatcherView::SetInitialProgressBar(float percent) { progress = percent / 100; }
float UIPatcherView::InitialProgressBar() { return progress; }
void UIPatcherView::SetShowProgressBar(bool show) { showsProgress = show; }

void UIPatcherView::OnCreated() {
  // Both values outlive a screen, so a new one must not begin with what the last one left.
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
  ageButton->SetActive(Base::PackageSetting::Instance().Channel == Base::Channel::China);
  FirmWare::ULogger::Dbg(0, "启动时间:{0}加载页初始化", TimerMgr::RealtimeSinceStartup());
  // The caller gets control back first; the start goes on 0.2 seconds later.
  TimerMgr::StartTimeTick(pause, [callback = std::move(callback)](TickInfoBase&) { callback(); });
}

void UIPatcherView::OnStageChange(Patcher::Stage newStage) {
  stage = newStage;
  // The bar means something else at each stage, bytes or steps of the start, so it fills from zero
  // again.
  shown = 0;
  bar->SetValue(0);
}

// Fixed steps keep the movement even, whatever the frames are like.
void UIPatcherView::OnFixedStep() {
  Game::GameExtension::BgRawImageUpdate(*background, scrollStep);
  content->SetActive(showsProgress);
  const std::optional<float> target = GetProgressBar();
  bar->Owner().SetActive(target.has_value());
  // Has to run at each step, with or without a bar, since it also notes when the start last moved.
  WatchOverStart();
  if (target) MoveBar(*target);
  // Progress may jump to 1, but the bar needs 48 steps of 0.02 to pass 0.95, and the screen waits
  // for both. Closing destroys the object of this view, so it comes last.
  if (stage == Patcher::Stage::UpdateCompleted && progress >= nearlyFull && bar->Value() >= nearlyFull)
    Close();
}

std::optional<float> UIPatcherView::GetProgressBar() const {
  if (stage == Patcher::Stage::UpdateCompleted) return progress;
  const auto& brief = Patcher::VerBrief();
  // The stage is tested first, so the brief is looked into only during a download. A size of 0
  // hides the bar instead of being divided by.
  if (stage != Patcher::Stage::UpdateSource || brief->PatcherSize == 0) return std::nullopt;
  // 60 of 240 MB give 0.25. More than was announced still counts as a full bar.
  return std::min(1.0f, static_cast<float>(brief->DownSize()) / static_cast<float>(brief->PatcherSize));
}

// Climbs step by step, but falls at once. It rests one step above the target.
void UIPatcherView::MoveBar(float target) {
  if (shown == target) return;
  // With a target of 0.5, a bar at 0.49 goes to 0.51, then to 0.52, and stays there. One at 0.8
  // drops to 0.52 in a single step.
  shown = std::min(shown, target) + barStep;
  bar->SetValue(shown);
}

// Standing still is fine while a dialog waits for the player. Downloads look after themselves.
void UIPatcherView::WatchOverStart() {
  const double now = TimerMgr::RealtimeSinceStartup();
  // Whatever lies at the middle of the screen tells whether a dialog stands before this view.
  const Engine::Object* const inFront = Engine::HitTest::First(Engine::Canvas::ScreenPixels() / 2.0f);
  const bool isStarting = stage != Patcher::Stage::CheckUpdate && stage != Patcher::Stage::UpdateSource;
  // Any of these starts the 30 seconds anew: progress that has changed, a stage that checks or
  // downloads, or a middle of the screen where nothing of this view is found. A start stuck at 0.4
  // with nothing in front of it therefore runs into the message below.
  if (progress != lastProgress || !isStarting || !inFront || !inFront->IsBelow(Owner())) {
    lastProgress = progress;
    movedAt = now;
  }
  if (now - movedAt < patience) return;
  const Engine::Ref<UIPatcherView> screen = this;
  const auto quit = [screen] {
    // The button may be pressed when the loading screen is already gone; the game is running then
    // and must not be closed.
    if (screen) Game::NativeMgr::Exit(false);
  };
  SystemTips::ShowTips("Domvale",
                       SystemTips::Say("游戏迟迟没准备好，可能缺了文件。",
                                       "The game isn't getting ready. Files may be missing or damaged."),
                       SystemTips::Say("退出游戏", "Quit"), quit);
}

// --- What the player must know or decide about an update

namespace {

const char* Say(const char* chinese, const char* english) { return SystemTips::Say(chinese, english); }

std::string SizeOfUpdate() {
  return VersionHelper::SizeFormat(static_cast<uint64_t>(Patcher::VerBrief()->PatcherSize));
}

void Quit() { Game::NativeMgr::Exit(false); }

void Restart() {
  // A restart that can't be done ends in quitting.
  if (!Game::NativeMgr::Current().RestartGame()) Quit();
}

}  // namespace

void UIPatcherView::OnForeceUpdate(Code callback) {
  // There is no way around this update: the callback hears of SUCCESS only, and the other button
  // quits.
  SystemTips::Ask(
      "Domvale",
      Engine::Format(Say("需要先更新才能继续游戏，\n要下载 {0}。",
                         "This version must be brought up to date\nbefore you play: {0} to download."),
                     SizeOfUpdate()),
      Say("更新", "Update"), [callback] { callback(LocalCode::SUCCESS); }, Say("退出游戏", "Quit"), &Quit);
}

void UIPatcherView::OnNotForceUpdate(Code callback) {
  // Both answers reach the callback here, and CANCELED stands for playing without the update.
  SystemTips::Ask(
      "Domvale",
      Engine::Format(Say("有新内容啦！\n要下载 {0}。", "There is something new!\n{0} to download."),
                     SizeOfUpdate()),
      Say("更新", "Update"), [callback] { callback(LocalCode::SUCCESS); }, Say("先玩着", "Play without"),
      [callback] { callback(LocalCode::CANCELED); });
}

void UIPatcherView::OnPkgOutOfDate() {
  FirmWare::ULogger::Error(0, "需要更换底包");
  const std::string page = PackageWebConfig::Data().changeBasePacketDumpUrl;
  const std::string title = "Domvale",
                    what = Say("这个版本太旧了，无法再更新。\n请安装新版本，存档会保留。",
                               "This version is too old to be updated.\nPlease install the "
                               "new one.\nYour saves stay.");
  // With no page to send the player to, quitting is the only button.
  if (page.empty()) return SystemTips::ShowTips(title, what, Say("退出游戏", "Quit"), &Quit);
  const auto open = [page] {
    Engine::OpenPage(page);
    Quit();
  };
  SystemTips::Ask(title, what, Say("去下载", "Get it"), open, Say("退出游戏", "Quit"), &Quit);
}

void UIPatcherView::OnUpdateNeedRestart() {
  SystemTips::ShowTips(
      "Domvale",
      Say("更新已装好，重启游戏就能看到。", "The update is installed.\nIt shows when the game starts again."),
      Say("重启游戏", "Start again"), &Restart);
}

void UIPatcherView::OnUpdateFaild(std::function<void(bool, bool)> callback) {
  // The first flag asks for another try, the second for a start without the update. Just one of
  // them is set.
  SystemTips::Ask(
      "Domvale",
      Say("没能完成更新，请检查网络连接和磁盘空间。\n已下载的部分会保留。",
          "The update didn't work out. Please check your\nnetwork and the room on your disk.\nWhat has "
          "arrived is kept."),
      Say("重新连接", "Try again"), [callback] { callback(true, false); }, Say("先玩着", "Play without"),
      [callback] { callback(false, true); });
}

void UIPatcherView::Close() {
  // The counterpart of the event with success 0 that Init sends, so starts that never got this far
  // can be told apart.
  Game::GameAnalytics::NewBusinessEvent("init", {{"success", "1"}});
  SplashManager::Clear();
  LoaderMgr::ClearCache(LoaderMgr::ClearFlag::All);
  Owner().Destroy();
}

}  // namespace Nuvor::Framework
