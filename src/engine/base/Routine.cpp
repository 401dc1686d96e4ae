/*
 * Runs coroutines from one shared list. Start steps a body to its first wait; from then on each
 * resume pass asks the waits of its own phase whether they are over and steps those bodies on.
 * Stop and StopAll only set a flag, and a later pass drops the entry, which destroys the
 * coroutine.
 */
#include "engine/base/Routine.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/base/Guard.h"

namespace Engine {
namespace {

struct Running {
  Ref<Referable> host;
  bool hosted = false;
  std::coroutine_handle<Routine::promise_type> body;
  Routine routine;  // owns the body
  RoutineId id;
  int32_t lastFrame = 0;
  bool inside = false;  // its code is on the stack right now
  bool over = false;
};

// Shared pointers, because a routine may start and stop others while the list is walked.
std::vector<std::shared_ptr<Running>> running;
uint64_t lastNumber = 0;

std::shared_ptr<Running> Find(RoutineId id) {
  const auto found =
      std::find_if(running.begin(), running.end(), [&](const auto& one) { return one->id == id; });
  return found == running.end() ? nullptr : *found;
}

void Step(Running& one) {
  one.inside = true;
  one.lastFrame = Clock::frameNumber;
  // The wait just passed ends as the body goes on, so its pointer must not stay.
  one.body.promise().wait = nullptr;
  const bool fine = Guarded([&] { one.body.resume(); }, [] { return "routine"; });
  one.inside = false;
  if (!fine || one.body.done()) one.over = true;
}

RoutineId Begin(Running routine) {
  const auto one = std::make_shared<Running>(std::move(routine));
  one->id = {++lastNumber};
  running.push_back(one);
  Step(*one);
  return one->id;
}

void ResumePart(bool atEndOfFrame) {
  // Routines started by a step land behind this count and are not visited in this pass.
  const size_t count = running.size();
  for (size_t i = 0; i < count; ++i) {
    const std::shared_ptr<Running> one = running[i];
    if (one->hosted && !one->host.Alive()) one->over = true;
    if (one->over || one->inside) continue;
    RoutineWait* const wait = one->body.promise().wait;
    if (wait && wait->AtEndOfFrame() != atEndOfFrame) continue;
    // What ran in frame 7, its start included, goes on in frame 8 at the earliest; end-of-frame
    // waits are exempt.
    if (!atEndOfFrame && one->lastFrame == Clock::frameNumber) continue;
    bool over = true;
    if (wait && !Guarded([&] { over = wait->Over(); }, [] { return "wait of a routine"; })) one->over = true;
    if (!one->over && over) Step(*one);
  }
  // One whose code is on the stack stays, since erasing it would destroy the frame being executed.
  std::erase_if(running, [](const auto& one) { return one->over && !one->inside; });
}

}  // namespace

RoutineId Routines::Start(Ref<Referable> host, Routine routine) {
  // Braces evaluate in order: the handle is copied before the move empties `routine`.
  return Begin({.host = host, .hosted = true, .body = routine.body, .routine = std::move(routine)});
}

RoutineId Routines::Start(Routine routine) {
  return Begin({.body = routine.body, .routine = std::move(routine)});
}

void Routines::Stop(RoutineId id) {
  if (const auto one = Find(id)) one->over = true;
}

void Routines::StopAll(Ref<Referable> host) {
  for (const auto& one : running) {
    if (one->hosted && one->host == host) one->over = true;
  }
}

bool Routines::IsRunning(RoutineId id) {
  const auto one = Find(id);
  return one && !one->over;
}

void Routines::Resume() { ResumePart(false); }
void Routines::ResumeAtEndOfFrame() { ResumePart(true); }
void Routines::Clear() { running.clear(); }

}  // namespace Engine
