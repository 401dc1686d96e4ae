/*
 * Keeps two running sums, the power supplied and the power used, and turns them into one share for
 * gauges. InitPower sets both from the built rooms; later purchases and new rooms add to them, and
 * each addition is told to listeners by a PowerChangeEvent. What the next purchases need isn't
 * stored but counted anew from the rooms when it is asked for.
 */
#include "building/HousePower.h"

#include <algorithm>
#include <cstdlib>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "foundation/events/EventEmitter.h"
#include "rooms/RoomUpgrade.h"
#include "town/GreatBuildingController.h"

namespace Nuvor::Game {

// What a piece supplies or, below 0, uses.
static int32_t PowerOf(const Furniture& piece) {
  const Tables::tFurniture* const row = RoomController::RowOf(piece);
  // An empty place has no row and so counts as 0.
  return row ? row->power_consume : 0;
}

void HousePower::InitPower(const std::vector<RoomData*>& rooms) {
  // Both sums are set here, not added to, so a second call counts nothing twice.
  TotalPower = GreatBuildingController::GetBuildingPower();
  PowerConsume = 0;
  for (const RoomData* const room : rooms) {
    if (room->RoomState != RoomState::Built) continue;
    for (const Furniture& piece : room->ListFurData) {
      const int32_t power = PowerOf(piece);
      (power > 0 ? TotalPower : PowerConsume) += std::abs(power);
    }
  }
}

// That of the piece which needs most.
static int32_t NextPurchase(const RoomData& room) {
  int32_t most = 0;
  for (const RoomUpgrade::Place& place : RoomUpgrade::PlacesOf(room)) {
    if (!place.isFurniture) continue;
    // Stays 0 when the room has no such piece yet.
    int32_t level = 0;
    for (const Furniture& piece : room.ListFurData)
      if (piece.Category == place.category && piece.Index == place.index)
        level = static_cast<int32_t>(piece.Lvl);
    most = std::max(most, RoomUpgrade::OfferFrom(level, place).PowerNeed());
  }
  return most;
}

int32_t HousePower::NextPurchases() {
  int32_t sum = 0;
  for (const RoomData* const room : The<FloorModel>().Rooms())
    if (room->RoomState == RoomState::Built) sum += NextPurchase(*room);
  return sum;
}

// Two straight lines that meet at scarceShare, where what is left just covers the next purchases.
// With 100 in total and purchases of 10, 5 left gives 1/3 * 5 / 10 = 1/6, and 40 left gives 1/3 +
// 2/3 * 30 / 90 = 5/9.
float HousePower::FreeShare() const {
  const auto left = static_cast<float>(std::max(PowerLeft(), 0)),
             scarce = static_cast<float>(NextPurchases()), all = static_cast<float>(TotalPower);
  // As left is at least 0, scarce is above 0 here and can divide.
  if (left < scarce) return scarceShare * left / scarce;
  return all > scarce ? scarceShare + (1 - scarceShare) * (left - scarce) / (all - scarce) : 1;
}

void HousePower::AddTotalPower(int32_t addValue) {
  TotalPower += std::abs(addValue);
  Tell();
  if (PowerLeft() > 0) Breakdowns::EndPowerCuts();
}

void HousePower::ReducePower(int32_t reduceVal) {
  PowerConsume += std::abs(reduceVal);
  Tell();
}

void HousePower::Tell() const {
  Framework::EventEmitter::Emit(PowerChangeEvent{
      .curResume = PowerConsume, .totalPower = TotalPower, .notEnoughtPower = IsPowerShort()});
}

// The level before is in the sums already, so the difference is added: a use that goes from -3 to
// -5 adds 2. At level 1 the level before is 0, which has no row, so the whole power counts.
void HousePower::CountPowerOfFurniture(uint32_t category, uint32_t lvl) {
  const int32_t power = PowerOf({0, category, lvl}), change = power - PowerOf({0, category, lvl - 1});
  if (power > 0) AddTotalPower(change);
  if (power < 0) ReducePower(change);
}

void HousePower::CountPowerOfNewRoom(const RoomData& room) {
  for (const Furniture& piece : room.ListFurData) {
    const int32_t power = PowerOf(piece);
    if (power < 0) ReducePower(power);
  }
}

}  // namespace Nuvor::Game
