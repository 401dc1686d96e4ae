#pragma once

#include "foundation/systems/Controller.h"
#include "phone/UIChatView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

struct RefreshChatEvent;

// The phone's list of those who have written. Who is tapped, talks.
class ChatController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UIChatView& view);
  void ShowContact(int32_t index, ContactRow& row);
  static void Talk(int32_t index);
  void OnChatChanged(RefreshChatEvent&);

  Framework::Screen<UIChatView> screen{eVIEW_ID::CHAT_VIEW, SystemEntry::Chat,
                                       [this](UIChatView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
