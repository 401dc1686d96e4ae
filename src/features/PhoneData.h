#pragma once

#include "core/save/DataTableBase.h"

namespace Nuvor::Game {

// What is kept on the player's phone.
struct PhoneData : SaveTable<PhoneData> {
  static constexpr std::string_view name = "PhoneData";

  uint32_t bankLv = 1;  // tWealthLimit id

  static constexpr auto Fields() { return Engine::FieldList(Engine::Field{"bankLv", 1, &PhoneData::bankLv}); }
};

}  // namespace Nuvor::Game
