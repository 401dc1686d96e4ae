/*
 * Creates an EntityPlace for each facility room in the scene, updates them all and finds them by
 * name or kind. Their order follows the scene and decides which match a lookup returns. The list
 * owns the places, so a new Init or OnRelease destroys those that lookups have handed out.
 */
#include "people/places/PlaceManager.h"

#include <algorithm>

#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "presentation/scene/SceneMgr.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;

template <class Matches>
Ref<EntityPlace> Find(Matches&& matches) {
  const auto& places = PlaceManager::listEntityPlace();
  const auto found = std::ranges::find_if(places, [&](const auto& place) { return matches(*place); });
  return found == places.end() ? nullptr : found->get();
}

}  // namespace

void PlaceManager::Init() {
  places.clear();
  for (const Ref<Object>& node : Framework::SceneMgr::CurSceneRoot()->Find("StaticScene/Rooms")->Children()) {
    // Scene nodes and room data are matched by name; a node without data is passed over.
    RoomData* const room = The<RoomModel>().GetRoomData(node->Name());
    if (room && IsFacility(room->RoomConfig->room_category))
      places.push_back(std::make_unique<EntityPlace>(*room, *node));
  }
}

void PlaceManager::OnUpdate() {
  for (const auto& place : places) place->OnUpdate();
}

Ref<EntityPlace> PlaceManager::GetEntityPlace(const std::string& roomName) {
  return Find([&](const EntityPlace& place) { return place.RoomName == roomName; });
}

Ref<EntityPlace> PlaceManager::GetCloestEntityPlace(EPlaceType type, int32_t floor, bool ignoreFloor) {
  // No distance is measured: the first match in the list wins, and the result is null when there
  // is none.
  return Find([&](const EntityPlace& place) {
    return place.ePlaceType == type && (ignoreFloor || place.FloorBelong == floor);
  });
}

}  // namespace Nuvor::Game
