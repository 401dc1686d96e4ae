/*
 * Carries reports from features to images and observers. AddRedpointEventData gathers them in
 * waiting, Work takes them as one batch to the tree, on the worker or at once, and Finish shows
 * what changed. isWorking is true from the start of the tick until the end of Finish, so that only
 * one batch is under way and later reports wait for the next.
 */
#include "presentation/badges/RedPointMgr.h"

#include <algorithm>

#include "engine/base/Guard.h"
#include "engine/scene/Object.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/loop/WorkerThread.h"
#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger;
using Statuses = RedPointTree::Statuses;

struct Performer {
  RedPointMgr::Observer observer;
  std::vector<std::string> ids;
};

struct State {
  std::shared_ptr<RedPointTree> tree = std::make_shared<RedPointTree>();  // the background holds it as well
  std::unique_ptr<WorkerThread> worker = std::make_unique<WorkerThread>();
  std::map<std::string, Engine::Ref<Engine::Graphic>> images;
  std::vector<Performer> performers;
  std::vector<RedPointReport> waiting;
  bool isWorking = false;
};

// Never deleted, so that no destructor takes it away at exit while others still use it; Clear
// empties it instead.
State& Now() {
  static auto& state = *new State;
  return state;
}

void Show(const std::string& id, bool isLit) {
  const auto found = Now().images.find(id);
  if (found == Now().images.end()) return;
  const Engine::Ref<Engine::Graphic> image = found->second;
  // The entry goes with the first error, so an image that was destroyed without CancelBind is
  // logged once, not at each change.
  if (!image) {
    Now().images.erase(found);
    return ULogger::Error(0,
                          "the redpoint id :{0} ,image has been destroyed ,please cancle bind point on "
                          "destory your image",
                          id);
  }
  // The dot is switched by the image alone, so its object has to be on, even for a badge that goes
  // dark.
  if (!image->Owner().IsSwitchedOn()) {
    image->Owner().SetActive(true);
    ULogger::Error(0,
                   "the redpoint id :{0} , image's sceneobject is inactive,please sets the activation object "
                   "and activate the image component",
                   id);
  }
  image->SetEnabled(isLit);
}

// An observer gets only the changes among its own ids, and no call without one. If it asked for
// MenuRedPoint and PetRedPoint and only the latter changed, it gets a map of one entry.
void Tell(const Performer& performer, const Statuses& changes) {
  Statuses heard;
  for (const std::string& id : performer.ids) {
    if (const auto found = changes.find(id); found != changes.end()) heard.insert(*found);
  }
  if (!heard.empty())
    Engine::Guarded([&] { performer.observer(heard); }, [] { return "observer of badges"; });
}

void WorkInNextFrame();

void Finish(const Statuses& changes) {
  for (const auto& [id, isLit] : changes) Show(id, isLit);
  // Goes over a copy, because an observer may register or unregister others while it is told. One
  // removed meanwhile still hears this round.
  for (const Performer& performer : std::vector(Now().performers)) Tell(performer, changes);
  // Only now, after the observers: what they report in their calls just queues up, and the next
  // line starts a single batch for it.
  Now().isWorking = false;
  if (!Now().waiting.empty()) WorkInNextFrame();
}

void Work() {
  // Leaves waiting empty, so that what arrives while the worker is busy belongs to the next batch.
  const std::vector<RedPointReport> reports = std::exchange(Now().waiting, {});
  if (!Base::DebugSetting::Instance().RedpointProcessInSubThread) return Finish(Now().tree->Apply(reports));
  // Shared by both functions: the first fills it, the second reads it. The job holds the tree as
  // well, so Clear can't take it away from under the worker.
  const auto changes = std::make_shared<Statuses>();
  const auto apply = [reports, changes, tree = Now().tree] {
    *changes = tree->Apply(reports);
    return LocalCode::SUCCESS;
  };
  Now().worker->Work(apply, [changes](LocalCode) { Finish(*changes); });
}

// By then all that is reported in this frame has come together.
void WorkInNextFrame() {
  // Set before the tick and not in Work: of ten reports in a frame the first starts the tick, and
  // nine only join the queue.
  Now().isWorking = true;
  TimerMgr::StartFrameTick(1, [](TickInfoBase&) { Work(); });
}

}  // namespace

void RedPointMgr::Create(const std::string& pointID, const std::string& parentId,
                         const std::vector<std::string>& childIds) {
  Now().tree->Add(pointID, parentId, childIds);
}

void RedPointMgr::SetMatchers(const std::string& pointID, std::vector<Matcher> matchers) {
  Now().tree->SetMatchers(pointID, std::move(matchers));
}

void RedPointMgr::ResetSingle(const std::string& pointID) { Now().tree->Reset(pointID); }

// Another image for the same badge takes the place of the first. The id isn't checked against the
// tree.
void RedPointMgr::Bind(const std::string& pointID, Engine::Ref<Engine::Graphic> image) {
  Now().images[pointID] = image;
}

void RedPointMgr::CancelBind(const std::string& pointID) { Now().images.erase(pointID); }

void RedPointMgr::RegisterObserver(Observer callback, std::vector<std::string> ids) {
  // The same callback again gets new ids instead of a second call.
  UnRegisterObserver(callback);
  Now().performers.push_back({std::move(callback), std::move(ids)});
}

void RedPointMgr::UnRegisterObserver(const Observer& callback) {
  std::erase_if(Now().performers, [&](const Performer& known) { return known.observer == callback; });
}

void RedPointMgr::AddRedpointEventData(std::vector<RedPointReport> reports) {
  std::ranges::move(reports, std::back_inserter(Now().waiting));
  if (!Now().isWorking) WorkInNextFrame();
}

std::optional<RedPointTree::Point> RedPointMgr::GetPoint(const std::string& pointID) {
  return Now().tree->GetPoint(pointID);
}
// An unknown badge counts as dark, but GetPoint logs an error for it.
bool RedPointMgr::GetPointStatusByID(const std::string& pointId) {
  const auto point = GetPoint(pointId);
  return point && point->isLit;
}
Statuses RedPointMgr::GetPointStatusByID(const std::vector<std::string>& ids) {
  Statuses statuses;
  for (const std::string& id : ids) statuses[id] = GetPointStatusByID(id);
  return statuses;
}
bool RedPointMgr::RedPointIsExist(const std::string& id) { return Now().tree->Has(id); }
bool RedPointMgr::RedPointIsBind(const std::string& id) { return Now().images.contains(id); }
void RedPointMgr::Clear() { Now() = {}; }

}  // namespace Nuvor::Framework
