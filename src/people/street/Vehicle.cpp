/*
 * Moves a vehicle along two routes of the scene, one to the stop and one away, and keeps its place
 * up to date. The mover carries the vehicle and the model is only hung onto it, so driving doesn't
 * wait for loading. Drive sets the place for the journey and, at its end, the final place before
 * it tells the caller. In a scene without mover or routes, the driving calls do nothing.
 */
#include "people/street/Vehicle.h"

#include <algorithm>
#include <utility>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Camera.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/scene/ScenePiece.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Route, Engine::Vector3;
using Framework::LoaderMgr, Framework::ScenePiece;

void Vehicle::Init(const std::string& name) {
  const Ref<Object> street = Framework::SceneMgr::CurSceneRoot()->Find("Dynamic");
  const auto route = [&](const char* way) {
    // For "Bus" these are "Waypoint Manager/BusCome" and "Waypoint Manager/BusLeave".
    const Ref<Object> node = street->Find(Engine::Format("Waypoint Manager/{0}{1}", name, way));
    return node ? node->Get<Route>() : nullptr;
  };
  const Ref<Object> node = street->Find(name);
  mover = node ? node->Get<Engine::RouteMover>() : nullptr;
  come = route("Come");
  leave = route("Leave");
  PutAway();
}

void Vehicle::OnRelease() {
  SetModel("");
  mover = nullptr;
  place = Place::Away;
}

void Vehicle::SetModel(const std::string& name) {
  // Comes first, as the callback of an earlier load would also set the model.
  loading.Renew();
  if (model) LoaderMgr::DestorySync(model);
  model = nullptr;
  body = nullptr;
  if (name.empty() || !mover) return;
  const auto show = [this](Framework::LocalCode, const Engine::Asset<Engine::Template>& file) {
    if (!file) return;
    model = LoaderMgr::InstanceSync(file, mover->Owner());
    if (const Ref<Object> node = model->Find("Node")) body = node->Get<Engine::Picture>();
  };
  ScenePiece::Load(Engine::Format("Model/vehicle/{0}.prefab", name), show, loading);
}

// --- On the street

void Vehicle::Drive(const Ref<Route>& route, Place after, Engine::Delegate<void()> then) {
  // `then` is not called in this case.
  if (!CanDrive()) return;
  place = after == Place::AtStop ? Place::Coming : Place::Leaving;
  mover->route = route;
  // The callback of the drive before must not run at the end of this one.
  mover->onEnd.Clear();
  mover->onEnd.Add([this, after, then = std::move(then)] {
    // Before `then`, which may start the next drive at once and set the place itself.
    place = after;
    then();
  });
  mover->StartMoving();
  lastX = mover->Owner().WorldPosition().x;
}

void Vehicle::Come(Engine::Delegate<void()> then) { Drive(come, Place::AtStop, std::move(then)); }
void Vehicle::Leave(Engine::Delegate<void()> then) { Drive(leave, Place::Away, std::move(then)); }

void Vehicle::ComeIntoView(Engine::Delegate<void()> then) {
  constexpr float before = 5;
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!CanDrive() || !camera) return Come(std::move(then));
  // Made once and used again; its points are set anew each time, as the camera may have moved.
  if (!comeIntoView) comeIntoView = come->Owner().Add<Route>();
  comeIntoView->points = come->points;
  const Vector3 edge = come->Owner().ToLocal(camera->FromViewport({1, 0, 0}));
  float& begin = comeIntoView->points.front().x;
  // With the edge of the view at 12, a start at 40 moves to 17, while one at 15 stays.
  begin = std::min(begin, edge.x + before);
  Drive(comeIntoView, Place::AtStop, std::move(then));
}

void Vehicle::Put(Place newPlace, Vector3 where) {
  if (!CanDrive()) return;
  mover->StopMoving();
  mover->Owner().SetWorldPosition(where);
  // A jump is no drive: without this the picture might turn at the next update.
  lastX = where.x;
  place = newPlace;
}

// The way out begins at the stop, so its first point serves as the place to stand.
void Vehicle::PutAtStop() { Put(Place::AtStop, leave->Owner().ToWorld(leave->points.front())); }
void Vehicle::PutAway() { Put(Place::Away, Vector3(-10000)); }

// All vehicles are drawn looking left.
void Vehicle::OnUpdate() {
  if (!body) return;
  const float x = mover->Owner().WorldPosition().x;
  // Standing still, it goes on looking the way it last drove.
  if (x != lastX) body->flip = x > lastX;
  lastX = x;
}

}  // namespace Nuvor::Game
