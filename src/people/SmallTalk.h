#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

class EntityPerson;

// In the player's language, one of the lines whose text ids a global setting lists; empty for none.
std::string DrawLine(uint32_t setting);
// He says one of them to himself.
void SayOneOf(const EntityPerson& person, uint32_t setting);

}  // namespace Nuvor::Game
