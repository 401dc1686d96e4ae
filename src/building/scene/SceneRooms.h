#pragma once

#include <functional>
#include <string>

#include "building/scene/DeskPeople.h"
#include "building/scene/LastWish.h"
#include "building/scene/MissingDesks.h"
#include "building/scene/NewRoomShow.h"
#include "building/scene/SceneFurniture.h"
#include "core/events/FloorEvents.h"
#include "core/events/GuideEvents.h"
#include "core/events/WalletEvents.h"

namespace Nuvor::Game {

class FloorCamera;

// All rooms of the building as they stand in the scene: puts them up, keeps their marks true, and opens what
// the player taps.
class SceneRooms : public Engine::Referable {
 public:
  explicit SceneRooms(FloorCamera& camera) : camera(camera) {}

  // Once in a run.
  void Register();

  // Puts up the rooms in the scene. `stand` is called when all of them are furnished.
  void InitRoomsGo(const std::string& sceneName, std::function<void()> stand);
  // Once a second: of building work, of people who leave, and what can be built next.
  void ShowProgress();
  // Every frame, once all of them are furnished.
  void SeatPeople() { people.Update(); }
  // The scene is left.
  void OnRelease();

  // A tap on a room, by its tRoomType id. Only builders at work open nothing, unless somebody was led there.
  void ClickRoomUp(uint32_t roomId, bool isLed);

 private:
  void AddRoom(const std::string& sceneName, const Engine::Object& rooms, RoomData& room);
  void Listen(RoomData& room, RoomEntity& entity);
  void OnPlaced(RoomData& room, const Furniture& piece);
  void Redraw(const std::string& roomName);
  void IncludeNext();
  static void Celebrate(const std::string& roomName);

  void OnItems(BagItemNumChangeEvent& event);
  void OnBuildStart(BuildRoomStartEvent& event);
  void Open(const std::string& roomName);
  void OnBuildEnd(BuildRoomEndEvent& event);
  void OnFurniture(BuyFurEvent& event);
  void OnState(RoomStateRefresh& event) { Redraw(event.roomName); }
  void OnHours(ChangeWorkStateEvent& event) { Redraw(event.roomName); }
  void OnBroken(RoomBrokenEvent& event) { Redraw(event.roomName); }
  void OnSettle(CompanySettleEvent& event) { Redraw(event.roomName); }
  void OnQuit(CompanyQuitEvent& event) { Redraw(event.roomName); }
  void OnLevel(CompanyLvlUpEvent& event);
  void OnStar(RoomUpEvent& event) { Celebrate(event.roomName); }
  void OnJump(JumpToRoomEvent& event) { ClickRoomUp(event.roomid, true); }
  void OnLesson(GuideInputEvent& event);
  void OnClaim(CompanyLvUpClickEvent& event);
  void OnRepair(RoomFixClickEvent& event);

  FloorCamera& camera;
  DeskPeople people;
  MissingDesks missingDesks;
  NewRoomShow newRooms;
  LastWish lastWish;
  SceneFurniture furniture{[this](RoomData& room, const Furniture& piece) { OnPlaced(room, piece); }};
};

}  // namespace Nuvor::Game
