/*
 * Turns real seconds since a saved begin into the game's day, hour and minute, and announces day,
 * night and the night visitor. Init sets `anchor`, and GameTimeUpdate then recalculates `time`
 * about five times a second and compares it with what was last told about once a second. Skipping
 * a night moves `anchor` back, which makes more time seem to have passed; the new begin is saved,
 * so the skip outlasts the session. Methods that read `time` see the last calculation, so
 * BeginMorning recalculates before and after it moves the anchor.
 */
#include "building/GameTimeManager.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {
namespace {

using Framework::DateTimeExtensions;
using Framework::EventEmitter;

constexpr uint32_t nightVisitor = NPCEventModel::nightVisitor;
constexpr int64_t hour = 60, day = 24 * hour;  // in minutes
constexpr int64_t visitorComes = 23 * hour + 30, visitorGoes = 5 * hour + 30;
constexpr int64_t firstHour = 8;  // every game begins in the morning
constexpr double stepLength = 0.2, tellingLength = 1;
constexpr int64_t stepsOfSkip = 18;

// Minutes of the game's day at which it gets light and dark, and at which the fast hours end and begin;
// seconds that pass in a real one.
struct Pace {
  int64_t light = 8 * hour, dark = 20 * hour, morning = 8 * hour, night = 20 * hour;
  int64_t daySpeed = 30, nightSpeed = 60;

  static Pace Get() {
    const std::vector<int32_t>& values = tGlobal::ListOf(Setting::Clock);
    if (values.size() < 6) return {};
    // The first four values are hours, the last two speeds. Speeds are divisors below, so they are
    // kept at 1 or more.
    return {values[0] * hour, values[1] * hour,       values[2] * hour,
            values[3] * hour, std::max(values[4], 1), std::max(values[5], 1)};
  }
  bool IsNight(int64_t minute) const { return minute < morning || minute >= night; }
  // With the defaults, 720 day minutes at speed 30 take 1440 s and 720 night minutes at speed 60
  // take 720 s: 2160 s in all.
  int64_t LengthOfDay() const {
    return (night - morning) * 60 / daySpeed + (morning - night + day) * 60 / nightSpeed;
  }
};

}  // namespace

void GameTimeManager::Init() {
  BaseData& base = The<BaseData>();
  if (base.DBBeginTime == 0) {
    const int64_t now = DateTimeExtensions::NowSeconds();
    // Up to 8:59 the date goes back a day, so the begin lies in the past. Beginning at 10:00 saves
    // 8:00 and an offset of -7200, which cancel out: Elapsed starts at 0.
    const int64_t date = DateTimeExtensions::Hour(now) <= firstHour ? now - 86400 : now;
    base.SetBeginTime(DateTimeExtensions::SecondsOfDate(date) + firstHour * 3600);
    base.SetBeginOffset(base.DBBeginTime - now);
  }
  anchor = base.DBBeginTime;
  offsetTime = 0;
}

int64_t GameTimeManager::Elapsed() {
  return DateTimeExtensions::NowSeconds() + offsetTime + The<BaseData>().DBBeginOffset - anchor;
}

void GameTimeManager::CalculateCurrGameTime() {
  const Pace pace = Pace::Get();
  const int64_t length = pace.LengthOfDay();
  if (Elapsed() < 0) {  // the device's clock was ahead when the player began, and has been put right
    // Zero sends Init through its branch for a new player, which brings Elapsed back to 0.
    The<BaseData>().SetBeginTime(0);
    Init();
  }
  const int64_t elapsed = std::max<int64_t>(Elapsed(), 0);
  time.day = elapsed / length;

  int64_t left = elapsed % length, minute = firstHour * hour;
  isDeepNight = pace.IsNight(minute);
  // Walks from 8:00 through day and night parts until the seconds are used up. With the defaults,
  // 2000 s use 1440 up to 20:00; the other 560 are night minutes, giving minute 1760, which wraps
  // to 5:20.
  while (true) {
    const int64_t end = isDeepNight ? pace.morning : pace.night;
    const int64_t speed = isDeepNight ? pace.nightSpeed : pace.daySpeed;
    const int64_t untilEnd = (end > minute ? end - minute : end - minute + day) * 60 / speed;
    if (left <= untilEnd) {
      minute += left * speed / 60;
      break;
    }
    left -= untilEnd;
    minute = end;
    isDeepNight = !isDeepNight;
  }
  time.hour = minute / hour % 24;
  time.minute = minute % hour;
}

PartOfDay GameTimeManager::GetPartOfDay() {
  if (time.hour < 6 || time.hour >= 22) return PartOfDay::Night;
  return time.hour < 12 ? PartOfDay::Morning : time.hour < 18 ? PartOfDay::Afternoon : PartOfDay::Evening;
}

bool GameTimeManager::IsDay() {
  const Pace pace = Pace::Get();
  return pace.light <= time.MinuteOfDay() && time.MinuteOfDay() < pace.dark;
}

void GameTimeManager::GameTimeUpdate(Framework::LoopAdaptor&) {
  if (anchor == 0) return;
  sinceStep += Engine::Clock::frameTime;
  sinceTelling += Engine::Clock::frameTime;
  if (sinceStep >= stepLength) {
    sinceStep = 0;
    // Moves the anchor before the calculation, so that each step of a skip shows at once.
    Skip();
    CalculateCurrGameTime();
  }
  if (sinceTelling >= tellingLength) {
    sinceTelling = 0;
    TellDayAndNight();
    TellVisitor();
  }
}

