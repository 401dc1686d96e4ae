#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "core/wallet/BagModel.h"
#include "core/wallet/Ways.h"
#include "engine/base/Delegate.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

struct GroupAwardInfo;

// The wallet: all that the player earns and spends goes through here. It saves, reports, and tells who shows
// it. Counts stop at the largest number that they can hold.
class BagController {
 public:
  // When the game world is entered, with the player and the tables there. All others need it.
  static void Init();

  // Cash, diamonds, stars, treasure boxes and stamina make a sound and fly as an icon between two points of
  // the screen, unless the way is a quiet one (rent, shop, lessons, stamina that grows back). Counters on the
  // screen follow BagItemNumChangeEvent: for flying cash, diamonds and stars it comes when they land. They
  // can wait for some seconds before they fly off, when the player has something else to see first.
  static void AddItem(EAddWay addWay, uint32_t id, uint32_t count, Engine::Vector2 start = {0, 0},
                      Engine::Vector2 end = {0, 0}, double wait = 0);
  static void AddItem(EAddWay addWay, std::span<const uint32_t> items, std::span<const uint32_t> counts,
                      Engine::Vector2 start = {0, 0}, Engine::Vector2 end = {0, 0});
  // Flying cash, diamonds or stars have landed: their counter may change.
  static void TellArrival(uint32_t id);

  // Pays, or changes nothing and answers false when there is too little.
  static bool TryPurchase(EPurchaseWay way, uint32_t id, uint32_t count);
  static bool IsEnough(uint32_t id, uint32_t count) { return GetItemCount(id) >= count; }

  static uint32_t GetItemCount(uint32_t id);
  static uint32_t GetCashNum() { return GetItemCount(id_SOURCE_CASH); }
  static uint32_t GetDiamondNum() { return GetItemCount(id_SOURCE_DIAMOND); }
  static uint32_t GetStarNum() { return GetItemCount(id_SOURCE_STAR); }
  static uint32_t GetVitNum() { return GetItemCount(id_SOURCE_VIT); }
  static uint32_t GetFreeTurnWhellNum() { return GetItemCount(id_SOURCE_FREEWHEEL); }

  // 1,234,567
  static std::string SeparateNumberWithComma(uint32_t num);
  static std::string GetCashString() { return SeparateNumberWithComma(GetCashNum()); }
  static std::string GetDiamondString() { return SeparateNumberWithComma(GetDiamondNum()); }
  static std::string GetVitString() { return SeparateNumberWithComma(GetVitNum()); }

  // At least what houses, cars and the mall are worth together. Never falls.
  static uint32_t GetNetWorth();

  static int32_t GetCashLimit();

  // See Stamina.
  static void StartVitTick();
  static uint32_t GetVitLimit();
  static float GetVitCD();  // seconds to the next point

  // Shows what a reward holds, one thing with each tap, and then calls back. Gives nothing.
  static void OpenGetAwardView(const GroupAwardInfo& info, Engine::Delegate<void()> closeAct);

  // Draws a position by weight; the first one has one unit more than it says.
  static int32_t GetRandomIndexLinear(std::span<const float> weights);

  // Written by the wallet alone.
  static inline Engine::Ref<BagModel> bagModel;
  static inline uint32_t id_SOURCE_CASH = 0, id_SOURCE_DIAMOND = 0, id_SOURCE_STAR = 0,
                         id_SOURCE_NETWORTH = 0;
  static inline uint32_t id_SOURCE_PETSNACK1 = 0, id_SOURCE_PETSNACK2 = 0, id_SOURCE_PETSNACK3 = 0;
  static constexpr uint32_t id_SOURCE_VIT = 3004, id_SOURCE_BOX = 3005, id_SOURCE_FREEWHEEL = 3007;
  // Counts before the last change, from which counters on the screen begin to roll.
  static inline uint32_t oldCashNum = 0, oldDiamondNum = 0, oldStarNum = 0, oldVitNum = 0;

 private:
  static bool IsQuiet(EAddWay addWay, uint32_t id);
  static void Celebrate(EAddWay addWay, uint32_t id, uint32_t count, Engine::Vector2 start,
                        Engine::Vector2 end, double wait);
  static void RememberOld(uint32_t id, uint32_t count);
  static void TellStars(EAddWay addWay, uint32_t stars);
  static void TellChange(uint32_t id, uint32_t count, uint32_t oldCount);

  static inline double rewardSoundTime = -1;
};

}  // namespace Nuvor::Game
