/*
 * Events by which features report to the badges, one type for each because GameBadges.cpp
 * registers its listeners by type. Each carries a single number that is compared with 0 there.
 */
#pragma once

#include <cstdint>

#include "foundation/events/Event.h"

// How much waits for the player behind a badge. WheelRedPointEvent is the other way round: 0 lights it.
namespace Nuvor::Game {

struct HostTaskRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct ActivityRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct ShopRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct FundRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct MapRedPointEvent : Framework::Event {
  int64_t count = 0;
};
// The default count is what lights this badge, since its comparison is Equal to 0; sent without a
// count, the event switches it on.
struct WheelRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct GiftCenterRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct TreeHoleRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct ComposeRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct PhoneRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct PetRedPointEvent : Framework::Event {
  int64_t count = 0;
};
struct DevMenuShopRedPointEvent : Framework::Event {
  int64_t count = 0;
};

}  // namespace Nuvor::Game
