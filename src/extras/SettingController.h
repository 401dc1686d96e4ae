#pragma once

#include "extras/CloudPanel.h"
#include "extras/TownPages.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

struct InitFurFinishEvent;

// The settings screen. Sound changes at once, the language with the next start.
class SettingController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UISettingView& view);
  void ShowView(UISettingView& view);
  void AskForGiftCodes(InitFurFinishEvent&);
  static void ChooseLanguage(int place);
  void CountTap();
  static void EraseAll();
  static void ChangeToggleState(const SettingToggle& toggle, bool isOn, float seconds);

  Framework::Screen<UISettingView> screen{eVIEW_ID::SETTING_VIEW, SystemEntry::SettingController,
                                          [this](UISettingView& view) { Init(view); }};
  CloudPanel cloud;
  MinigameList minigames;
  TownPages pages;
  bool hasGiftCodes = false;
  int32_t taps = 0;  // on the hidden way to the developer panel
};

}  // namespace Nuvor::Game
