/*
 * Shows one of two shop items beside the pets: the gift while the shop still has it enabled,
 * otherwise the snack box. Init wires what stays the same, and Show, which may run again and
 * again, picks the item and sets its texts, pictures and buttons anew. The gift is bought straight
 * from the button, while the box first opens a sheet with its contents, whose own button pays in
 * diamonds.
 */
#include "pets/PetOffer.h"

#include "core/GamePlayer.h"
#include "core/events/ShopEvents.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/PackPrice.h"
#include "shop/PaidGoods.h"
#include "shop/ShopModel.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopItem;

namespace {

// Both numbers also stand in the node paths of the two reward pictures below, so an id and its
// path must change together.
const ShopItemId petGift{1015}, snackBox{2501};
constexpr uint32_t giftPage = 23, boxPage = 24;  // in reports

}  // namespace

Engine::NodeList<PetOffer> PetOffer::Nodes() {
  return {{"Content/MidInfo/temp_2", &PetOffer::BtnBanner},
          {"Content/MidInfo/temp_2/content/common", &PetOffer::PackName},
          {"Content/MidInfo/temp_2/reward/1015", &PetOffer::giftPicture},
          {"Content/MidInfo/temp_2/reward/2501", &PetOffer::boxPicture},
          {"Content/MidInfo/temp_2/reward/items/Item", &PetOffer::itemPattern},
          {"Content/MidInfo/BtnShop", &PetOffer::BtnShop},
          {"Content/MidInfo/BtnShop/Price/txt", &PetOffer::price},
          {"Content/MidInfo/BtnShop/Price/common", &PetOffer::formerPrice},
          {"Content/MidInfo/BtnShop/Price/icon", &PetOffer::priceIcon},
          {"snack_info", &PetOffer::ObjSnackInfo},
          {"snack_info/info/content/itemList/item{i}", &PetOffer::snackList, 0},
          {"snack_info/info/content/income/BuyBtn", &PetOffer::ItemInfoPageBuyBtn},
          {"snack_info/info/content/income/BuyBtn/text", &PetOffer::ItemInfoPageBuyBtnText},
          {"snack_info/bg", &PetOffer::ItemInfoPageCloseBtn}};
}

void PetOffer::Init() {
  // Show resizes this list, so it needs its pattern before the first call.
  items.SetPattern(itemPattern);
  UIHelper::OnClose(ItemInfoPageCloseBtn, [this] { ObjSnackInfo->SetActive(false); });
  boxPrice.Init(ItemInfoPageBuyBtn, ItemInfoPageBuyBtnText, [this] {
    // The sheet goes away before the purchase starts, so that it doesn't lie over whatever the
    // shop shows next.
    ObjSnackInfo->SetActive(false);
    The<ShopModel>().BuyShopItem(snackBox, true);
  });
}

void PetOffer::Show() {
  const bool isGift = The<ShopModel>().CheckShopItemEnable(petGift);
  const auto* const offer = Table<tShopItem>::FindItemByID(isGift ? petGift : snackBox);
  // Without a table row the offer stays as it was. Past this line the row exists, and OpenBox
  // counts on that.
  if (!offer) return;
  PackName->SetText(LanguageUtility::ToWords(offer->name));
  giftPicture->SetActive(isGift);
  boxPicture->SetActive(!isGift);
  const std::vector<RewardItem> goods = PaidGoods::Preview(*offer);
  items.Resize(goods.size());
  for (size_t i = 0; i < goods.size(); ++i)
    items[i].icon->sprite = Framework::AtlasMgr::GetSprite(goods[i].icon);
  ShowPrice(*offer);
  // The banner leads to details of the gift alone; the box has its sheet instead.
  BtnBanner->SetEnabled(isGift);
  UIHelper::OnButton(BtnBanner, [offer] {
    Framework::EventEmitter::Emit(ShopGroupInfoEvent{.tShopItem = offer, .isByPackage = true});
    NativeExtension::PageOpenDot(giftPage);
  });
  UIHelper::OnButton(BtnShop,
                     [this, isGift] { isGift ? The<ShopModel>().BuyShopItem(petGift, true) : OpenBox(); });
}

// Money prices come from the shop as ready text, with a former price worked out from it. Other
// prices are the plain payNum beside an icon, and their former price stays empty, which hides its
// label.
void PetOffer::ShowPrice(const tShopItem& offer) {
  const bool isMoney = offer.payType == EnumDefine::PayType::Money;
  const std::string text =
      isMoney ? The<ShopModel>().GetIapPriceString(offer.id) : LanguageUtility::Number(offer.payNum);
  const std::string former = isMoney ? PackPrice::GetDoublePrice(text, offer.item_pref) : std::string();
  price->SetText(text);
  priceIcon->SetActive(!isMoney);
  formerPrice->SetText(former);
  formerPrice->Owner().SetActive(!former.empty());
}

void PetOffer::OpenBox() {
  // Used unchecked, since the button leads here only after Show has found this same row.
  const tShopItem& box = *Table<tShopItem>::FindItemByID(snackBox);
  const std::vector<RewardItem> goods = PaidGoods::Preview(box);
  // The sheet has three cells: of five goods the first three are shown, and with two goods the
  // third cell is left untouched.
  for (size_t i = 0; i < std::min(goods.size(), snackList.size()); ++i) {
    snackList[i].icon->sprite = Framework::AtlasMgr::GetSprite(goods[i].icon);
    snackList[i].num->SetText(LanguageUtility::Number(goods[i].count));
  }
  boxPrice.Show({BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(box.payNum)});
  ObjSnackInfo->SetActive(true);
  NativeExtension::PageOpenDot(boxPage);
}

}  // namespace Nuvor::Game
