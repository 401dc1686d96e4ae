/*
 * Fills one card of a shop shelf: picture, name, gain, badge and price. Show sets the parts in
 * turn from the shelf row and the item row, and the shelf's frame decides which texts appear and
 * how large the gain is. Prices and obstacles are read from ShopModel at that moment, so a card
 * has to be shown again after a purchase. A tap buys through ShopModel or hands the item to a
 * callback.
 */
#include "shop/ShopCard.h"

#include "core/DisaplyString.h"
#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "foundation/KnownIds.h"
#include "foundation/log/ULogger.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/PaidGoods.h"
#include "shop/ShopModel.h"
#include "shop/ShopSprites.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::PayType, EnumDefine::ValueProperty, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopFrame, Tables::tShopItem;

const TextId ownedText{42}, twiceText{18401}, foreverText{1832}, lockedText{1607};
const TextId income{6507}, offline{6515}, mood{6537}, orders{1801}, gifts{1805}, dishes{1803}, cooking{1799};
const ShopItemId permanentOrders{2507};
constexpr uint32_t shelfWithoutBadges = 1010;

// What no stray tap should buy.
bool NeedsThought(const tShopItem& item) {
  // Between the two limits, half the player's diamonds decide: with 300 in the bag a price of 160
  // needs thought, 140 does not. Below 100 the price alone is no reason; from 500 it is one
  // whatever the bag holds.
  constexpr int32_t cheap = 100, dear = 500;
  const bool isDear = item.payNum >= dear ||
                      (item.payNum >= cheap && item.payNum > int64_t{BagController::GetDiamondNum()} / 2);
  const bool staysForGood = item.numLimit == 1;
  return isDear || staysForGood || !FullPurse::WarningOf(PaidGoods::Preview(item)).empty();
}

}  // namespace

uint32_t ShopCard::NameOf(ValueProperty kind) {
  // Indexed by the value of ValueProperty, so the order must follow the enum. The 0 in the seventh
  // place and values past the end leave a bonus without a name.
  static const uint32_t names[] = {income, offline, mood, orders, gifts, dishes, 0, cooking};
  const auto place = static_cast<size_t>(kind);
  return place < std::size(names) ? names[place] : 0;
}

std::string ShopCard::GainOf(const tShopFrame& shelf, const tShopItem& item, bool isNamed) {
  const ShopModel& shop = The<ShopModel>();
  const ShopItemValueCollect value = shop.GetShopItemValue(item.id);
  const ValueProperty kind = shop.GetSingleItemBuff(item.id);
  if (kind != ValueProperty::None) {
    const std::string bonus = DisaplyString::ToDisaplyString(value.Bonus(kind), kind);
    const uint32_t bonusName = isNamed ? NameOf(kind) : 0;
    if (bonusName == 0) return bonus;
    const std::string& words = LanguageUtility::ToWords(bonusName);
    return words + (words.ends_with(' ') ? "" : " ") + bonus;
  }
  if (item.id == permanentOrders) return LanguageUtility::ToWords(foreverText);
  int32_t amount = 0;  // of several things all pieces
  // Pieces of different things are added up: 3 of one and 5 of another show as 8.
  for (const auto& [id, count] : value.itemNums) amount += count;
  // On frame8 the amount counts minutes: 60 becomes 3600 seconds.
  return shelf.frame == "frame8" ? LanguageUtility::Duration(int64_t{60} * amount)
                                 : LanguageUtility::Number(amount);
}

void ShopCard::Show(const tShopFrame& shelf, const tShopItem& item, const Explain& explain,
                    const Explain& showFirst) {
  bg->color = Engine::Color::FromText(shelf.color.empty() ? shelf.bgColor : shelf.color);
  ShowPicture(item.icon);
  name->SetText(shelf.frame == "frame2" ? std::string() : LanguageUtility::ToWords(item.name));
  constexpr float figures = 28, words = 20;
  num->SetFontSize(shelf.frame == "frame5" ? words : figures);
  num->SetText(GainOf(shelf, item, shelf.frame == "frame5"));
  constexpr float nameless = -168, below = -178;
  // Reads the name set above, so it must come after it. On frame2 the name is empty and the figure
  // gets -168.
  num->Owner().GetBox()->SetPosition({0, name->Text().empty() ? nameless : below});
  ShowBadge(shelf, item);
  info->Owner().SetActive(item.info == 1);
  // The handler keeps references, so both rows and the callback must live as long as the button
  // can be tapped.
  UIHelper::OnButton(info, [&shelf, &item, &explain] { explain(shelf, item); });
  ShowPrice(shelf, item, showFirst);
}

// People stand on the edge of their well and leave room for their name, goods lie in its middle.
void ShopCard::ShowPicture(const std::string& name) {
  const float size = name.starts_with("portrait_") ? 142 : 126;
  icon->sprite = ShopSprites::Large("UIShopView", name);
  icon->Owner().GetBox()->SetSize({size, size});
}

void ShopCard::ShowBadge(const tShopFrame& shelf, const tShopItem& item) {
  std::string text;
  // On frame2 the badge promises the double amount until the first purchase, then a repeat bonus
  // such as "+50". Without a bonus the text stays empty and the badge is hidden.
  if (shelf.frame == "frame2") {
    const uint32_t bonus = ShopModel::RepeatBonusOf(item);
    if (!The<ShopModel>().BoughtBefore(item.id)) {
      text = LanguageUtility::ToWords(twiceText);
    } else if (bonus > 0) {
      text = "+" + LanguageUtility::Number(bonus);
    }
  } else if (!item.item_tag.empty() && shelf.id != shelfWithoutBadges) {
    text = LanguageUtility::ToWords(item.tag_desc, item.item_pref);
  }
  // Tested before the next line moves the text away.
  badge->SetActive(!text.empty());
  badgeText->SetText(std::move(text));
}

void ShopCard::ShowPrice(const tShopFrame& shelf, const tShopItem& item, const Explain& showFirst) {
  const bool isThere = The<ShopModel>().IsOfUse(item),
             isInDiamonds = isThere && item.payType == PayType::Diamond;
  // A locked item shows lockedText whatever else stands in the way; 0 means that nothing does.
  const uint32_t obstacle = ShopModel::IsUnlocked(item) ? The<ShopModel>().WhyNot(item) : lockedText;
  dBtn->Owner().SetActive(isInDiamonds);
  // This button also carries the word for items no longer of use. One that is of use but costs
  // neither diamonds nor money gets no button.
  mBtn->Owner().SetActive(!isThere || item.payType == PayType::Money);
  if (isInDiamonds) {
    price.Init(dBtn, diamonds, [&shelf, &item, &showFirst] {
      // Judged at the tap, so the diamonds held then count, not those held when the card was
      // drawn.
      if (shelf.info == 1 || NeedsThought(item)) return showFirst(shelf, item);
      The<ShopModel>().BuyShopItem(item.id, true);
    });
    price.Show({BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(item.payNum)},
               obstacle == 0 ? std::string() : LanguageUtility::ToWords(obstacle));
    return;
  }
  money->SetText(isThere ? The<ShopModel>().GetIapPriceString(item.id) : LanguageUtility::ToWords(ownedText));
  UIHelper::SetUsable(mBtn, isThere && obstacle == 0);
  UIHelper::OnButton(mBtn, [&shelf, &item] {
    if (shelf.info == 1) return FirmWare::ULogger::Log(0, "此货架不支持商品详情页");
    The<ShopModel>().BuyShopItem(item.id, true);
  });
}

}  // namespace Nuvor::Game
