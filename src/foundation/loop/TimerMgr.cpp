/*
 * Keeps all tickers in one list and moves them on in Updating, once per frame. Starting appends a
 * ticker under a new id, while cancelling only marks it; the next pass takes it out, so callbacks
 * can start and cancel tickers during the walk. Pausing makes up for real time that went by
 * without frames. All functions share one State without locks, so they belong on a single thread.
 */
#include "foundation/loop/TimerMgr.h"

#include <algorithm>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace Nuvor::Framework {
namespace {

using Engine::Clock;
using Ticker = std::unique_ptr<TickInfoBase>;

// Seconds over which frames are gathered before the rate is worked out anew.
constexpr double fpsInterval = 0.5;

struct State {
  std::vector<Ticker> tickers;  // by id, since ids only grow
  std::vector<Ticker> leaving;
  // Counting up from here reaches 0 only after 2^63 starts, so 0 can stand for no ticker.
  int64_t lastId = INT64_MIN;
  int32_t lastPass = 0;  // frame

  int32_t framesCounted = 0;
  double countedSince = 0, fps = 0;
  double lossFocusSecond = 0;

  struct Moment {
    int64_t wall = Clock::Wall();
    double runTime = Clock::runTime;
  };
  std::optional<Moment> counted;  // so far real time has passed for all tickers
};

// Kept alive for ever: callbacks may hold what destructors of other static objects still use.
State& The() {
  static State& state = *new State;
  return state;
}

int64_t Start(Ticker ticker, TickCallback first, TickCallback step, TickCallback end, int32_t count,
              bool isLock) {
  ticker->TickId = ++The().lastId;
  ticker->OnStartCallBack = std::move(first);
  ticker->OnStepCallBack = std::move(step);
  ticker->OnEndCallBack = std::move(end);
  // Remembered so that Pass can tell a ticker whose callbacks have gone from one that never had
  // any.
  ticker->beganWithCallback = ticker->HasCallback();
  ticker->TotalCount = count;
  ticker->IsLock = isLock;
  The().tickers.push_back(std::move(ticker));
  return The().lastId;
}

// The next pass takes the length of the frame before it off all tickers. What starts earlier in the same
// frame has seen nothing of that.
double HeadStart() { return The().lastPass == Clock::frameNumber ? 0 : Clock::frameTime; }

// For cancelling, pausing and resuming, a locked ticker counts as not there.
TickInfoBase* FindUnlocked(int64_t tickId) {
  TickInfoBase* const ticker = TimerMgr::GetTicker(tickId);
  return ticker && !ticker->IsLock ? ticker : nullptr;
}

void CountFrame() {
  ++The().framesCounted;
  const double span = Clock::runTime - The().countedSince;
  if (span <= fpsInterval) return;
  // For example, 31 frames in 0.52 s give about 59.6.
  The().fps = The().framesCounted / span;
  The().framesCounted = 0;
  The().countedSince = Clock::runTime;
}

void LetCancelledLeave() {
  std::vector<Ticker>& tickers = The().tickers;
  std::vector<Ticker>& leaving = The().leaving;
  for (Ticker& ticker : tickers) {
    if (ticker->isLeaving) leaving.push_back(std::move(ticker));
  }
  // The moved tickers left null pointers behind, which the search in GetTicker would follow. They
  // must go before any callback runs.
  std::erase(tickers, nullptr);

  // When a callback fails, the rest leaves with the next frame.
  for (size_t i = 0; i < leaving.size(); ++i) {
    // Taken out of its slot before the call, so that a callback that fails isn't called again next
    // frame. The empty slots it leaves are skipped then.
    const Ticker ticker = std::exchange(leaving[i], nullptr);
    if (ticker && ticker->endsWithCallback) ticker->OnEndCallBack(*ticker);
  }
  leaving.clear();
}

void Pass(TickInfoBase& ticker) {
  if (ticker.beganWithCallback && !ticker.HasCallback()) {
    ticker.isLeaving = true;
    return;
  }
  // A locked ticker goes on past its count. Without the lock, the end comes one pass after the
  // count is reached.
  if (ticker.CurCount < ticker.TotalCount || ticker.IsLock) return ticker.Pass();
  // If it was cancelled earlier in this pass, LetCancelledLeave decides about its end callback.
  // Marking it before the call also keeps a CancelTicker inside the callback from ending it twice.
  if (std::exchange(ticker.isLeaving, true)) return;
  ticker.OnEndCallBack(ticker);
}

}  // namespace

int64_t TimerMgr::StartTimeTick(double delay, TickCallback callBack, bool isRealTime) {
  return StartTimeTick(delay, std::move(callBack), nullptr, nullptr, 1, 0, isRealTime);
}

int64_t TimerMgr::StartTimeTick(double delay, TickCallback onFristCallback, TickCallback onStepCallBack,
                                TickCallback onEndCallBack, int32_t count, double interval, bool isRealTime,
                                bool isLock) {
  auto ticker = std::make_unique<TimeTickInfo>();
  ticker->Start = delay;
  // With a frame time of 0.02, a delay of 1 started before this frame's pass begins as 1.02, and
  // the pass leaves the full 1. Started during or after the pass, it begins as 1.
  ticker->CurrentRemainingTime = delay + HeadStart();
  ticker->IntervalSecond = interval;
  ticker->IsRealTime = isRealTime;
  return Start(std::move(ticker), std::move(onFristCallback), std::move(onStepCallBack),
               std::move(onEndCallBack), count, isLock);
}

