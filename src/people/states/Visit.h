#pragma once

#include <cstdint>

#include "engine/base/Scope.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/render/Figure.h"
#include "presentation/bubbles/BubbleMsg.h"
#include "presentation/effects/Effect.h"

namespace Nuvor::Game {

// How one of those who see the boss comes, stays and goes, again and again while the scene stands. He arrives
// in a sequence of his own, which waits while he is there and then takes him away.
class Visit : public Engine::Referable {
 public:
  // Of NPCEventModel.
  explicit Visit(uint32_t eventId) : eventId(eventId) {}
  ~Visit() override;

  const uint32_t eventId;
  bool IsStanding() const { return stands; }
  // Only the one before all others asks for the boss: their bubbles would hide faces.
  void Ask(bool isFirst);
  // As long as he can be met.
  Engine::Ref<Engine::Object> Visitor() const { return step == Step::Here ? visitor : nullptr; }
  bool IsDriving() const { return step == Step::Arriving || step == Step::Leaving; }
  // By which he asks for the boss.
  Engine::Ref<Engine::Object> Bubble() const { return Visitor() && bubble ? bubble->npcBubble : nullptr; }

  // Sets out, then or now. Not while he is here, nor when he has come often enough today.
  void PlanIn(double seconds);
  bool IsPlanned() const;  // or under way already
  void SetOut();
  // What the sequence tells: he gets out; it is over.
  void GetOut();
  void End();
  // Who hasn't got out yet doesn't. `skipsNight`: works his magic before he goes.
  void Leave(bool skipsNight);
  void ShowMagic();

 private:
  enum class Step { Away, Arriving, Here, Leaving };
  void Appear(Engine::Ref<Engine::Object> newVisitor);
  void Stand();
  void Meet() const;  // the player has tapped him
  void WalkBack();
  void Vanish();
  void WalkTo(const char* point, Engine::Delegate<void()> then);
  void ShowCoins();
  void LetGo();

  Step step = Step::Away;
  bool stands = false;
  int64_t timer = 0;
  Engine::Scope scene;
  Engine::Ref<Engine::ClipPlayer> sequence;
  Engine::Ref<Engine::Object> visitor;
  Engine::Ref<Engine::Figure> figure;
  Engine::Ref<Framework::BubbleMsg> bubble;
  Engine::Ref<Framework::Effect> coins;
};

}  // namespace Nuvor::Game
