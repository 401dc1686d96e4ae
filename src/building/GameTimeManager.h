#pragma once

#include <cstdint>
#include <optional>

#include "foundation/loop/LoopAdaptor.h"

namespace Nuvor::Game {

struct GameTime {
  int64_t hour = 0, minute = 0;
  int64_t day = 0;  // since the player began

  int64_t MinuteOfDay() const { return hour * 60 + minute; }
};

// From 6, 12, 18 and 22 o'clock: what people do, not how light it is.
enum class PartOfDay { Morning, Afternoon, Evening, Night };

// The game's own clock. Its days take minutes, and its nights pass faster. It goes on while the game is
// closed.
class GameTimeManager {
 public:
  // With the player and the tables there; begins the first day when the player has none yet.
  static void Init();
  // Every frame, while the building's scene stands. Tells when day and night begin, and calls the night
  // visitor.
  static void GameTimeUpdate(Framework::LoopAdaptor& adaptor);
  static void Release();

  static GameTime GetCurrGameTime() { return time; }
  static PartOfDay GetPartOfDay();
  static void CalculateCurrGameTime();  // now, instead of within 0.2 s
  static bool IsDay();                  // by the light, not by the speed
  // From 0, night, to 1, day. The sun takes an hour of the game, half of it before IsDay changes.
  static float DayLight();
  static inline bool isDeepNight = false;  // the hours that pass faster

  static bool ChangeNightVisitor();  // whether it is the night visitor's time
  // Seconds from now to this time of the player's own clock today; below 0 when it has passed.
  static int64_t SetOffsetTime(int64_t hour, int64_t min);
  // Seconds in which the game's clock next shows this minute of a day.
  static int64_t SecondsUntil(int64_t minute);

  // Lets the rest of the night pass within seconds. By day nothing happens.
  static void skipTheNightAway();
  // The player comes back after hours: no night, but the sun about to rise.
  static void BeginMorning();
  static bool CanSkipNight();  // there is something left of it, and it doesn't pass like that already

  static inline int64_t offsetTime = 0;  // seconds that the developer panel has put the clock forward

 private:
  static int64_t Elapsed();              // seconds since the first morning
  static int64_t SecondsUntilMorning();  // 0 by day
  static void Skip();
  static void EndSkip();
  static void TellDayAndNight();
  static void TellVisitor();

  static inline GameTime time;
  static inline int64_t anchor = 0;  // seconds since 1970 at which the clock began; 0: it doesn't run
  static inline int64_t skipTarget = 0, skipStep = 0;
  static inline double sinceStep = 0, sinceTelling = 0;
  static inline std::optional<bool> toldDay;
  static inline bool isVisitorHere = false, hasVisitorCome = false;
};

}  // namespace Nuvor::Game