float GameTimeManager::DayLight() {
  const Pace pace = Pace::Get();
  // The nearer of the two borders counts. With light at 8:00, 7:30 gives 0, 8:00 gives 0.5 and
  // 8:30 gives 1.
  const int64_t minute = time.MinuteOfDay(), bright = std::min(minute - pace.light, pace.dark - minute);
  return std::clamp(0.5f + static_cast<float>(bright) / hour, 0.0f, 1.0f);
}

// The first time nobody is told: who comes later asks IsDay.
void GameTimeManager::TellDayAndNight() {
  const bool isDay = IsDay();
  const bool hasChanged = toldDay && *toldDay != isDay;
  toldDay = isDay;
  if (!hasChanged) return;
  if (!isDay) return EventEmitter::Emit(NightComingEvent());
  hasVisitorCome = false;
  EventEmitter::Emit(DayComingEvent());
}

bool GameTimeManager::ChangeNightVisitor() {
  // The span crosses midnight, hence "or". Both ends are excluded: 23:31 to 5:29.
  return time.MinuteOfDay() > visitorComes || time.MinuteOfDay() < visitorGoes;
}

int64_t GameTimeManager::SetOffsetTime(int64_t wantedHour, int64_t wantedMinute) {
  const int64_t now = DateTimeExtensions::NowSeconds();
  // At 14:20, 15:00 gives 40 minutes, so 2400. Seconds of the current minute are ignored.
  return ((wantedHour - DateTimeExtensions::Hour(now)) * hour + wantedMinute -
          DateTimeExtensions::Minute(now)) *
         60;
}

int64_t GameTimeManager::SecondsUntil(int64_t minute) {
  const Pace pace = Pace::Get();
  int64_t minutesByDay = 0, minutesByNight = 0;
  // Counts minute by minute because the way may cross both speeds. With the defaults, 19:00 to
  // 21:00 takes 120 s and 60 s. `minute` must not be negative, or `at` would never meet it.
  for (int64_t at = time.MinuteOfDay(); at != minute % day; at = (at + 1) % day)
    ++(pace.IsNight(at) ? minutesByNight : minutesByDay);
  return minutesByDay * 60 / pace.daySpeed + minutesByNight * 60 / pace.nightSpeed;
}

// At most once a night.
void GameTimeManager::TellVisitor() {
  const bool isHisTime = ChangeNightVisitor();
  if (isHisTime == isVisitorHere || (isHisTime && hasVisitorCome)) return;
  isVisitorHere = isHisTime;
  EventEmitter::Emit(BatChangeEvent{.isCome = isHisTime});
  if (isHisTime) {
    hasVisitorCome = true;
    EventEmitter::Emit(NPCAnimaEvent{.eventId = nightVisitor});
  } else {
    EventEmitter::Emit(NPCAwayEvent{.eventId = nightVisitor, .doAnima = false});
  }
}

int64_t GameTimeManager::SecondsUntilMorning() {
  const Pace pace = Pace::Get();
  const int64_t now = time.MinuteOfDay();
  if (!pace.IsNight(now)) return 0;
  const int64_t untilMorning = pace.morning > now ? pace.morning - now : pace.morning - now + day;
  return untilMorning * 60 / pace.nightSpeed;
}

// Below 18 seconds the whole-number division in skipTheNightAway would give a step of 0.
bool GameTimeManager::CanSkipNight() { return skipStep == 0 && SecondsUntilMorning() >= stepsOfSkip; }

void GameTimeManager::skipTheNightAway() {
  const int64_t seconds = SecondsUntilMorning();
  if (seconds == 0) return FirmWare::ULogger::Warn(0, "还是白天");
  // At 23:00 with the defaults, 540 s make 18 steps of 30. A remainder takes one more step, which
  // EndSkip cuts off at skipTarget.
  skipStep = seconds / stepsOfSkip;
  skipTarget = anchor - seconds;
  if (skipStep != 0) The<BaseData>().SetBeginTime(skipTarget);  // whoever leaves now finds the morning
}

// The clock still shows the time before the absence, and may stand in the middle of a skipped night.
void GameTimeManager::BeginMorning() {
  constexpr int64_t dawn = 15;  // minutes before the day
  // A running skip must be finished first, or its later steps would set the anchor back to the old
  // skipTarget.
  if (skipStep != 0) EndSkip();
  CalculateCurrGameTime();
  // By day, or within the last 15 minutes of night, this isn't positive and the clock stays as it
  // is.
  const int64_t seconds = SecondsUntilMorning() - dawn * 60 / Pace::Get().nightSpeed;
  if (seconds <= 0) return;
  anchor -= seconds;
  The<BaseData>().SetBeginTime(anchor);
  CalculateCurrGameTime();
}

void GameTimeManager::Skip() {
  if (skipStep == 0) return;
  anchor -= skipStep;
  if (anchor <= skipTarget) EndSkip();
}

void GameTimeManager::EndSkip() {
  skipStep = 0;
  anchor = skipTarget;
}

void GameTimeManager::Release() {
  time = {};
  skipStep = 0;
  sinceStep = sinceTelling = 0;
  // Without this, the next scene's first telling could count as a change and send an event.
  toldDay.reset();
  isVisitorHere = hasVisitorCome = false;
}

}  // namespace Nuvor::Game
