#pragma once

#include <functional>
#include <optional>

#include "assets/patcher/Patcher.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Slider.h"

namespace Nuvor::Framework {

// The loading screen: there from the first frame until the building is. It closes itself when the bar is
// full. While an update is downloaded the bar shows its bytes, and where the player must know or decide, it
// asks.
class UIPatcherView final : public Engine::Component, public Patcher::IPatcherUI {
 public:
  // Makes it known to templates.
  static void RegisterClasses();

  // How far the start has come, from 0 to 100. Can be told at any time; the bar follows.
  static void SetInitialProgressBar(float percent);
  // The same from 0 to 1.
  static float InitialProgressBar();

  // Whether bar and health notice show.
  static void SetShowProgressBar(bool show);

  // Fills in the pictures, and calls back a little later.
  void Init(std::function<void()> callback) override;
  void OnStageChange(Patcher::Stage newStage) override;
  void OnForeceUpdate(Code callback) override;
  void OnNotForceUpdate(Code callback) override;
  void OnPkgOutOfDate() override;
  void OnUpdateNeedRestart() override;
  void OnUpdateFaild(std::function<void(bool retry, bool allowEnterGame)> callback) override;

  void OnCreated() override;
  void OnFixedStep() override;

  Engine::Ref<Engine::RawImage> background;
  Engine::Ref<Engine::Object> content, ageButton;
  Engine::Ref<Engine::Image> healthNotice, logo, filling;
  Engine::Ref<Engine::Slider> bar;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"background", 1, &UIPatcherView::background},
                             Engine::Field{"content", 2, &UIPatcherView::content},
                             Engine::Field{"ageButton", 3, &UIPatcherView::ageButton},
                             Engine::Field{"healthNotice", 4, &UIPatcherView::healthNotice},
                             Engine::Field{"logo", 5, &UIPatcherView::logo},
                             Engine::Field{"filling", 6, &UIPatcherView::filling},
                             Engine::Field{"bar", 7, &UIPatcherView::bar});
  }

 private:
  // From 0 to 1; none while there is nothing to show.
  std::optional<float> GetProgressBar() const;
  void MoveBar(float target);
  void WatchOverStart();
  void Close();

  Patcher::Stage stage = Patcher::Stage::None;
  float shown = 0;  // last given to the bar
  float lastProgress = 0;
  double movedAt = 0;
};

}  // namespace Nuvor::Framework
