#include "assets/UIPatcherView.h"

#include <algorithm>

#include "assets/LoaderMgr.h"
#include "assets/SplashManager.h"
#include "assets/SystemTips.h"
#include "core/GameExtension.h"
#include "core/events/StartEvents.h"
#include "core/native/GameAnalytics.h"
#include "core/native/NativeMgr.h"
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
  TimerMgr::StartTimeTick(pause, [callback = std::move(callback)](TickInfoBase&) { callback(); });
}

// Fixed steps keep the movement even, whatever the frames are like.
void UIPatcherView::OnFixedStep() {
  Game::GameExtension::BgRawImageUpdate(*background, scrollStep);
  content->SetActive(showsProgress);
  bar->Owner().SetActive(isUpdated);
  WatchOverStart();
  if (!isUpdated) return;
  MoveBar();
  if (progress >= nearlyFull && bar->Value() >= nearlyFull) Close();
}

// Climbs step by step, but falls at once. It rests one step above the target.
void UIPatcherView::MoveBar() {
  if (shown == progress) return;
  shown = std::min(shown, progress) + barStep;
  bar->SetValue(shown);
}

// Standing still is fine while a dialog waits for the player.
void UIPatcherView::WatchOverStart() {
  const double now = TimerMgr::RealtimeSinceStartup();
  const Engine::Object* const inFront = Engine::HitTest::First(Engine::Canvas::ScreenPixels() / 2.0f);
  if (progress != lastProgress || !inFront || !inFront->IsBelow(Owner())) {
    lastProgress = progress;
    movedAt = now;
  }
  if (now - movedAt < patience) return;
  const Engine::Ref<UIPatcherView> screen = this;
  const auto quit = [screen] {
    if (screen) Game::NativeMgr::Exit(false);
  };
  SystemTips::ShowTips("Domvale",
                       SystemTips::Say("游戏迟迟没准备好，可能缺了文件。",
                                       "The game isn't getting ready. Files may be missing or damaged."),
                       SystemTips::Say("退出游戏", "Quit"), quit);
}

void UIPatcherView::Close() {
  Game::GameAnalytics::NewBusinessEvent("init", {{"success", "1"}});
  SplashManager::Clear();
  LoaderMgr::ClearCache(LoaderMgr::ClearFlag::All);
  Owner().Destroy();
}

}  // namespace Nuvor::Framework
