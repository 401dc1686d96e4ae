#pragma once

#include "foundation/TickInfo.h"
#include "people/EntityPerson.h"

namespace Nuvor::Game {

// The boss, and the staff of the property centre. They repair what is broken, for now without leaving their
// desk.
class EntityProperty : public EntityPerson {
 public:
  using EntityPerson::EntityPerson;

  std::string ServiceRoomName;  // to repair; empty: free
  void NotifyRequestService();  // begins, and tells the building when it is done

 private:
  double RepairTime() const;
  void FinishRepair(Framework::TickInfoBase&);
};

}  // namespace Nuvor::Game
