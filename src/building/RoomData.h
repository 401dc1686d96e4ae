#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/tables/BuildingTables.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// A place for a piece of furniture, and what stands there.
struct Furniture {
  uint32_t Index = 0;     // among the room's places of this category, from 0
  uint32_t Category = 0;  // tFurnitureType id
  uint32_t Lvl = 0;       // 0: nothing bought yet

  // Not saved. False for a piece from a larger building, which waits for the next one that has its place.
  bool IsHere = true;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"Index", 1, &Furniture::Index}, Field{"Category", 2, &Furniture::Category},
                             Field{"Lvl", 3, &Furniture::Lvl});
  }
};

// A member of the house's own staff, at a place of their own.
struct PropertyPersonData {
  uint32_t PersonId = 0;  // tPropertyStaffType id
  uint32_t Lvl = 0;       // from 1
  uint32_t FurCategory = 0, FurIndex = 0;
  bool IsOldPerson = false;  // has been seen: no longer walks in as somebody new

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"PersonId", 1, &PropertyPersonData::PersonId},
                             Field{"Lvl", 2, &PropertyPersonData::Lvl},
                             Field{"FurCategory", 3, &PropertyPersonData::FurCategory},
                             Field{"FurIndex", 4, &PropertyPersonData::FurIndex},
                             Field{"IsOldPerson", 5, &PropertyPersonData::IsOldPerson});
  }
};

enum class RoomState : int32_t { NotBuilt, Building, Built };
enum class WorkState { Unknown, OnDuty, OffDuty };
enum class Fixing { None, Waiting, Repairing };  // a breakdown

// What is saved of a room. When the company moves, the room of the same name in the next building takes it
// over.
struct RoomData {
  std::string RoomName;  // tRoomType.object_name
  Game::RoomState RoomState = Game::RoomState::NotBuilt;
  int64_t BuildTime = 0;  // while it is built: when that ends, seconds since 1970
  uint32_t BrokenId = 0;  // tEmergency id; 0: in order
  Engine::OrderedMap<uint32_t, int64_t> BrokenCDTimer;  // tEmergency id to when it may strike again
  uint32_t CompanyId = 0;                               // tenant; 0: none
  std::vector<Furniture> ListFurData;
  std::vector<std::shared_ptr<PropertyPersonData>> ListPropertyPersonData;
  int32_t RoomExp = 0;
  int32_t RoomLvl = 0;                   // stars earned
  int64_t UseCount = 0;                  // since the last repair
  std::vector<uint32_t> ListOrderAward;  // kept as it is; nothing uses it

  // --- Not saved

  // The room's row in the present building; none when that building doesn't have the room.
  const Tables::tRoomType* RoomConfig = nullptr;
  Game::WorkState WorkState = Game::WorkState::Unknown;
  Fixing FixingBroken = Fixing::None;
  bool IsRequested = false;  // staff were sent for

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"RoomName", 1, &RoomData::RoomName}, Field{"RoomState", 2, &RoomData::RoomState},
        Field{"BuildTime", 3, &RoomData::BuildTime}, Field{"BrokenId", 4, &RoomData::BrokenId},
        Field{"BrokenCDTimer", 5, &RoomData::BrokenCDTimer}, Field{"CompanyId", 6, &RoomData::CompanyId},
        Field{"ListFurData", 7, &RoomData::ListFurData},
        Field{"ListPropertyPersonData", 8, &RoomData::ListPropertyPersonData},
        Field{"RoomExp", 9, &RoomData::RoomExp}, Field{"RoomLvl", 10, &RoomData::RoomLvl},
        Field{"UseCount", 11, &RoomData::UseCount}, Field{"ListOrderAward", 12, &RoomData::ListOrderAward});
  }
};

}  // namespace Nuvor::Game
