#pragma once

#include <cstdint>

#include "building/RoomData.h"

namespace Nuvor::Game {

// What the player agrees on with companies: they take a room, stay on, or leave. A contract runs for the
// company's stayTime (tCompany), by the player's own clock. Then it earns no more experience, but pays its
// rent and stays until the player decides.
class CompanyContract {
 public:
  enum class Answer {
    Yes,
    NotNow,   // the room has a tenant or, for what concerns one, none
    Settled,  // it has a room already
    Desks,    // it needs more than the room has
    Money
  };
  enum class Payment { Cash, Favour };  // watching an advert or sharing the game does, too

  static Answer MaySign(const RoomData& room, uint32_t companyId, Payment payment = Payment::Cash);
  // This and the others: false, and nothing has changed, when the answer isn't yes.
  static bool Sign(const RoomData& room, uint32_t companyId, Payment payment);

  // When its time is over the tenant stays on for the same price, or for nothing when it has no more to
  // learn.
  static uint32_t RenewalCost(const RoomData& room);  // cash
  static Answer MayRenew(const RoomData& room);
  static bool Renew(const RoomData& room);
  // Or it leaves.
  static bool End(const RoomData& room);

  // At any time, for diamonds. Who has no more to learn goes for free, and so does everybody whose time is
  // over.
  static uint32_t CancelCost(const RoomData& room);
  static Answer MayCancel(const RoomData& room);
  static bool Cancel(const RoomData& room);

  static uint32_t CostOf(uint32_t companyId);  // cash

  // The room's rent with this company: as it moves in, and once it has its top level and all that it wants.
  struct Rent {
    int32_t first = 0, highest = 0;
  };
  static Rent RentWith(const RoomData& room, uint32_t companyId);
};

}  // namespace Nuvor::Game
