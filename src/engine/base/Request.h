#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/MainThread.h"
#include "engine/base/Scope.h"

namespace Engine {

enum class Outcome { Ready, Failed, Cancelled };

// Names of all requests that still wait for their answer, for logs and tests.
std::vector<std::string> Pending();

// One line in the list of pending requests, for as long as it lives.
class PendingEntry {
 public:
  explicit PendingEntry(std::string name);
  ~PendingEntry();
  PendingEntry(const PendingEntry&) = delete;

 private:
  friend std::vector<std::string> Pending();
  std::string name;
};

// A question that is answered exactly once, never inside the call that asks it. Copies are the same question.
// When its scope has ended by then, the answer is dropped and with it the result.
template <class Result>
class Request {
 public:
  using Answer = std::function<void(Outcome, Result)>;

  Request() = default;
  Request(std::string name, Answer answer, ScopeToken scope = {})
      : state(std::make_shared<State>(std::move(name), std::move(answer), std::move(scope))) {}

  // Answers in the next turn of answers. Whoever comes second is ignored.
  void Finish(Outcome outcome, Result result = {}) const {
    if (!state || state->settled) return;
    state->settled = true;
    MainThread::Post([state = state, outcome, result = std::move(result)]() mutable {
      Deliver(*state, outcome, std::move(result));
    });
  }

  // Answers within the call: only for what is at hand already.
  void FinishNow(Outcome outcome, Result result = {}) const {
    if (!state || state->settled) return;
    state->settled = true;
    Deliver(*state, outcome, std::move(result));
  }

  void Cancel() const { Finish(Outcome::Cancelled); }

  // Whether the answer has been given (or the request was never made).
  bool Done() const { return !state || state->done; }
  // Whether nobody has decided on the answer yet.
  bool Open() const { return state && !state->settled; }

 private:
  struct State {
    State(std::string name, Answer answer, ScopeToken scope)
        : entry(std::make_unique<PendingEntry>(std::move(name))), answer(std::move(answer)), scope(scope) {}
    std::unique_ptr<PendingEntry> entry;
    Answer answer;
    ScopeToken scope;
    bool settled = false, done = false;
  };

  static void Deliver(State& state, Outcome outcome, Result result) {
    state.done = true;
    state.entry = nullptr;
    const Answer answer = std::exchange(state.answer, nullptr);
    if (answer && state.scope.Lasts()) answer(outcome, std::move(result));
  }

  std::shared_ptr<State> state;
};

}  // namespace Engine
