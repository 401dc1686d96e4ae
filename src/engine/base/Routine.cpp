#include "engine/base/Routine.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/base/Guard.h"

namespace Engine {
namespace {

struct Running {
  RoutineId id;
  Ref<Referable> host;
  bool hosted = false;
  Routine routine;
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

}  // namespace

// Gives Routines access to the coroutine itself.
static bool Step(Running& one, std::coroutine_handle<Routine::promise_type> body) {
  one.inside = true;
  one.lastFrame = Clock::frameNumber;
  body.promise().wait = nullptr;
  const bool fine = Guarded([&] { body.resume(); }, [] { return "routine"; });
  one.inside = false;
  return fine && !body.done();
}

RoutineId Routines::Start(Ref<Referable> host, Routine routine) {
  const auto one = std::make_shared<Running>(Running{{++lastNumber}, host, true, std::move(routine)});
  running.push_back(one);
  if (!Step(*one, one->routine.body)) one->over = true;
  return one->id;
}

RoutineId Routines::Start(Routine routine) {
  const auto one = std::make_shared<Running>(Running{{++lastNumber}, nullptr, false, std::move(routine)});
  running.push_back(one);
  if (!Step(*one, one->routine.body)) one->over = true;
  return one->id;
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

static void ResumePart(bool atEndOfFrame, auto bodyOf) {
  const size_t count = running.size();
  for (size_t i = 0; i < count; ++i) {
    const std::shared_ptr<Running> one = running[i];
    if (one->hosted && !one->host.Alive()) one->over = true;
    if (one->over || one->inside) continue;
    const auto body = bodyOf(*one);
    RoutineWait* const wait = body.promise().wait;
    if (wait && wait->AtEndOfFrame() != atEndOfFrame) continue;
    if (!atEndOfFrame && one->lastFrame == Clock::frameNumber) continue;
    bool over = true;
    if (wait && !Guarded([&] { over = wait->Over(); }, [] { return "wait of a routine"; })) one->over = true;
    if (one->over || !over) continue;
    if (!Step(*one, body)) one->over = true;
  }
  std::erase_if(running, [](const auto& one) { return one->over && !one->inside; });
}

void Routines::Resume() {
  ResumePart(false, [](Running& one) { return one.routine.body; });
}
void Routines::ResumeAtEndOfFrame() {
  ResumePart(true, [](Running& one) { return one.routine.body; });
}
void Routines::Clear() { running.clear(); }

}  // namespace Engine
