#include "people/EntityBase.h"

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"

namespace Nuvor::Game {

void EntityBase::Init(Engine::Ref<Engine::Object> root) {
  UId = ++lastUId;
  Root = root;
  OnInit();
}

void EntityBase::OnRelease() {
  current = next = nullptr;
  states.clear();
}

void EntityBase::AddState(std::unique_ptr<StateBase> state) {
  if (states.empty()) next = state.get();
  states.push_back(std::move(state));
}

void EntityBase::SetState(StateType type) {
  next = nullptr;
  if (IsIn(type)) return;
  const auto found = std::ranges::find(states, type, [](const auto& state) { return state->StateType; });
  if (found != states.end()) {
    next = found->get();
  } else {
    Engine::Log::Error("Need to add state in _listStates which statetype={0} entityType={1}", type,
                       EntityType);
  }
}

void EntityBase::ForceState(StateType type) {
  if (!IsIn(type)) return SetState(type);
  next = nullptr;
  current->OnEnter();
}

void EntityBase::Update(float seconds) {
  OnUpdate(seconds);
  if (current) current->OnUpdate(seconds);
  if (!next) return;
  if (current) current->OnExit();
  current = std::exchange(next, nullptr);
  current->OnEnter();
}

}  // namespace Nuvor::Game
