/*
 * Names the parts of the question window that BtnTipsController fills with words and whose taps it
 * answers.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// A question with one action to confirm or cancel.
class UIBtnTipsView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> tipsDesc, btnYesText, smallText;
  // btnCancel closes without an answer, btnYes runs the question's action and btnSmall its
  // smallAction.
  Engine::Ref<FirmWare::EventAdaptor> btnCancel, btnYes, btnSmall;
  Engine::Ref<Engine::Image> btnYesFace;
  Engine::Ref<Engine::Object> taller;  // the window that has room for the small button

  static Engine::NodeList<UIBtnTipsView> Nodes() {
    // Paths start at the root of the view and must follow its template when that changes. YesBtn
    // is bound twice, once for its taps and once for the image that turns red or green.
    return {{"Content/tips/HeadPanel/desc", &UIBtnTipsView::tipsDesc},
            {"Content/tips/BottomPanel/CancelBtn", &UIBtnTipsView::btnCancel},
            {"Content/tips/BottomPanel/YesBtn", &UIBtnTipsView::btnYes},
            {"Content/tips/BottomPanel/YesBtn", &UIBtnTipsView::btnYesFace},
            {"Content/tips/BottomPanel/YesBtn/txt", &UIBtnTipsView::btnYesText},
            {"Content/tips/Taller", &UIBtnTipsView::taller},
            {"Content/tips/SmallBtn", &UIBtnTipsView::btnSmall},
            {"Content/tips/SmallBtn/txt", &UIBtnTipsView::smallText}};
  }
  eUILayerType LayerType() const override { return eUILayerType::Tip; }
};

}  // namespace Nuvor::Game
