/*
 * Plays two decorations in a room: the shutter that rolls up, and the neighbours who come to look.
 * Load fetches both templates for the scene; Open and Unveil hang a copy through Hang, which also
 * sets when it goes, and then fit it to the room's own marks. The unveiling first passes through
 * Await, which holds it back until GuideStage permits it and may turn the camera to the room.
 */
#include "building/scene/NewRoomShow.h"

#include <set>

#include "assets/loader/LoaderMgr.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/camera/Camera2DFollow.h"
#include "core/GamePlayer.h"
#include "core/events/FloorEvents.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Sequence.h"
#include "engine/render/Figure.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideStage.h"
#include "presentation/scene/ScenePiece.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

const LookId propertyStaffLook{7};
// Used twice, as the time that GuideStage is asked for and as the life of the show, so that the
// two agree.
constexpr float unveilingLength = 3.4f;  // seconds

using Engine::Asset, Engine::Object, Engine::Picture, Engine::Ref, Engine::Template;
using Framework::LoaderMgr, Framework::ScenePiece;

// Figures of people whom nobody sees at a desk at the same time, in any order.
std::vector<std::string> Neighbours() {
  // Starts with the staff's look, so that it is left out even when no tenant's employee has it.
  std::set<uint32_t> atWork{propertyStaffLook};
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (room->CompanyId == 0) continue;
    for (const auto& employee : The<CompanyModel>().GetCompanyData(room->CompanyId).ListComployee)
      atWork.insert(employee->PrefabId);
  }
  std::vector<std::string> looks;
  for (const auto& look : Table<Tables::tEmployeePrefab>::TableValues()) {
    if (!atWork.contains(look.id)) looks.push_back(look.character_prefab);
  }
  Engine::Random& random = Engine::Random::Show();
  const auto count = static_cast<int32_t>(looks.size());
  // Swaps each entry with a drawn one, so the looks stay distinct and only their order changes. An
  // empty list never gets as far as a draw.
  for (std::string& look : looks) std::swap(look, looks[static_cast<size_t>(random.Below(0, count))]);
  return looks;
}

// Gives none while the template hasn't come or the room's marks don't hang yet, so callers have to
// check. What it makes removes itself after `seconds`.
Ref<Object> Hang(const Asset<Template>& file, const RoomEntity& room, float seconds) {
  const Ref<Object> marks = room.RoomTrans ? room.RoomTrans->Find("room_common") : nullptr;
  if (!file || !marks) return nullptr;
  const Ref<Object> made = LoaderMgr::InstanceSync(file, marks);
  made->DestroyAfter(seconds);
  return made;
}

// Then they go on with what they did.
void LetBuildersWave(const Object& marks) {
  constexpr float seconds = 1.3f;
  const Ref<Object> site = marks.Find("site");
  if (!site) return;
  for (const Ref<Engine::Figure>& builder : site->GetAllBelow<Engine::Figure>()) {
    // A copy of the name, taken before "wave" replaces the clip; the callback needs it 1.3 seconds
    // later.
    const std::string work(builder->CurrentClip());
    builder->Play("wave");
    Engine::Sequence(builder).Pause(seconds).Call([builder, work] { builder->Play(work); });
  }
}

}  // namespace

void NewRoomShow::Load() {
  scene.Renew();
  const auto load = [this](const char* name, Asset<Template>& file) {
    // The callback writes into the member that `file` refers to, which outlasts this call. Either
    // template can come first, and until its own is there a show is simply left out.
    ScenePiece::Load(
        Engine::Format("Scene/Parts/{0}.prefab", name),
        [&file](Framework::LocalCode, const Asset<Template>& loaded) { file = loaded; }, scene);
  };
  load("Opening", opening);
  load("Unveiling", unveiling);
}

