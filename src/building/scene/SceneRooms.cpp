/*
 * Keeps the rooms in the scene in step with their records, and turns taps on them into panels,
 * tips or camera moves. InitRoomsGo gives each room found in the scene a RoomEntity and its
 * furniture; when an entity is ready, Listen hooks up its marks. From then on event handlers lead
 * to Redraw, which reads the record afresh and sets lamps, marks and missing desks, while
 * ShowProgress covers what changes without an event. Rooms are handed on by name and looked up
 * again, so one that isn't in the scene is passed over.
 */
#include "building/scene/SceneRooms.h"

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/camera/FloorCamera.h"
#include "building/newroom/NewRoomController.h"
#include "building/scene/RoomEntity.h"
#include "core/DisaplyString.h"
#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "core/events/CompanyEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "engine/base/Log.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/systems/ControllerManager.h"
#include "people/PersonManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/WorldTap.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using FirmWare::EventAdaptor;
using Framework::EventEmitter;

const SoundId placedSound{19};
const TextId roomFirst{1600}, notAvailable{1645};
const VisitorId firstVisitor{1};

// The last one to leave puts them out.
bool NeedsLamps(const RoomData& room, const RoomEntity& entity) {
  return !RoomSigns::Of(room).isOffDuty || entity.IsAnybodyInside();
}

// What a lesson may point at.
void TellLessons(const RoomData& room, const RoomMarks& marks) {
  // Runs on each Redraw, so the same event goes out again as long as the sign holds.
  const RoomSigns signs = RoomSigns::Of(room);
  // The lesson speaks of the spanner: it is gone when a handyman comes, and none shows when the power is cut.
  if (signs.isBroken && marks.repair) {
    EventEmitter::Emit(
        SceneShowRoomBrokerEvent{.roomName = room.RoomName,
                                 .roomId = room.RoomConfig->id,
                                 .clickItem = marks.repair->Owner().Find("OverheatUI/Waiting/Broken")});
  }
  if (signs.hasLevelUp && marks.levelUp) {
    EventEmitter::Emit(SceneShowCompanyLvUpEvent{
        .roomId = room.RoomConfig->id, .roomName = room.RoomName, .clickItem = marks.levelUp->Owner()});
  }
}

void ClaimLevel(const std::string& roomName) {
  const RoomData* const room = The<RoomModel>().GetRoomData(roomName);
  if (room && room->CompanyId != 0) The<CompanyModel>().GetCompanyLvlAward(room->CompanyId);
}

// The stars or the room that it still takes.
std::string WhyLocked(const RoomData& room) {
  const Tables::tRoomType& row = *room.RoomConfig;
  // The stars come first: with 12 needed and 9 owned, the text tells of 3 to go. Only when they
  // suffice is the room named that has to be unlocked before, and if unlock_room has no row in the
  // table the text is empty.
  if (RoomSigns::Of(room).lacksStars)
    return DisaplyString::StarsToGo(static_cast<uint32_t>(row.star) - BagController::GetStarNum());
  const auto* const before = Table<Tables::tRoomType>::FindItemByID(static_cast<uint32_t>(row.unlock_room));
  using Framework::LanguageUtility;
  return before ? LanguageUtility::ToWords(roomFirst, LanguageUtility::ToWords(before->name)) : "";
}

// During the lesson about repairs the player watches the boss.
void Repair(const std::string& roomName) {
  // The camera moves only if the boss was really sent. IsLessonRunning is then handed on as a
  // function, not as its value now, so that it can be asked again later.
  if (!The<FloorModel>().SendBossToFix(roomName) || !FloorModel::IsLessonRunning()) return;
  constexpr float height = 3;
  FloorCamera::Follow(PersonManager::GetEntityManager()->Root, height, &FloorModel::IsLessonRunning);
}

}  // namespace

void SceneRooms::Register() {
  people.Register();
  furniture.Register();
  lastWish.Register();
  EventEmitter::Register<&SceneRooms::OnItems>(this);
  EventEmitter::Register<&SceneRooms::OnBuildStart>(this);
  EventEmitter::Register<&SceneRooms::OnBuildEnd>(this);
  EventEmitter::Register<&SceneRooms::OnFurniture>(this);
  EventEmitter::Register<&SceneRooms::OnState>(this);
  EventEmitter::Register<&SceneRooms::OnHours>(this);
  EventEmitter::Register<&SceneRooms::OnBroken>(this);
  EventEmitter::Register<&SceneRooms::OnSettle>(this);
  EventEmitter::Register<&SceneRooms::OnQuit>(this);
  EventEmitter::Register<&SceneRooms::OnLevel>(this);
  EventEmitter::Register<&SceneRooms::OnStar>(this);
  EventEmitter::Register<&SceneRooms::OnJump>(this);
  EventEmitter::Register<&SceneRooms::OnLesson>(this);
  EventEmitter::Register<&SceneRooms::OnClaim>(this);
  EventEmitter::Register<&SceneRooms::OnRepair>(this);
}

