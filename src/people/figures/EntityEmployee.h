#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/events/PeopleEvents.h"
#include "people/figures/Commuter.h"
#include "people/minds/EmployeeStory.h"
#include "people/minds/EmployeeTalk.h"
#include "people/minds/FoodOrders.h"
#include "people/minds/HighSpirits.h"
#include "people/minds/Mood.h"
#include "people/states/FacilityVisit.h"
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
  bool WouldSmileMore(float points) const;               // if the whole house gave so many more
  bool IsHighMoodBuff() const { return spirits.AreHigh(); }
  // The furniture has changed.
  void UpdateFurnitureMood();
  // Everything that the company wants in its room is there.
  bool GetRequireFurState() const { return missing.empty(); }
  const std::vector<uint32_t>& MissingFurniture() const { return missing; }  // tFurniture ids

  // One meeting a day, unless the limit was raised for today.
  bool CheckDailyMeetingValid() const;
  void AddDailyMeetingNumber() { ++MeetingsOfToday().MeetingNum; }
  void AddDailyMeetingMaxLimit() { ++MeetingsOfToday().MeetingMax; }

  std::string NameOfPlace() const { return visit.NameOfPlace(); }  // that he visits; empty for none
  // On the way to or from something else than work.
  bool IsBusy() const { return visit.IsOn() || food.IsFetching(); }

  void NotifyDutyState(bool isOnDuty) override;
  void Dismiss() override;
  void OnSeated() override;
  void OnLeftSeat() override;
  void OnRelease() override;

  // What he is up to, as a sign over his head; empty for none.
  void ShowActivity(const char* sign);

  Mood mood;
  EmployeeTalk talk{*this};
  FoodOrders food{*this};
  EmployeeStory story{*this};

 protected:
  void OnInit() override;
  void OnUpdate(float seconds) override;
  void OnGone() override { EndTrips(); }

 private:
  void PassSecond();
  Game::EmployeeData& MeetingsOfToday() const;
  float StandardMood() const;
  void SetStandardMood();
  void ShowMood();
  void ShowHistory();  // what he does and feels, for developers
  void EndTrips();
  void OnTurn(EmployeeWorkStatePopEvent& event);

  HighSpirits spirits{*this};
  FacilityVisit visit{*this};
  std::vector<uint32_t> missing;
  float furnitureMood = Mood::newcomers;
  int32_t shownMood = 0;
  bool showsHistory = false;
  const char* shownActivity = "";
  double lastSecond = 0;
};

}  // namespace Nuvor::Game
