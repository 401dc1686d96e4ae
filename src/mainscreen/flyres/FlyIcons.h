#pragma once

#include <vector>

#include "core/events/WalletEvents.h"
#include "mainscreen/flyres/UIFlyIconView.h"

namespace Nuvor::Game {

// What the player earns hops out of its place and flies to its counter; money comes as a swarm. The counter
// changes when it lands: once for each gain, whatever becomes of the icon. What the reward screen shows flies
// when that has closed.
class FlyIcons : public Engine::Referable {
 public:
  // Once in a run.
  void Register();

 private:
  struct Gain {
    uint32_t item = 0;
    Engine::Vector2 from{0, 0}, to{0, 0};  // on the screen; 0, 0 is nowhere
    int32_t count = 0;                     // written beside it; 0: nothing is
    size_t leastNotes = 0;                 // of a swarm

    bool HasGoal() const { return to != Engine::Vector2(0, 0); }
  };
  struct Icon {
    Engine::Ref<Engine::Object> object, pattern;
    Gain gain;

    bool IsFlying() const { return object && object->IsSwitchedOn(); }
  };

  // Where money flies to.
  struct Counter {
    Engine::Ref<Engine::Object> icon, place;
  };
  Counter CounterOf(uint32_t item);

  void OnGain(DisplayFlyIconEvent& event);
  void OnMove(FlyIconMoveEvent& event);
  void OnFinish(FlyIconFinishEvent& event);
  void OnReward(RewardShowEvent& event);
  void OnScreen(Framework::SomeViewStatusChange& event);

  void Send(const Gain& gain);
  void SendAfter(double seconds, const Gain& gain);
  void MakeView();
  void Begin(const Engine::Ref<Framework::View>& made);
  void End();

  void Fly(Gain gain);
  bool Burst(const Gain& gain);
  void Tell(const Engine::Ref<Engine::Object>& swarm);
  void Land(const Engine::Ref<Engine::Object>& object);
  bool TakeBack(uint32_t item);
  Icon* Find(int32_t objectId);
  Engine::Ref<Engine::Object> PatternOf(uint32_t item) const;
  Icon& FreeIcon(const Engine::Ref<Engine::Object>& pattern);
  Engine::Vector3 PlaceOf(Engine::Vector2 pixel) const;

  Engine::Ref<UIFlyIconView> view;
  bool isMaking = false;
  std::vector<Gain> waiting;  // for the view
  std::vector<Gain> admired;  // on the reward screen, which would hide them
  std::vector<Icon> icons;    // those that don't fly are free
};

}  // namespace Nuvor::Game
