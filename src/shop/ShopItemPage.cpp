#include "shop/ShopItemPage.h"

#include "core/GamePlayer.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/ShopCard.h"
#include "shop/ShopModel.h"
#include "shop/ShopSprites.h"

namespace Nuvor::Game {

using EnumDefine::ItemType, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopFrame, Tables::tShopItem;

static const TextId snackText{7016};

static const Tables::tItem* FirstThingIn(const tShopItem& item) {
  const auto* const group = Table<Tables::tDropGroup>::FindItemByID(item.dropId);
  return group && !group->itemIdGroups.empty() ? Table<Tables::tItem>::FindItemByID(group->itemIdGroups[0])
                                               : nullptr;
}

static Engine::Color ColorOf(const Tables::tItem* thing) {
  if (!thing) return {};
  if (thing->itemType == ItemType::Currency) return Engine::Color::FromText("#cca3e7");
  if (thing->itemType == ItemType::CompanyExp) return Engine::Color::FromText("#40aed1");
  if (thing->itemType == ItemType::Prop) return Engine::Color::FromText("#83ce79");
  return {};
}

void ShopItemPage::Open(const tShopFrame& shelf, const tShopItem& item, uint32_t titleText, std::string words,
                        bool isForSale) {
  title->SetText(titleText == 0 ? std::string() : LanguageUtility::ToWords(titleText));
  num->SetText(ShopCard::GainOf(shelf, item));
  desc->SetText(std::move(words));
  icon->sprite = ShopSprites::Large("UIShopView", item.icon);
  iconBg->color = ColorOf(FirstThingIn(item));
  window->GetBox()->SetHeight(isForSale ? 560 : 450);
  BuyBtn->Owner().SetActive(isForSale);
  UIHelper::OnClose(closeBtn, [page = root] { page->SetActive(false); });
  root->SetActive(true);
}

void ShopItemPage::ShowItemDetail(const tShopFrame& shelf, const tShopItem& item) {
  const Tables::tItem* const thing = FirstThingIn(item);
  const auto* const snack = thing && thing->itemType == ItemType::Prop
                                ? Table<Tables::tPetSnacks>::FindItemByID(thing->id)
                                : nullptr;
  Open(shelf, item, shelf.title,
       snack
           ? LanguageUtility::ToWords(snackText, snack->hunger_add, snack->exp_add, snack->exp_duration / 60)
       : shelf.desc != 0 ? LanguageUtility::ToWords(shelf.desc)
                         : std::string(),
       true);
  price.Init(BuyBtn, cost, [page = root, id = item.id] {
    page->SetActive(false);
    The<ShopModel>().BuyShopItem(id, true);
  });
  price.Show({BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(item.payNum)});
}

void ShopItemPage::ShowStaffInfo(const tShopFrame& shelf, const tShopItem& item) {
  Open(shelf, item, item.name, LanguageUtility::ToWords(item.desc), false);
}

}  // namespace Nuvor::Game
