/*
 * Shows the contract of one house and carries out its signing. Open remembers the house and fills
 * the screen, the price button leads to Sign, and a successful purchase shows the stamp for a
 * moment before the contract closes and the owner is told. The scope `opening` ties that delayed
 * step to the opening it began in.
 */
#include "town/HouseContract.h"

#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "town/PropertyTrade.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

static const TextId priceText{311}, parkingText{312}, netWorthText{313};
static constexpr double stampTime = 1.5;  // seconds

void HouseContract::Init(UIHouseBuyView& view) {
  price.Init(view.btn_buy, view.tx_cost, [this] { Sign(); });
  UIHelper::OnClose(view.btn_quit, [this] { Close(); });
}

void HouseContract::Open(const Tables::tHouse& newHouse) {
  house = &newHouse;
  // Ends the tokens of the opening before, so that a stamp still waiting from it can't close this
  // one.
  opening.Renew();
  screen.Open([this](UIHouseBuyView& view) { Fill(view); });
}

void HouseContract::Close() {
  opening.Renew();
  screen.Close();
}

void HouseContract::Fill(UIHouseBuyView& view) {
  const int32_t worth = Table<Tables::tProperty>::FindItemByID(house->buildingId)->wealth_buff;
  view.img_icon->sprite = view.GetSprite(house->icon);
  view.tx_name->SetText(LanguageUtility::ToWords(house->name));
  view.tx_desc->SetText(LanguageUtility::ToWords(house->desc));
  view.tx_priceDesc->SetText(LanguageUtility::ToWords(priceText, LanguageUtility::Number(house->price)));
  view.tx_parkingDesc->SetText(LanguageUtility::ToWords(parkingText, house->garage.size()));
  view.tx_pointDesc->SetText(LanguageUtility::ToWords(netWorthText, worth));
  // Undoes what Sign left behind on the same view the last time a house was bought.
  view.go_done->SetActive(false);
  view.btn_quit->Owner().SetActive(true);
  view.btn_buy->Owner().SetActive(true);
  price.Show({BagController::id_SOURCE_CASH, static_cast<uint32_t>(house->price)});
}

// From then on there is no way back, until the stamp was seen.
void HouseContract::Sign() {
  // When the purchase doesn't go through, the contract stays open and can be signed again.
  if (!PropertyTrade::BuyHouse(*house)) return;
  screen->go_done->SetActive(true);
  screen->btn_quit->Owner().SetActive(false);
  screen->btn_buy->Owner().SetActive(false);
  Framework::TimerMgr::StartTimeTick(stampTime, [this, token = opening.Token()] {
    // Close renews the scope, so if the contract was closed during the stamp, as when the player
    // leaves the house, `signedUp` isn't called.
    if (!token.Lasts()) return;
    // Closed first, so that the callback starts with the contract out of the way.
    Close();
    signedUp();
  });
}

}  // namespace Nuvor::Game
