#pragma once

#include <coroutine>
#include <cstdint>
#include <type_traits>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/Ref.h"
#include "engine/base/Request.h"

namespace Engine {

// What a routine waits for. It lives in the routine itself, so that waiting costs no memory.
class RoutineWait {
 public:
  virtual bool Over() = 0;
  virtual bool AtEndOfFrame() const { return false; }

  bool await_ready() const { return false; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> routine) {
    routine.promise().wait = this;
  }
  void await_resume() const {}

 protected:
  ~RoutineWait() = default;
};

// A piece of game logic that takes time: a coroutine that returns Routine. Its parameters must be values, and
// what it holds over a wait must be tested again after it.
class Routine {
 public:
  struct promise_type {
    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }
    RoutineWait* wait = nullptr;
  };

  Routine(Routine&& other) noexcept : body(std::exchange(other.body, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(body, other.body);
    return *this;
  }
  ~Routine() {
    if (body) body.destroy();
  }

 private:
  friend class Routines;
  explicit Routine(std::coroutine_handle<promise_type> body) : body(body) {}
  std::coroutine_handle<promise_type> body;
};

// Names a started routine; may be kept after its end.
struct RoutineId {
  uint64_t number = 0;
  bool operator==(const RoutineId&) const = default;
};

class Routines {
 public:
  // Runs at once up to the first wait; after that it goes on at most once a frame. Ends with its host, when
  // it is stopped, or when it fails (which is logged). It goes on while its host is inactive.
  static RoutineId Start(Ref<Referable> host, Routine routine);

  // Starts a routine that no object owns: it lasts as long as the program.
  static RoutineId Start(Routine routine);

  // Also from inside the routine: it then ends at its next wait.
  static void Stop(RoutineId id);
  static void StopAll(Ref<Referable> host);
  static bool IsRunning(RoutineId id);

  // For the main loop: resumes what need not wait any longer.
  static void Resume();
  static void ResumeAtEndOfFrame();
  static void Clear();
};

class NextFrame final : public RoutineWait {
 public:
  bool Over() override { return true; }
};

class EndOfFrame final : public RoutineWait {
 public:
  bool Over() override { return true; }
  bool AtEndOfFrame() const override { return true; }
};

// Game time: stands still while the game is paused.
class Seconds final : public RoutineWait {
 public:
  explicit Seconds(double seconds) : left(seconds) {}
  bool Over() override { return (left -= Clock::gameTime) <= 0; }

 private:
  double left;
};

class RealSeconds final : public RoutineWait {
 public:
  explicit RealSeconds(double seconds) : end(Clock::runTime + seconds) {}
  bool Over() override { return Clock::runTime >= end; }

 private:
  double end;
};

// The compiler frees twice what has a destructor and is created within a co_await, hence the demand on Test:
// name anything bigger before the co_await and capture a reference to it.
template <class Test>
class Until final : public RoutineWait {
  static_assert(std::is_trivially_destructible_v<Test>, "capture only references, Ref and numbers");

 public:
  explicit Until(Test test) : test(test) {}
  bool Over() override { return test(); }

 private:
  Test test;
};

template <class Test>
class While final : public RoutineWait {
  static_assert(std::is_trivially_destructible_v<Test>, "capture only references, Ref and numbers");

 public:
  explicit While(Test test) : test(test) {}
  bool Over() override { return !test(); }

 private:
  Test test;
};

// Waits until the request has been answered, whatever the answer.
template <class Result>
class Answered final : public RoutineWait {
 public:
  explicit Answered(const Request<Result>& request) : request(&request) {}
  bool Over() override { return request->Done(); }

 private:
  const Request<Result>* request;
};

// Waits until another routine has ended, whatever way.
class Ended final : public RoutineWait {
 public:
  explicit Ended(RoutineId routine) : routine(routine) {}
  bool Over() override { return !Routines::IsRunning(routine); }

 private:
  RoutineId routine;
};

}  // namespace Engine
