#pragma once

#include <memory>
#include <string>

#include "core/events/PeopleEvents.h"
#include "people/places/EntityPlace.h"

namespace Nuvor::Game {

class EntityEmployee;

// An employee's trip to a facility: there, perhaps through a queue, and back to the desk.
class FacilityVisit : public Engine::Referable {
 public:
  explicit FacilityVisit(EntityEmployee& person) : person(person) {}

  // Listens for a seat, from when the employee is there until he leaves the game.
  void Begin();
  void Release();

  // Once a second: wishes grow, and may make him set out.
  void PassSecond();
  bool IsOn() const { return place.Alive(); }
  bool IsWaiting() const { return isQueueing; }
  std::string NameOfPlace() const;  // in the player's language; empty at work

  // Gives back all that he holds there. Nobody else would.
  void End();

 private:
  void Wish(EPlaceType type, EntityPlace& wanted);
  bool WantsToGo(EPlaceType type, EntityPlace& wanted);
  bool WantsToMeet(EntityPlace& wanted);
  void DrawWish(const std::vector<int32_t>& range, EPlaceType type);
  void Pull(EPlaceType type, const EntityPlace& wanted);
  void SetOut(EntityPlace& wanted);

  void LeaveRoom();
  void CrossYard();
  void ReachPlace();
  void Queue();
  void ToPlaceFurPos(EmployeeToPlaceFurPosEvent& event);
  void RefresPlaceQueue(RefresPlaceQueueEvent& event);
  void TakeSeat();
  float TimeOf(const RoomController::PlaceFurBuff& gain) const;
  void StandUp();
  void LeavePlace();
  void Meet(int32_t exp);
  int32_t SeatPath() const;

  EntityEmployee& person;
  Engine::Ref<EntityPlace> place;
  std::shared_ptr<SingleFurPos> seat;
  int32_t path = -1;       // from his room's door to the place's, or from there to the yard
  bool isCounted = false;  // among those who are away
  bool isMeeting = false;  // admitted to one
  bool isQueueing = false;
};

}  // namespace Nuvor::Game
