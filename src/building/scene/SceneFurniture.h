#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "assets/loader/LoaderMgr.h"
#include "building/RoomData.h"
#include "building/scene/ChoiceMark.h"
#include "building/scene/RoomEntity.h"
#include "core/events/RoomEvents.h"
#include "engine/scene/Template.h"

namespace Nuvor::Game {

// The furniture that stands in the scene: what was bought, and a pale preview of what the player thinks of
// buying.
class SceneFurniture : public Engine::Referable {
 public:
  // `stands` hears of each piece when it has come.
  using Stands = std::function<void(RoomData&, const Furniture&)>;
  explicit SceneFurniture(Stands stands) : stands(std::move(stands)) {}

  // Once in a run.
  void Register();

  // All that a room has.
  void PlaceAll(RoomData& room);
  // One place, as its record says now, in exchange for what stood there. The player's own purchase glows.
  void Place(RoomData& room, uint32_t category, uint32_t index, bool isPurchase);
  // Calls back as soon as nothing is on its way any more. What can't be loaded isn't waited for.
  void WhenAllStand(std::function<void()> callback);

  // A piece like "103104_1", as it looks at this place: some have a view for each.
  static void Load(const std::string& piece, const Engine::Object& place,
                   Framework::LoaderMgr::Answer<Engine::Template> answer, Engine::ScopeToken scope);

  // The scene is left.
  void OnRelease();

 private:
  void OnSelect(SelectCurFurEvent& event);
  void OnRecycle(RecyclePreBuyEvent&) { Deselect(); }
  void OnPanelClosed(RoomInfoViewCloseEvent&) { Deselect(); }

  void Arrive(RoomData& room, Furniture wanted, const Engine::Asset<Engine::Template>& file, bool isPurchase);
  static void ExplainNights(const Furniture& desk);
  void TellVisitors(const RoomData& room, const Furniture& furniture, Engine::Object& place) const;
  static void PopIn(const Engine::Object& place, const Engine::Object& piece);
  void Preview(const std::string& roomName, Engine::Ref<Engine::Object> place,
               const Engine::Asset<Engine::Template>& file);
  void Select(const std::string& roomName, Engine::Ref<Engine::Object> piece);
  void Deselect();
  void TellIfAllStand();

  const Stands stands;
  Engine::Scope scene, choice;
  int32_t onTheirWay = 0;
  bool isWatched = false;  // the scene stands: what comes now is new to the player
  std::function<void()> whenAllStand;
  Engine::Ref<Engine::Object> selected, preview;
  ChoiceMark mark;
};

}  // namespace Nuvor::Game
