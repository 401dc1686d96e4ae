#pragma once

#include <cstdint>

#include "core/events/StoryEvents.h"
#include "engine/base/Ref.h"

namespace Nuvor::Game {

class EntityEmployee;

// Something that an employee has on his mind. At his desk he shows it, and tells it when the player asks.
class EmployeeStory : public Engine::Referable {
 public:
  explicit EmployeeStory(EntityEmployee& person) : person(person) {}

  // From when the employee is there until he leaves the game.
  void Begin();
  void Release();

  // tTreeholeCondition id; 0: nothing any more.
  void AddTreeHoldCondition(uint32_t conditionId);
  bool IsWaiting() const { return condition != 0; }
  // He goes for good: it stays untold.
  void RemoveTreeHold();

  // At his desk, and away from it.
  void ShowButton(bool isAtWork);

 private:
  void OnAccepted(EmployeeTreeHoleEvent& event);
  void OnTold(TreeChatFinishEvent& event);

  EntityEmployee& person;
  uint32_t condition = 0;
  bool isShown = false;
};

}  // namespace Nuvor::Game
