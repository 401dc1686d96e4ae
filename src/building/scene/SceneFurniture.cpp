/*
 * Loads furniture prefabs into the places of the rooms and keeps at most one piece chosen, with a
 * glow and a mark. A load that Place starts counts in onTheirWay until it is answered, and Arrive
 * then swaps what stands in the place. Once the count is back at 0, a waiting WhenAllStand
 * callback runs and isWatched turns on, so that later pieces pop in. The player's choice runs
 * apart from that: OnSelect marks the standing piece or loads a preview, and Deselect undoes
 * either.
 */
#include "building/scene/SceneFurniture.h"

#include <utility>

#include "assets/ext/EngineExtensions.h"
#include "assets/loader/LoaderMgr.h"
#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "building/scene/SceneGlinting.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "engine/render/Graphic.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/scene/ScenePiece.h"
#include "story/DialogController.h"

namespace Nuvor::Game {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template;
using Framework::EventEmitter, Framework::LoaderMgr, Framework::LocalCode, Framework::ScenePiece;

// Only red, green and blue reach the pictures: Shine puts the pulse's brightness where the alpha
// would go.
constexpr Engine::Color lamplight{1, 0.75f, 0.35f, 1};

Ref<SceneGlinting> GlowOf(const Ref<Object>& piece) {
  const Ref<Object> model = piece ? piece->Find("model") : nullptr;
  return model ? model->GetOrAdd<SceneGlinting>() : nullptr;
}

}  // namespace

void SceneFurniture::Load(const std::string& piece, const Object& place, LoaderMgr::Answer<Template> answer,
                          Engine::ScopeToken scope) {
  // Piece 103104_1 at a place named 2 gives Model/furniture/103104_1_2.prefab, so renaming a place
  // in the scene changes the file that is asked for.
  ScenePiece::Load(Engine::Format("Model/furniture/{0}_{1}.prefab", piece, place.Name()), std::move(answer),
                   std::move(scope));
}

void SceneFurniture::Register() {
  EventEmitter::Register<&SceneFurniture::OnPanelClosed>(this);
  EventEmitter::Register<&SceneFurniture::OnSelect>(this);
  EventEmitter::Register<&SceneFurniture::OnRecycle>(this);
}

void SceneFurniture::PlaceAll(RoomData& room) {
  if (room.RoomState != RoomState::Built) return;
  for (const Furniture& furniture : room.ListFurData) {
    if (furniture.Lvl > 0) Place(room, furniture.Category, furniture.Index, false);
  }
}

void SceneFurniture::Place(RoomData& room, uint32_t category, uint32_t index, bool isPurchase) {
  if (isPurchase) Deselect();
  const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  const Ref<Object> place = entity ? entity->FindPlace(category, index) : nullptr;
  if (!place) return;  // furniture of a larger building waits for the next one
  const Furniture wanted = RoomController::GetFurnitureData(room, category, index);
  const auto* const row = RoomController::RowOf(wanted);
  if (!row) return;
  // Counted before Load, so that even an answer given at once finds its own piece to take off. A
  // failed load is taken off as well, or WhenAllStand would wait forever. The room is captured by
  // reference and must outlive the load.
  ++onTheirWay;
  const auto arrive = [this, &room, wanted, isPurchase](LocalCode, const Asset<Template>& file) {
    --onTheirWay;
    if (file) Arrive(room, wanted, file, isPurchase);
    TellIfAllStand();
  };
  Load(Engine::Format("{0}_{1}", category, row->level), *place, arrive, scene);
}

// wanted is a copy of the record from when the load began: if level 1 was on its way and level 2
// has been bought since, 1 differs from 2 and the old piece is dropped.
void SceneFurniture::Arrive(RoomData& room, Furniture wanted, const Asset<Template>& file, bool isPurchase) {
  // Upgraded again meanwhile: that piece comes, too.
  if (RoomController::GetFurnitureData(room, wanted.Category, wanted.Index).Lvl != wanted.Lvl) return;
  // Place found this entity before the load began, so it is used without a check. Emptying the
  // place first keeps a single piece in it, and Child(0) in OnSelect relies on that.
  const Ref<Object> place =
      RoomController::GetRoomEntity(room.RoomName)->FindPlace(wanted.Category, wanted.Index);
  Framework::EngineExtensions::clearChild(place);
  const Ref<Object> piece = LoaderMgr::InstanceSync(file, place);
  if (isWatched) PopIn(*place, *piece);
  if (isPurchase) Select(room.RoomName, piece);
  TellVisitors(room, wanted, *place);
  stands(room, wanted);
  if (isWatched) ExplainNights(wanted);
}

