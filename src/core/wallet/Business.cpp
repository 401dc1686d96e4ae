/*
 * Turns item ids and amounts into rewards. Each item is looked up in tItem, and its type picks the
 * path: currencies and props go to the wallet, other things to the delegate that a feature has set
 * for that type. What the player has already is paid in diamonds instead. Along the way the
 * granted entries gather in `reward`, which GetReward empties at its start. Features must call
 * SetGrant before their types can be granted.
 */
#include "core/wallet/Business.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "core/AudioT.h"
#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/ToInt.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ItemType;
using Tables::tItem;

const ItemId permanentOrders{3009};
const SoundId somebodyNew{1};
// One rent every 30 seconds.
constexpr double rentsInAnHour = 120;

struct Features {
  Engine::OrderedMap<ItemType, Business::Grant> grants;
  Engine::OrderedMap<uint32_t, Business::Effect> effects;
};

// Built at the first call, so features may register at any time during startup. It is never
// destroyed, so nothing can reach it too late at exit.
Features& Known() {
  static auto& features = *new Features;
  return features;
}

// The id is passed apart from the item because diamonds may be paid in the item's place; the icon
// remains the item's own.
void AddToWallet(const tItem& item, uint32_t id, uint32_t count, EAddWay addWay) {
  BagController::AddItem(addWay, id, count);
  Business::AddReward(id, Engine::ToInt<int32_t>(count), item.bigIcon);
}

// In place of what the player has already.
void PayInDiamonds(const tItem& item, EAddWay addWay) {
  AddToWallet(item, BagController::id_SOURCE_DIAMOND, item.diamondValue, addWay);
}

double RentPerHour() { return rentsInAnHour * The<FloorModel>().GetTotalRent(); }

void GrantCurrency(const tItem& item, float num, EAddWay addWay) {
  // Counted in double, since a float keeps only about seven digits. At a total rent of 200, half
  // an hour of cash is 0.5 * 120 * 200 = 12,000.
  double count = num;
  if (item.id == BagController::id_SOURCE_CASH) count *= RentPerHour();
  AddToWallet(item, item.id, Engine::ToInt<uint32_t>(count), addWay);
}

void GrantProp(const tItem& item, float num, EAddWay addWay) {
  // Gets the amount before it is made whole, and runs even when the item is then paid in diamonds.
  if (const Business::Effect* const effect = Known().effects.Find(item.id)) (*effect)(num);
  // Asked before the wallet is changed: afterwards the item just added would pass for one owned
  // already.
  if (item.id == permanentOrders && BagController::IsEnough(item.id, 1)) return PayInDiamonds(item, addWay);
  AddToWallet(item, item.id, Engine::ToInt<uint32_t>(num), addWay);
}

void GrantThing(const tItem& item, float num, EAddWay addWay) {
  const Business::Grant* const grant = Known().grants.Find(item.itemType);
  // Without a delegate the item is logged and nothing is given, not even diamonds.
  if (!grant || !*grant) return Engine::Log::Error("nobody grants item {0}, a {1}", item.id, item.itemType);
  if (item.itemType == ItemType::StoreWorker) AudioT::PlayGeneralAudio(somebodyNew);
  // Only company experience comes in amounts. Of everything else one is handed over, whatever the
  // number says.
  const int32_t count = item.itemType == ItemType::CompanyExp ? Engine::ToInt<int32_t>(num) : 1;
  if (!(*grant)(item, count, addWay)) return PayInDiamonds(item, addWay);
  Business::AddReward(item.id, count, item.bigIcon);
}

void GrantItem(uint32_t id, float num, EAddWay addWay) {
  const tItem* const item = Table<tItem>::FindItemByID(id);
  if (!item) return Engine::Log::Error("there is no item {0} to grant", id);
  // Relies on the order of ItemType: types after StoreWorker are passed over without a log entry
  // or a reward.
  if (item->itemType > ItemType::StoreWorker) return;
  if (item->itemType == ItemType::Currency) return GrantCurrency(*item, num, addWay);
  if (item->itemType == ItemType::Prop) return GrantProp(*item, num, addWay);
  GrantThing(*item, num, addWay);
}

}  // namespace

void Business::GetReward(std::span<const uint32_t> itemIds, std::span<const float> numArr, EAddWay addWay) {
  // Whoever needs the last entries must read them before the next call. A grant or effect that
  // called GetReward itself would also wipe what the outer call has gathered.
  reward.clear();
  if (itemIds.size() > numArr.size())
    Engine::Log::Error("a reward of {0} items lacks counts", itemIds.size());
  for (size_t i = 0; i < std::min(itemIds.size(), numArr.size()); ++i) {
    GrantItem(itemIds[i], numArr[i], addWay);
  }
}

void Business::GetReward(uint32_t itemId, float num, EAddWay addWay) {
  GetReward(std::span(&itemId, 1), std::span(&num, 1), addWay);
}

void Business::AddReward(uint32_t itemId, int32_t num, std::string icon) {
  reward.push_back({itemId, num, std::move(icon)});
}

void Business::SetGrant(ItemType type, Grant grant) { Known().grants.Set(type, std::move(grant)); }
void Business::SetEffect(uint32_t itemId, Effect effect) { Known().effects.Set(itemId, std::move(effect)); }

}  // namespace Nuvor::Game
