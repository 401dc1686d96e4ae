/*
 * Fills and shows the page that describes one shop item. Both public methods go through Open,
 * which previews the goods, sets texts, pictures and window height, and switches the page on. For
 * an item on sale ShowItemDetail then wires the price button, whose press hides the page and
 * passes the item id to ShopModel. The page object is reused, so Open has to reset whatever the
 * last item left behind.
 */
#include "shop/ShopItemPage.h"

#include "core/GamePlayer.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "foundation/KnownIds.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/PaidGoods.h"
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

// Three item types have a background of their own; other types, and a pack whose first item can't
// be found, get the default color.
static Engine::Color ColorOf(const Tables::tItem* thing) {
  if (!thing) return {};
  if (thing->itemType == ItemType::Currency) return Engine::Color::FromText("#cca3e7");
  if (thing->itemType == ItemType::CompanyExp) return Engine::Color::FromText("#40aed1");
  if (thing->itemType == ItemType::Prop) return Engine::Color::FromText("#83ce79");
  return {};
}

// What a pet gets from a snack; of all others what the shop says of them, unless the purse can't take it.
static std::string WordsOf(const tShopItem& item, const std::vector<RewardItem>& goods) {
  // A warning about the purse takes the place of the description, even for a snack.
  const std::string warning = FullPurse::WarningOf(goods);
  if (!warning.empty()) return warning;
  // A pack of several goods isn't looked up as a snack, because the text has room for the values
  // of one. An exp_duration of 1800 is shown as 30.
  const auto* const snack =
      goods.size() == 1 ? Table<Tables::tPetSnacks>::FindItemByID(goods[0].id) : nullptr;
  return snack ? LanguageUtility::ToWords(snackText, snack->hunger_add, snack->exp_add,
                                          snack->exp_duration / 60)
               : LanguageUtility::ToWords(item.desc);
}

void ShopItemPage::Open(const tShopFrame& shelf, const tShopItem& item, bool isForSale) {
  const std::vector<RewardItem> goods = PaidGoods::Preview(item);
  title->SetText(LanguageUtility::ToWords(item.name));
  // With several goods the single number is blanked, and ShowParts lists them with their own
  // counts instead.
  num->SetText(goods.size() > 1 ? std::string() : ShopCard::GainOf(shelf, item, true));
  ShowParts(goods);
  desc->SetText(WordsOf(item, goods));
  icon->sprite = ShopSprites::Large("UIShopView", item.icon);
  iconBg->color = ColorOf(FirstThingIn(item));
  // Without the buy button the window is 110 lower.
  window->GetBox()->SetHeight(isForSale ? 560 : 450);
  BuyBtn->Owner().SetActive(isForSale);
  UIHelper::OnClose(closeBtn, [page = root] { page->SetActive(false); });
  root->SetActive(true);
}

// Where the number of one kind of goods would be.
void ShopItemPage::ShowParts(const std::vector<RewardItem>& goods) {
  // The pattern is set while the list has no rows, which is so at the first opening and again
  // after an item with a single kind of goods.
  if (parts.Count() == 0) parts.SetPattern(pattern);
  // Three goods give three rows, one or none gives no rows. This also removes the rows of the item
  // shown before.
  parts.Resize(goods.size() > 1 ? goods.size() : 0);
  for (size_t i = 0; i < parts.Count(); ++i) {
    parts[i].icon->sprite = Framework::AtlasMgr::GetSprite(goods[i].icon);
    parts[i].num->SetText(LanguageUtility::Number(goods[i].count));
  }
}

void ShopItemPage::ShowItemDetail(const tShopFrame& shelf, const tShopItem& item) {
  Open(shelf, item, true);
  // The button is set up at each opening, because the callback carries the id of this item. It
  // copies the id and the page handle and so doesn't depend on the item reference later.
  price.Init(BuyBtn, cost, [page = root, id = item.id] {
    page->SetActive(false);
    The<ShopModel>().BuyShopItem(id, true);
  });
  // payNum is taken as an amount of diamonds. For goods sold for money the same field is the id of
  // a price row, so they don't belong on this path.
  price.Show({BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(item.payNum)});
}

void ShopItemPage::ShowStaffInfo(const tShopFrame& shelf, const tShopItem& item) { Open(shelf, item, false); }

}  // namespace Nuvor::Game
