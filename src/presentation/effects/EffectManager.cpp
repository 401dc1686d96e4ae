/*
 * Gives out effects by path, from those parked earlier or by loading new ones. CreateEffect
 * answers at once when one is parked; otherwise the order waits in a queue, from which EffectRoot
 * starts loads frame by frame. Both ways end in HandOver, which sets the flags, notes the effect
 * as active and calls the one who asked. Effect::Free brings cached ones back through Park. Queue,
 * parked and active effects share one State.
 */
#include "presentation/effects/EffectManager.h"

#include <deque>
#include <map>

#include "assets/ext/EngineExtensions.h"
#include "engine/base/Contains.h"
#include "engine/base/Routine.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/SingletonBehaviour.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/settings/DebugSetting.h"
#include "presentation/ui/LayerDefine.h"

namespace Nuvor::Framework {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template;

constexpr size_t parkedAtMost = 6;  // of each path

struct Order {
  std::string path;
  int layer;
  LoaderMgr::Priority priority;
  bool cache, autoFree, autoStop;
  std::function<void(Ref<Effect>)> answer;
};

struct State {
  std::deque<Order> waiting;
  std::map<std::string, std::vector<Ref<Effect>>> parked;  // by path
  std::vector<Ref<Effect>> active;
};

// Made on first use and not destroyed at exit, so destructors that run late can still reach it.
State& Now() {
  static auto& state = *new State;
  return state;
}

bool FrameWasLong() { return TimerMgr::PreFrameCoast() >= Base::DebugSetting::Instance().frameTimeout; }

void StartNextLoad();

// Holds new and parked effects.
class EffectRoot final : public SingletonBehaviour<EffectRoot> {
 public:
  void OnFrame() override { StartNextLoad(); }
};

// A reused effect still has the flags of its last use, so all are set again. The answer comes
// last: it may free the effect at once, and Park must then find it in the active list to take it
// out.
void HandOver(const Order& order, Ref<Effect> effect) {
  effect->Cache = order.cache;
  effect->AutoFree = order.autoFree;
  effect->AutoStop = order.autoStop;
  effect->Owner().SetLayer(order.layer, true);
  std::erase(Now().active, nullptr);
  Now().active.push_back(effect);
  order.answer(effect);
}

// One a frame, so that effects never make a long frame longer.
void StartNextLoad() {
  if (Now().waiting.empty() || FrameWasLong()) return;
  // Once off the queue, an order is out of reach of ClearLoadQueue, and its answer still comes if
  // the load succeeds.
  Order order = std::move(Now().waiting.front());
  Now().waiting.pop_front();
  // Copied out first, because the order itself moves into the callback below.
  const auto [path, priority] = std::pair(order.path, order.priority);
  const auto make = [order = std::move(order)](LocalCode code, const Asset<Template>& prefab) {
    // A failed load is only logged; the one who asked gets no answer.
    if (code != LocalCode::SUCCESS)
      return FirmWare::ULogger::Error(0, "effect load error:{0}", static_cast<int32_t>(code));
    const Ref<Object> instance = LoaderMgr::InstanceSync(prefab, EffectRoot::Instance().Owner());
    const Ref<Effect> effect = instance->Add<Effect>();
    effect->AssetPath = order.path;
    HandOver(order, effect);
  };
  LoaderMgr::LoadAsync<Template>(path, Base::LoadingSetting::Instance().GetLoadEffect(),
                                 LoaderMgr::Channel::Effect, priority, false, make);
}

// Takes its own copy of the list. Freeing a cached effect erases it from the active ones, which
// would upset a walk over that list, and the walk may last several frames.
Engine::Routine FreeAll(std::vector<Ref<Effect>> effects) {
  for (const Ref<Effect>& effect : effects) {
    if (effect) effect->Free();
    if (FrameWasLong()) co_await Engine::NextFrame();
  }
}

}  // namespace

void EffectManager::CreateEffect(const std::string& assetPath, int layer, LoaderMgr::Priority priority,
                                 bool cache, bool autoFree, bool /*doFilter*/, bool autoStop,
                                 std::function<void(Ref<Effect>)> onFinishCallback) {
  // The root has to exist before an order can wait, as its OnFrame is what empties the queue.
  EffectRoot::Instance();
  Order order{assetPath, layer, priority, cache, autoFree, autoStop, std::move(onFinishCallback)};
  std::vector<Ref<Effect>>& parked = Now().parked[assetPath];
  // Parked effects may have been destroyed in the meantime; their empty references must not be
  // handed out.
  std::erase(parked, nullptr);
  if (parked.empty()) return Now().waiting.push_back(std::move(order));
  const Ref<Effect> effect = parked.back();
  parked.pop_back();
  effect->Play();
  HandOver(order, effect);
}

void EffectManager::PlayOn(const std::string& assetPath, Ref<Object> element, Engine::Vector2 place) {
  CreateEffect(assetPath, LayerDefine::UI, LoaderMgr::Priority::UI, true, true, false, true,
               [element, place](Ref<Effect> effect) {
                 // Loading takes time, so the element may be gone or hidden by now. The effect is
                 // cached and goes back to the parked ones if there is room.
                 if (!element || !element->IsActive()) return effect->Free();
                 effect->Owner().SetParent(element);
                 effect->Owner().GetBox()->SetPosition(place);
                 if (const auto canvas = element->GetAbove<Engine::Canvas>()) effect->SetCanvas(*canvas);
               });
}

void EffectManager::PlayAt(const std::string& assetPath, Engine::Vector3 place) {
  CreateEffect(assetPath, LayerDefine::Default, LoaderMgr::Priority::EFFECT, true, true, false, true,
               [place](Ref<Effect> effect) { effect->Owner().SetWorldPosition(place); });
}

void EffectManager::ClearActivateEffects() { Engine::Routines::Start(FreeAll(Now().active)); }

void EffectManager::ClearLoadQueue() { Now().waiting.clear(); }

void EffectManager::PoolClear() {
  // The map is emptied before anything is destroyed, so a parked effect can't be handed out
  // halfway.
  for (const auto& [path, effects] : std::exchange(Now().parked, {})) {
    for (const Ref<Effect>& effect : effects) {
      if (effect) LoaderMgr::DestorySync(effect->Owner());
    }
  }
}

void EffectManager::ClearAll() {
  Now().parked.clear();
  // Parked effects hang below the root, so they go together with the new ones that were not moved
  // elsewhere.
  EngineExtensions::clearChild(EffectRoot::Instance().Owner());
}

void EffectManager::Clear() { Now() = {}; }

bool EffectManager::Park(Effect& effect) {
  std::erase(Now().active, Ref<Effect>(effect));
  std::vector<Ref<Effect>>& parked = Now().parked[effect.AssetPath];
  // Freeing the same effect twice must not park it twice, or two callers would get the same one.
  if (Engine::Contains(parked, Ref<Effect>(effect))) return true;
  // With 6 parked, the next one is refused and Effect::Free destroys it.
  if (parked.size() >= parkedAtMost) return false;
  parked.emplace_back(effect);
  // Away from the element it was shown on, it outlives that element's screen.
  effect.Owner().SetParent(EffectRoot::Instance().Owner());
  return true;
}

}  // namespace Nuvor::Framework
