/*
 * Turns lists of item ids and amounts into things the player holds. GetReward walks its two lists
 * in step and lets a Handover deal with one pair at a time: Preview settles what the player gets,
 * that gift is recorded, then the wallet or the feature for the item's type receives it. The
 * single-item and group forms end in the same loop. Preview and AmountOf hand nothing over, so a
 * promise and a grant share one calculation.
 */
#include "shop/Business.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/events/WalletEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "engine/base/Log.h"
#include "engine/base/ToInt.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "pets/PetModel.h"
#include "presentation/audio/AudioT.h"
#include "rooms/CompanyModel.h"
#include "shop/ShopEmployeeModel.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ItemType;
using Tables::tItem;

const SoundId somethingNew{1};
constexpr int64_t secondsInAnHour = 3600;

// The promise in AmountOf and the grant in Give both go through here, so they speak of the same
// seconds: 1.5 hours are 5400, and with isInHours false 90 stays 90.
int32_t SecondsOfStudy(float num, bool isInHours) {
  return Engine::ToInt<int32_t>(isInHours ? num * static_cast<float>(secondsInAnHour) : num);
}

// One reward while it is handed over.
class Handover {
 public:
  explicit Handover(const RewardPolicy& policy) : policy(policy) {}

  void Give(uint32_t id, float num);

  std::vector<RewardItem> given;

 private:
  static void GiveThing(const tItem& item);
  void GiveProp(const tItem& item, int32_t count);
  void Add(uint32_t id, int32_t count) {
    BagController::AddItem(policy.way, id, static_cast<uint32_t>(count));
  }

  // Held by reference, so the policy has to outlive the handover.
  const RewardPolicy& policy;
};

void Handover::Give(uint32_t id, float num) {
  const tItem* const item = Table<tItem>::FindItemByID(id);
  if (!item) return Engine::Log::Error("there is no item {0} to grant", id);
  const ItemType type = item->itemType;
  // Types after StoreWorker in the enum are passed over without a log and don't appear in the
  // result.
  if (type > ItemType::StoreWorker) return;
  // Worked out before anything is handed over: granting can change what IsOwned answers, and a pet
  // just added would be reported as diamonds.
  const RewardItem gift = Business::Preview(*item, num, policy);
  given.push_back(gift);
  if (type == ItemType::Currency) return Add(gift.id, gift.count);
  // Currency has left by now, so it stays silent here even under a loud policy.
  if (policy.isLoud || type == ItemType::StoreWorker) AudioT::PlayGeneralAudio(somethingNew);
  // A different id means that Preview swapped an owned item for diamonds. These go to the wallet,
  // and the item's own feature isn't called.
  if (gift.id != id) return Add(gift.id, gift.count);
  if (type == ItemType::Prop) return GiveProp(*item, gift.count);
  if (type != ItemType::CompanyExp) return GiveThing(*item);
  // AddExp is given seconds, just as WouldLearn is in AmountOf; gift.count is already the outcome,
  // not the input.
  The<CompanyModel>().AddExp(SecondsOfStudy(num, policy.isInHours), policy.way);
}

void Handover::GiveThing(const tItem& item) {
  if (item.itemType == ItemType::ShopEmployee) The<ShopEmployeeModel>().GetNewShopEmployee(item.id);
  if (item.itemType == ItemType::Pet) The<PetModel>().AddNewPet(item.id);
  if (item.itemType == ItemType::StoreWorker) The<MallModel>().AddWorker(item.id);
  if (item.itemType == ItemType::MonthCard) The<ShopModel>().NewMonthCard();
}

void Handover::GiveProp(const tItem& item, int32_t count) {
  if (item.id == KnownItems::trialCard)
    The<ShopModel>().SetTarialCardTime(Framework::DateTimeExtensions::NowSeconds());
  // A count of 30 is passed on as 1800. Widening before the multiplication keeps a large count
  // from overflowing 32 bits.
  if (item.id == KnownItems::minutesOfOrders || item.id == KnownItems::permanentOrders)
    The<MallModel>().SetAutoReciveByShop(int64_t{count} * 60);
  Add(item.id, count);
}

}  // namespace

