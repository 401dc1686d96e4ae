/*
 * Names the parts of a screen with a list of steps and a separate tips panel, and ties them to
 * their paths in the node tree. It holds no logic: the labels and buttons are public for the code
 * that drives the screen. Step describes one entry of the list and has its own table of paths.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

class UIFundView final : public Framework::View {
 public:
  struct Step {
    Engine::Ref<Engine::Label> fame, reward, text;
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Object> locked;
    Engine::Ref<FirmWare::EventAdaptor> btn;
    // These paths start at the entry's own node, not at the screen's root, so the same table fits
    // entry after entry.
    static Engine::NodeList<Step> Nodes() {
      return {{"bg/fame/num", &Step::fame}, {"bg/reward/icon", &Step::icon}, {"bg/reward/num", &Step::reward},
              {"bg/locked", &Step::locked}, {"bg/btn", &Step::btn},          {"bg/btn/text", &Step::text}};
    }
  };

  Engine::Ref<Engine::Label> txTips, buyText, descTips, txBuyBtnTips;
  Engine::Ref<FirmWare::EventAdaptor> btn_buy, btn_quit, buyBtnTips, btnCloseTips;
  Engine::Ref<Framework::ScrollRectEx> sr_list;
  // Parent of the tips text and its two buttons, so switching it off takes them along.
  Engine::Ref<Engine::Object> tipsPanel;

  static Engine::NodeList<UIFundView> Nodes() {
    return {{"background/MediumPanel/top/tip", &UIFundView::txTips},
            {"background/MediumPanel/top/btn_buy", &UIFundView::btn_buy},
            {"background/MediumPanel/top/btn_buy/text", &UIFundView::buyText},
            {"background/MediumPanel/sr_list", &UIFundView::sr_list},
            {"background/btn_quit", &UIFundView::btn_quit},
            {"tipsPanel", &UIFundView::tipsPanel},
            {"tipsPanel/tips/desc", &UIFundView::descTips},
            {"tipsPanel/tips/BtnBuy", &UIFundView::buyBtnTips},
            {"tipsPanel/tips/BtnBuy/Text", &UIFundView::txBuyBtnTips},
            {"tipsPanel/tips/BtnClose", &UIFundView::btnCloseTips}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "Gifts"}; }
};

}  // namespace Nuvor::Game
