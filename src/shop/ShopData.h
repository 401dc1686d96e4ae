#pragma once

#include <string>
#include <vector>

#include "core/save/DataTableBase.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"

namespace Nuvor::Game {

// What the shop remembers of the player. Times are seconds since 1970.
struct ShopData : SaveTable<ShopData> {
  static constexpr std::string_view name = "ShopData";

  Engine::OrderedMap<uint32_t, int32_t> BuyTimes;  // tShopItem id to purchases
  bool firstBuy = true;                            // nothing was paid with money yet
  bool needQueryOrder = false;                     // a payment was begun,
  uint32_t payItemId = 0;                          // for this tShopItem
  std::vector<std::string> GrantedOrders;          // handed over, while the store may still list them

  int32_t MonthCardDay = 0;   // days left
  int32_t MonthCardMost = 0;  // the same when it was last bought
  int64_t MonthCardEnd = 0;   // the first day without it, as DateTime::Day counts
  int32_t isDailyGet = 0;     // 1: today's gift of the month card was taken
  int64_t TrialCardTime = 0;  // when the trial began

  std::vector<uint32_t> FundList;  // tFund steps claimed

  int64_t LastFreeDiamondTime = 0, LastFreeOrderTime = 0;
  int32_t FirstFreeDiamond = 0;  // 1: the first ones were taken

  // The weekly ladder of packs
  int32_t CashPackLevel = 0;
  int32_t CashPackTime = 0;                   // minutes played today
  int32_t CashPackPassDays = 0;               // since it began
  Engine::OrderedSet<int32_t> CashGiftLevel;  // steps whose gift was taken
  int64_t GroupEndTime = 0;                   // of the offer of bundles

  void Creat() override;
  void LimitTimes(TimeLimit& limit) override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"BuyTimes", 1, &ShopData::BuyTimes},
        Field{"LastFreeDiamondTime", 2, &ShopData::LastFreeDiamondTime},
        Field{"FundList", 3, &ShopData::FundList}, Field{"MonthCardDay", 4, &ShopData::MonthCardDay},
        Field{"isDailyGet", 5, &ShopData::isDailyGet}, Field{"firstBuy", 6, &ShopData::firstBuy},
        Field{"needQueryOrder", 7, &ShopData::needQueryOrder},
        Field{"FirstFreeDiamond", 8, &ShopData::FirstFreeDiamond},
        Field{"payItemId", 9, &ShopData::payItemId}, Field{"TrialCardTime", 10, &ShopData::TrialCardTime},
        Field{"CashPackLevel", 11, &ShopData::CashPackLevel},
        Field{"CashPackTime", 12, &ShopData::CashPackTime},
        Field{"GroupEndTime", 13, &ShopData::GroupEndTime},
        Field{"LastFreeOrderTime", 14, &ShopData::LastFreeOrderTime},
        Field{"CashGiftLevel", 15, &ShopData::CashGiftLevel},
        Field{"CashPackPassDays", 16, &ShopData::CashPackPassDays},
        Field{"GrantedOrders", 17, &ShopData::GrantedOrders},
        Field{"MonthCardMost", 18, &ShopData::MonthCardMost},
        Field{"MonthCardEnd", 19, &ShopData::MonthCardEnd});
  }
};

}  // namespace Nuvor::Game
