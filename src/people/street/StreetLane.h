#pragma once

#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

// A strip of the street on which somebody passes now and then, one of its children at a time by chance. On
// the road they keep clear of the bus and of everybody's cars.
class StreetLane final : public Engine::Component {
 public:
  enum Kind : int32_t { Pavement, FarLane, NearLane };

  int32_t kind = Pavement;
  int32_t most = 2;  // at once
  // Seconds from one to the next; 0: nobody comes
  float byDay = 10, inTheEvening = 10, atNight = 0;

  void OnEnabled() override;
  void OnFrame() override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"kind", 1, &StreetLane::kind}, Field{"most", 2, &StreetLane::most},
                             Field{"byDay", 3, &StreetLane::byDay},
                             Field{"inTheEvening", 4, &StreetLane::inTheEvening},
                             Field{"atNight", 5, &StreetLane::atNight});
  }

 private:
  float Pause() const;
  void Send(bool isUnderWay);

  // On Clock::runTime. No two cars come side by side, also when both lanes had to wait for the bus.
  static inline double nextCar = 0;
  float untilNext = 0;
  bool isNew = true;
};

}  // namespace Nuvor::Game
