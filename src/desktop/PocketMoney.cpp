/*
 * Keeps a purse in the currency of the chosen language: yuan for cn and tc, dollars otherwise.
 * Update has to run before the purse is read or spent from, since it brings in the first sum, the
 * daily sums and a change of currency. Prices and texts are worked out from the present currency
 * on each call.
 */
#include "desktop/PocketMoney.h"

#include <algorithm>

#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/settings/LanguageMatcher.h"

namespace Nuvor::Desktop {
namespace {

using Game::Tables::tShopPrice;

struct Currency {
  const char* sign;
  int32_t first, daily;  // cents
  int32_t tShopPrice::*price;
};
constexpr Currency yuan{"¥", 3000, 1000, &tShopPrice::pricePay_wx},
    dollar{"$", 500, 170, &tShopPrice::pricePay_en};

const Currency& Present() {
  const std::string& language = Framework::LanguageMatcher::SelectLan();
  return language == "cn" || language == "tc" ? yuan : dollar;
}

int32_t Dearest(const Currency& currency) {
  int32_t dearest = 0;
  for (const tShopPrice& price : Game::Table<tShopPrice>::TableValues())
    dearest = std::max(dearest, price.*currency.price);
  return dearest;
}

// ¥6, $0.99
std::string Written(int32_t cents) {
  return cents % 100 == 0 ? Engine::Format("{0}{1}", Present().sign, cents / 100)
                          : Engine::Format("{0}{1:0.00}", Present().sign, cents / 100.0);
}

}  // namespace

int32_t PocketMoney::Cents(const tShopPrice& price) { return price.*Present().price; }
std::string PocketMoney::Text(const tShopPrice& price) { return Written(Cents(price)); }

void PocketMoney::Update() {
  const Currency& now = Present();
  const int64_t today =
      Framework::DateTimeExtensions::DaysOfDate(Framework::DateTimeExtensions::NowSeconds());
  if (sign.empty()) {
    cents = now.first;
    day = today;
  } else if (sign != now.sign) {  // another language: as much of the dearest thing as before
    const Currency& before = sign == yuan.sign ? yuan : dollar;
    // If the dearest price was 60000 cents before and is 10000 now, 3000 cents become 500. The
    // product is taken in 64 bits, as it can pass the 32-bit range, and max keeps an empty price
    // table from causing a division by zero.
    cents = static_cast<int32_t>(int64_t{cents} * Dearest(now) / std::max(Dearest(before), 1));
  }
  sign = now.sign;
  // A clock that was put back brings nothing, and holds nothing back later.
  const int64_t days = std::max<int64_t>(today - day, 0);
  const int64_t saved = cents + days * now.daily;
  // The dearest price caps what the days add: 3000 and two days at 1000 make 5000, or 4000 if
  // nothing costs more. A purse already above the cap keeps what it has.
  cents = std::max(cents, static_cast<int32_t>(std::min<int64_t>(saved, Dearest(now))));
  day = today;
}

std::string PocketMoney::Left() const { return Written(cents); }
std::string PocketMoney::EachDay() { return Written(Present().daily); }

}  // namespace Nuvor::Desktop