// Somebody explains the first desk of a night manager.
void SceneFurniture::ExplainNights(const Furniture& desk) {
  // The flag is set before the dialog opens, so another desk of level 1 says nothing. Arrive calls
  // this only while isWatched, so desks that come with the scene don't bring it up.
  const bool isFirst = desk.Category == FloorModel::_offlineManagerDeskId && desk.Lvl == 1;
  if (!isFirst || The<FloorData>().IsGuideBuyManager) return;
  The<FloorData>().SetGuideBuyManager();
  DialogController::DisplayDialog("shop_npc", {});
}

// Only its picture grows: people already ask where to sit.
void SceneFurniture::PopIn(const Object& place, const Object& piece) {
  if (const Ref<Object> model = piece.Find("model")) {
    model->SetScale(0.3f);
    Engine::ScaleTo(model, {1, 1, 1}, 0.35f).With(Engine::Ease::OutBack);
  }
  Framework::EffectManager::PlayAt("Effect/Prefabs/furniture_placed.prefab", place.WorldPosition());
}

void SceneFurniture::TellVisitors(const RoomData& room, const Furniture& furniture, Object& place) const {
  if (!IsFacility(room.RoomConfig->room_category) || !place.FindByTag("TAG_WORK_POSITON")) return;
  const auto* const row = RoomController::RowOf(furniture);
  if (!row) return;
  EventEmitter::Emit(
      PlaceNewFurEvent{.roomName = room.RoomName, .hashCode = place.Parent()->Id(), .furId = row->id});
}

void SceneFurniture::WhenAllStand(std::function<void()> callback) {
  whenAllStand = std::move(callback);
  TellIfAllStand();
}

void SceneFurniture::TellIfAllStand() {
  // The callback is taken out before it runs, so it runs once and may itself call WhenAllStand
  // again.
  if (onTheirWay > 0 || !whenAllStand) return;
  isWatched = true;
  std::exchange(whenAllStand, nullptr)();
}

void SceneFurniture::OnRelease() {
  // The count goes back to 0 along with the scope of its loads; a leftover count would hold back
  // the next scene's callback.
  scene.Renew();
  choice.Renew();
  onTheirWay = 0;
  whenAllStand = nullptr;
  isWatched = false;
}

// --- What the player looks at

void SceneFurniture::OnSelect(SelectCurFurEvent& event) {
  Deselect();
  const RoomEntity* const entity = RoomController::GetRoomEntity(event.roomName);
  const Ref<Object> place =
      entity ? entity->FindPlace(static_cast<uint32_t>(event.category), static_cast<uint32_t>(event.index))
             : nullptr;
  if (!place) return;
  if (const Ref<Object> piece = place->Child(0)) return Select(event.roomName, piece);
  const auto show = [this, place, room = event.roomName](LocalCode, const Asset<Template>& file) {
    Preview(room, place, file);
  };
  Load(event.furprefabName, *place, show, choice);
}

void SceneFurniture::Preview(const std::string& roomName, Ref<Object> place, const Asset<Template>& file) {
  // While the file loaded, the place may have gone or the bought piece may have come; a preview
  // beside it would make two children.
  if (!file || !place || place->ChildCount() > 0) return;
  preview = LoaderMgr::InstanceSync(file, place);
  const auto look = Engine::Assets::Load<Engine::Look>("Model/Materials/furniture/PreBuy.mat");
  for (const auto& picture : preview->GetAllBelow<Engine::Graphic>()) {
    if (look) picture->look = *look;
  }
  Select(roomName, preview);
}

void SceneFurniture::Select(const std::string& roomName, Ref<Object> piece) {
  selected = piece;
  const Ref<Object> room = RoomController::GetRoomEntity(roomName)->RoomTrans->Find("room_common");
  if (piece && room) mark.Show(piece, piece->WorldPosition().y - room->WorldPosition().y, piece != preview);
  const Ref<SceneGlinting> glow = GlowOf(piece);
  if (!glow) return;
  glow->color = lamplight;
  glow->maxBrightness = 0.15f;  // its own colours stay
  glow->StartGlinting();
}

void SceneFurniture::Deselect() {
  choice.Renew();
  // The glow stops while the piece still exists, since the selected piece may be the very preview
  // that is destroyed below.
  if (const Ref<SceneGlinting> glow = GlowOf(selected)) glow->StopGlinting();
  selected = nullptr;
  mark.Hide();
  if (preview) LoaderMgr::DestorySync(preview);
  preview = nullptr;
}

}  // namespace Nuvor::Game
