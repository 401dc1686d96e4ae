#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/RewardItem.h"
#include "engine/base/Delegate.h"
#include "engine/base/Vector.h"
#include "engine/scene/Object.h"
#include "foundation/events/Event.h"

// What comes into the purse, and how it is shown.
namespace Nuvor::Game {

enum class EResBrustType { Currency, Exp, Dress };

struct TipParam {
  std::string Content;
  float Alpha = 0.5f;  // that it appears with
};

struct BtnTipsParam {
  std::string Content, BtnTxt;
  Engine::Delegate<void()> action;
  bool isLoss = false;
  // What hardly anybody wants, as a line of text below. Empty: nothing.
  std::string smallTxt;
  Engine::Delegate<void()> smallAction;
};

struct BagItemNumChangeEvent : Framework::Event {
  bool ShowTween = false;
  Engine::Vector3 GetPos{0, 0, 0};
  uint32_t id = 0, count = 0, oldCount = 0;
};
struct StarChangeEvent : Framework::Event {};
struct DiamondChangeEvent : Framework::Event {};
struct DisplayFlyIconEvent : Framework::Event {
  uint32_t sourceId = 0;  // of the item
  uint32_t count = 0;
  Engine::Vector2 startPos{0, 0};
  Engine::Vector2 endPos{0, 0};  // screen positions
  double wait = 0;               // seconds until it flies
  bool isForAbsence = false;     // what the house earned meanwhile
};
struct FlyIconMoveEvent : Framework::Event {
  int32_t hashCode = 0;  // of the flying icon's scene object
};
struct FlyIconFinishEvent : Framework::Event {
  int32_t hashCode = 0;
};
struct DisplayEarnEvent : Framework::Event {  // rent was paid
  int32_t earnNum = 0;
};
struct RefreshCashEarn : Framework::Event {};  // the rent has changed
// Rent had no room, although the bank has a larger purse.
struct PurseFullEvent : Framework::Event {};
struct DisPlayFlyResEvent : Framework::Event {
  int32_t GroupId = 0;
};
struct DisCurrencyAniEvent : Framework::Event {
  uint32_t id = 0;
  uint32_t Count = 0;
};
struct DisPlayExpAniEvent : Framework::Event {};
struct ResBrustEvent : Framework::Event {
  int32_t itemId = 0;
  std::string content;
  EResBrustType BrustType = EResBrustType::Currency;
  Engine::Vector3 uiPos{0, 0, 0};
};
struct RewardShowEvent : Framework::Event {
  std::string atlas;
  std::vector<RewardItem> getItems;
  Engine::Delegate<void()> actionCallBack;
};
struct DoubleTipsEvent : Framework::Event {
  uint32_t rewardType = 0;
  uint32_t rewardNum = 0;
  Engine::Delegate<void()> callback;
};
struct TipsEvent : Framework::Event {
  TipParam Param;  // Content string, Alpha float
};
struct BtnTipsEvent : Framework::Event {
  BtnTipsParam Param;  // Content string, BtnTxt string, action click callback
};

}  // namespace Nuvor::Game
