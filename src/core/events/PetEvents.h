/*
 * Defines the messages about pets, which carry ids at most, so receivers look up the pet's current
 * state themselves.
 */
#pragma once

#include <cstdint>

#include "foundation/events/Event.h"

// Pets.
namespace Nuvor::Game {

struct AddNewPetEvent : Framework::Event {
  uint32_t id = 0;
};
// Carries no state, so the receiver must work out whether the dot is due.
struct RefreshHostPetRedDot : Framework::Event {};
struct OpenPetsViewEvent : Framework::Event {};
struct OpenPetSettleViewEvent : Framework::Event {
  uint32_t storeId = 0;
  uint32_t posId = 0;
};
struct OpenPetInteractEvent : Framework::Event {
  uint32_t petId = 0;
};
struct RefreshPetAwardEvent : Framework::Event {
  uint32_t petId = 0;
};
struct RefreshPetFeedEvent : Framework::Event {
  uint32_t petId = 0;
};

}  // namespace Nuvor::Game
