/*
 * Declares the award screen and the popup that leads through it. The popup keeps its own list of
 * awards and the place reached in it; a tap on the view calls GoOn, which moves on and has Display
 * show the result.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Delegate.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/Screen.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

struct GroupAwardInfo;

class UIGetAwardView final : public Framework::View {
 public:
  Engine::Ref<Engine::Image> ImgIcon;
  Engine::Ref<Engine::Label> LblNum;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose;

  static Engine::NodeList<UIGetAwardView> Nodes() {
    return {{"Content", &UIGetAwardView::BtnClose},
            {"Content/ImgIcon", &UIGetAwardView::ImgIcon},
            {"Content/LblNum", &UIGetAwardView::LblNum}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop"}; }
};

// What a tDropGroup promises, one thing with each tap: see BagController::OpenGetAwardView.
class AwardPopup : public Engine::Referable {
 public:
  // The popup created last is the one that `present` leads to.
  AwardPopup() { present = this; }

  static inline Engine::Ref<AwardPopup> present;

  void Open(const GroupAwardInfo& info, Engine::Delegate<void()> newEnd);

 private:
  struct Award {
    // Copies, so the GroupAwardInfo needn't outlive the call to Open.
    std::string icon, text;
  };

  void Display();
  void GoOn();

  std::vector<Award> awards;
  // Runs from 0 to awards.size(); at the end value everything has been seen and taps no longer
  // count.
  size_t index = 0;
  // Runs once after the last award, or at once when there are none.
  Engine::Delegate<void()> end;
  Framework::Screen<UIGetAwardView> screen{eVIEW_ID::GETAWARD_VIEW, {}, [this](UIGetAwardView& view) {
                                             view.BtnClose->onPointerClick.Add([this] { GoOn(); });
                                             Framework::UIHelper::AnswerEscape(view.BtnClose);
                                           }};
};

}  // namespace Nuvor::Game
