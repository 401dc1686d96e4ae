#pragma once

#include <string>

#include "people/figures/Commuter.h"

namespace Nuvor::Game {

// The boss, and the staff of the property centre. They go to what is broken and repair it.
class EntityProperty final : public Commuter {
 public:
  using Commuter::Commuter;

  std::string ServiceRoomName;  // to repair; empty: has time
  // Sets out from the desk. Where no way leads, the room is given back at once.
  void NotifyRequestService();

 protected:
  void OnInit() override;
  void OnLost() override;
  void OnGone() override { GiveBackRoom(); }
  void OnUpdate(float seconds) override;

 private:
  void LeaveForRoom();
  void CrossYard();
  void Repair();
  float RepairTime() const;
  void FinishRepair();
  void GiveBackRoom();
  void ShowMark(bool isShown) const;
  bool IsInOtherHouse() const;
  Way WayToBox() const;

  float repairTime = 0;
  int32_t path = -1;  // from his door, or from the yard, to the power box
};

}  // namespace Nuvor::Game
