#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/events/ClockEvents.h"
#include "core/events/PeopleEvents.h"
#include "engine/base/Delegate.h"
#include "engine/render/Figure.h"
#include "people/EntityBase.h"
#include "presentation/bubbles/BubbleMsg.h"

namespace Nuvor::Game {

class LightReciver;

// Where somebody goes, and how.
struct Way {
  int32_t path = -1;                     // of FloorPathManager, or a route of the mall
  std::optional<Engine::Vector3> place;  // straight there instead
  bool isBack = false;                   // from the end of the path to its start
  bool isRun = false;
  Engine::Vector3 face{0, 0, 0};  // looked at in the end; 0 0 0: ahead
  const char* ani = nullptr;      // in place of "walk" or "run"
};

// What follows at the end of a way: Walk(way, Then<&Courier::RingTheBell>(this)).
using Arrival = Engine::Delegate<void()>;
template <auto Operation, class Target>
Arrival Then(Target* target) {
  return Arrival::Make<Operation>(target);
}

// Somebody with a figure who can walk. Each kind of person is a class that knows what follows at the end of
// each way.
class EntityPerson : public EntityBase {
 public:
  using EntityBase::EntityBase;

  void OnRelease() override;

  // --- Ways. The last order counts.

  // Through the building. Without a path there he complains in the log, and OnLost says what he does instead.
  void Walk(const Way& way, Arrival then);
  // Along a route of the mall.
  void Ride(const Way& way, Arrival then);
  // Straight to a place, as seen from PersonManager::DeliveryTrans.
  void Glide(Engine::Vector3 place, Arrival then);
  // Does something where he is, for so many seconds. `state`: one that is a Staying.
  void Stay(const std::string& ani, float seconds, Arrival then, StateType state = StateType::Interact);

  // For the states that walk.
  const Way& CurWay() const { return way; }
  void Arrive();

  // Stands where nobody sees him until he is called.
  void SetPosOutScreen();

  // --- Figure

  // Goes on when it plays already. `speed` is a factor.
  void PlayAni(const std::string& name, float speed = 1);
  void SetSpriteFlip(bool isRight);
  bool GetSpriteFlip() const { return figure && figure->flip; }
  void SetSpriteLayer(int32_t order);
  void LookAt(Engine::Vector3 place) { SetSpriteFlip(place.x > Root->WorldPosition().x); }
  // Looks where he goes, having stood there a moment ago.
  void TurnFrom(float lastX);
  // Indoors everybody is as painted; outdoors the light of the hour falls on them.
  void SetLightIgnore(bool isIndoors);

  // Not while he is behind a wall.
  void ShowBubble(bool isShown);

  int32_t FloorNum = 1;  // where he is now, from 1
  float stayLeft = 0;    // seconds
  std::string idleAni = "idle";
  Engine::Ref<Framework::BubbleMsg> bubbleMsg;  // over his head; none for some

 protected:
  void OnInit() override;
  // What he says appears on a canvas of his own.
  void TakeBubble(const char* canvasPath);
  virtual void OnLost() { SetPosOutScreen(); }

 private:
  void OnAnimation(PatchAnimationEvent& event);
  void OnLightTrigger(LightTriggerEvent& event);
  void SetOut(StateType state, const Way& newWay, Arrival& then);

  Engine::Ref<Engine::Figure> figure;
  Engine::Ref<LightReciver> lightReciver;
  Engine::Ref<Engine::Object> canvas;  // of the bubble
  Way way;
  Arrival arrival;
};

}  // namespace Nuvor::Game
