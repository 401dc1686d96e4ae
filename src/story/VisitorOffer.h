#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

// What somebody who has come to see the boss offers. By id of NPCEventModel.
struct VisitorOffer {
  uint32_t eventId = 0;
  std::string picture;  // sprite
  uint32_t title = 0;   // texts
  uint32_t item = 0;    // tItem id; 0 for what is no goods
  uint32_t amount = 0;  // of the item, or of what all tenants together will learn
  int32_t seconds = 0;  // of work whose experience every tenant gets
  int32_t points = 0;   // of experience for every tenant
  bool isFree = false;  // the very first one
  bool isCash = false;

  static VisitorOffer Of(uint32_t eventId);

  bool IsNight() const;  // to skip the rest of it
  bool IsMeeting() const;
  bool Teaches() const { return Teaches(eventId); }
  // Whoever comes for that stays away while all tenants know everything.
  static bool Teaches(uint32_t eventId);

  // Gives it to the player; all that was promised, whatever has changed since.
  void Grant() const;
};

}  // namespace Nuvor::Game
