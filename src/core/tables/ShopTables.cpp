/*
 * Picks, for one price row, the product id, the charge in cents and the price text that hold on
 * the running platform. The platform tag selects a set of member pointers, which the getters apply
 * to their own row. The region can replace the product id alone, and the store's own price text
 * goes before the table's.
 */
#include "core/tables/ShopTables.h"

#include "foundation/native/NativeMgr.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game::Tables {
namespace {

struct Columns {
  std::string tShopPrice::*iapId;
  int32_t tShopPrice::*pricePay;
  std::string tShopPrice::*priceShow;
};

// The order is product id, cents, price text; the first and last share a type, so swapping them
// would still compile.
Columns OfPlatform() {
  using Price = tShopPrice;
  switch (NativeMgr::Current().GetNativeTag()) {
    case NativeTag::Partner:
      return {&Price::iapId_qudao, &Price::pricePay_qudao, &Price::priceShow_qudao};
    case NativeTag::Haiwai:
      return {&Price::iapId_en, &Price::pricePay_en, &Price::priceShow_server};
    case NativeTag::OtherPhone:
      return {&Price::ios_iapId_en, &Price::ios_pricePay_en, &Price::priceShow_server};
    case NativeTag::DomesticOtherPhone:
      return {&Price::iapId_ios, &Price::pricePay_ios, &Price::priceShow_ios};
    default:
      return {&Price::iapId_wx, &Price::pricePay_wx, &Price::priceShow_wx};
  }
}

}  // namespace

const std::string& tShopPrice::GetPriceShow() const {
  // Overseas the fallback is `priceShow_server` too, so "Loading" itself is returned until the
  // store answers.
  return priceShow_server == "Loading" ? this->*OfPlatform().priceShow : priceShow_server;
}
int32_t tShopPrice::GetPricePay() const { return this->*OfPlatform().pricePay; }

const std::string& tShopPrice::GetIapId() const {
  switch (NativeMgr::Current().GetSubIapType()) {
    // On Haiwai with US this gives `iapId_oumei`, while `GetPricePay` stays at `pricePay_en`.
    case ESubIapType::US:
      return iapId_oumei;
    case ESubIapType::Korea:
      return iapId_hanguo;
    case ESubIapType::Japan:
      return iapId_riben;
    default:
      return this->*OfPlatform().iapId;
  }
}

const std::string& tShopPrice::GetShopName() const {
  return Framework::LanguageUtility::ToWords(shopName_qudao);
}

}  // namespace Nuvor::Game::Tables