void NewRoomShow::Open(const RoomEntity& room) const {
  const Ref<Object> made = Hang(opening, room, 1.7f),
                    shutter = made ? made->Parent()->Find("shutter") : nullptr;
  // Without a closed shutter there is nothing to copy the looks from; the piece then just runs out
  // its 1.7 seconds.
  if (!shutter) return;
  LetBuildersWave(*made->Parent());
  const Picture& closed = *shutter->Get<Picture>();
  const Ref<Picture> rolled = made->Find("Roll/Shutter")->Get<Picture>(),
                     edge = made->Find("Edge/Picture")->Get<Picture>();
  // What follows "shutter" in the sprite's name picks the matching roll: "shutter-red" gives
  // "-red" and so "scene/shutter-roll-red", while plain "shutter" gives the roll without an
  // ending. A name shorter than "shutter" would make substr throw.
  const std::string colour(closed.sprite.Name().substr(std::string_view("shutter").size()));
  rolled->sprite = closed.sprite;
  edge->sprite = Engine::Sprite("scene/shutter-roll" + colour);
  for (const auto& part : {rolled, edge}) {
    part->width = closed.width;
    Engine::Vector3 place = part->Owner().Position();
    // Only x follows the room's shutter; height and depth stay as the template has them.
    place.x = shutter->Position().x;
    part->Owner().SetPosition(place);
  }
}

void NewRoomShow::Unveil(const std::string& roomName) {
  Engine::Routines::Start(this, Await(roomName, scene));
}

// What had to wait for the player is brought into view: he has been led elsewhere. The street lies only
// before the house that he looks at.
Engine::Routine NewRoomShow::Await(std::string roomName, Engine::ScopeToken token) const {
  bool isLate = false;
  while (!GuideStage::MayCelebrate(roomName, unveilingLength)) {
    // Stays false when the first question is answered with yes; the camera is then left where the
    // player has it.
    isLate = true;
    co_await Engine::NextFrame();
    // The scene may have been left during the frame, so this comes before anything else is
    // touched.
    if (!token.Lasts()) co_return;
  }
  // Looked up only after the waiting, as a pointer taken earlier might no longer hold.
  const RoomEntity* const room = RoomController::GetRoomEntity(roomName);
  if (!room || !room->IsReady()) co_return;
  constexpr Engine::Vector3 middle{0, 1.5f, 0};
  const Engine::Vector3 place = room->RoomTrans->WorldPosition() + middle;
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  const bool isInThisHouse = RoomController::GetBelongFloor(roomName) == FloorModel::FloorNum;
  // The camera moves only for a show that had to wait, in the house being looked at, and out of
  // view. The test uses a point 1.5 above the room's node, but the camera is sent to the node
  // itself.
  if (isLate && isInThisHouse && camera && !camera->Sees(place)) {
    Framework::EventEmitter::Emit(MainCameraFocusEvent{.targetPos = room->RoomTrans->WorldPosition()});
    Framework::EventEmitter::Emit(MoveCameraResumeEvent{.isSomethingToSee = true});
  }
  Unveil(*room);
}

void NewRoomShow::Unveil(const RoomEntity& room) const {
  const Ref<Object> made = Hang(unveiling, room, unveilingLength);
  if (!made) return;
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  const Ref<Camera2DFollow> view = camera ? camera->Owner().Get<Camera2DFollow>() : nullptr;
  // The view hops only if the room can be seen; a hop without a visible reason would puzzle the
  // player.
  if (view && camera->Sees(made->WorldPosition())) view->Hop();
  const Ref<Object> cover = made->Parent()->Find("darkstate"), door = made->Parent()->Find("powerBox/pos");
  if (cover) {
    const Ref<Object> flash = made->Find("Flash");
    flash->Get<Picture>()->width = cover->Get<Picture>()->width;
    // The small step in z keeps the flash and the cover from lying in the same plane.
    flash->SetPosition(cover->Position() + Engine::Vector3(0, 0, -0.01f));
  }
  // They come out of the lift.
  const bool isLiftLeft = door && door->Position().x < 0;
  // The whole show is mirrored by a negative x scale: a power box at x = -2 flips it, one at x = 2
  // leaves it.
  if (isLiftLeft) made->SetScale({-1, 1, 1});
  const std::vector<std::string> looks = Neighbours();
  const Ref<Object> people = made->Find("Neighbours");
  for (size_t i = 0; i < 3; ++i) {
    const Ref<Object> neighbour = people->Find(Engine::Format("Neighbour{0}", i + 1));
    // With only two looks left the third neighbour is switched off, and the line below keeps the
    // index within the list.
    neighbour->SetActive(i < looks.size());
    if (i >= looks.size()) continue;
    neighbour->GetBelow<Engine::Figure>()->SetSkin(
        Engine::Assets::Load<Engine::Skin>(Engine::Format("Model/figure/{0}.skin", looks[i])));
  }
}

}  // namespace Nuvor::Game
