/*
 * Builds a house in memory, with its scene as text and its floor paths as a serialized library,
 * and drives it frame by frame. SetUp puts both into a package, loads them, gives the rooms their
 * scene nodes and starts the managers; TearDown undoes this. Employ and EmployHandyman then seat
 * people directly, and Pass moves everything on. Scene and Routes describe the same places twice:
 * names and coordinates have to agree, or people will find no way or end beside their furniture.
 */
#include "people/SmallHouse.h"

#include <glm/geometric.hpp>
#include <map>

#include "building/paths/FloorPathManager.h"
#include "building/scene/RoomEntity.h"
#include "engine/app/RegisterEngine.h"
#include "engine/base/ProtocolBuffers.h"
#include "foundation/settings/DebugSetting.h"
#include "people/PeopleClasses.h"
#include "people/street/BusController.h"
#include "people/street/CarController.h"
#include "presentation/scene/SceneMgr.h"

namespace Nuvor::Game {
namespace {

using Engine::Format, Engine::Object, Engine::Ref, Engine::Vector3;
using Path = std::vector<Vector3>;

// The cubicle is the place of 103141_0 in the scene, and the corner is where the bus stops at the
// end of BusCome. Change them here and there together.
constexpr Vector3 gate{0, -1, 0}, corner{-9, -1, 0}, cubicle{5, 1, 0};

// The name serves as room key, as scene node and as the key of its paths. The door is where the
// paths from the seats end.
struct Place {
  const char* name;
  Vector3 door;
};
constexpr Place rooms[] = {
    {"Office_1", {-1, 0, 0}}, {"PropertyCenter_100", {-0.5f, 0, 0}}, {"Toilet_102", {1, 0, 0}}};

// A store on the right, and a rack for its food before the house.
constexpr const char* store =
    "<Node name='Mall'><Node name='Store105101' at='30 0 0'>"
    "<Node name='Queue'><Node name='Place{i}' count='3' step='1 0 0'/></Node>"
    "<Node name='DutyPos'><Node name='Post1' at='0 1 0'/><Node name='Post2' at='1 1 "
    "0'/></Node></Node></Node>";
// One leg starts where the last one ended: InitToParkinglot ends at x = 40, where
// ParkinglotToStore1 begins. The way in ends at 33 and the ways out begin at 30, with the queue
// for the couriers in between.
constexpr const char* storeRoutes =
    "<Route name='InitToParkinglot' points='60 -1 0; 40 -1 0'/>"
    "<Route name='ParkinglotToLeave' points='40 -1 0; 60 -1 0'/>"
    "<Route name='ParkinglotToStore1' points='40 -1 0; 33 0 0'/>"
    "<Route name='Store1ToParkinglot' points='30 0 0; 40 -1 0'/>"
    "<Route name='Store1ToDoor' points='30 0 0; 0 -1 0'/>"
    "<Route name='DoorToParkinglot' points='0 -1 0; 40 -1 0'/>"
    "<Route name='StoreWorkToStore1' points='60 1 0; 30 1 0'/>"
    "<Route name='PNpc_InitToPoint' points='60 -1 0; 35 -1 0'/>"
    "<Route name='PNpc_ToLeave' points='35 -1 0; 60 -1 0'/>"
    "<Route name='NeNpc_InitToPoint1' points='60 -1 0; 36 -1 0'/>"
    "<Route name='NeNpc_Point1ToLeave' points='36 -1 0; 60 -1 0'/>"
    "<Route name='WaPath' points='60 -1 0; 37 -1 0'/>";
// TakeOutRack1ToDeliver starts at DeliverPos and TakeOutRackToOffice_1 at Pos1, so these points
// are needed in Routes too.
constexpr const char* rack =
    "<Node name='TakeOutRack'><Node name='Floor1'><Node name='Rack'><Node name='DeliverPos' at='2 -1 0'/>"
    "<Node name='TakePos'><Node name='Pos1' at='3 -1 0'/></Node></Node></Node></Node>";

std::string Scene() {
  std::string scene =
      "<Template><Node name='@Scene_Root'><Node name='Dynamic'><Node name='DeliveryPerson'/>" +
      std::string(store) +
      "<RouteMover name='Bus' speed='5'/><RouteMover name='Car' speed='5'/><Node name='Waypoint Manager'>"
      "<Route name='BusCome' points='20 -1 0; -9 -1 0'/><Route name='BusLeave' points='-9 -1 0; -20 -1 0'/>"
      "<Route name='CarCome' points='20 -1 0; -7 -1 0'/><Route name='CarLeave' points='-7 -1 0; -20 -1 0'/>" +
      storeRoutes + "</Node></Node><Node name='StaticScene'>" + rack + "<Node name='Rooms'>";
  // Each room gets the same furniture at the same coordinates, toilet and offices alike. That
  // keeps the text short, and the name of the room decides what is used.
  for (const Place& room : rooms) {
    scene += Format("<Node name='{0}'><Node name='furniture'>", room.name);
    // The second number is the x of the seat. Routes starts a path at the same x and a height of
    // 0.5 for each of them.
    for (const auto& [piece, x] :
         std::map<std::string, int>{{"103104_0", -5}, {"103104_1", -4}, {"103104_2", -3}, {"103131_0", -7}}) {
      scene += Format(
          "<Node name='{0}'><Node name='std'><Node name='desk'><Node name='workPos' at='{1} 0.5 0'/>"
          "<Node name='face' at='-20 0 0'/></Node></Node></Node>",
          piece, x);
    }
    // The power box stands where the path from the property centre to the toilet ends, at 1.5 0.5
    // 0.
    scene +=
        "<Node name='103141_0'><Node name='std'><Node name='cubicle'>"
        "<Node name='place' at='5 1 0' with='PlaceFur'><Node name='face' at='-1 0 "
        "0'/></Node></Node></Node></Node></Node>"
        "<Node name='PlaceEntry'><Node name='Queue1' at='1.5 0 0'/><Node name='Queue2' at='2 0 0'/></Node>"
        "<Node name='room_common'><Node name='powerBox'><Node name='pos' at='1.5 0.5 0'/><Node "
        "name='face'/></Node></Node></Node>";
  }
  return scene + "</Node></Node></Node></Template>";
}

std::string Routes() {
  FloorPathLib library;
  // Stores the key both as a path type and as text, and the first point of the path once more as
  // its start.
  const auto add = [&](const std::string& key, const Path& path) {
    library.listPathNode.push_back({FloorPathByName(key), key, {path.front(), path}});
  };
  for (const Place& room : rooms) {
    // Four paths share the name of the room as their key and differ in where they start, which is
    // the seat.
    for (const int x : {-7, -5, -4, -3}) {
      const auto seat = static_cast<float>(x);
      add(room.name, {{seat, 0.5f, 0}, {seat, 0, 0}, room.door});
    }
    add(Format("{0}ToGate", room.name), {room.door, gate});
  }
  add("Toilet_102", {cubicle, {5, 0, 0}, {1, 0, 0}});
  add("Office_1ToToilet_102", {{-1, 0, 0}, {1, 0, 0}});
  add("PropertyCenter_100ToToilet_102", {{-0.5f, 0, 0}, {1.5f, 0.5f, 0}});
  add("TakeOutRack1ToDeliver", {{2, -1, 0}, gate});
  add("TakeOutRackToOffice_1", {{3, -1, 0}, gate, {-1, 0, 0}});
  // Three ways of leaving share one path, so for these tests it makes no difference on the ground
  // how somebody goes home.
  for (const EFloorPathType way :
       {EFloorPathType::GateToDismiss, EFloorPathType::GateToBus, EFloorPathType::GateToManagerCar})
    library.listPathNode.push_back({way, "", {gate, {gate, corner}}});
  return Engine::WriteProtocolBuffers(library);
}

}  // namespace

void SmallHouse::SetUp() {
  // The scene names components such as RouteMover and PlaceFur in its text, so their classes have
  // to be known before it is loaded.
  Engine::RegisterEngineClasses();
  PeopleClasses::RegisterClasses();
  package.Add("Scene/Row.xml", Scene());
  package.Add("Path/Row/Path.asset", Routes());
  // Bare figures that can follow a route are enough for couriers, visitors and cooks.
  for (const char* figure : {"character/delivery", "character/umbrella", "character/whirl", "character/wa",
                             "storeworker/steamy", "storeworker/kettle"}) {
    package.Add(Format("Model/{0}.xml", figure),
                "<Template><Node name='figure' with='RouteMover'/></Template>");
  }
  BuildingTest::SetUp();
  Fill<Tables::tEmployeeBubble>("[]");
  Base::DebugSetting::Instance().frameTimeout = 0.5f;
  int loaded = 0;
  FloorPathManager::InitInfo("Row", [&] { ++loaded; });
  Framework::SceneMgr::LoadScene("Row", {}, {}, {}, [&](Framework::LocalCode) { ++loaded; });
  // Both loads report by callback, so frames have to go by until the two have come. A hundred
  // tries are the limit, and the assertion stops the test if something is missing. The callbacks
  // hold a reference to the local counter.
  for (int i = 0; i < 100 && loaded < 2; ++i) Load();
  ASSERT_EQ(loaded, 2);
  for (const Place& room : rooms) {
    Room(room.name).RoomState = RoomState::Built;
    // The entity has to exist before it can be given its node in the scene that was just loaded.
    RoomController::AddRoomEntity(room.name, std::make_unique<RoomEntity>());
    RoomController::GetRoomEntity(room.name)->RoomTrans =
        Framework::SceneMgr::CurSceneRoot()->Find(Format("StaticScene/Rooms/{0}", room.name));
  }
  PersonManager::Init();
  PlaceManager::Init();
  BusController::Init();
  CarController::Init();
  const auto toilet = RoomController::GetRoomEntity("Toilet_102")->RoomTrans;
  // Announces the cubicle under the id of its scene node, after the managers have been started and
  // the toilet has its entity.
  Framework::EventEmitter::Emit(PlaceNewFurEvent{
      .roomName = "Toilet_102", .hashCode = toilet->Find("furniture/103141_0")->Id(), .furId = 10314101});
}

void SmallHouse::TearDown() {
  // The managers let go of their people, places and vehicles while the scene still stands. The
  // base comes last, as the reverse of SetUp.
  PersonManager::OnRelease();
  PlaceManager::OnRelease();
  BusController::OnRelease();
  CarController::OnRelease();
  FloorPathManager::OnRelease();
  Framework::SceneMgr::ClearScene();
  BuildingTest::TearDown();
}

// Short frames, so that a hundred of them make only 2 s.
void SmallHouse::Load() {
  FinishLoading();
  PersonManager::OnUpdate();
  Frame(0.02);
}

// --- People

static void Sit(RoomEntity& room, const Ref<Commuter>& person) {
  // The seat is looked up by the piece and number in FurIndex, and has to be set before he changes
  // to work, so that he works at his own desk.
  room.ListEntityPreson.push_back(person);
  const auto seat = room.GetFurWorkPos(person->FurIndex.first, person->FurIndex.second);
  person->SetWorkPos(seat->position, seat->face);
  person->AddFlag(EntityFlag::onDuty);
  person->ChangToWorkState();
}

// Skips the way in: the person is at work when this returns. Numbers 0, 1 and 2 sit at x = -5, -4
// and -3.
Ref<EntityEmployee> SmallHouse::Employ(uint32_t number) {
  const auto data = Companies().GetEmployeeByFurInfo(post, desk, number);
  const auto person = PersonManager::AddEntity(std::make_unique<EntityEmployee>("Office_1", post, data),
                                               Object::Create(Format("employee {0}", number)));
  Sit(*RoomController::GetRoomEntity("Office_1"), person);
  return person;
}

Ref<EntityProperty> SmallHouse::EmployHandyman(EntityType type) {
  const auto person = PersonManager::AddEntity(
      std::make_unique<EntityProperty>(type, "PropertyCenter_100", std::pair(bench, 0u)),
      Object::Create("handyman"));
  Sit(*RoomController::GetRoomEntity("PropertyCenter_100"), person);
  return person;
}

// Writes the need straight into his data. He does not leave within this call, so time has to pass
// afterwards.
void SmallHouse::Urge(EntityEmployee& employee) {
  employee.EmployeeData->trigger[static_cast<int32_t>(EPlaceType::Toilet)] = 199.5f;
}

void SmallHouse::Pass(double seconds) {
  // Half a step is left as a margin, because 0.1 cannot be subtracted exactly. Pass(0.5) makes
  // five steps, and a tiny remainder does not make a sixth; less than half a step makes none.
  for (; seconds > step / 2; seconds -= step) {
    PersonManager::OnUpdate();
    Frame(step);
    PlaceManager::OnUpdate();
    BusController::OnUpdate();
    CarController::OnUpdate();
    OnStep();
    for (const auto& person : PersonManager::Persons()) {
      const Vector3 now = person->Root->WorldPosition();
      // The first time somebody is seen his old place is the zero vector, which is not a step he
      // made. Whoever is at x = -100 or beyond in either frame is out of sight, and the jump there
      // or back is left out.
      const Vector3 before = std::exchange(places[person->UId], now);
      if (now.x > -100 && before.x > -100 && before != Vector3(0))
        longestStep = std::max(longestStep, glm::distance(now, before));
    }
  }
}

}  // namespace Nuvor::Game
