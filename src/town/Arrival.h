#pragma once

#include <string>

#include "engine/base/Scope.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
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
  void ShowNewRooms(float seconds);
  void HangSign(float seconds);
  void Frame(const std::string& room);

  Engine::Scope way;
  Engine::Asset<Engine::Template> show;          // becomes the stage
  std::vector<const Tables::tRoomType*> gained;  // rooms that the player hasn't seen yet
  int32_t newHouse = 1;                          // which they are in, from 1
  Engine::Ref<Engine::Object> scene, stage, sign;
  std::vector<Engine::Ref<Engine::Object>> frames;  // around new rooms
  Storeys storeys;
  Engine::Tween running;
  int landed = 0;  // storeys
  size_t cue = 0;  // the next sound
};

}  // namespace Nuvor::Game
