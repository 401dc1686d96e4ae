#include "core/save/PlayerClock.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/save/LifeCycleData.h"
#include "engine/base/DeviceClock.h"

namespace Nuvor::Game {

void PlayerClock::Follow() {
  LifeCycleData& life = The<LifeCycleData>();
  const int64_t now = Engine::DeviceClock::Now() / 1000;
  const int64_t passed = life.SeenTime == 0 ? 0 : now - life.SeenTime;
  if (now != life.SeenTime) life.SetClock(now, Lead(life.ClockLead, passed));
  Engine::DeviceClock::SetLead(life.ClockLead * 1000);
}

bool PlayerClock::IsNewDay(Engine::DateTime last) {
  const int64_t days = Engine::DateTime::Now().Day() - last.Day();
  return days != 0 && days != -1;
}

// An absence makes up for a lead: so much of it the player has had already. Of a long one only what exceeds
// whole days, so that days go on beginning at midnight, and nobody waits for a year that a wrong clock has
// skipped; unless the clock jumps to where it was, give or take what a hand sets wrong.
int64_t PlayerClock::Lead(int64_t before, int64_t passed) {
  constexpr int64_t day = 86400, shortestAbsence = 60, inaccuracy = 1800;
  if (passed < 0) return before - passed;
  if (passed < shortestAbsence) return before;
  const int64_t due = passed + inaccuracy >= before ? before : before % day;
  return before - std::min(due, passed);
}

}  // namespace Nuvor::Game
