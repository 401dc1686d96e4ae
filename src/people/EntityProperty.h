#pragma once

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// The boss, and the staff of the property centre. They repair what is broken, for now without going there.
class EntityProperty : public EntityPerson {
 public:
  using EntityPerson::EntityPerson;

  std::string ServiceRoomName;  // to repair; empty: free
  void NotifyRequestService();  // begins

  void OnUpdate(float dt) override;

 private:
  float RepairTime() const;
  float timeLeft = 0;
};

}  // namespace Nuvor::Game
