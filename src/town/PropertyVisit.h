#pragma once

#include <functional>
#include <string>

#include "core/tables/CityTables.h"
#include "engine/base/Scope.h"
#include "engine/motion/ClipPlayer.h"

namespace Nuvor::Game {

struct BuildingData;

// What a house and a car shop have in common while the player is there: the welcome, the people, and the
// scene in which they celebrate a purchase.
class PropertyVisit : public Engine::Referable {
 public:
  // Takes the player there, from wherever he is.
  static void GoTo(const BuildingData& building);
  // Closes the house or car shop that is open, if any, and gives the view back to the office.
  static void Leave();

  // `scene` names the template of that scene; its people wait there from the beginning. `ready` is called
  // when they do.
  void Begin(uint32_t building, const std::string& scene, std::function<void()> ready);
  // Whatever goes on: the place is taken away, and the interface is back.
  void End();

  const Tables::tProperty& Building() const { return *building; }
  Engine::ScopeToken Token() const { return visit; }
  const Engine::Object& Place() const;
  // Of the scene; none before it is there.
  Engine::Ref<Engine::Object> Person(const std::string& path) const;
  // As near as the place allows.
  void LookAt(const Engine::Ref<Engine::Object>& target) const;

  // Says what `talk` holds the first time, and what the same with "_1" does later.
  void Welcome(const std::string& talk) const;

  // The interface makes room for what happens in the place.
  void HideScreens();
  // Plays the scene. `finish` is called once: when the scene gives its signal, at its end, or at once when
  // there is none.
  void Celebrate(std::function<void()> finish);
  // Its signal.
  void Finish();
  // The whole street claps.
  static void Cheer();

 private:
  void ShowScreens();

  const Tables::tProperty* building = nullptr;
  Engine::Scope visit;
  Engine::Ref<Engine::ClipPlayer> scene;
  std::function<void()> finish;
  bool areScreensHidden = false;
};

}  // namespace Nuvor::Game
