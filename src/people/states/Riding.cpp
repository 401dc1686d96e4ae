/*
 * Takes a figure along a mall route by means of a RouteMover on its root. The mover changes the
 * position and calls Arrive at the end; this state only starts and stops it and turns the figure
 * by its change in x.
 */
#include "people/states/Riding.h"

#include "engine/base/Log.h"
#include "engine/motion/Route.h"
#include "mall/stores/StoreManager.h"
#include "people/PersonManager.h"

namespace Nuvor::Game {

using Engine::RouteMover;

void Riding::OnEnter() {
  const Way& way = person.CurWay();
  person.Root->SetParent(PersonManager::DeliveryTrans);
  const auto mover = person.Root->GetOrAdd<RouteMover>();
  // The mover may be left from an earlier ride, whose Arrive would otherwise be called as well.
  mover->onEnd.Clear();
  mover->route = StoreManager::GetPath(way.path);
  if (!mover->route) {
    Engine::Log::Error("the mall has no route {0}", way.path);
    return person.SetPosOutScreen();
  }
  mover->reverse = way.isBack;
  mover->speed = PersonManager::GetSpeedInMallByType(person.EntityType);
  mover->onEnd.Add(Engine::Delegate<void()>::Make<&EntityPerson::Arrive>(&person));
  mover->StartMoving();
  lastX = person.Root->Position().x;
  person.PlayAni(way.ani ? way.ani : "walk");
}

void Riding::OnUpdate(float) {
  person.TurnFrom(lastX);
  lastX = person.Root->Position().x;
}

void Riding::OnExit() {
  if (const auto mover = person.Root->Get<RouteMover>()) mover->StopMoving();
}

}  // namespace Nuvor::Game
