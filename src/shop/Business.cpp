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

// One reward while it is handed over.
class Handover {
 public:
  explicit Handover(const RewardPolicy& policy) : policy(policy) {}

  void Give(uint32_t id, float num);

  std::vector<RewardItem> given;

 private:
  int32_t AmountOf(const tItem& item, float num) const;
  void GiveMoney(const tItem& item, float num);
  void GiveProp(const tItem& item, float num);
  void GiveExperience(const tItem& item, float num);
  void GiveThing(const tItem& item);
  void PayInDiamonds(const tItem& item);
  void AddToWallet(const tItem& item, uint32_t id, int64_t count);
  void List(const tItem& item, uint32_t id, int32_t count) { given.push_back({id, count, item.bigIcon}); }

  const RewardPolicy& policy;
};

void Handover::Give(uint32_t id, float num) {
  const tItem* const item = Table<tItem>::FindItemByID(id);
  if (!item) return Engine::Log::Error("there is no item {0} to grant", id);
  const ItemType type = item->itemType;
  if (type > ItemType::StoreWorker) return;
  if (type == ItemType::Currency) return GiveMoney(*item, num);
  if (policy.isLoud || type == ItemType::StoreWorker) AudioT::PlayGeneralAudio(somethingNew);
  if (Business::IsOwned(*item, policy.isOnlyOne)) return PayInDiamonds(*item);
  if (type == ItemType::Prop) return GiveProp(*item, num);
  if (type == ItemType::CompanyExp) return GiveExperience(*item, num);
  GiveThing(*item);
  List(*item, id, 1);
}

void Handover::GiveThing(const tItem& item) {
  if (item.itemType == ItemType::ShopEmployee) The<ShopEmployeeModel>().GetNewShopEmployee(item.id);
  if (item.itemType == ItemType::Pet) The<PetModel>().AddNewPet(item.id);
  if (item.itemType == ItemType::StoreWorker) The<MallModel>().AddWorker(item.id);
  if (item.itemType == ItemType::MonthCard) The<ShopModel>().NewMonthCard();
}

int32_t Handover::AmountOf(const tItem& item, float num) const {
  return policy.isInHours ? Business::AmountOf(item, num) : Engine::ToInt<int32_t>(num);
}

void Handover::GiveMoney(const tItem& item, float num) {
  int64_t count = AmountOf(item, num);
  if (item.id == BagController::id_SOURCE_DIAMOND) count = count * policy.diamondTimes + policy.moreDiamonds;
  AddToWallet(item, item.id, count);
}

void Handover::GiveProp(const tItem& item, float num) {
  if (item.id == KnownItems::trialCard)
    The<ShopModel>().SetTarialCardTime(Framework::DateTimeExtensions::NowSeconds());
  if (item.id == KnownItems::minutesOfOrders || item.id == KnownItems::permanentOrders) {
    The<MallModel>().SetAutoReciveByShop(Engine::ToInt<int32_t>(num * 60));
  }
  if (item.id == KnownItems::permanentOrders && BagController::IsEnough(item.id, 1))
    return PayInDiamonds(item);
  AddToWallet(item, item.id, Engine::ToInt<int32_t>(num));
}

void Handover::GiveExperience(const tItem& item, float num) {
  const float seconds = policy.isInHours ? num * static_cast<float>(secondsInAnHour) : num;
  The<CompanyModel>().AddExp(Engine::ToInt<int32_t>(seconds), policy.way);
  List(item, item.id, AmountOf(item, num));
}

void Handover::PayInDiamonds(const tItem& item) {
  AddToWallet(item, BagController::id_SOURCE_DIAMOND, item.diamondValue);
}

void Handover::AddToWallet(const tItem& item, uint32_t id, int64_t count) {
  const auto added = static_cast<int32_t>(std::clamp<int64_t>(count, 0, INT32_MAX));
  BagController::AddItem(policy.way, id, static_cast<uint32_t>(added));
  List(item, id, added);
}

}  // namespace

std::vector<RewardItem> Business::GetReward(std::span<const uint32_t> itemIds, std::span<const float> numArr,
                                            const RewardPolicy& policy) {
  if (itemIds.size() > numArr.size())
    Engine::Log::Error("a reward of {0} items lacks counts", itemIds.size());
  Handover handover(policy);
  for (size_t i = 0; i < std::min(itemIds.size(), numArr.size()); ++i) handover.Give(itemIds[i], numArr[i]);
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

bool Business::IsOwned(const tItem& item, bool isOneEnough) {
  switch (item.itemType) {
    case ItemType::Prop:
      return isOneEnough && BagController::IsEnough(item.id, 1);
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

// The hour is counted in whole pieces before it is multiplied.
int32_t Business::AmountOf(const tItem& item, float num) {
  int64_t unit = 1;
  if (item.id == BagController::id_SOURCE_CASH) unit = The<FloorModel>().GetHourlyRent();
  if (item.itemType == ItemType::CompanyExp)
    unit = secondsInAnHour * The<CompanyModel>().GetTotalRoomExpAdd();
  return Engine::ToInt<int32_t>(num * static_cast<float>(unit));
}

}  // namespace Nuvor::Game