int64_t TimerMgr::StartFrameTick(int32_t delay, TickCallback callback) {
  return StartFrameTick(delay, std::move(callback), nullptr, nullptr, 1, 0);
}

int64_t TimerMgr::StartFrameTick(int32_t delay, TickCallback onFristCallback, TickCallback onStepCallBack,
                                 TickCallback onEndCallBack, int32_t count, int32_t intervalFrame,
                                 bool isLock) {
  auto ticker = std::make_unique<FrameTickInfo>();
  // There is no head start here: a delay of 1 set before this frame's pass is due in that same
  // pass, and one set during it is due in the next frame. A delay of 0 acts like 1.
  ticker->StartFrame = ticker->CurrentRemainingFrame = delay;
  ticker->IntervalFrame = intervalFrame;
  return Start(std::move(ticker), std::move(onFristCallback), std::move(onStepCallBack),
               std::move(onEndCallBack), count, isLock);
}

TickInfoBase* TimerMgr::GetTicker(int64_t tickId) {
  const auto found = std::ranges::lower_bound(The().tickers, tickId, {}, &TickInfoBase::TickId);
  return found != The().tickers.end() && (*found)->TickId == tickId ? found->get() : nullptr;
}

void TimerMgr::CancelTicker(int64_t tickId, bool runEndCallBack) {
  TickInfoBase* const ticker = FindUnlocked(tickId);
  // The first cancel decides whether the end callback runs; a later one changes nothing.
  if (!ticker || ticker->isLeaving) return;
  ticker->isLeaving = true;
  ticker->endsWithCallback = runEndCallBack;
}

void TimerMgr::PauseTicker(int64_t tickId) {
  if (TickInfoBase* const ticker = FindUnlocked(tickId)) ticker->IsPause = true;
}

void TimerMgr::RecoverTicker(int64_t tickId) {
  if (TickInfoBase* const ticker = FindUnlocked(tickId)) ticker->IsPause = false;
}

void TimerMgr::LockTicker(int64_t tickId) {
  // Too late for a ticker that is already cancelled: it leaves all the same.
  if (TickInfoBase* const ticker = GetTicker(tickId)) ticker->IsLock = true;
}

void TimerMgr::UnlockTicker(int64_t tickId) {
  // Needs GetTicker, since FindUnlocked would hide the very tickers this is for.
  if (TickInfoBase* const ticker = GetTicker(tickId)) ticker->IsLock = false;
}

void TimerMgr::CancelAllTicker() {
  for (const Ticker& ticker : The().tickers) CancelTicker(ticker->TickId);
}

void TimerMgr::PauseAllTicker() {
  for (const Ticker& ticker : The().tickers) PauseTicker(ticker->TickId);
}

void TimerMgr::RecoverAllTicker() {
  for (const Ticker& ticker : The().tickers) RecoverTicker(ticker->TickId);
}

double TimerMgr::Fps() { return The().fps; }
double TimerMgr::LossFocusSecond() { return The().lossFocusSecond; }

void TimerMgr::Updating() {
  // Set before any callback runs, so that HeadStart adds nothing to tickers started by them.
  The().lastPass = Clock::frameNumber;
  The().counted = State::Moment();
  CountFrame();
  // Must come before the walk, as removing tickers shifts the places of those behind them.
  LetCancelledLeave();
  const size_t count = The().tickers.size();  // what starts meanwhile waits for the next frame
  for (size_t i = 0; i < count; ++i) {
    // The reference holds even if a callback makes the list grow, because the list stores pointers
    // to the tickers.
    TickInfoBase& ticker = *The().tickers[i];
    if (!ticker.IsPause) Pass(ticker);
  }
  // Cleared after the walk, so that callbacks in the first pass after a pause can still read it.
  if (count > 0) The().lossFocusSecond = 0;
}

// Frames may have gone on during the pause, and a sleep of the computer is told only when it is over. So all
// counts that has passed since the last frame.
void TimerMgr::Pausing(bool isPause) {
  const State::Moment now;
  const State::Moment before = The().counted.value_or(now);
  // When a pause begins, the moment of the last frame is kept to measure from. When it ends, the
  // moment moves up to now, so that a repeated call doesn't count the same time twice.
  The().counted = isPause ? before : now;
  if (isPause) return;
  // Less than nothing when the player has set the clock back.
  const double missed = static_cast<double>(now.wall - before.wall) / 1000 - (now.runTime - before.runTime);
  // If the wall clock went on by 12000 ms and the run time by 0.5 s, 11.5 s were missed.
  The().lossFocusSecond = std::max(missed, 0.0);
  if (missed <= 0) return;
  for (const Ticker& ticker : The().tickers) {
    auto* const timed = dynamic_cast<TimeTickInfo*>(ticker.get());
    // May fall far below zero; the next pass then calls back once, however many intervals were
    // missed.
    if (timed && timed->IsRealTime && !timed->IsPause) timed->CurrentRemainingTime -= missed;
  }
}

// Drops all tickers without their end callbacks and begins the ids anew, so ids from before must
// not be kept. Not to be called from a callback, whose own ticker it would destroy.
void TimerMgr::Clear() { The() = {}; }

}  // namespace Nuvor::Framework
