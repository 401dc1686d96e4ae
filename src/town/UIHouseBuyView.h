/*
 * Binds the nodes of the contract on which a house is bought, so that other code can fill in its
 * texts and listen to its two buttons; it has no behaviour of its own.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// The contract of a house that is for sale.
class UIHouseBuyView final : public Framework::View {
 public:
  Engine::Ref<Engine::Image> img_icon;
  Engine::Ref<Engine::Label> tx_name, tx_desc, tx_cost, tx_priceDesc, tx_parkingDesc, tx_pointDesc;
  Engine::Ref<FirmWare::EventAdaptor> btn_buy, btn_quit;
  Engine::Ref<Engine::Object> go_done;  // the stamp

  // The rows "1", "2" and "3" of the contract are price, parking and point, in that order, so
  // swapping rows in the layout would put texts in the wrong place. The cost is part of the buy
  // button, two levels below it, whereas the stamp belongs to the contract panel.
  static Engine::NodeList<UIHouseBuyView> Nodes() {
    return {{"RootPanel/ContractPanel/house/img_icon", &UIHouseBuyView::img_icon},
            {"RootPanel/ContractPanel/house/tx_name", &UIHouseBuyView::tx_name},
            {"RootPanel/ContractPanel/house/tx_desc", &UIHouseBuyView::tx_desc},
            {"RootPanel/ContractPanel/btn/btn_buy", &UIHouseBuyView::btn_buy},
            {"RootPanel/ContractPanel/btn/btn_buy/bg/tx_cost", &UIHouseBuyView::tx_cost},
            {"RootPanel/ContractPanel/contract/1/tx_priceDesc", &UIHouseBuyView::tx_priceDesc},
            {"RootPanel/ContractPanel/contract/2/tx_parkingDesc", &UIHouseBuyView::tx_parkingDesc},
            {"RootPanel/ContractPanel/contract/3/tx_pointDesc", &UIHouseBuyView::tx_pointDesc},
            {"RootPanel/ContractPanel/contract/go_done", &UIHouseBuyView::go_done},
            {"RootPanel/btn_quit", &UIHouseBuyView::btn_quit}};
  }
  std::vector<std::string> AtlasNames() const override { return {"BigMap", "CarLogo"}; }
};

}  // namespace Nuvor::Game
