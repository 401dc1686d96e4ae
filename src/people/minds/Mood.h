#pragma once

#include <cstdint>
#include <vector>

namespace Nuvor::Game {

// What moves the mood of an employee. Each source draws it towards a target, at a rate of its own.
struct MoodSource {
  enum Kind : int32_t {
    Standard,       // furniture that the tenant wants, and what the whole house gives; counts only alone
    Wish,           // for a kind of facility, EPlaceType: who can't go there for long gets cross
    Entertainment,  // while a facility is used
    Food            // a dish: tMenu id
  };
  Kind kind = Standard;
  uint32_t id = 0;

  bool operator==(const MoodSource&) const = default;
};

class Mood {
 public:
  static constexpr float newcomers = 70;

  explicit Mood(float value) : value(value != 0 ? value : newcomers) {}

  float Value() const { return value; }
  float Change() const { return change; }  // points a second
  // From 1, nervous, to 4, joyful
  int32_t State() const { return StateOf(value); }
  static int32_t StateOf(float value);

  // Without a rate the usual one.
  void SetTarget(MoodSource source, float target, float rate = 0);
  void Remove(MoodSource source);
  void RemoveFood();

  // A second goes by. Rises step by step, falls at once, but never below the floor.
  void Pass(float floor);

 private:
  struct Pull {
    MoodSource source;
    float target = 0, rate = 0;
  };
  void Sum();

  float value, target = newcomers, change = 0;
  std::vector<Pull> pulls;
};

}  // namespace Nuvor::Game
