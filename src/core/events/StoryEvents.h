/*
 * Defines the messages that set off an employee's story, show its chat and report its end, tied
 * together by uid or hashCode.
 */
#pragma once

#include <cstdint>

#include "foundation/events/Event.h"

// Stories of employees.
namespace Nuvor::Game {

enum class ETreeHoldType { None, CompanyUp, BuyCar, NewBuilding, BuyHouse, UnLockRoom };

struct ActiveTreeHoleEvent : Framework::Event {  // something that a story may begin with
  // None names no occasion, so a sender has to set the type along with objectId.
  ETreeHoldType eTreeHoldType = ETreeHoldType::None;
  uint32_t objectId = 0;
};
struct DisplayTreeChatEvent : Framework::Event {
  uint32_t conditionId = 0;
  int32_t hashCode = 0;
};
struct TreeChatFinishEvent : Framework::Event {
  int32_t hashCode = 0;
};
struct OpenTreeHoleNoticeEvent : Framework::Event {
  int32_t uid = 0;
};
struct EmployeeTreeHoleEvent : Framework::Event {
  int32_t uid = 0;
};
struct TreeHoleEndAddEvent : Framework::Event {};

}  // namespace Nuvor::Game
