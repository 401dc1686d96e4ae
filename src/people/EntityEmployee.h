#pragma once

#include <memory>

#include "people/EntityPerson.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {

// Somebody who works for a tenant.
class EntityEmployee : public EntityPerson {
 public:
  EntityEmployee(std::string roomName, std::shared_ptr<Game::EmployeeData> data)
      : EntityPerson(Game::EntityType::Employee, std::move(roomName), {data->Category, data->FurIndex}),
        EmployeeData(std::move(data)) {}

  float GetMood() const { return EmployeeData->mood != 0 ? EmployeeData->mood : newcomersMood; }
  int32_t MoodState() const;                 // from 1, nervous, to 4, joyful
  float GetMoodChange() const { return 0; }  // points a second
  bool IsHighMoodBuff() const { return false; }

  const std::shared_ptr<Game::EmployeeData> EmployeeData;

 private:
  static constexpr float newcomersMood = 70;
};

}  // namespace Nuvor::Game
