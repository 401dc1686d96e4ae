#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Somebody with a desk in the house: comes when the hours begin, and goes home when they end. In a house of
// one floor he comes by bus or car, in a yard of several houses by the way behind them.
class Commuter : public EntityPerson {
 public:
  Commuter(Game::EntityType type, std::string roomName, std::pair<uint32_t, uint32_t> furIndex)
      : EntityPerson(type), RoomName(std::move(roomName)), FurIndex(std::move(furIndex)) {}

  const std::string RoomName;
  const std::pair<uint32_t, uint32_t> FurIndex;  // category and number of the desk
  int32_t FloorBelong = 1;                       // the floor of his room

  // Where he sits, and what he looks at there. Once, right after he was added.
  void SetWorkPos(Engine::Vector3 workPos, Engine::Vector3 facePos);
  // Is at his desk at once.
  void ChangToWorkState();

  // His hours begin or end.
  virtual void NotifyDutyState(bool isOnDuty);
  // His company has left, and so does he.
  virtual void Dismiss();
  bool IsGoingHome() const { return HasFlag(EntityFlag::offDuty) || HasFlag(EntityFlag::dismiss); }

  // At once, whatever he was doing.
  void BeAtHome();
  // The bus or car is there. He steps out; or he may leave his desk and come to it.
  void StepOut();
  void MayLeave() { AddFlag(EntityFlag::onWayExit); }

  // --- What may begin and end a trip during work. When his hours have ended meanwhile, he goes home instead
  // of back to his desk.

  // -1 when the house has no such way.
  static int32_t PathOf(const std::string& key);
  void WalkToDoor(bool isRun, Arrival then);
  void WalkToYard(Arrival then);  // from the door of his room
  void WalkHomeFrom(const std::string& roomName);
  void ReturnToDoor() { EnterRoom(false); }
  void ReturnToYard() { EnterHouse(false); }

  // --- For the state in which he works

  virtual void OnSeated() {}
  virtual void OnLeftSeat() {}
  void LeaveSeat();

 protected:
  void OnInit() override;
  // Without a way he is at his desk, or at home.
  void OnLost() override;
  // He has left the house.
  virtual void OnGone() {}

 private:
  void LeaveRoom() { WalkHomeFrom(RoomName); }
  void ReachGate();
  void ReachExit();
  bool IsWaitingForBus() const;
  void Disappear();
  void EnterHouse(bool isRun);
  void EnterGate();
  void EnterRoom(bool isRun);
  void HurryToRoom() { EnterRoom(true); }
  int32_t PathToVehicle() const;

  Engine::Vector3 workPos{0, 0, 0}, workFace{0, 0, 0};
  int32_t seatToDoor = -1, doorToGate = -1, doorToYard = -1;
};

}  // namespace Nuvor::Game
