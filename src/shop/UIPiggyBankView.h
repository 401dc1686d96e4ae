/*
 * Names the slider, labels and buttons of a small screen and ties them to their paths in the node
 * tree; the values come from other code.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// How far the piggy bank has come.
class UIPiggyBankView final : public Framework::View {
 public:
  Engine::Ref<Engine::Slider> sld_prog;
  // tx_num and tx_progress lie below the slider and tx_btnTxt below btn_get, so each is hidden
  // along with its parent.
  Engine::Ref<Engine::Label> tx_num, tx_progress, tx_btnTxt;
  Engine::Ref<FirmWare::EventAdaptor> btn_get, btn_quit;

  static Engine::NodeList<UIPiggyBankView> Nodes() {
    return {{"background/sld_prog", &UIPiggyBankView::sld_prog},
            {"background/sld_prog/tx_num", &UIPiggyBankView::tx_num},
            {"background/sld_prog/tx_progress", &UIPiggyBankView::tx_progress},
            {"background/btn_get", &UIPiggyBankView::btn_get},
            {"background/btn_get/tx_btnTxt", &UIPiggyBankView::tx_btnTxt},
            {"background/btn_quit", &UIPiggyBankView::btn_quit}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Gifts"}; }
};

}  // namespace Nuvor::Game
