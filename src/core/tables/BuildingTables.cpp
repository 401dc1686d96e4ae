/*
 * Turns the JSON columns of a room row into number lists once it is loaded.
 */
#include "core/tables/BuildingTables.h"

#include <map>

#include "engine/base/Json.h"

namespace Nuvor::Game::Tables {
namespace {

tRoomType::Rows Read(const std::string& text) {
  return text.empty() ? tRoomType::Rows() : Engine::ReadJson<tRoomType::Rows>(text);
}

}  // namespace

void tRoomType::OnLoaded() {
  floor_list = Read(tFloor_list);
  propertystaff_list = Read(tPropertystaff_list);
  roomProgress = Read(tRoomProgress);

  std::map<int32_t, int32_t> counts;
  for (std::vector<int32_t>& slot : floor_list) {
    slot.resize(3);
    // Slots [5,1], [7], [5] become [5,1,0], [7,0,0], [5,0,1]; a missing level is 0.
    slot[2] = counts[slot[0]]++;
  }
}

}  // namespace Nuvor::Game::Tables
