#include "mall/page/StoreMenuTab.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/PriceButton.h"
#include "engine/base/TextFormat.h"
#include "mall/MallModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

static const TextId levelText{1747};

struct StoreMenuTab::Card {
  Engine::Ref<Engine::Image> ImgNode, ImgIcon, ImgFrameBg, ImgRank;
  Engine::Ref<Engine::Label> LblName, LblDes, LblStar, LblCash, LblMood, LblTime, LblCost;
  Engine::Ref<Engine::Object> ObjNew, ObjSell, ObjLock;
  UIStoreView::Button BtnCost;
  static Engine::NodeList<Card> Nodes() {
    return {{"", &Card::ImgNode},
            {"ImgIcon", &Card::ImgIcon},
            {"ImgFrameBg", &Card::ImgFrameBg},
            {"ImgRank", &Card::ImgRank},
            {"LblName", &Card::LblName},
            {"LblDes", &Card::LblDes},
            {"ObjLock/LblStar", &Card::LblStar},
            {"LblCash", &Card::LblCash},
            {"LblMood", &Card::LblMood},
            {"LblTime", &Card::LblTime},
            {"ImgNew", &Card::ObjNew},
            {"ObjSell", &Card::ObjSell},
            {"ObjLock", &Card::ObjLock},
            {"BtnCost", &Card::BtnCost},
            {"BtnCost/LblCost", &Card::LblCost}};
  }
};

void StoreMenuTab::Init(UIStoreView& newView) {
  view = newView;
  const auto dishes = [this]() -> const std::vector<uint32_t>& {
    return The<MallModel>().GetStoreData(storeId)->StoretypeConfig()->Menu;
  };
  view->menu->itemCountFunc = [=] { return static_cast<int>(dishes().size()); };
  view->menu->FillRows<Card>("Item", [=, this](int index, Card& card) {
    if (const auto* const dish = Table<Tables::tMenu>::FindItemByID(dishes()[static_cast<size_t>(index)]))
      Fill(*dish, card);
  });
}

void StoreMenuTab::Show(uint32_t newStoreId) {
  storeId = newStoreId;
  news.clear();
  for (const uint32_t dish : The<MallModel>().GetStoreData(storeId)->StoretypeConfig()->Menu) {
    const MenuData* const data = The<MallModel>().GetMenuData(dish);
    if (!data || !data->IsNew) continue;
    news.push_back(dish);
    The<MallModel>().SetMenuNewState(dish, false);
  }
  Refresh();
  view->menu->ScrollTo(0);
}

void StoreMenuTab::Fill(const Tables::tMenu& dish, Card& card) {
  const StoreData& store = *The<MallModel>().GetStoreData(storeId);
  const MenuData* const data = The<MallModel>().GetMenuData(dish.id);
  const bool isSold = std::ranges::find(store.ListMenu, dish.id) != store.ListMenu.end();
  const bool isKnown = isSold || (data && data->State == MenuData::unlocked);
  const int32_t level = dish.unlockLevel.size() > 1 ? dish.unlockLevel[1] : 0;
  const bool isEarly = !isSold && std::cmp_less(store.Lvl, level);
  const bool isForSale = !isSold && !isEarly && (dish.mixtureWay == 2 || dish.mixtureWay == 3);

  card.ImgIcon->sprite = view->GetSprite(dish.icon);
  card.ImgIcon->color = Engine::Color::FromText(isKnown ? "#ffffff" : "#8a8a8a");
  card.ImgFrameBg->color = Engine::Color::FromText(isKnown ? "#F0D789" : "#DFDCD4");
  card.ImgRank->sprite = view->GetSprite(dish.rareTag);
  card.LblName->SetText(LanguageUtility::ToWords(dish.Name));
  card.LblDes->SetText(LanguageUtility::ToWords(dish.title));
  card.LblCash->SetText(LanguageUtility::Number(dish.sellPrice));
  card.LblMood->SetText(Engine::Format("+{0}", dish.moodUp));
  card.LblTime->SetText(LanguageUtility::Duration(dish.cookTime));
  card.LblStar->SetText(LanguageUtility::ToWords(levelText, level));
  card.ObjNew->SetActive(std::ranges::find(news, dish.id) != news.end());
  card.ObjSell->SetActive(isSold);
  card.ObjLock->SetActive(isEarly);
  card.BtnCost->Owner().SetActive(isForSale);
  if (!isForSale) return;
  const auto price = static_cast<uint32_t>(dish.learnPrice);
  card.LblCost->SetText(LanguageUtility::Number(price));
  UIHelper::SetGrey(card.BtnCost, !BagController::IsEnough(BagController::id_SOURCE_DIAMOND, price));
  UIHelper::OnButton(card.BtnCost, [this, id = dish.id] { Buy(id); });
}

void StoreMenuTab::Buy(uint32_t dish) {
  const auto* const row = Table<Tables::tMenu>::FindItemByID(dish);
  const PriceButton::Price price{BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(row->learnPrice)};
  if (!BagController::TryPurchase(EPurchaseWay::BuyMenu, price.item, price.count))
    return PriceButton::TellShortage(price);
  The<MallModel>().SetMenuHad(storeId, dish);
  Refresh();
}

}  // namespace Nuvor::Game
