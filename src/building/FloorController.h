#pragma once

#include "building/BuildingNaming.h"
#include "building/camera/FloorCamera.h"
#include "building/offline/OfflineOffer.h"
#include "building/scene/HouseScene.h"
#include "building/scene/SceneParts.h"
#include "building/scene/SceneRooms.h"
#include "core/events/ClockEvents.h"
#include "foundation/loop/LoopAdaptor.h"
#include "foundation/systems/Controller.h"

namespace Nuvor::Game {

// The building: puts up the scene of the one that the player's company is in, with all that goes on there,
// and exchanges it when the company moves.
class FloorController final : public Controller {
 public:
  // Makes known what the templates of scenes name.
  static void RegisterClasses();

  // A piece of decoration goes to the house that its first child is named after, else to the street.
  static void PlaceDecoration(const Engine::Object& root, Engine::Ref<Engine::Object> piece);

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;

 private:
  void LoadFloorScene();
  void LoadDecoration(const std::string& sceneName, int32_t pieces);
  void CommonInitScene();
  void OnAllStands();
  void OnUpdate(Framework::LoopAdaptor&);
  void Release();

  void OnBossChosen(OpenSelectFinishEvent&) { LoadFloorScene(); }
  void OnMove(ChangeFloorSceneEvent&);
  void OnName(BuildingNameEvent& event);
  void OnStartTime(StartGameTimeEvent&);

  FloorCamera camera;
  SceneRooms rooms{camera};
  SceneParts parts{camera, rooms};
  HouseScene house;
  OfflineOffer offline;
  BuildingNaming naming;
  Engine::Scope scene;
  bool isFurnished = false, areBubblesTried = false;
};

}  // namespace Nuvor::Game
