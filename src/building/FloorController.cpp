/*
 * Loads the scene of the present building, starts what belongs to it and tears it down when the
 * company moves. LoadFloorScene fetches scene, routes and pictures side by side, CommonInitScene
 * then starts camera, parts, decoration and rooms, and OnAllStands follows once the rooms are set
 * up. FloorData's BuildingId decides which building is loaded, so it must be changed before a move
 * is announced. Release ends what the scene has started, while the event handlers stay across
 * moves.
 */
#include "building/FloorController.h"

#include <algorithm>

#include "assets/loadingscreen/SystemTips.h"
#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/light/LightManager.h"
#include "building/light/LightReciver.h"
#include "building/light/LightTrigger.h"
#include "building/light/NightLamp.h"
#include "building/paths/FloorPathManager.h"
#include "building/scene/SceneGlinting.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/OpenSelectController.h"
#include "core/OpenSelectModel.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/PeopleEvents.h"
#include "core/events/RoomEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "engine/base/Encoding.h"
#include "engine/base/Log.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Atlas.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/AsyncHelper.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "people/PersonManager.h"
#include "presentation/bubbles/BubbleManager.h"
#include "presentation/loadingscreen/UIPatcherView.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/scene/ScenePiece.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template;
using Framework::EventEmitter, Framework::GlobalAdaptor, Framework::LoaderMgr, Framework::LocalCode,
    Framework::LoopAdaptor, Framework::SceneMgr, Framework::TaskDone, Framework::UIPatcherView,
    Framework::ScenePiece;

const TextId unknownBuilding{9019}, ok{19};

// Without its pictures the building would come bit by bit.
void LoadPictures(const TaskDone& done) {
  std::vector<std::string> atlases;
  for (const char* name : {"backdrop", "scene", "furniture", "figures", "mall", "Scene_logo"}) {
    atlases.push_back(Engine::Format("Atlas/{0}.spriteatlas", name));
  }
  // Reports success whatever became of the atlases, so a missing picture doesn't stop the
  // building.
  LoaderMgr::LoadAsync<Engine::Atlas>(
      atlases, Base::LoadingSetting::Instance().GetLoadUi(), LoaderMgr::Channel::UI, LoaderMgr::Priority::UI,
      true, [done](LocalCode, const std::vector<Asset<Engine::Atlas>>&) { done(LocalCode::SUCCESS); });
}

// In the larger buildings not everybody may be on the way at once.
int32_t TripsIn(uint32_t buildingId) {
  constexpr int32_t noLimit = 999;
  const std::vector<int32_t>& limits = tGlobal::ListOf(Setting::Absentees);
  // The list starts at S4. A smaller id wraps round to a huge place, one below S4 to 4294967295,
  // so it falls outside the list like one beyond its end and has no limit.
  const size_t place = buildingId - static_cast<uint32_t>(EBuildId::S4);
  return place < limits.size() ? limits[place] : noLimit;
}

void LogTime() { FirmWare::ULogger::Log(0, "floor初始化{0}", Framework::TimerMgr::RealtimeSinceStartup()); }

// A new player begins in the first one. So does a save that names one that nobody knows.
const Tables::tRoomList& PresentBuilding() {
  using Buildings = Table<Tables::tRoomList>;
  // Id 0 is a new player and passes without a word; another unknown id is logged and told. Both
  // end with the first row's id in FloorData, which CommonInitScene relies on when it looks the
  // row up again.
  FloorData& floor = The<FloorData>();
  if (const auto* const building = Buildings::FindItemByID(floor.BuildingId)) return *building;
  if (floor.BuildingId != 0) {
    Engine::Log::Error("there is no building {0}", floor.BuildingId);
    Framework::SystemTips::ShowTips(FloorData::defaultName,
                                    Framework::LanguageUtility::ToWords(unknownBuilding),
                                    Framework::LanguageUtility::ToWords(ok), {});
  }
  floor.SetBuildingId(Buildings::At(0)->id);
  return *Buildings::At(0);
}

}  // namespace

