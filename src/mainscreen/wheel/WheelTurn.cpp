/*
 * Keeps the rules of a turn in the saved data, apart from the screen. Begin checks, pays, counts,
 * draws and saves the prize's group; Claim later gives it and clears it. Between the two MayClaim
 * is true, and that bars each new turn, so a saved prize can't be overwritten.
 */
#include "mainscreen/wheel/WheelTurn.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/save/DBLiteMgr.h"
#include "core/tables/GlobalTable.h"
#include "core/wallet/BagController.h"
#include "engine/storage/Preferences.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "shop/Business.h"

namespace Nuvor::Game {
namespace {

uint32_t Price() { return tGlobal::NumberOf(Setting::WheelPrice); }

void Pay(WheelTurn::Way way) {
  BaseData& base = The<BaseData>();
  switch (way) {
    case WheelTurn::Way::Free:
      // The first free turn only sets a flag; later ones take a ticket each.
      if (!base.IsFreeWheelUsed) return base.SetFreeWheelState();
      BagController::TryPurchase(EPurchaseWay::Wheel, BagController::id_SOURCE_FREEWHEEL, 1);
      return;
    case WheelTurn::Way::Diamonds:
      BagController::TryPurchase(EPurchaseWay::Wheel, BagController::id_SOURCE_DIAMOND, Price());
      return;
    case WheelTurn::Way::Advert:
      // The setting is in hours: 2 gives a pause of 7200 seconds.
      return base.SetAdWheelDateTime(Framework::DateTimeExtensions::NowSeconds() +
                                     int64_t{tGlobal::NumberOf(Setting::WheelAdvertPause)} * 3600);
    case WheelTurn::Way::Bonus:
      return base.SetWheelBurstCount(0);
  }
}

}  // namespace

bool WheelTurn::IsFree() {
  return !The<BaseData>().IsFreeWheelUsed || BagController::GetFreeTurnWhellNum() > 0;
}

bool WheelTurn::HasPause() { return The<BaseData>().ADWheelDateTime > 0; }

int32_t WheelTurn::Lamps() { return static_cast<int32_t>(tGlobal::NumberOf(Setting::WheelLamps)); }

bool WheelTurn::MayBegin(Way way) {
  if (MayClaim()) return false;
  switch (way) {
    case Way::Free:
      return IsFree();
    case Way::Diamonds:
      return BagController::IsEnough(BagController::id_SOURCE_DIAMOND, Price());
    case Way::Advert:
      return !HasPause();
    case Way::Bonus:
      return The<BaseData>().WheelBurstCount >= Lamps();
  }
  return false;
}

std::optional<size_t> WheelTurn::Begin(Way way, std::span<const WheelSlot> slots) {
  if (slots.empty() || !MayBegin(way)) return std::nullopt;
  const DBLiteMgr::Together together;
  Pay(way);
  BaseData& base = The<BaseData>();
  // Comes after Pay, which sets the count to 0 for a bonus, so the bonus turn itself counts as the
  // first of the next round. The count stops at the number of lamps.
  base.SetWheelBurstCount(std::min(base.WheelBurstCount + 1, Lamps()));
  base.SetWheelTotalNum();
  const size_t goal = WheelSlot::Draw(slots, way == Way::Bonus);
  // The group is saved and not the index, so the prize stays the same even if the slots change
  // before it is claimed.
  base.SetWheelPrize(slots[goal].group);
  Engine::Preferences::FlushSoon();  // else a crash would let the player draw again
  return goal;
}

void WheelTurn::KeepForLater() {
  const DBLiteMgr::Together together;
  // Starts the pause as a real advert turn would, but draws nothing and lights no lamp; that
  // happens when the ticket is used.
  Pay(Way::Advert);
  BagController::AddItem(EAddWay::AD, BagController::id_SOURCE_FREEWHEEL, 1);
}

bool WheelTurn::MayClaim() { return The<BaseData>().WheelPrize != 0; }

std::vector<RewardItem> WheelTurn::Claim() {
  if (!MayClaim()) return {};
  const DBLiteMgr::Together together;
  BaseData& base = The<BaseData>();
  // Has to read WheelPrize before it is cleared below; 0 means that nothing is owed.
  std::vector<RewardItem> won = Business::GetGroupReward(base.WheelPrize, {.way = EAddWay::Wheel});
  base.SetWheelPrize(0);
  return won;
}

}  // namespace Nuvor::Game
