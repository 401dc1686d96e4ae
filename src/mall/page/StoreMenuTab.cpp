/*
 * Shows the menu of one store as a scrolling list of cards, and on a card whose dish the store
 * does not cook yet, the way to get it. Init hands the list two callbacks, one that counts the
 * dishes and one that fills a card; Show picks the store, and Refresh makes the list ask them
 * again. They read storeId at the moment of the call, so one Init serves whichever store is shown
 * later. Buying a dish on its card ends in Refresh too, so the card turns from an offer into a
 * dish on sale.
 */
#include "mall/page/StoreMenuTab.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/PriceButton.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "mall/MallModel.h"
#include "mall/NewDish.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

static const TextId levelText{1747};

struct StoreMenuTab::Card {
  Engine::Ref<Engine::Image> ImgIcon, ImgBg, ImgFrameBg, ImgRank;
  Engine::Ref<Engine::Label> LblName, LblDes, LblStar, LblCash, LblMood, LblTime, LblCost;
  Engine::Ref<Engine::Object> ObjNew, ObjSell, ObjLock, iconLock;
  UIStoreView::Button BtnCost, BtnInvent;
  PriceButton price;
  // LblStar sits below ObjLock and LblCost below BtnCost, so switching the parent off in Fill
  // takes its label along.
  static Engine::NodeList<Card> Nodes() {
    return {{"ImgIcon", &Card::ImgIcon},
            {"ImgIcon/Lock", &Card::iconLock},
            {"ImgBg", &Card::ImgBg},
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
            {"Ways/BtnInvent", &Card::BtnInvent},
            {"Ways/BtnCost", &Card::BtnCost},
            {"Ways/BtnCost/LblCost", &Card::LblCost}};
  }
};

// The callbacks keep `this`, so the tab has to live as long as the list can call them.
void StoreMenuTab::Init(UIStoreView& newView, std::function<void()> newInvent) {
  view = newView;
  invent = std::move(newInvent);
  const auto dishes = [this]() -> const std::vector<uint32_t>& {
    return The<MallModel>().GetStoreData(storeId)->StoretypeConfig()->Menu;
  };
  view->menu->itemCountFunc = [=] { return static_cast<int>(dishes().size()); };
  view->menu->FillRows<Card>("Item", [=, this](int index, Card& card) {
    if (const auto* const dish = Table<Tables::tMenu>::FindItemByID(dishes()[static_cast<size_t>(index)]))
      Fill(*dish, card);
  });
}

// The new flags are copied to `news` before they are cleared in the model, and Refresh comes after
// that because Fill takes the mark from `news`. A later Refresh therefore still marks the same
// dishes, while the next Show starts with an empty list.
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
  using Answer = NewDish::Answer;
  const Answer way = NewDish::WayTo(storeId, dish);
  const MenuData* const data = The<MallModel>().GetMenuData(dish.id);
  // An unlocked dish counts as known even if this store does not cook it. A dish without data that
  // is not cooked here is unknown and gets the grey picture and the lock.
  const bool isKnown = way == Answer::Cooked || (data && data->State == MenuData::unlocked);

  card.ImgIcon->sprite = view->GetSprite(dish.icon);
  card.ImgIcon->look.mode = isKnown ? Engine::LookMode::Normal : Engine::LookMode::Grey;
  card.iconLock->SetActive(!isKnown);
  card.ImgBg->color = Engine::Color::FromText(dish.rareColor);
  card.ImgFrameBg->color = Engine::Color::FromText(isKnown ? "#F0D789" : "#DFDCD4");
  card.ImgRank->sprite = view->GetSprite(dish.rareTag);
  card.LblName->SetText(LanguageUtility::ToWords(dish.Name));
  card.LblDes->SetText(LanguageUtility::ToWords(dish.title));
  card.LblCash->SetText(LanguageUtility::Number(MallOrders::PriceOf(dish, The<FloorModel>().GetTotalRent())));
  card.LblMood->SetText(Engine::Format("+{0}", dish.moodUp));
  card.LblTime->SetText(LanguageUtility::Duration(dish.cookTime));
  // The second entry is the level named on the lock: {1, 3} gives 3, while a list with one entry
  // or none gives 0.
  card.LblStar->SetText(
      LanguageUtility::ToWords(levelText, dish.unlockLevel.size() > 1 ? dish.unlockLevel[1] : 0));
  card.ObjNew->SetActive(std::ranges::find(news, dish.id) != news.end());
  card.ObjSell->SetActive(way == Answer::Cooked);
  card.ObjLock->SetActive(way == Answer::LevelFirst);
  // Also beside a price: only who invents a dish gets the star and the box.
  card.BtnInvent->Owner().SetActive(way == Answer::Invent || way == Answer::Buy);
  UIHelper::OnButton(card.BtnInvent, invent);
  card.BtnCost->Owner().SetActive(way == Answer::Buy);
  if (way != Answer::Buy) return;
  // The click uses the table row itself, not a copy, so the row must still be there when the
  // player pays.
  card.price.Init(card.BtnCost, card.LblCost, [this, &dish] {
    if (NewDish::Buy(storeId, dish)) Refresh();
  });
  card.price.Show({BagController::id_SOURCE_DIAMOND, NewDish::Price(dish)});
}

}  // namespace Nuvor::Game