// --- The rooms in the scene

void SceneRooms::OnPlaced(RoomData& room, const Furniture& piece) {
  people.Seat(room, piece.Category, piece.Index);
  RoomEntity& entity = *RoomController::GetRoomEntity(room.RoomName);
  // Called although the room is dark already: the new piece was not there when the lamps went out.
  if (!entity.AreLampsOn()) entity.SetLamps(false);
}

void SceneRooms::InitRoomsGo(const std::string& sceneName, std::function<void()> stand) {
  newRooms.Load();
  const Ref<Object> rooms = Framework::SceneMgr::CurSceneRoot()->Find("StaticScene/Rooms");
  for (RoomData* const room : The<FloorModel>().Rooms()) {
    if (rooms) AddRoom(sceneName, *rooms, *room);
  }
  // Asked only after the rooms have started their loads: with nothing on its way yet, WhenAllStand
  // would call back at once.
  furniture.WhenAllStand(std::move(stand));
}

void SceneRooms::AddRoom(const std::string& sceneName, const Object& rooms, RoomData& room) {
  const Ref<Object> node = rooms.Find(room.RoomName);
  if (!node) return Engine::Log::Error("Can't find {0}", room.RoomName);
  // Registered before PlaceAll, which finds its places through RoomController. The callback holds
  // references to room and entity, so both must live until it is called.
  RoomController::AddRoomEntity(room.RoomName, std::make_unique<RoomEntity>());
  RoomEntity& entity = *RoomController::GetRoomEntity(room.RoomName);
  entity.InitEntity(node, sceneName, room.RoomName, [this, &room, &entity] { Listen(room, entity); });
  furniture.PlaceAll(room);
}

void SceneRooms::Listen(RoomData& room, RoomEntity& entity) {
  RoomMarks& marks = entity.marks;
  const uint32_t id = room.RoomConfig->id;
  // Taps come much later, so the handlers keep a copy of the name or id and look the record up
  // then. Buttons that a room lacks are skipped.
  const std::string name = room.RoomName;
  if (marks.room) {
    Framework::WorldTap::Add(*marks.room, [this, id] { ClickRoomUp(id, false); });
  }
  const auto onTap = [](const Ref<EventAdaptor>& button, auto action) {
    if (button) button->onPointerClick.Add(action);
  };
  onTap(marks.repair, [name] { Repair(name); });
  onTap(marks.levelUp, [name] { ClaimLevel(name); });
  onTap(marks.finishNow, [name] {
    // The room is noted before the panel opens, since OpenIfClosed is told only the mode and not
    // the room.
    The<FloorModel>().CurSelectRoomName = name;
    ControllerManager::OpenIfClosed(SystemEntry::NewRoom, NewRoomController::fastBuild);
  });
  marks.ShowName(room);
  Redraw(name);
}

void SceneRooms::Redraw(const std::string& roomName) {
  RoomEntity* const entity = RoomController::GetRoomEntity(roomName);
  const RoomData* const room = The<RoomModel>().GetRoomData(roomName);
  // An event may come before the entity is ready. Nothing is lost by returning, since Listen ends
  // with a Redraw of its own.
  if (!entity || !entity->IsReady() || !room) return;
  entity->SetLamps(NeedsLamps(*room, *entity));
  entity->marks.Show(*room);
  missingDesks.Show(*room);
  TellLessons(*room, entity->marks);
}

void SceneRooms::ShowProgress() {
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    RoomEntity* const entity = RoomController::GetRoomEntity(room->RoomName);
    if (!entity || !entity->IsReady()) continue;
    if (room->RoomState == RoomState::Building) entity->marks.ShowProgress(*room);
    // Whether anybody is inside can change without a Redraw, so the lamps are checked here too,
    // and switched only when the answer differs.
    const bool needsLamps = NeedsLamps(*room, *entity);
    if (needsLamps != entity->AreLampsOn()) entity->SetLamps(needsLamps);
  }
  IncludeNext();
}

// The next goal isn't to hide behind the counters.
void SceneRooms::IncludeNext() {
  constexpr Engine::Vector3 aboveName{0, 2.5f, 0};
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    const RoomEntity* const entity = RoomController::GetRoomEntity(room->RoomName);
    // Only rooms of the current floor that can be built now count. The camera gets a point 2.5
    // above the left end, not the end itself.
    if (entity && entity->marks.leftEnd && room->RoomConfig->floor_belong == FloorModel::FloorNum &&
        RoomSigns::Of(*room).canBeBuilt)
      camera.Include(entity->marks.leftEnd->WorldPosition() + aboveName);
  }
}

void SceneRooms::OnRelease() {
  furniture.OnRelease();
  people.OnRelease();
  missingDesks.OnRelease();
  lastWish.OnRelease();
}

// --- Taps

