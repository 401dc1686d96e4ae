#pragma once

#include <string>

#include "building/RoomData.h"
#include "core/Model.h"

namespace Nuvor::Game {

// The rooms of the present building by name or number, and what the player buys for them. Whoever calls has
// taken the money.
class RoomModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override;

  static inline const std::string propertyCenter = "PropertyCenter_100", powerRoom = "ShuiDianFang_103",
                                  managerRoom = "ManagerRoom_104";

  // None when the building has no such room.
  RoomData* GetRoomData(const std::string& roomName) const;
  RoomData* GetRoomData(uint32_t roomId) const;  // tRoomType id

  // The first place of a category that the room has; none when it has no such place yet.
  const Furniture* GetFurInfo(const std::string& roomName, uint32_t category) const;

  // A piece gains so many levels.
  void NotifyFurUp(Furniture& furniture, uint32_t lvl);
  // Whoever works at this place gains a level; somebody new comes when nobody does.
  void NotifyPersonUp(const std::string& roomName, uint32_t propertyCategory, uint32_t furCategory,
                      uint32_t furIndex);
};

}  // namespace Nuvor::Game
