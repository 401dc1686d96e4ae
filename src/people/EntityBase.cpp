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
    Engine::Log::Error("an entity of type {0} has no state {1}", static_cast<int>(EntityType),
                       static_cast<int>(type));
  }
}

void EntityBase::ForceState(StateType type) {
  SetState(type);
  if (!next) current->OnEnter();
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
