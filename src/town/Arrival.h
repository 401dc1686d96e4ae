#pragma once

#include <vector>

#include "engine/base/Scope.h"
#include "engine/motion/Tween.h"
#include "engine/render/Picture.h"
#include "engine/scene/Template.h"
#include "presentation/audio/MomentSounds.h"
#include "town/Storeys.h"

namespace Nuvor::Game {

namespace Tables {
struct tRoomType;
}

// The company has moved into another building of the town, and everybody is glad: storey falls on storey, the
// view rises past the new rooms, the sign goes up. It belongs to the company already, and all buttons work;
// a touch ends the show.
class Arrival : public Engine::Referable {
 public:
  // On the way: gets ready what will be seen there. By tRoomList ids.
  void Prepare(uint32_t from, uint32_t to);
  // The new building stands.
  void Begin();
  void End();

 private:
  void CloseRoad(bool isClosed) const;
  void Step(float seconds);
  void LandStoreys(float seconds);
  void FindNewRooms();
  void LeadView(float seconds) const;
  void ShowNewRooms(float seconds);
  void HangSign(float seconds);
  void Frame(const Engine::Picture& shutter);

  struct NewRoom {
    Engine::Ref<Engine::Picture> shutter;
    float time = 0;  // when it is shown
  };

  Engine::Scope way;
  Engine::Asset<Engine::Template> show;          // becomes the stage
  std::vector<const Tables::tRoomType*> gained;  // rooms that the company didn't have before
  int32_t newHouse = 1;                          // where most of them are, from 1
  float highest = 0;                             // floor of a new room there
  std::vector<NewRoom> newRooms;                 // there, and not shown yet
  Engine::Ref<Engine::Object> scene, stage, sign;
  std::vector<Engine::Ref<Engine::Object>> frames;  // around new rooms
  Storeys storeys;
  Engine::Tween running;
  int landed = 0;  // storeys
  size_t cue = 0;  // the next of these
  MomentSounds sounds;
};

}  // namespace Nuvor::Game
