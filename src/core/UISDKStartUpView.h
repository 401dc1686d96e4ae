/*
 * Binds the buttons of the consent screen and keeps its tick box in step with the button to agree.
 * What the buttons do is set by the code that opens the screen.
 */
#pragma once

#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Asks for consent to the terms before anything else happens.
class UISDKStartUpView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> agree, disAgree, userBtn, privacyBtn;
  Engine::Ref<FirmWare::EventAdaptor> read1, read2;  // the box, unticked and ticked

  // The paths must match the nodes of the screen's prefab: whoever renames a node there has to
  // change it here.
  static Engine::NodeList<UISDKStartUpView> Nodes() {
    return {
        {"Anchor/Agree", &UISDKStartUpView::agree},     {"Anchor/DisAgree", &UISDKStartUpView::disAgree},
        {"Anchor/UserBtn", &UISDKStartUpView::userBtn}, {"Anchor/PrivacyBtn", &UISDKStartUpView::privacyBtn},
        {"Anchor/Read1", &UISDKStartUpView::read1},     {"Anchor/Read2", &UISDKStartUpView::read2}};
  }
  eCachePriority CachePriority() const override { return eCachePriority::NORMAL; }

  // Starts unticked, so the player can't agree without ticking the box first.
  void OnInited() override { SetRead(false); }
  // The box is two buttons of which one is active at a time. Both are switched here together with
  // `agree`, so they can't contradict each other.
  void SetRead(bool read) {
    read1->Owner().SetActive(!read);
    read2->Owner().SetActive(read);
    Framework::UIHelper::SetUsable(agree, read);
  }
};

}  // namespace Nuvor::Game
