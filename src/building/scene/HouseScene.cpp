/*
 * Puts a house in the place of the office building while the player visits it, and restores the
 * view afterwards. OnEnter loads the atlases first and the house's template second; Show then
 * makes the house and leaves it in PropertyModel::houseRoot, where OnExit looks for it. Both
 * handlers renew `visit`, the scope that the two loads are asked for with.
 */
#include "building/scene/HouseScene.h"

#include "assets/loader/LoaderMgr.h"
#include "building/camera/Camera2DFollow.h"
#include "core/GamePlayer.h"
#include "core/tips/Tips.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Atlas.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/scene/ScenePiece.h"
#include "presentation/scene/SceneSwitch.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template;
using Framework::EventEmitter, Framework::LoaderMgr, Framework::ScenePiece;

const TextId notAvailable{1645};
// Without them a house would come bit by bit.
const std::vector<std::string> pictures{"Atlas/homes.spriteatlas", "Atlas/Scene_vehicle.spriteatlas",
                                        "Atlas/traffic.spriteatlas",
                                        "UI/Atlas/SpriteAtlas/CarLogo.spriteatlas"};

}  // namespace

void HouseScene::Register() {
  EventEmitter::Register<&HouseScene::OnEnter>(this);
  EventEmitter::Register<&HouseScene::OnExit>(this);
}

void HouseScene::OnEnter(Click2HouseEvent& event) {
  visit.Renew();
  // The callbacks below run after this handler may have returned, so they take a copy of the event
  // and not the reference.
  const Click2HouseEvent wanted = event;
  const auto load = [=, this](Framework::LocalCode, const std::vector<Asset<Engine::Atlas>>& loaded) {
    for (const std::string& atlas : pictures)
      LoaderMgr::ReleaseAsset(atlas);  // whoever shows them holds them
    // Capturing `loaded` by value keeps the atlases held while the template is still on its way.
    const auto arrive = [=, this](Framework::LocalCode, const Asset<Template>& file) {
      // Without a template the member stays as it was, and the atlases go with the callbacks.
      if (file) atlases = loaded;
      file ? Show(wanted, file) : Tips::ShowTips(notAvailable);
      // Needed on both paths: after a failure the clouds would otherwise stay closed over the
      // message.
      SceneSwitch::SceneSwitchSetTriggerOpen();
    };
    ScenePiece::Load(Engine::Format("Model/building/{0}.prefab", wanted.houseName), arrive, visit);
  };
  LoaderMgr::LoadAsync<Engine::Atlas>(pictures, Base::LoadingSetting::Instance().GetLoadUi(),
                                      LoaderMgr::Channel::UI, LoaderMgr::Priority::UI, true, load, visit);
}

void HouseScene::Show(const Click2HouseEvent& wanted, const Asset<Template>& file) {
  const Ref<Object> house = LoaderMgr::InstanceSync(file);
  house->SetName(wanted.houseName);
  The<PropertyModel>().houseRoot = house;
  LookAt(*house);
  const auto system = static_cast<SystemEntry>(wanted.system);
  ControllerManager::OpenIfClosed(system, static_cast<int32_t>(wanted.buildingId));
}

void HouseScene::LookAt(const Object& house) {
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera) return;
  // Stored before the checks below, so that OnExit has a size to restore even when the house has
  // no "Focus" or "MoveBounds".
  sizeAtHome = camera->halfHeight;
  const Ref<Camera2DFollow> follower = camera->Owner().Get<Camera2DFollow>();
  const Ref<Object> focus = house.Find("Focus"), bounds = house.Find("MoveBounds");
  if (!follower || !follower->Mover() || !focus || !bounds) return;
  // A large place says how much of it the view shows at first.
  const Ref<Engine::Area> shown = focus->Get<Engine::Area>();
  // Half the height of the area: from y = -2 to y = 6 gives 4.
  camera->halfHeight = shown ? (shown->High().y - shown->Low().y) / 2 : Camera2DFollow::size_defaultVal;
  follower->Mover()->SetMoveBounds(focus->WorldPosition(), bounds->Get<Engine::Area>());
  follower->ForcePos();
}

void HouseScene::OnExit(ExitHouseEvent& event) {
  visit.Renew();
  const Ref<Object> house = The<PropertyModel>().houseRoot;
  // An exit that names another house, or comes when none stands, changes nothing but the scope.
  if (!house || house->Name() != event.houseName) return;
  LoaderMgr::DestorySync(house);
  The<PropertyModel>().houseRoot = nullptr;
  // Let go only after the house, whose pictures come from them.
  atlases.clear();
  if (const Ref<Engine::Camera> camera = Engine::Camera::Main()) camera->halfHeight = sizeAtHome;
}

}  // namespace Nuvor::Game
