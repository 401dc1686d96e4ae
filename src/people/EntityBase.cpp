/*
 * Runs the one state at a time that a figure lives by. SetState only notes a wish in next, and
 * Update carries it out as its last step; ForceState alone enters a state at once, and only the
 * current one.
 */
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

StateBase* EntityBase::FindState(StateType type) const {
  const auto found = std::ranges::find(states, type, [](const auto& state) { return state->StateType; });
  return found == states.end() ? nullptr : found->get();
}

void EntityBase::AddState(std::unique_ptr<StateBase> state) {
  if (FindState(state->StateType)) return Engine::Log::Error("Has Contain statetype {0}", state->StateType);
  // The first state waits in next, so its OnEnter runs at the end of the first Update.
  if (states.empty()) next = state.get();
  states.push_back(std::move(state));
}

void EntityBase::SetState(StateType type) {
  StateBase* const wanted = FindState(type);
  if (!wanted) {
    if (std::exchange(hasComplained, true)) return;
    return Engine::Log::Error("Need to add state in _listStates which statetype={0} entityType={1}", type,
                              EntityType);
  }
  // Asking for the current state also cancels a pending change.
  next = wanted == current ? nullptr : wanted;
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
  // next is emptied before OnEnter, so a wish made while entering is kept for the following
  // update.
  current = std::exchange(next, nullptr);
  current->OnEnter();
}

}  // namespace Nuvor::Game
