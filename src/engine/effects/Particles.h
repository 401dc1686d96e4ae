#pragma once

#include <vector>

#include "engine/render/DrawBlock.h"
#include "engine/render/Gradient.h"
#include "engine/render/Sprite.h"

namespace Engine {

// Many small pictures that fly, turn and fade. Lengths are in the object's own units: logical pixels on a
// canvas, units in the world. Runs in game time, also while its object is scaled to nothing. Where two
// numbers are asked for, each particle takes one between them.
class Particles : public DrawBlock {
 public:
  float rate = 0;                   // particles a second
  std::vector<Vector2> bursts;      // second, and how many then
  Vector2 life{1, 1};               // seconds
  Vector2 speed{1, 1};              // units a second
  float direction = 90;             // degrees; 90 is up
  float spread = 0;                 // degrees to either side
  Vector2 area{0, 0};               // where they begin: half width and height about the object
  Vector2 gravity{0, 0};            // units a second, each second
  Vector2 height{1, 1};             // height of the picture
  std::vector<Vector2> growth;      // part of the life, factor
  Vector2 angle{0, 0}, spin{0, 0};  // degrees to begin with, and a second
  Gradient colors;                  // over the life
  std::vector<Sprite> sprites;      // each particle takes one
  bool inWorld = false;             // what has flown stays behind when the object moves
  float duration = 1;               // seconds of sending out
  bool loop = false;
  bool autoPlay = true;  // whenever the object becomes active
  bool isLit = false;    // take the colour of the lights

  void Play();
  // Those that fly finish.
  void Stop() { sending = false; }
  void Clear();
  // True right after Play, false when the last one is gone.
  bool IsPlaying() const { return sending || !flying.empty(); }
  int Count() const { return static_cast<int>(flying.size()); }
  // Exchanges the picture of all that come.
  void SetSprite(Sprite sprite) { sprites.assign(1, std::move(sprite)); }

  bool IsOnScreen() const override;
  bool IsParticles() const override { return true; }
  void DrawContent(Painter& painter) override;
  void OnEnabled() override;
  void OnDisabled() override;

  static constexpr auto Fields() {
    return FieldList(Field{"rate", 1, &Particles::rate}, Field{"bursts", 2, &Particles::bursts},
                     Field{"life", 3, &Particles::life}, Field{"speed", 4, &Particles::speed},
                     Field{"direction", 5, &Particles::direction}, Field{"spread", 6, &Particles::spread},
                     Field{"area", 7, &Particles::area}, Field{"gravity", 8, &Particles::gravity},
                     Field{"height", 9, &Particles::height}, Field{"growth", 10, &Particles::growth},
                     Field{"angle", 11, &Particles::angle}, Field{"spin", 12, &Particles::spin},
                     Field{"colors", 13, &Particles::colors}, Field{"sprites", 14, &Particles::sprites},
                     Field{"inWorld", 15, &Particles::inWorld}, Field{"duration", 16, &Particles::duration},
                     Field{"loop", 17, &Particles::loop}, Field{"autoPlay", 18, &Particles::autoPlay},
                     Field{"order", 19, &Particles::order}, Field{"isLit", 20, &Particles::isLit});
  }

  // For the main loop.
  static void StepAll();

 private:
  struct Particle {
    Vector3 at;
    Vector2 way;
    float angle, spin, size;
    float age, life;
    int sprite;
  };

  void Step(float seconds);
  void SendOut(float from, float to);
  void Add();

  std::vector<Particle> flying;
  bool sending = false;
  float time = 0, owed = 0;  // since the start; parts of particles not sent yet
};

void RegisterEffectClasses();

}  // namespace Engine
