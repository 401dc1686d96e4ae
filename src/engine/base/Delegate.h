#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/base/Ref.h"

namespace Engine {

template <class Signature>
class Delegate;

// Something to call later: an operation of an object (held weakly: calling into a dead one does nothing), a
// free function or a lambda. Two are equal when object and operation are equal; a lambda equals only its own
// copies. What has no use for the arguments may leave all of them out.
template <class Result, class... Arguments>
class Delegate<Result(Arguments...)> {
  template <class Callable>
  static constexpr bool fits =
      std::is_invocable_r_v<Result, Callable, Arguments...> || std::is_invocable_r_v<Result, Callable>;

 public:
  Delegate() = default;
  Delegate(std::nullptr_t) {}

  template <class Callable>
  requires(fits<Callable&> && !std::is_same_v<std::decay_t<Callable>, Delegate>) Delegate(Callable&& callable)
      : call(&CallClosure<std::decay_t<Callable>>),
        closure(std::make_shared<std::decay_t<Callable>>(std::forward<Callable>(callable))) {}

  // Delegate<void(int)>::Make<&Lamp::OnTap>(lamp)
  template <auto Operation, class Target>
  static Delegate Make(Ref<Target> target) {
    Delegate made;
    made.call = &CallOperation<Operation, Target>;
    made.target = target;
    made.bound = true;
    return made;
  }
  template <auto Operation, class Target>
  static Delegate Make(Target* target) {
    return Make<Operation>(Ref<Target>(target));
  }
  // The same, but keeps the target alive.
  template <auto Operation, class Target>
  static Delegate Make(std::shared_ptr<Target> target) {
    Delegate made;
    made.call = &CallHeld<Operation, Target>;
    made.closure = std::move(target);
    return made;
  }
  template <auto Function>
  static Delegate Make() {
    Delegate made;
    made.call = [](const Delegate&, Arguments... arguments) -> Result {
      return Invoke(Function, std::forward<Arguments>(arguments)...);
    };
    return made;
  }

  // False when empty or when the object is gone.
  explicit operator bool() const { return call && (!bound || target.Alive()); }

  Result operator()(Arguments... arguments) const {
    if (!*this) return Result();
    return call(*this, std::forward<Arguments>(arguments)...);
  }

  bool operator==(const Delegate& other) const {
    return call == other.call && closure == other.closure && target == other.target;
  }

 private:
  using Call = Result (*)(const Delegate&, Arguments...);

  template <class Callable>
  static Result Invoke(Callable&& callable, Arguments... arguments) {
    if constexpr (std::is_invocable_r_v<Result, Callable, Arguments...>) {
      return std::invoke(callable, std::forward<Arguments>(arguments)...);
    } else {
      return std::invoke(callable);
    }
  }
  template <class Callable>
  static Result CallClosure(const Delegate& self, Arguments... arguments) {
    // Keeps the closure alive when it replaces its own delegate.
    const std::shared_ptr<void> held = self.closure;
    return Invoke(*static_cast<Callable*>(held.get()), std::forward<Arguments>(arguments)...);
  }
  template <auto Operation, class Target>
  static Result CallOperation(const Delegate& self, Arguments... arguments) {
    Target* const object = static_cast<Target*>(self.target.Get());
    return Invoke(std::bind_front(Operation, std::ref(*object)), std::forward<Arguments>(arguments)...);
  }

  template <auto Operation, class Target>
  static Result CallHeld(const Delegate& self, Arguments... arguments) {
    const std::shared_ptr<void> held = self.closure;
    return Invoke(std::bind_front(Operation, std::ref(*static_cast<Target*>(held.get()))),
                  std::forward<Arguments>(arguments)...);
  }

  Call call = nullptr;
  Ref<Referable> target;
  std::shared_ptr<void> closure;
  bool bound = false;  // to an object
};

}  // namespace Engine
