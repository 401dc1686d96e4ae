/*
 * Counts the repair time down while the clip plays, keeps the bubble's progress in step, and lets
 * the person finish once no time is left.
 */
#include "people/Repairing.h"

namespace Nuvor::Game {

void Repairing::OnEnter() {
  person.PlayAni("repair");
  left = total = static_cast<float>(person.RepairTime());
  if (person.bubbleMsg) person.bubbleMsg->SetRepairFloat(true);
}

void Repairing::OnUpdate(float seconds) {
  left -= seconds;
  if (person.bubbleMsg) person.bubbleMsg->RefreshRepairFloat(left, total);
  if (left <= 0) person.FinishRepair();
}

void Repairing::OnExit() {
  if (person.bubbleMsg) person.bubbleMsg->SetRepairFloat(false);
}

}  // namespace Nuvor::Game
