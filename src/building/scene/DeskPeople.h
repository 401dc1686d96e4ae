#pragma once

#include <memory>
#include <string>
#include <vector>

#include "building/RoomData.h"
#include "building/scene/RoomEntity.h"
#include "core/events/CityEvents.h"
#include "core/events/CompanyEvents.h"
#include "core/events/RoomEvents.h"

namespace Nuvor::Game {

// Who works at which desk of the building: tenants' employees, the property centre's staff, the boss and
// those around him. Brings them in, and tells them of their hours.
class DeskPeople : public Engine::Referable {
 public:
  // Once in a run.
  void Register();

  // Whoever belongs to this piece of furniture comes, as soon as Update says that people can. Nobody does
  // when somebody is there, or nobody works there.
  void Seat(const RoomData& room, uint32_t category, uint32_t index);
  // Every frame, once all furniture stands.
  void Update();
  // The scene is left.
  void OnRelease() { waiting.clear(); }

 private:
  struct Desk {
    std::string room;
    uint32_t category = 0, index = 0;
  };
  // The figure of who works there; empty for nobody.
  static std::string FigureOf(const RoomData& room, const Desk& desk);
  static bool IsNew(const RoomData& room, const Desk& desk);
  static std::unique_ptr<Commuter> PersonAt(const RoomData& room, const Desk& desk);

  void Call(const Desk& desk);
  void Come(const Desk& desk, const std::string& look, bool isNew, Engine::Ref<Engine::Object> figure);

  void OnSettle(CompanySettleEvent& event);
  void OnQuit(CompanyQuitEvent& event);
  void OnHours(ChangeWorkStateEvent& event);
  void OnHired(BuyPropertyEvent& event);
  void OnManagerHired(NewShopEmployeeEvent& event);
  void OnFurniture(BuyFurEvent& event);
  void OnMoodBuilding(BuyMoodBuildEvent& event);

  std::vector<Desk> waiting;
};

}  // namespace Nuvor::Game
