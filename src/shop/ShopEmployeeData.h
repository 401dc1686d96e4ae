/*
 * Keeps the hired helpers in the save as a set, so an id added twice is held once.
 */
#pragma once

#include "core/save/DataTableBase.h"
#include "engine/base/OrderedSet.h"

namespace Nuvor::Game {

// Helpers who work for the player.
struct ShopEmployeeData : SaveTable<ShopEmployeeData> {
  static constexpr std::string_view name = "ShopEmployeeData";

  Engine::OrderedSet<uint32_t> employees;  // tShopEmployee ids

  // The sums in ShopEmployeeModel do not follow by themselves; they must be worked out again
  // afterwards.
  void AddEmployees(uint32_t id) {
    employees.Add(id);
    SaveData(true);
  }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"employees", 1, &ShopEmployeeData::employees});
  }
};

}  // namespace Nuvor::Game
