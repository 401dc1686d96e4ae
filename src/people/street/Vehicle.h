#pragma once

#include <string>

#include "engine/base/Scope.h"
#include "engine/motion/Route.h"
#include "engine/render/Picture.h"

namespace Nuvor::Game {

// The bus, or the boss's car: comes along the street to its stop before the house, and leaves again. It
// drives also while its picture is still being loaded.
class Vehicle : public Engine::Referable {
 public:
  enum class Place { Away, Coming, AtStop, Leaving };

  // The scene stands. `name` is that of its mover and its routes there, like "Bus".
  void Init(const std::string& name);
  // The scene is left.
  void OnRelease();
  // False in a scene without a street.
  bool CanDrive() const { return mover && come && leave; }

  // A file of "Model/vehicle" takes the place of the present one; empty: none.
  void SetModel(const std::string& name);
  // A part of it, none while it is being loaded.
  Engine::Ref<Engine::Object> Find(const char* part) const { return model ? model->Find(part) : nullptr; }
  // What moves, loaded or not.
  Engine::Ref<Engine::Object> Root() const { return mover->Owner(); }
  bool LooksRight() const { return body && body->flip; }

  Place CurPlace() const { return place; }
  // `then` is called when it is there.
  void Come(Engine::Delegate<void()> then);
  // The same, but only from where the player begins to see it.
  void ComeIntoView(Engine::Delegate<void()> then);
  void Leave(Engine::Delegate<void()> then);
  void PutAtStop();
  void PutAway();

  // Every frame: looks where it goes.
  void OnUpdate();

 private:
  void Drive(const Engine::Ref<Engine::Route>& route, Place after, Engine::Delegate<void()> then);
  void Put(Place newPlace, Engine::Vector3 where);

  Engine::Ref<Engine::RouteMover> mover;
  Engine::Ref<Engine::Route> come, comeIntoView, leave;
  Engine::Ref<Engine::Object> model;
  Engine::Ref<Engine::Picture> body;
  Engine::Scope loading;
  Place place = Place::Away;
  float lastX = 0;
};

}  // namespace Nuvor::Game
