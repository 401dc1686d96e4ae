/*
 * Turns purchases of ladder packs into steps and hands out the gift of each step. Steps count from
 * 1, while the list of packs starts at 0. Climb raises the level when the next pack was bought,
 * and the gift then waits until Take or TakeAll fetches it through Give, which marks it in
 * ShopModel. What was given ends in Hand, which shows it and tells the rest of the game to
 * refresh.
 */
#include "shop/LadderGifts.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "shop/Business.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

constexpr RewardPolicy asPurchase{.way = EAddWay::Shop};

// None, with an error in the log, when the pack has no gift.
const Tables::tDropGroup* GiftOf(int32_t step) {
  const std::vector<uint32_t> packs = LadderGifts::Packs();
  // Step 3 reads packs[2]. A step outside the ladder ends here quietly, without the error below.
  if (step < 1 || static_cast<size_t>(step) > packs.size()) return nullptr;
  const uint32_t id = packs[static_cast<size_t>(step) - 1];
  const auto* const pack = Table<Tables::tShopItem>::FindItemByID(id);
  if (pack && !pack->param2.empty())
    return Table<Tables::tDropGroup>::FindItemByID(static_cast<uint32_t>(pack->param2[0]));
  Engine::Log::Error("shop item {0} has no gift in its param2", id);
  return nullptr;
}

bool IsLucky(int32_t step) {
  // The chance belongs to the step: with 30 in the setting, rolls from 0 to 29 win. Needs a step
  // of 1 or more, which Open ensures by finding the gift first.
  const int32_t percent = tGlobal::NumberOf(Setting::ExtraGiftChances, static_cast<size_t>(step) - 1);
  return Engine::Random::Play().Below(0, 100) < percent;
}

std::vector<RewardItem> Open(int32_t step) {
  const Tables::tDropGroup* const gift = GiftOf(step);
  if (!gift) return {};
  // Copies, because luck may add an entry and the table row must stay as it is.
  std::vector<uint32_t> items = gift->itemIdGroups;
  std::vector<float> counts = gift->itemsCount;
  const auto* const extra = Table<Tables::tDropGroup>::FindItemByID(tGlobal::NumberOf(Setting::ExtraGift));
  if (extra && !extra->itemIdGroups.empty() && IsLucky(step)) {
    items.push_back(extra->itemIdGroups.front());
    counts.push_back(1);
  }
  FirmWare::ULogger::Log(0, "GetCashPackageGift");
  return Business::GetReward(items, counts, asPurchase);
}

std::vector<RewardItem> Give(int32_t step) {
  if (!LadderGifts::Waits(step)) return {};
  // Marked before it is opened, so that a second call for this step stops at Waits.
  The<ShopModel>().AddCashGift(step);
  return Open(step);
}

bool Hand(std::vector<RewardItem> given) {
  if (given.empty()) return false;
  Business::Show(std::move(given));
  Framework::EventEmitter::Emit(RefreshActivityEvent());
  return true;
}

}  // namespace

std::vector<uint32_t> LadderGifts::Packs() {
  const std::vector<int32_t>& ids = tGlobal::ListOf(Setting::CashLadder);
  return {ids.begin(), ids.end()};
}

int32_t LadderGifts::Count() {
  // Stops at the first step without a gift: with gifts at 1, 2 and 4 the count is 2.
  int32_t count = 0;
  while (std::cmp_less(count, Packs().size()) && GiftOf(count + 1)) ++count;
  return count;
}

bool LadderGifts::Waits(int32_t step) {
  const ShopModel& shop = The<ShopModel>();
  return shop.GetCashPackageLevel() >= step && !shop.IsCashGiftGet(step);
}

bool LadderGifts::IsAnyWaiting() {
  for (int32_t step = Count(); step > 0; --step) {
    if (Waits(step)) return true;
  }
  return false;
}

bool LadderGifts::Climb(uint32_t pack) {
  const std::vector<uint32_t> packs = Packs();
  const auto found = std::ranges::find(packs, pack);
  if (found == packs.end()) return false;
  const int32_t level = The<ShopModel>().GetCashPackageLevel();
  const auto step = static_cast<int32_t>(found - packs.begin()) + 1;
  // At level 2, the pack of step 3 raises the level to 3 and its gift waits. A pack of another
  // step, such as 1, leaves the level alone and its gift is opened at once, without a mark.
  if (step == level + 1) {
    The<ShopModel>().SetCashPackageLevel(step);
  } else {
    Hand(Open(step));
  }
  return true;
}

bool LadderGifts::Take(int32_t step) { return Hand(Give(step)); }

void LadderGifts::TakeAll() {
  std::vector<RewardItem> given;
  // Gathered in one list, so that the player sees one reward window and the refresh goes out once.
  for (int32_t step = 1; step <= Count(); ++step) std::ranges::move(Give(step), std::back_inserter(given));
  Hand(std::move(given));
}

}  // namespace Nuvor::Game
