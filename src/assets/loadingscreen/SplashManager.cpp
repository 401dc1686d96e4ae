/*
 * Reads the pictures of the loading screen side by side into one shared set and plays the start
 * pictures on the layer that covers it. LoadSplash builds a task for each file and calls back when
 * they are through, whatever their result. The start pictures are a separate list, which Splash
 * takes, shows in order and follows with a fade that ends in the layer's destruction.
 */
#include "assets/loadingscreen/SplashManager.h"

#include "assets/loader/ABundlePath.h"
#include "assets/loader/FileLoader.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/AsyncHelper.h"
#include "foundation/settings/LanguageMatcher.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

using Engine::Asset, Engine::Sprite, Engine::Texture, FirmWare::ULogger;

constexpr float roundEnds = 12;  // of the bar's filling: they keep their shape

SplashManager::Pictures& ThePictures() {
  static auto& pictures = *new SplashManager::Pictures;
  return pictures;
}

// Only builds the task; nothing is read until AsyncHelper runs it. `done` is called on each path,
// also for a missing file, since the group waits for it.
AsyncTask Read(const std::string& file, std::function<void(const Asset<Texture>&)> take,
               const char* logLine = nullptr) {
  return [path = "Packge/Splash/loading/" + file, take = std::move(take), logLine](const TaskDone& done) {
    if (!ABundlePath::AssetExists(path)) {
      ULogger::Warn(0, "Loading图无法找到,可能影响程序运行: {0}", path);
      return done(LocalCode::FAILED);
    }
    FileLoader::ReadFileAsync<Texture>(ABundlePath::GetAbsoluteUrl(path), [=](const Asset<Texture>& texture) {
      // The picture is put in place before `done`, so it is there when the last task lets
      // LoadSplash call back.
      if (texture) take(texture);
      if (texture && logLine) ULogger::Dbg(0, logLine);
      done(texture ? LocalCode::SUCCESS : LocalCode::FAILED);
    });
  };
}

// Takes a pointer to a member, so one function can fill whichever sprite is named. It writes to
// the set that is current when the file arrives.
AsyncTask Read(const std::string& file, Sprite SplashManager::Pictures::*sprite, float border = 0,
               const char* logLine = nullptr) {
  const auto take = [=](const Asset<Texture>& texture) {
    ThePictures().*sprite = texture->AsSprite(Engine::Vector4(border));
  };
  return Read(file, take, logLine);
}

}  // namespace

void SplashManager::LoadSplash(std::function<void()> callback) {
  // Two of the pictures contain words: for "en" they are healthText_en.png and LOGO_en.png.
  const std::string language = LanguageMatcher::SelectLan() + ".png";
  const TaskList reading{
      Read(
          "diwen_maogouzhuazi.png", [](const Asset<Texture>& texture) { ThePictures().LoadingBg = texture; },
          "Loading资源加载完成1"),
      Read("jindutiao_loading.png", &Pictures::LoadingTopSprite, roundEnds, "Loading资源加载完成4"),
      Read("16+.png", &Pictures::AgeIconSprite, 0, "AgeIconSprite资源加载完成5"),
      Read("healthText_" + language, &Pictures::HealthTextSprite),
      Read("LOGO_" + language, &Pictures::LogoSprite),
      Read("btn_close_001.png", &Pictures::BtnClose),
  };
  // The code is ignored on purpose of the callback's contract: a missing picture leaves its place
  // empty and doesn't hold up the start.
  AsyncHelper::Parallel(reading, [callback = std::move(callback)](LocalCode) { callback(); });
}

// A reference to the shared set, not a copy: its places are empty before the reading and again
// after Clear.
const SplashManager::Pictures& SplashManager::Loaded() { return ThePictures(); }

std::vector<Sprite>& SplashManager::GameStartSplash() {
  static auto& sprites = *new std::vector<Sprite>;
  return sprites;
}

void SplashManager::StartGameStartSplash() { Engine::Routines::Start(Splash()); }

Engine::Routine SplashManager::Splash() {
  const Engine::Ref<Engine::Object> layer = Engine::Scene::FindAnywhereInAll("#Layer-Splash");
  if (!layer) co_return;
  // The exchange empties the list, so the pictures are shown once and let go when the routine
  // ends. With DoSplash off the list is left alone and the fade starts at once.
  const std::vector<Sprite> sprites = Base::PackageSetting::Instance().DoSplash
                                          ? std::exchange(GameStartSplash(), {})
                                          : std::vector<Sprite>();
  for (const Sprite& sprite : sprites) {
    layer->Find("Splash")->Get<Engine::Image>()->sprite = sprite;
    co_await Engine::RealSeconds(1);
    // The layer may have been destroyed during the second of waiting, so it is checked before each
    // further use.
    if (!layer) co_return;
  }
  const Engine::Ref<Engine::Group> group = layer->GetOrAdd<Engine::Group>();
  // Alpha runs from 1 to 0 in 0.2 s, and only then is the layer destroyed. With three pictures
  // that begins after 3 s.
  Engine::TweenFrom<float>(
      layer, 1, [group](float alpha) { group->alpha = alpha; }, 0, 0.2f)
      .OnEnd([layer] { layer->Destroy(); });
}

// Drops only the references held here; whoever copied an asset or a sprite keeps its own.
void SplashManager::Clear() { ThePictures() = {}; }

}  // namespace Nuvor::Framework
