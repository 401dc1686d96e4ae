#pragma once

#include <string>

#include "core/tables/Setting.h"

namespace Nuvor::Game {

class EntityPerson;

// In the player's language, one of the lines whose text ids a setting lists; empty for none.
std::string DrawLine(Setting setting);
// He says it to himself,
void Say(const EntityPerson& person, const std::string& line);
// or one of them.
void SayOneOf(const EntityPerson& person, Setting setting);

}  // namespace Nuvor::Game
