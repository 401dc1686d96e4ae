/*
 * Exercises the pieces that let code run later without outliving what it works on: references,
 * events, routines, requests and background work. Most tests start something, let its owner or
 * scope go, and then drive the clock or the posted calls by hand to see who still gets an answer.
 */
#include <gtest/gtest.h>

#include "engine/base/Background.h"
#include "engine/base/Event.h"
#include "engine/base/Request.h"
#include "engine/base/Routine.h"

namespace Engine {
namespace {

struct Lamp : Referable {
  int taps = 0;
  void OnTap(int count) { taps += count; }
};

TEST(Ref, TurnsIntoNothingWithItsTarget) {
  auto lamp = std::make_unique<Lamp>();
  const Ref<Lamp> ref(*lamp);
  const auto tap = Delegate<void(int)>::Make<&Lamp::OnTap>(ref);
  tap(2);
  EXPECT_EQ(ref->taps, 2);
  lamp.reset();
  const Lamp next;  // takes the place that became free
  EXPECT_FALSE(ref);
  EXPECT_TRUE(ref == nullptr);
  EXPECT_THROW(static_cast<void>(*ref), DeadReference);
  EXPECT_FALSE(tap);
  // Calling a delegate whose target is gone does nothing.
  tap(1);
}

TEST(Event, WalksTheListAsItStoodWhenTheCallBegan) {
  Lamp lamp;
  Event<int> event;
  const auto tap = Delegate<void(int)>::Make<&Lamp::OnTap>(&lamp);
  event.Add(tap);
  event.Add([&](int) {
    event.Clear();
    event.Add(tap);
  });
  event.Add(tap);
  // The walk covers tap, the lambda and tap, although the lambda empties the list midway: two
  // taps. What it added is the one left afterwards.
  event.Raise(1);
  EXPECT_EQ(lamp.taps, 2);
  EXPECT_EQ(event.Count(), 1);
  event.Add(tap);
  // A delegate made anew equals the one added, so it can be used to remove it.
  event.RemoveLast(Delegate<void(int)>::Make<&Lamp::OnTap>(&lamp));
  event.Raise(1);
  EXPECT_EQ(lamp.taps, 3);
}

Routine Count(Ref<Lamp> lamp) {
  while (true) {
    ++lamp->taps;
    co_await Seconds(1);
  }
}

Routine Fail() {
  co_await NextFrame();
  throw std::runtime_error("on purpose");
}

void Frame(double length) {
  // The clock moves first, as the waiting routines are resumed by its time.
  ClockControl::NextFrame(length);
  Routines::Resume();
}

TEST(Routine, RunsInGameTimeAndEndsWithItsHost) {
  auto lamp = std::make_unique<Lamp>();
  Routines::Start(*lamp, Count(*lamp));
  const RoutineId failing = Routines::Start(Fail());
  // A routine runs up to its first wait within Start.
  EXPECT_EQ(lamp->taps, 1);
  Frame(0.6);
  EXPECT_FALSE(Routines::IsRunning(failing));
  Clock::scale = 0;
  Frame(5);
  EXPECT_EQ(lamp->taps, 1);
  Clock::scale = 1;
  // 0.6 + 0.6 passes the second. The 5 between them count for nothing at scale 0.
  Frame(0.6);
  EXPECT_EQ(lamp->taps, 2);
  lamp.reset();
  // Resuming the routine now would touch the dead lamp.
  Frame(2);
}

TEST(Request, AnswersOnceAndOnlyWithinItsScope) {
  std::vector<int> answers;
  const auto ask = [&](ScopeToken scope) {
    return Request<int>(
        "lamp", [&](Outcome, int value) { answers.push_back(value); }, scope);
  };
  Scope visit;
  const auto lasting = ask({}), dropped = ask(visit);
  EXPECT_EQ(Pending().size(), 2u);
  lasting.Finish(Outcome::Ready, 1);
  lasting.Finish(Outcome::Ready, 2);
  dropped.Finish(Outcome::Ready, 3);
  EXPECT_TRUE(answers.empty());
  // Renewed after Finish but before delivery, the scope still holds back its answer.
  visit.Renew();
  MainThread::RunPosted();
  EXPECT_EQ(answers, std::vector{1});
  EXPECT_TRUE(Pending().empty());
}

TEST(Background, AnswersInTheOrderOfSubmission) {
  std::vector<int> done;
  for (int i = 0; i < 50; ++i) {
    Background::Run(
        [i] {
          // A task that throws is still answered in its turn.
          if (i == 7) throw std::runtime_error("on purpose");
        },
        [&, i] { done.push_back(i); });
  }
  Background::Finish();
  Background::DeliverDone();
  ASSERT_EQ(done.size(), 50u);
  EXPECT_TRUE(std::is_sorted(done.begin(), done.end()));
}

}  // namespace
}  // namespace Engine