// Each string is the name that templates carry, so it has to stay the same even if the C++ class
// is renamed.
void FloorController::RegisterClasses() {
  using Engine::Classes;
  Classes::Add<Camera2DFollow>("Camera2DFollow");
  Classes::Add<Camera2DMove>("Camera2DMove");
  Classes::Add<LightColorControl>("LightColorControl");
  Classes::Add<LightReciver>("LightReciver");
  Classes::Add<LightTrigger>("LightTrigger");
  Classes::Add<NightLamp>("NightLamp");
  Classes::Add<SceneGlinting>("SceneGlinting");
  Engine::TemplateUses::Add<RoomMarks>("Scene/Parts/RoomMarks");
}

// These listen across scenes; parts, by contrast, begins and ends with each one.
void FloorController::OnRegisterPersistentEvent() {
  SceneSwitch::Register();
  rooms.Register();
  camera.Register();
  house.Register();
  offline.Register();
  naming.Register();
  EventEmitter::Register<&FloorController::OnBossChosen>(this);
  EventEmitter::Register<&FloorController::OnMove>(this);
  EventEmitter::Register<&FloorController::OnName>(this);
  EventEmitter::Register<&FloorController::OnStartTime>(this);
}

void FloorController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  EventEmitter::Emit(GetModelEvent());
  // Without a chosen boss the selection opens first, and OnBossChosen loads the scene afterwards.
  if (The<OpenSelectModel>().IsSelectBoss()) return LoadFloorScene();
  ControllerManager::OpenSystem(SystemEntry::OpenSelect);
}

void FloorController::LoadFloorScene() {
  const auto& building = PresentBuilding();
  // Both counters belong to one building: the count starts again at 0 and the limit follows the
  // new id.
  The<FloorModel>().BehaviorCount = 0;
  The<FloorModel>().BehaviorCountTotalCount = TripsIn(building.id);
  UIPatcherView::SetInitialProgressBar(60);

  // Copied by value into the loaders, which may run after this method has returned.
  const std::string name = building.scene_name;
  const auto loadScene = [name](const TaskDone& done) {
    SceneMgr::LoadScene(name, {}, SceneMgr::MatQuality::LOW, LoaderMgr::ClearFlag::All, done);
  };
  const auto loadRoutes = [name](const TaskDone& done) {
    FloorPathManager::InitInfo(name, [done] { done(LocalCode::SUCCESS); });
  };
  const auto begin = [this](LocalCode code) {
    // One result stands for the three tasks. With any code but success the player is told, and
    // trying again starts over from LoadFloorScene.
    if (code == LocalCode::SUCCESS) return CommonInitScene();
    Framework::SystemTips::TellDamaged([this] { LoadFloorScene(); });
  };
  Framework::AsyncHelper::Parallel({loadScene, loadRoutes, LoadPictures}, begin, false);
}

void FloorController::CommonInitScene() {
  const auto& building = *Table<Tables::tRoomList>::FindItemByID(The<FloorData>().BuildingId);
  LogTime();
  UIPatcherView::SetInitialProgressBar(85);
  GameAnalytics::NewBusinessEvent("into_scene", {{"scene_id", building.id}});
  NativeMgr::Current().NewUserEvent("game_page");
  // The flag only says that the attempt is over; OnUpdate waits for it.
  Framework::BubbleManager::Init([this] { areBubblesTried = true; });

  // Must come before the update handler is added: a failed start loads again, and the handler
  // would otherwise be added a second time.
  if (!camera.Begin()) return Framework::SystemTips::TellDamaged([this] { LoadFloorScene(); });
  const FloorData& floor = The<FloorData>();
  The<FloorModel>().SetBuildingName(floor.HasOwnName() ? floor.BuildingName : FloorData::defaultName);
  parts.Begin();
  LoadDecoration(building.scene_name, building.struct_split);
  rooms.InitRoomsGo(building.scene_name, [this] { OnAllStands(); });
  // From here parts gets its frames, though with false until OnAllStands has run. Release has to
  // take the handler out again.
  GlobalAdaptor::loopAdaptor().update.Add(LoopAdaptor::List::Handler::Make<&FloorController::OnUpdate>(this));
  EventEmitter::Emit(RefreshFloorEvent());
  LogTime();
}

void FloorController::PlaceDecoration(const Object& root, Ref<Object> piece) {
  // A first child named House_2 sends the piece to StaticScene/Struct/House_2; with no child, or
  // no such house, it goes to Dynamic/Struct.
  const Ref<Object> first = piece->Child(0);
  const Ref<Object> house = first ? root.Find("StaticScene/Struct/" + first->Name()) : nullptr;
  piece->SetParent(house ? house : root.Find("Dynamic/Struct"));
  piece->GetOrAdd<LightReciver>();
}

