/*
 * Decides whether a room may be built, takes the cash for it, and ends the work when the time is
 * up or diamonds have paid for the rest. MayBuild gives an answer and changes nothing; Build asks
 * it again before it pays, so a window that shows an old answer can't sell what is no longer
 * allowed. RoomController is then told of the start, and later of the end by FinishDue or Finish.
 */
#include "building/newroom/NewRoom.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/newroom/BuildTimer.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/native/NativeMgr.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;
using Tables::tRoomType;

const TextId giftText{8256}, ratingTitle{818}, ratingText{819};

bool IsMissingRoomBefore(const tRoomType& row) {
  if (row.unlock_room == 0) return false;
  const auto* const before = Table<tRoomType>::FindItemByID(static_cast<uint32_t>(row.unlock_room));
  // An unlock_room that the table doesn't know counts as missing, so the room stays closed.
  return !before || !RoomController::IsRoomUnLock(before->object_name);
}

// With this room the first visit ends happily.
void Celebrate() {
  const int32_t gift = tGlobal::NumberOf(Setting::RoomWithGift, 1);
  BagController::AddItem(EAddWay::BuildRoom, BagController::id_SOURCE_CASH, static_cast<uint32_t>(gift));
  Tips::ShowTips(LanguageUtility::ToWords(giftText, LanguageUtility::Number(gift)));
  NativeImpl& native = NativeMgr::Current();
  if (native.SupportScore()) {
    native.DoScore(LanguageUtility::ToWords(ratingTitle), LanguageUtility::ToWords(ratingText));
  }
}

}  // namespace

NewRoom::Answer NewRoom::MayBuild(const RoomData& room) {
  // Later steps rely on RoomConfig, so this check comes first.
  if (!room.RoomConfig || room.RoomState != RoomState::NotBuilt) return Answer::NotNow;
  const tRoomType& row = *room.RoomConfig;
  if (IsMissingRoomBefore(row)) return Answer::RoomFirst;
  // Stars are a threshold; Build itself spends cash alone.
  if (BagController::GetStarNum() < static_cast<uint32_t>(row.star)) return Answer::Stars;
  const FloorModel& floor = The<FloorModel>();
  if (floor.PowerLeft() < PowerNeed(room)) return Answer::Power;
  if (BagController::GetCashNum() < static_cast<uint32_t>(row.unlock_require)) return Answer::Cash;
  return Answer::Yes;
}

// Needs a RoomConfig; MayBuild checks that before it asks.
int32_t NewRoom::PowerNeed(const RoomData& room) {
  int32_t need = 0;
  for (const std::vector<int32_t>& place : room.RoomConfig->floor_list) {
    // A level of 0 or less adds nothing to the need.
    if (place[1] <= 0) continue;
    const auto* const furniture = RoomController::GetFurConfigByCateAndLvl(static_cast<uint32_t>(place[0]),
                                                                           static_cast<uint32_t>(place[1]));
    // Use is negative in the table, and what gives power doesn't offset it: entries of -30, -5 and
    // 20 need 35.
    if (furniture) need += std::max(-furniture->power_consume, 0);
  }
  return need;
}

bool NewRoom::Build(RoomData& room) {
  if (MayBuild(room) != Answer::Yes) return false;
  const tRoomType& row = *room.RoomConfig;
  // Nothing has been started yet, so a refused payment can simply end it.
  if (!BagController::TryPurchase(EPurchaseWay::NewRoom, BagController::id_SOURCE_CASH,
                                  static_cast<uint32_t>(row.unlock_require))) {
    return false;
  }
  if (static_cast<int32_t>(row.id) == tGlobal::NumberOf(Setting::RoomWithGift, 0)) Celebrate();
  RoomController::NotifyBuildRoom_Start(room.RoomName);
  return true;
}

void NewRoom::FinishDue() {
  const int64_t now = Framework::DateTimeExtensions::NowSeconds();
  for (RoomData* const room : The<FloorModel>().Rooms()) {
    if (room->RoomState == RoomState::Building && room->BuildTime <= now)
      RoomController::NotifyBuildRoom_End(room->RoomName);
  }
}

bool NewRoom::MayFinish(const RoomData& room) {
  return room.RoomState == RoomState::Building &&
         BagController::GetDiamondNum() >= BuildTimer::FinishCost(room.BuildTime);
}

bool NewRoom::Finish(RoomData& room) {
  if (!MayFinish(room)) return false;
  const uint32_t cost = BuildTimer::FinishCost(room.BuildTime);
  // With no time left the rest is free, and no purchase of 0 is made.
  if (cost > 0) BagController::TryPurchase(EPurchaseWay::FastBuild, BagController::id_SOURCE_DIAMOND, cost);
  RoomController::NotifyBuildRoom_End(room.RoomName);
  return true;
}

}  // namespace Nuvor::Game
