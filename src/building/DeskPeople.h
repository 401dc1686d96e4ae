#pragma once

#include <memory>
#include <string>

#include "building/RoomData.h"
#include "building/RoomEntity.h"
#include "core/events/CompanyEvents.h"
#include "core/events/RoomEvents.h"

namespace Nuvor::Game {

// Everybody who works in the building sits at a desk: tenants' employees, the property centre's staff, the
// boss and those around him. Outside their hours the desks are empty.
class DeskPeople : public Engine::Referable {
 public:
  // Once in a run.
  void Register();

  // Whoever belongs to this piece of furniture takes a seat. Nothing happens when somebody sits there, or
  // nobody works there.
  void Seat(RoomData& room, uint32_t category, uint32_t index);

 private:
  // The look is a figure of Model/figure; empty for nobody.
  struct Worker {
    std::string look;
    std::unique_ptr<EntityPerson> person;
  };
  static Worker WorkerAt(RoomData& room, uint32_t category, uint32_t index);
  static Worker StaffOfManagerRoom(const RoomData& room, uint32_t category, uint32_t index);

  void SeatAll(RoomData& room);
  void Dismiss(const RoomData& room, const Engine::Ref<EntityPerson>& person);

  void OnSettle(CompanySettleEvent& event);
  void OnQuit(CompanyQuitEvent& event);
  void OnHours(ChangeWorkStateEvent& event);
  void OnHired(BuyPropertyEvent& event);
  void OnManagerHired(NewShopEmployeeEvent& event);
};

}  // namespace Nuvor::Game
