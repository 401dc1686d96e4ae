/*
 * Declares the controller that answers a ShopGroupInfoEvent with a screen about one pack. Show is
 * static, so the pack and the isByPackage flag reach it as arguments, not through the controller.
 */
#pragma once

#include "core/events/ShopEvents.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "presentation/ui/UIHelper.h"
#include "shop/UIGroupInfoView.h"

namespace Nuvor::Game {

// Tells what is in a pack, line by line, whoever asks for it with ShopGroupInfoEvent.
class GroupInfoController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;

 private:
  void Open(ShopGroupInfoEvent& event);
  static void Show(UIGroupInfoView& view, const Tables::tShopItem& pack, bool isByPackage);

  // The callback captures this because the close button closes this same screen, so the controller
  // has to outlive the view.
  Framework::Screen<UIGroupInfoView> screen{eVIEW_ID::GROUPINFO_VIEW, {}, [this](UIGroupInfoView& view) {
                                              view.rows.SetPattern(view.pattern);
                                              Framework::UIHelper::OnClose(view.btn_CloseInfo,
                                                                           [this] { screen.Close(); });
                                            }};
};

}  // namespace Nuvor::Game