void SceneRooms::ClickRoomUp(uint32_t roomId, bool isLed) {
  const RoomData* const room = The<RoomModel>().GetRoomData(roomId);
  // The tip comes before the camera or the selected room changes, so a tap on an unknown room
  // leaves both as they were.
  if (!room || !RoomController::GetRoomEntity(room->RoomName)) return Tips::ShowTips(notAvailable);
  camera.NotifyZoomRoom(*room);
  The<FloorModel>().CurSelectRoomName = room->RoomName;
  const RoomSigns signs = RoomSigns::Of(*room);
  switch (room->RoomState) {
    case RoomState::Built:
      return ControllerManager::OpenIfClosed(SystemEntry::RoomInfo, signs.isContractOver);
    case RoomState::Building:
      // A lesson's tap opens the fast build straight away; the player's own tap just makes the
      // camera glance, and finishNow is the button that opens the panel.
      return isLed ? ControllerManager::OpenIfClosed(SystemEntry::NewRoom, NewRoomController::fastBuild)
                   : camera.Glance();
    case RoomState::NotBuilt:
      break;
  }
  if (signs.canBeBuilt) return ControllerManager::OpenIfClosed(SystemEntry::NewRoom, 0);
  Tips::ShowTips(WhyLocked(*room));
  camera.Glance();
}

void SceneRooms::OnLesson(GuideInputEvent& event) {
  if (event.IsUp) ClickRoomUp(event.roomId, true);
}

void SceneRooms::OnClaim(CompanyLvUpClickEvent& event) { ClaimLevel(event.roomName); }
void SceneRooms::OnRepair(RoomFixClickEvent& event) { Repair(event.roomName); }

// --- What happens to them

void SceneRooms::OnItems(BagItemNumChangeEvent& event) {
  if (event.id != BagController::id_SOURCE_STAR) return;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    // A change in stars can't unlock a room that asks for none, so those with star 0 are left out.
    if (room->RoomState == RoomState::NotBuilt && room->RoomConfig->star > 0) Redraw(room->RoomName);
  }
}

void SceneRooms::OnBuildStart(BuildRoomStartEvent& event) {
  const bool isFirstVisitorsRoom =
      static_cast<uint32_t>(event.roomId) == tGlobal::NumberOf(Setting::FirstVisitorsRoom);
  Open(event.roomName);
  // Only the room named in the setting goes on to send the first visitor's event, and it does so
  // after Open.
  if (!isFirstVisitorsRoom) return;
  EventEmitter::Emit(NPCAnimaEvent{.eventId = firstVisitor});
}

// First the button goes, then the shutter.
void SceneRooms::Open(const std::string& roomName) {
  constexpr double buttonGoes = 0.12;  // seconds
  const RoomEntity* const entity = RoomController::GetRoomEntity(roomName);
  if (!entity || !entity->IsReady()) return;
  RoomController::GetRoomEntity(roomName)->marks.ShowBought();
  // The 0.12 seconds let ShowBought be seen before Redraw changes the marks. The entity is looked
  // up again inside, as the scene may have been left by then.
  Framework::TimerMgr::StartTimeTick(buttonGoes, [this, roomName](Framework::TickInfoBase&) {
    Redraw(roomName);
    const RoomEntity* const room = RoomController::GetRoomEntity(roomName);
    if (room && room->IsReady()) newRooms.Open(*room);
  });
}

// Others may have waited for this one.
void SceneRooms::OnBuildEnd(BuildRoomEndEvent& event) {
  RoomData* const built = The<RoomModel>().GetRoomData(event.roomName);
  if (!built || !RoomController::GetRoomEntity(built->RoomName)) return;
  // PlaceAll does nothing unless RoomState is Built, so the record must be changed before this
  // event goes out.
  furniture.PlaceAll(*built);
  Redraw(built->RoomName);
  newRooms.Unveil(built->RoomName);
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    // With room 12 finished, the rooms whose unlock_room is 12 are drawn again, for their lock may
    // have to go.
    if (room->RoomConfig->unlock_room == static_cast<int32_t>(built->RoomConfig->id)) Redraw(room->RoomName);
  }
}

void SceneRooms::OnFurniture(BuyFurEvent& event) {
  RoomData* const room = The<RoomModel>().GetRoomData(event.roomName);
  if (!room || !RoomController::GetRoomEntity(event.roomName)) return;
  AudioT::PlayGeneralAudio(placedSound);
  // With isGMBuy set, the piece gets no glow or mark, and the player's choice stays as it is.
  // Redraw doesn't wait for the piece to load: it goes by the record.
  furniture.Place(*room, event.category, event.index, !event.isGMBuy);
  Redraw(event.roomName);
}

void SceneRooms::OnLevel(CompanyLvlUpEvent& event) {
  Redraw(The<CompanyModel>().GetRoomNameByCompanyId(event.companyId));
}

void SceneRooms::Celebrate(const std::string& roomName) {
  RoomEntity* const entity = RoomController::GetRoomEntity(roomName);
  // Without a ready entity the celebration is dropped, not put off until later.
  if (entity && entity->IsReady()) entity->marks.Celebrate();
}

}  // namespace Nuvor::Game
