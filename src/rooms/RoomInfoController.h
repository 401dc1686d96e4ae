#pragma once

#include "foundation/systems/Controller.h"
#include "rooms/CandidateList.h"
#include "rooms/ContractScreen.h"
#include "rooms/FirstArrival.h"
#include "rooms/Housewarming.h"
#include "rooms/LevelUpScreen.h"
#include "rooms/RenewalScreen.h"
#include "rooms/RoomPanel.h"

namespace Nuvor::Game {

// Opens the room that was tapped last (FloorModel::CurSelectRoomName): its panel or, when the tenant's
// contract is over, first the question what happens to them.
class RoomInfoController final : public Controller {
 public:
  static constexpr int32_t contractOver = 1;  // to open it with

  static void RegisterClasses();

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void LeaveCandidates();

  RoomVisit visit;
  RoomPanel panel{visit, [this] { candidates.Open(); }};
  RenewalScreen renewal{visit, [this] { candidates.Open(); }};
  CandidateList candidates{visit,
                           {.invite = [this](uint32_t id) { contract.Open(visit.RoomName(), id); },
                            .leave = [this] { LeaveCandidates(); }}};
  ContractScreen contract{[this] { LeaveCandidates(); },
                          [this](const std::string& roomName) { arrival.Watch(roomName); }};
  FirstArrival arrival;
  Housewarming housewarming;
  LevelUpScreen levelUp;
};

}  // namespace Nuvor::Game
