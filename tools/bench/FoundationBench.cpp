/*
 * Measures the timer manager and the event emitter together under a steady load, on a clock that
 * is moved by hand.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Clock.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

struct Moved : Event {};
struct Opened : Event {};

struct Listener : Engine::Referable {
  int calls = 0;
  void OnTick(TickInfoBase&) { ++calls; }
  void OnMoved(Moved&) { ++calls; }
  void OnOpened(Opened&) { ++calls; }
};

// One frame with 1,000 tickers, of which 50 call back, and 500 events with three handlers each.
void TimersAndEvents(benchmark::State& state) {
  Listener listeners[3];
  for (Listener& listener : listeners) {
    EventEmitter::Register<&Listener::OnMoved>(&listener);
    EventEmitter::Register<&Listener::OnOpened>(&listener);
  }
  const auto tick = TickCallback::Make<&Listener::OnTick>(listeners);
  // The starts are spread evenly over a third of a second, which is 20 frames of 1/60 s, so 1000 /
  // 20 = 50 tickers are due in a frame.
  for (int i = 0; i < 1000; ++i) TimerMgr::StartTimeTick(i / 3000.0, tick, tick, nullptr, INT32_MAX, 1 / 3.0);
  for (auto _ : state) {
    Engine::ClockControl::NextFrame(1 / 60.0);
    TimerMgr::Updating();
    for (int i = 0; i < 250; ++i) {
      EventEmitter::Emit(Moved());
      EventEmitter::Emit(Opened());
    }
  }
  // The timers and handlers point to listeners on this stack, so they must go before the function
  // returns.
  TimerMgr::Clear();
  EventEmitter::Clear();
}
BENCHMARK(TimersAndEvents)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Nuvor::Framework