void FloorController::LoadDecoration(const std::string& sceneName, int32_t pieces) {
  const Ref<Object> root = SceneMgr::CurSceneRoot();
  const auto place = [root](LocalCode, const Asset<Template>& file) {
    // A piece whose file didn't load is left out, and the building goes on without it.
    if (file) PlaceDecoration(*root, LoaderMgr::InstanceSync(file, root));
  };
  // Files are numbered from 1: with 3 pieces, Struct_1 to Struct_3 are loaded, with 0 none.
  for (int32_t piece = 1; piece <= pieces; ++piece) {
    ScenePiece::Load(Engine::Format("Model/scene/Struct/{0}/Struct_{1}.prefab", sceneName, piece), place,
                     scene);
  }
}

void FloorController::OnAllStands() {
  SceneSwitch::SceneSwitchSetTriggerOpen();
  UIPatcherView::SetInitialProgressBar(100);
  GameAnalytics::NewBusinessEvent("login");
  PersonManager::InitRandomWalker();
  EventEmitter::Emit(InitFurFinishEvent());
  isFurnished = true;
  offline.Begin();
  // Release doesn't close these systems, so after a move they may be open already.
  ControllerManager::OpenIfClosed(SystemEntry::Host);
  ControllerManager::OpenIfClosed(SystemEntry::BtnTips);
  if (ControllerManager::SystemIsOpened(SystemEntry::TipsController)) return;
  ControllerManager::OpenSystem(SystemEntry::TipsController);
}

// What people say needs bubbles. Without them they come all the same.
void FloorController::OnUpdate(LoopAdaptor&) { parts.EachFrame(isFurnished && areBubblesTried); }

void FloorController::Release() {
  // Frames stop first, so none can reach parts or a scene that is being taken down.
  GlobalAdaptor::loopAdaptor().update.RemoveAll(
      LoopAdaptor::List::Handler::Make<&FloorController::OnUpdate>(this));
  scene.Renew();
  isFurnished = false;
  // parts ends while the scene still stands; ClearScene comes after.
  parts.End();
  EventEmitter::Emit(SceneReleaseEvent());
  SceneMgr::ClearScene();
  EventEmitter::Emit(HostBtnFocusEvent{.uid = 0, .isActive = false});
}

// Whoever moves the company has noted the new building.
void FloorController::OnMove(ChangeFloorSceneEvent&) {
  SceneSwitch::DisplaySceneSwitchClose([this] {
    // Release comes before loading: run later, its ClearScene would hit the new scene.
    Release();
    LoadFloorScene();
    EventEmitter::Emit(OpenShopPakeageEvent{.packageType = -1, .buildingId = The<FloorData>().BuildingId});
  });
}

// Signs are written in capitals.
void FloorController::OnName(BuildingNameEvent& event) {
  const Ref<Object> root = SceneMgr::CurSceneRoot();
  const Ref<Object> sign = root ? root->Find("Dynamic/BuildingName/text") : nullptr;
  // Before a scene stands, or in one without a sign, the event passes without effect.
  if (!sign) return;
  constexpr float usual = 42, room = 264;
  Engine::Label& letters = *sign->Get<Engine::Label>();
  letters.SetText(Engine::ToCapitals(event.buildingName));
  // Back to full size before measuring, or a name after a shrunk one would be measured in small
  // letters.
  letters.SetFontSize(usual);
  // Shrinks only what is too wide: 528 at size 42 gives 264 / 528 = 0.5 and size 21, while 200
  // stays at 42. The inner max keeps an empty name from dividing by zero.
  letters.SetFontSize(usual * std::min(1.0f, room / std::max(letters.PreferredWidth(), 1.0f)));
}

void FloorController::OnStartTime(StartGameTimeEvent&) {
  // LightManager starts last, when the current time has been worked out.
  GameTimeManager::Init();
  GameTimeManager::CalculateCurrGameTime();
  LightManager::Init();
}

template std::shared_ptr<Controller> Features::NewController<FloorController>();
template void Features::AddClasses<FloorController>();

}  // namespace Nuvor::Game
