/*
 * Plays a short scene when a company after the first has moved in. OnSettle starts Await, which
 * looks for an employee at work until the lessons allow a celebration; Begin then loads the
 * prefab, and Show places it and times the sounds and movements. Time passes between these steps,
 * so room, person and sign are checked again before they are used.
 */
#include "rooms/Housewarming.h"

#include "assets/loader/LoaderMgr.h"
#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideStage.h"
#include "people/figures/EntityEmployee.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/ScenePiece.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref, Engine::Template;
using Framework::LoaderMgr;

const SoundId seatSound{78};
constexpr float length = 2.6f, signHops = 0.3f, helloBegins = 0.8f;  // seconds

// Takes the first in the order of the list, which need not be the one who sat down first. The list
// may hold people of other kinds or companies, hence the checks.
Ref<Commuter> FirstAtWork(const RoomEntity& room, uint32_t companyId) {
  for (const Ref<Commuter>& person : room.ListEntityPreson) {
    const auto employee = person.As<EntityEmployee>();
    if (employee && employee->CompanyId == companyId && employee->HasFlag(EntityFlag::work)) return person;
  }
  return nullptr;
}

// It gives a bit, and comes back.
void PressChair(const RoomEntity& room, const Commuter& person) {
  constexpr float back = 0.2f;
  const Ref<Object> place = room.FindPlace(person.FurIndex.first, person.FurIndex.second);
  if (!place) return;
  for (const auto& picture : place->GetAllBelow<Engine::Picture>()) {
    if (picture->Owner().Name() != "Chair") continue;
    // The chair starts 4% wider and 6% lower and is back at full size after 0.2 seconds.
    picture->Owner().SetScale({1.04f, 0.94f, 1});
    Engine::ScaleTo(picture->Owner(), Engine::Vector3(1), back);
  }
}

}  // namespace

void Housewarming::Register() { Framework::EventEmitter::Register<&Housewarming::OnSettle>(this); }

void Housewarming::OnSettle(CompanySettleEvent& event) {
  // At a count of 1 FirstArrival takes over, so the two never both show the same arrival.
  if (The<CompanyData>().CompanyCount > 1)
    Engine::Routines::Start(this, Await(event.roomName, event.companyId));
}

// Who signs in the evening sees them come in the morning.
Engine::Routine Housewarming::Await(std::string roomName, uint32_t companyId) {
  constexpr float nextLook = 0.1f;
  Ref<Commuter> first;
  while (!first) {
    co_await Engine::Seconds(nextLook);
    const RoomEntity* const room = RoomController::GetRoomEntity(roomName);
    const RoomData* const data = The<RoomModel>().GetRoomData(roomName);
    // Ends the wait for good when the room is gone or has another tenant; otherwise it could go on
    // forever.
    if (!room || !data || data->CompanyId != companyId) co_return;
    first = FirstAtWork(*room, companyId);
    // Forgetting the person keeps the loop going, so a celebration that is not allowed yet is put
    // off, and somebody is looked up afresh next time.
    if (first && !GuideStage::MayCelebrate(roomName, length)) first = nullptr;
  }
  Begin(roomName, first);
}

void Housewarming::Begin(const std::string& roomName, Ref<Commuter> first) {
  const auto show = [this, roomName, first](Framework::LocalCode, const Engine::Asset<Template>& file) {
    if (file) Engine::Routines::Start(this, Show(file, roomName, first));
  };
  Framework::ScenePiece::Load("Scene/Parts/Housewarming.prefab", show, {});
}

Engine::Routine Housewarming::Show(Engine::Asset<Template> file, std::string roomName, Ref<Commuter> first) {
  const RoomEntity* const room = RoomController::GetRoomEntity(roomName);
  if (!room || !room->IsReady() || !first) co_return;
  const Ref<Object> show = LoaderMgr::InstanceSync(file, room->RoomTrans->Find("room_common"));
  show->SetWorldPosition(first->Root->WorldPosition());
  show->DestroyAfter(length);
  AudioT::PlayGeneralAudio(seatSound);
  PressChair(*room, *first);
  const Ref<Object> sign = room->marks.logoPicture->Owner();
  show->Find("Lines")->SetWorldPosition(sign->WorldPosition());
  co_await Engine::Seconds(signHops);
  if (sign) sign->Get<Engine::ClipPlayer>()->Play("hop");
  // Both times count from the start of the scene: the sign hops at 0.3 seconds, and 0.5 more make
  // the 0.8 at which he says hello.
  co_await Engine::Seconds(helloBegins - signHops);
  // He may have left his desk in the meantime, and then he does not wave from wherever he is.
  if (first && first->HasFlag(EntityFlag::work)) first->PlayAni("hello");
}

}  // namespace Nuvor::Game
