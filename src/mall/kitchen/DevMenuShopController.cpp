/*
 * Runs the window that sells ingredients. OnStartup brings the goods up to date and opens the
 * view, Init connects its buttons and rows, and ShowTimes keeps the countdown and the renewal
 * price current each second. Buy and Renew leave all decisions about stock and payment to
 * DevMenuModel and redraw only when it reports success.
 */
#include "mall/kitchen/DevMenuShopController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/MergeEvents.h"
#include "core/tables/MergeTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/kitchen/DevMenuModel.h"
#include "presentation/audio/AudioT.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/Business.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tIngredientShop;

namespace {

const TextId leftText{907}, allThereText{19545};
const SoundId gotSound{6};

// Sweeps down over the new goods.
void Shine(const Engine::Ref<Engine::Object>& light) {
  // The full size is taken from the parent, because the light's own height is set to 0 before the
  // sweep.
  const Engine::Vector2 all = light->Parent()->GetBox()->Size();
  light->SetActive(true);
  light->GetBox()->SetHeight(0);
  // A sweep that is still running would otherwise go on changing the height alongside the new one.
  Engine::Tweens::StopAll(light);
  Engine::ResizeTo(light, all, 0.8f).OnEnd([light] { light->SetActive(false); });
}

}  // namespace

// One offer in the list. The price and its icon lie under btnBuy; btnGrey takes that button's
// place when nothing is left.
struct DevMenuShopController::Row {
  Engine::Ref<Engine::Image> icon, priceIcon;
  Engine::Ref<Engine::Label> num, price;
  Engine::Ref<FirmWare::EventAdaptor> btnBuy;
  Engine::Ref<Engine::Object> btnGrey;
  PriceButton button;
  static Engine::NodeList<Row> Nodes() {
    return {{"icon", &Row::icon},        {"num", &Row::num},
            {"btnBuy", &Row::btnBuy},    {"btnBuy/num/Icon", &Row::priceIcon},
            {"btnBuy/num", &Row::price}, {"btnGrey", &Row::btnGrey}};
  }
};

void DevMenuShopController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&DevMenuShopController::OnItems>(this);
}

void DevMenuShopController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  // Comes before the view opens, so that the first rows drawn already show the current goods.
  The<DevMenuModel>().RefreshInTime();
  screen.Open([this](UIDevMenuShopView& view) {
    view.light->SetActive(false);
    view.go_comShopRoot->UpdateData();
    purse.Show();
  });
}

void DevMenuShopController::OnExited() {
  Controller::OnExited();
  screen.Close();
  // Cleared before the events go out, so that a listener that asks the model already finds the new
  // state.
  The<DevMenuModel>().SetDevMenuShopReady(false);
  EventEmitter::Emit(DevMenuShopRedPointEvent());
  EventEmitter::Emit(RefreshDevMenuViewEvent());
}

void DevMenuShopController::Init(UIDevMenuShopView& view) {
  purse.Begin({view.LblCash, view.LblIncome, view.LblDiamond, view.Max, view.cashIcon, view.diamondIcon});
  UIHelper::OnClose(view.btn_Close,
                    [] { ControllerManager::ExitSystem(SystemEntry::DevMenuShopController); });
  renewal.Init(view.btn_refresh, view.tx_refreshNum, [this] { Renew(); });
  // The count and the row index both refer to the same table, which keeps the index below in
  // range.
  view.go_comShopRoot->itemCountFunc = [] {
    return static_cast<int>(Table<tIngredientShop>::TableValues().size());
  };
  view.go_comShopRoot->FillRows<Row>("ComposeShopItem", [this](int index, Row& row) {
    Fill(Table<tIngredientShop>::TableValues()[static_cast<size_t>(index)].id, row);
  });
  screen.EachSecond([this](UIDevMenuShopView&) { ShowTimes(); });
}

void DevMenuShopController::ShowTimes() {
  DevMenuModel& shop = The<DevMenuModel>();
  // The time may run out while the window is open. Renewing first moves the due time ahead, so the
  // countdown below starts afresh instead of reaching below 0.
  if (shop.DevMenuShopCanRefresh()) {
    shop.RefreshInTime();
    screen->go_comShopRoot->UpdateData();
  }
  screen->tx_newListTime->SetText(Framework::DateTimeExtensions::FormatNum(
      shop.GetDevMenuShopRefreshCD() - Framework::DateTimeExtensions::NowSeconds()));
  // RefreshForPrice refuses while nothing has been bought, so in that case words go along with the
  // price.
  renewal.Show({BagController::id_SOURCE_DIAMOND, shop.RefreshPrice()},
               shop.IsAnythingMissing() ? "" : LanguageUtility::ToWords(allThereText));
  purse.ShowRent();
}

void DevMenuShopController::Fill(uint32_t offer, Row& row) {
  // Read without a check: offer must be the id of an existing row, as it is when it comes from
  // Init's list.
  const tIngredientShop& config = *Table<tIngredientShop>::FindItemByID(offer);
  const uint32_t left = The<DevMenuModel>().DevMenuGoodsLeftTimes(offer);
  // If the ingredient or the money has no row, the icon keeps the sprite that it had.
  if (const auto* const item = Table<Tables::tIngredient>::FindItemByID(config.content[0]))
    row.icon->sprite = screen->GetSprite(item->icon);
  if (const auto* const money = Table<Tables::tItem>::FindItemByID(config.type))
    row.priceIcon->sprite = screen->GetSprite(money->icon);
  row.num->SetText(LanguageUtility::ToWords(leftText, left));
  row.btnBuy->Owner().SetActive(left > 0);
  row.btnGrey->SetActive(left == 0);
  // offer is captured by value, since the handler runs after Fill has returned.
  row.button.Init(row.btnBuy, row.price, [this, offer] { Buy(offer); });
  row.button.Show({config.type, The<DevMenuModel>().PriceOf(offer)});
}

void DevMenuShopController::Buy(uint32_t offer) {
  std::vector<RewardItem> bought = The<DevMenuModel>().BuyGoods(offer);
  // Empty means that nothing was paid, so the rows are still right.
  if (bought.empty()) return;
  AudioT::PlayGeneralAudio(gotSound);
  Business::Show(std::move(bought));
  screen->go_comShopRoot->UpdateData(false);
  // The first purchase makes a renewal possible, and this shows it without waiting for the next
  // second.
  ShowTimes();
}

void DevMenuShopController::Renew() {
  if (!The<DevMenuModel>().RefreshForPrice()) return;
  screen->go_comShopRoot->UpdateData();
  ShowTimes();
  // Only after a paid renewal; one that comes by time passes without the sweep.
  Shine(screen->light);
}

void DevMenuShopController::OnItems(BagItemNumChangeEvent& event) {
  // The bag can change while no view is open, and then there is nothing to update.
  if (screen) purse.OnItems(event);
}

template std::shared_ptr<Controller> Features::NewController<DevMenuShopController>();

}  // namespace Nuvor::Game
