/*
 * Numbers the systems; ControllerManager uses these numbers as the keys of its map.
 */
#pragma once

#include <cstdint>

#include "engine/base/ValueNames.h"

namespace Nuvor::Game {

// The systems of the game; each has at most one controller.
enum class SystemEntry : int32_t {
  LoginModule,
  TestLobbyModule,
  GMController,
  LoadingController,
  SceneController,
  SettingController,
  AttendanceController,
  TipsController,
  GuideSystem,
  RedPoint,
  SDKStartUp,
  CGController,
  FlyRes,
  NewRoom,
  Floor,
  RoomInfo,
  Host,
  CityMap,
  NPCEvent,
  Phone,
  Bank,
  BtnTips,
  Task,
  DoubleReward,
  Shop,
  Collection,
  CompanyInfo,
  Gift,
  Fund,
  Chat,
  OpenSelect,
  Chatting,
  RewardShow,
  House,
  NetWorth,
  Carshop,
  Activity,
  Pet,
  TreeHold,
  TreeHoleList,
  GiftCenter,
  GroupInfo,
  MonthCard,
  Mall,
  ComposeController,
  DevMenuController,
  StaminaShopController,
  DevMenuShopController,
  // Has to stay last. The values run on from LoginModule at 0, so this one equals the number of
  // systems before it, 48 here, and NamesOf passes it on as such.
  EntryCount,
};
constexpr auto NamesOf(SystemEntry) { return Engine::NamesInCode<SystemEntry, SystemEntry::EntryCount>(); }

}  // namespace Nuvor::Game
