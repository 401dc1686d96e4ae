/*
 * Gives the systems the names by which data tables refer to them, so that a name read from a table
 * can be matched to its SystemEntry.
 */
#pragma once

#include "core/SystemEntry.h"
#include "engine/base/Record.h"

namespace Nuvor::Game {

// Tables name systems as the code does.
constexpr auto NamesOf(SystemEntry) {
  // No value stands beside its name, so order is the only tie: "SDKStartUp" is eleventh and
  // belongs to the eleventh entry. A system added or moved in SystemEntry needs the same change
  // here, or the names after it shift.
  return Engine::NamesInOrder<SystemEntry>(
      "LoginModule", "TestLobbyModule", "GMController", "LoadingController", "SceneController",
      "SettingController", "AttendanceController", "TipsController", "GuideSystem", "RedPoint", "SDKStartUp",
      "CGController", "FlyRes", "NewRoom", "Floor", "RoomInfo", "Host", "CityMap", "NPCEvent", "Phone",
      "Bank", "BtnTips", "Task", "DoubleReward", "Shop", "Collection", "CompanyInfo", "Gift", "Fund", "Chat",
      "OpenSelect", "Chatting", "RewardShow", "House", "NetWorth", "Carshop", "Activity", "Pet", "TreeHold",
      "TreeHoleList", "GiftCenter", "GroupInfo", "MonthCard", "Mall", "ComposeController",
      "DevMenuController", "StaminaShopController", "DevMenuShopController");
}

}  // namespace Nuvor::Game