std::vector<RewardItem> Business::GetReward(std::span<const uint32_t> itemIds, std::span<const float> numArr,
                                            const RewardPolicy& policy) {
  // With 3 ids and 2 counts the first two are still granted and the third is dropped; surplus
  // counts are ignored without a log.
  if (itemIds.size() > numArr.size())
    Engine::Log::Error("a reward of {0} items lacks counts", itemIds.size());
  Handover handover(policy);
  for (size_t i = 0; i < std::min(itemIds.size(), numArr.size()); ++i) handover.Give(itemIds[i], numArr[i]);
  // A plain return would copy the list, since it is a member and not a local variable.
  return std::move(handover.given);
}

std::vector<RewardItem> Business::GetReward(uint32_t itemId, float num, const RewardPolicy& policy) {
  return GetReward(std::span(&itemId, 1), std::span(&num, 1), policy);
}

std::vector<RewardItem> Business::GetGroupReward(uint32_t groupId, const RewardPolicy& policy) {
  const auto* const group = Table<Tables::tDropGroup>::FindItemByID(groupId);
  if (group) return GetReward(group->itemIdGroups, group->itemsCount, policy);
  Engine::Log::Error("there is no drop group {0} to grant", groupId);
  return {};
}

// A prop counts as owned if one is enough, or if it is permanentOrders, whatever the flag says.
// Types that fall to the default, such as currency and month cards, are never swapped for
// diamonds.
bool Business::IsOwned(const tItem& item, bool isOneEnough) {
  switch (item.itemType) {
    case ItemType::Prop:
      return (isOneEnough || item.id == KnownItems::permanentOrders) && BagController::IsEnough(item.id, 1);
    case ItemType::ShopEmployee:
      return The<ShopEmployeeModel>().IsHired(item.id);
    case ItemType::Pet:
      return The<PetModel>().BoughtBefor(item.id);
    case ItemType::StoreWorker:
      return The<MallModel>().BoughtWorkerBefor(item.id);
    default:
      return false;
  }
}

void Business::Show(std::vector<RewardItem> given, Engine::Delegate<void()> then) {
  Framework::EventEmitter::Emit(
      RewardShowEvent{.getItems = std::move(given), .actionCallBack = std::move(then)});
}

RewardItem Business::Preview(const tItem& item, float num, const RewardPolicy& policy) {
  // The worth is paid once whatever num says, and the policy's diamondTimes and moreDiamonds don't
  // touch it, as they are applied further down.
  if (IsOwned(item, policy.isOnlyOne))
    return {BagController::id_SOURCE_DIAMOND, static_cast<int32_t>(item.diamondValue), item.bigIcon};
  // Relies on the order of ItemType: types up to Prop are counted by num, while later ones,
  // CompanyExp apart, come as a single piece.
  const bool isCounted = item.itemType <= ItemType::Prop || item.itemType == ItemType::CompanyExp;
  int64_t count = isCounted ? AmountOf(item, num, policy.isInHours) : 1;
  // 100 diamonds with diamondTimes 2 and moreDiamonds 50 make 250. The sum is held in 64 bits and
  // then clamped, so a huge one ends at INT32_MAX and a negative one at 0.
  if (item.id == BagController::id_SOURCE_DIAMOND) count = count * policy.diamondTimes + policy.moreDiamonds;
  return {item.id, static_cast<int32_t>(std::clamp<int64_t>(count, 0, INT32_MAX)), item.bigIcon};
}

// Cash in hours is multiplied by the rent of one hour: 2 hours at a rent of 500 give 1000. Other
// items except company experience keep num as it is, even when isInHours is set.
int32_t Business::AmountOf(const tItem& item, float num, bool isInHours) {
  if (item.itemType == ItemType::CompanyExp) {
    const int64_t learned = The<CompanyModel>().WouldLearn(SecondsOfStudy(num, isInHours));
    return static_cast<int32_t>(std::min<int64_t>(learned, INT32_MAX));
  }
  const bool isRent = isInHours && item.id == BagController::id_SOURCE_CASH;
  const int64_t unit = isRent ? The<FloorModel>().GetHourlyRent() : 1;
  return Engine::ToInt<int32_t>(num * static_cast<float>(unit));
}

}  // namespace Nuvor::Game
