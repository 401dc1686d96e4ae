#pragma once

#include <cstdint>
#include <string>

#include "building/RoomData.h"

namespace Nuvor::Game {

// Rooms break down as they are used, and when the building needs too much power. The house's own staff
// repairs them, or the boss.
class Breakdowns {
 public:
  static constexpr uint32_t GuideFixId = 1018;  // the lesson about repairs, tGuideGroup id
  static bool IsLessonRunning();

  // Every frame; looks once a second.
  void LoopCheckRoomBroken();
  static void FixBrokenRoomComplete(const std::string& roomName);
  // An office that is dark for want of power, not for a fault of its own.
  static bool IsPowerCut(const RoomData& room);
  static void EndPowerCuts();  // there is more
  // The player wants the boss to repair a room. False when he can't now, which the player is told.
  bool SendBossToFix(const std::string& roomName);
  static bool IsBossFree();
  static bool IsBossRepairing();

  // For the developer panel: something breaks, or an office goes dark. The room; none when all have trouble.
  static const RoomData* GMBroken();
  static const RoomData* GMPowerLack();

 protected:
  // The first look comes a second later.
  void InitBreakdowns();

 private:
  static void BreakSometimes(RoomData& room, int64_t now);
  static bool Strikes(const Tables::tEmergency& emergency, const RoomData& room, int64_t now);
  static void CallForRepair(RoomData& room);

  int64_t lastLook = 0;
};

}  // namespace Nuvor::Game
