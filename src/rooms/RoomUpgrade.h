#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "building/RoomData.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

// What a room can have, level by level: furniture, and the house's own staff. The player buys it, or it is
// given.
class RoomUpgrade {
 public:
  // Something that a room has place for.
  struct Place {
    bool isFurniture = true;
    uint32_t kind = 0;                 // tFurnitureType id, of staff tPropertyStaffType id
    uint32_t category = 0, index = 0;  // the piece of furniture; of staff the seat
  };
  // In the order of the room panel: furniture, then staff. The manager room's staff is hired elsewhere.
  static std::vector<Place> PlacesOf(const RoomData& room);
  // 0: nothing yet.
  static int32_t LevelOf(RoomData& room, const Place& place);

  // What tFurniture and tPropertyStaff say of a level.
  struct Level {
    uint32_t id = 0;
    int32_t level = 0, name = 0, description = 0;  // the latter two are text ids
    std::string icon;                              // sprite; may be empty
    uint32_t currency = 0, price = 0;              // item id and count
    int32_t progress = 0;                          // points of the room at this level
    int32_t power = 0;                             // used when below 0
    int32_t rent = 0, experience = 0, pleasure = 0;
    float time = 0;
    int32_t furnitureFirst = 0, staffFirst = 0;  // tFurniture and tPropertyStaff ids; 0: none
  };
  // From what is there to the next level.
  struct Offer {
    Place place;
    int32_t owned = 0;    // level now
    Level present, next;  // the same for a first purchase and at the top level
    bool isTop = false;

    int32_t Progress() const;   // points that the room gains
    int32_t PowerNeed() const;  // that must be free
  };
  static Offer OfferFor(RoomData& room, const Place& place);
  static Offer OfferFrom(int32_t owned, const Place& place);  // whatever is there
  // The room once it is bought. Staff leave no trace there.
  static RoomData With(const RoomData& room, const Offer& offer);
  // How much more rent the room brings with it. Less than nothing when its tenant wants all of the kind to be
  // better ones.
  static int32_t RentGain(const RoomData& room, const Offer& offer);
  // The offer takes the last power: offices go dark.
  static bool TakesLastPower(const Offer& offer);

  // How far the room is from its last star to the next one, with so many more points; 100: it earns it.
  static int32_t PercentToStar(const RoomData& room, int32_t more = 0);
  static bool HasAllStars(const RoomData& room);

  enum class Answer {
    Yes,
    Outdated,  // it has been bought since the offer was made
    TopLevel,
    Power,
    Stars,
    Money,
    OtherFirst  // see NameOfMissing
  };
  // The first thing that is in the way.
  static Answer MayBuy(RoomData& room, const Offer& offer);
  // Text id of the piece or person that must come before; 0 when nothing does.
  static int32_t NameOfMissing(RoomData& room, const Offer& offer);
  static int32_t StarsNeeded(const RoomData& room, const Offer& offer);

  // Pays, and the room has it; false, and nothing has changed, when it may not be bought. A star that the
  // room earns flies from this point of the screen.
  static bool Buy(RoomData& room, const Offer& offer, Engine::Vector2 starFrom);
  // The room has one level more, whoever paid: it grows, power and rent count it, and the scene shows it.
  // Nothing happens at the top level. `isGMBuy` is for whoever cheats.
  static void Give(RoomData& room, const Place& place, Engine::Vector2 starFrom = {0, 0},
                   bool isGMBuy = false);
};

}  // namespace Nuvor::Game
