/*
 * Keeps pale desk shapes on the free desk places of an office. Show compares places, furniture and
 * need afresh at each call, drawing what is wanted and removing the rest, so it can be repeated
 * after a change. The shapes aren't listed anywhere: they are found again by their name beside the
 * place.
 */
#include "building/scene/MissingDesks.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomSigns.h"
#include "building/scene/RoomEntity.h"
#include "building/scene/SceneFurniture.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Picture.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;

constexpr const char* shapeName = "missing";

}  // namespace

void MissingDesks::Show(const RoomData& room) const {
  const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  if (!entity || !RoomController::IsOffice(room)) return;
  const uint32_t desk = FloorModel::_officeDeskId;
  int32_t missing = 0;
  // With 6 desks needed and 4 counted this gives 2. An office that lacks none keeps 0, and the
  // loop then only takes shapes away.
  if (RoomSigns::Of(room).lacksDesks)
    missing = room.RoomConfig->deskNeed - RoomController::GetFurnitureNum(room.RoomName, desk, 1);
  // Ends at the first number without a place, so the places have to be numbered from 0 without
  // gaps.
  for (uint32_t index = 0; const Ref<Object> place = entity->FindPlace(desk, index); ++index) {
    const Furniture* const piece = RoomController::GetFurnitureByCategoryAndIndex(room, desk, index);
    // The lookup's answer counts only if its index is the one asked for and its level isn't 0. The
    // first free places get the shapes.
    const bool isFree = !piece || piece->Index != index || piece->Lvl == 0, isMissing = isFree && missing > 0;
    if (isMissing) --missing;
    const Ref<Object> shape = place->Parent()->Find(shapeName);
    if (isMissing && !shape) Draw(place);
    if (!isMissing && shape) Framework::LoaderMgr::DestorySync(shape);
  }
}

// Beside the place, which belongs to furniture.
void MissingDesks::Draw(Ref<Object> place) const {
  const auto hang = [place](Framework::LocalCode, const Engine::Asset<Engine::Template>& file) {
    // Show may have run twice before the template came; the second arrival finds the shape of the
    // first and stops.
    if (!file || !place || place->Parent()->Find(shapeName)) return;
    const Ref<Object> shape = Framework::LoaderMgr::InstanceSync(file, place->Parent());
    shape->SetName(shapeName);
    shape->SetPosition(place->Position());
    for (const auto& picture : shape->GetAllBelow<Engine::Picture>()) {
      picture->look.mode = Engine::LookMode::Silhouette;
      picture->color = {1, 1, 1, 0.45f};
      if (picture->isShadow) picture->Owner().SetActive(false);
    }
  };
  SceneFurniture::Load(Engine::Format("{0}_1", FloorModel::_officeDeskId), *place, hang, scene);
}

}  // namespace Nuvor::Game
