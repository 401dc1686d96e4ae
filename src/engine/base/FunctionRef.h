#pragma once

#include <memory>
#include <type_traits>
#include <utility>

namespace Engine {

template <class Signature>
class FunctionRef;

// Something to call that is used only during the call it is passed to; costs no memory, unlike std::function.
template <class Result, class... Arguments>
class FunctionRef<Result(Arguments...)> {
 public:
  template <class Callable>
  requires(!std::is_same_v<std::remove_cvref_t<Callable>, FunctionRef>) FunctionRef(Callable&& callable)
      : target(const_cast<void*>(static_cast<const void*>(std::addressof(callable)))),
        call([](void* target, Arguments... arguments) -> Result {
          return (*static_cast<std::remove_reference_t<Callable>*>(target))(
              std::forward<Arguments>(arguments)...);
        }) {}

  Result operator()(Arguments... arguments) const {
    return call(target, std::forward<Arguments>(arguments)...);
  }

 private:
  void* target;
  Result (*call)(void*, Arguments...);
};

}  // namespace Engine
