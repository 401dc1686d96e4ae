/*
 * Adds up frame times and, once a rentPeriod is full, pays the rent or, at the cash limit, reports
 * a full purse if the phone can be levelled up.
 */
#include "building/RentPayments.h"

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/events/WalletEvents.h"
#include "core/wallet/BagController.h"
#include "foundation/events/EventEmitter.h"
#include "phone/PhoneModel.h"

namespace Nuvor::Game {

// With a limit of 1000 and a rent of 50, cash of 990 becomes 1040, but at 1000 nothing is paid.
// The second test lets a rent of 0 pass at exactly the limit.
bool RentPayments::IsPaid(int64_t rent, int64_t cash, int64_t limit) {
  return cash < limit || cash + rent <= limit;
}

void RentPayments::Update(double frameTime) {
  sinceLast += frameTime;
  if (sinceLast < FloorModel::rentPeriod) return;
  // Reset before the checks, so a refused rent is lost and not tried again in the next frame.
  sinceLast = 0;

  const int32_t rent = The<FloorModel>().GetTotalRent();
  if (!IsPaid(rent, BagController::GetCashNum(), BagController::GetCashLimit())) {
    if (The<PhoneModel>().CanLevelUp()) Framework::EventEmitter::Emit(PurseFullEvent());
    return;
  }
  BagController::AddItem(EAddWay::Earn30, BagController::id_SOURCE_CASH, static_cast<uint32_t>(rent));
  Framework::EventEmitter::Emit(DisplayEarnEvent{.earnNum = rent});
}

}  // namespace Nuvor::Game
