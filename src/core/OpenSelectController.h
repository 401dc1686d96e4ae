#pragma once

#include <string>
#include <string_view>

#include "core/UIOpenSelectView.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// A new player chooses the boss. OpenSelectFinishEvent comes when that is done, behind closed clouds: whoever
// hears it puts up the house and lets them open (SceneSwitch).
class OpenSelectController final : public Controller {
 public:
  OpenSelectController() { isOpenSelect = false; }

  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

  // The choice was made in this run: music plays already.
  static bool IsOpenSelect() { return isOpenSelect; }

  static std::string DefaultBossName(std::string_view language);

 private:
  void InitView(UIOpenSelectView& view);
  void Choose(int32_t bossId);
  void Begin(const std::string& bossName);

  static inline bool isOpenSelect = false;
  int32_t selectIndex = 0;  // the chosen boss
  Framework::Screen<UIOpenSelectView> screen{eVIEW_ID::OPENSELECT_VIEW, SystemEntry::OpenSelect,
                                             [this](UIOpenSelectView& view) { InitView(view); }};
};

}  // namespace Nuvor::Game
