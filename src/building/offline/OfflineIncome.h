#pragma once

#include <cstdint>

#include "engine/base/DateTime.h"

namespace Nuvor::Game {

// What the house has earned while nobody played. One offer for each absence, which the player takes, takes
// three times, or leaves for later.
class OfflineIncome {
 public:
  // Whoever comes back sooner hasn't been away.
  static constexpr int32_t shortestAbsence = 300;  // seconds

  // What the offer says.
  uint32_t Reward() const { return reward; }
  int64_t SecondsAway() const { return static_cast<int64_t>(away.Seconds()); }
  double ShareOfLimit() const;  // 0 to 1
  static float LimitHours();

  // When the building stands, once in a run. True when there is an offer to show now; one that comes during a
  // lesson waits behind the main screen's button.
  bool Start();
  // The same later, when minutes have passed at once. A window that was minimised for long is like a game
  // that was closed; so is a clock that is put right only now.
  bool Resume();

  // The player is here: an absence has ended, or a new day begun. Each UpdateTimeEvent calls it.
  void UpdateTime();

  // The offer stays open; without being taken it counts with the next absence.
  void Postpone();
  // Pays it so many times and closes it. False, and nothing has changed, while the player has all the cash
  // that the bank allows.
  bool Take(uint32_t times);
  // Closes it without paying.
  void GiveUp();

 private:
  bool Welcome();
  void MakeOffer(double unpaid);  // seconds

  Engine::TimeSpan away;
  uint32_t reward = 0;
  bool isStarted = false;
};

}  // namespace Nuvor::Game
