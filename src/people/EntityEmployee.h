#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "people/Commuter.h"
#include "people/FacilityVisit.h"
#include "people/HighSpirits.h"
#include "people/Mood.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {

// Somebody who works for a tenant.
class EntityEmployee final : public Commuter {
 public:
  EntityEmployee(std::string roomName, uint32_t companyId, std::shared_ptr<Game::EmployeeData> data);

  const uint32_t CompanyId;
  const std::shared_ptr<Game::EmployeeData> EmployeeData;  // saved with the company

  float GetMood() const { return mood.Value(); }
  int32_t MoodState() const { return mood.State(); }     // from 1, nervous, to 4, joyful
  float GetMoodChange() const { return mood.Change(); }  // points a second
  bool IsHighMoodBuff() const { return spirits.AreHigh(); }
  // The furniture has changed, or what the whole house gives.
  void UpdateFurnitureMood();
  // Everything that the company wants in its room is there.
  bool GetRequireFurState() const { return missing.empty(); }

  // One meeting a day, unless the limit was raised.
  bool CheckDailyMeetingValid();
  void AddDailyMeetingNumber() { ++EmployeeData->MeetingNum; }
  void AddDailyMeetingMaxLimit() { ++EmployeeData->MeetingMax; }

  // On the way to or from something else than work.
  bool IsBusy() const { return visit.IsOn(); }

  void OnSeated() override;
  void OnRelease() override;

  // What he is up to, as a sign over his head; empty for none.
  void ShowActivity(const char* sign);

  Mood mood;

 protected:
  void OnInit() override;
  void OnUpdate(float seconds) override;
  void OnGone() override { visit.End(); }

 private:
  void PassSecond();
  void ShowMood();

  HighSpirits spirits{*this};
  FacilityVisit visit{*this};
  std::vector<uint32_t> missing;  // tFurniture ids that the company wants
  float standardMood = Mood::newcomers;
  int32_t shownMood = 0;
  const char* shownActivity = "";
  double lastSecond = 0;
};

}  // namespace Nuvor::Game
