#pragma once

#include <cstdint>

namespace Nuvor::Game {

class EntityPerson;

// He says a line to himself, one of those whose text ids a global setting lists.
void SayOneOf(const EntityPerson& person, uint32_t setting);

}  // namespace Nuvor::Game
