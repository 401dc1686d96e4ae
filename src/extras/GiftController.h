#pragma once

#include <string>
#include <vector>

#include "core/RewardItem.h"
#include "engine/ui/TextInput.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Asks for a gift code.
class UIGiftView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> btn_Confirm, btn_Quit;
  Engine::Ref<Engine::TextInput> lblInput;

  static Engine::NodeList<UIGiftView> Nodes() {
    return {{"RootPanel/SelectPanel/btn_Confirm", &UIGiftView::btn_Confirm},
            {"RootPanel/SelectPanel/btn_Quit", &UIGiftView::btn_Quit},
            {"RootPanel/MidPanel/input", &UIGiftView::lblInput}};
  }
};

// Gift codes: the platform says what one is worth.
class GiftController final : public Controller {
 public:
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

  // Grants what the platform's answer lists: [{"id": "tItem_1", "num": 50}, {"id": "tDropGroup_7", "num":
  // 1}]. What names nothing, or less than nothing, gives nothing.
  static std::vector<RewardItem> Grant(const std::string& answer);

 private:
  void Init(UIGiftView& view);
  void ConfirmCode(const std::string& code);
  static void ParseResultData(int32_t code, const std::string& result);

  Framework::Screen<UIGiftView> screen{eVIEW_ID::GIFT_VIEW, SystemEntry::Gift,
                                       [this](UIGiftView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
