#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Clock.h"

namespace Nuvor::Game {

// Whose turn it is to be looked at. What the player does himself never waits; of the rest, each waits for
// those above it:
//
//   rewards that fly, and what he has set off    begin at once, and say so with Cheer
//   what happens in the house meanwhile, like
//   a room that is ready                         asks MayCelebrate, until it is seen
//   lessons                                      ask IsFreeFor, and show one at a time
//   a question, the morning's marks, an offer    ask MayAsk
//
// Only pictures wait: what they are about is saved already, so nothing is lost when the game ends meanwhile.
class GuideStage {
 public:
  // --- Celebrations

  static void Cheer(double seconds = joy);
  static bool IsCheering() { return Engine::Clock::runTime < joyEnd; }
  // True once, when the player sees this room and nobody explains or celebrates anything: the next one waits
  // for so many seconds.
  static bool MayCelebrate(const std::string& roomName, double seconds);

  // --- Lessons. One that waits for something, like a room that is being built, lets others pass.

  static bool IsFree() { return Engine::Clock::runTime - seenAt >= pause; }
  static bool IsShowing() { return Engine::Clock::runTime - seenAt < aMoment; }
  static bool IsHeldBy(uint32_t gid) { return holder == gid && !IsFree(); }
  static bool IsFreeFor(uint32_t gid) { return !IsCheering() && (holder == gid || IsFree()); }
  // Every frame in which the group shows something.
  static void Take(uint32_t gid);
  // It has ended.
  static void Leave(uint32_t gid);

  // --- Everybody else

  static bool MayAsk() { return IsFree() && !IsCheering(); }
  // Neither the loading screen nor clouds lie over everything.
  static bool IsAnythingSeen();
  // The player is at the office: home, car shops and the town have views of their own.
  static bool IsHouseSeen();
  static bool IsScreenOpen();  // or about to

  // The program ends.
  static void Clear();

 private:
  static constexpr double pause = 3;      // seconds between two lessons
  static constexpr double joy = 2.2;      // until a reward has landed, and was counted
  static constexpr double aMoment = 0.2;  // from one step to the next
  static inline uint32_t holder = 0;
  static inline double seenAt = -pause, joyEnd = 0;
};

}  // namespace Nuvor::Game
