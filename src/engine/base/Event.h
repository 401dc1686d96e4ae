#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/base/Delegate.h"

namespace Engine {

// A list of handlers, called in the order in which they were added. Duplicates are allowed.
template <class... Arguments>
class Event {
 public:
  using Handler = Delegate<void(Arguments...)>;

  void Add(Handler handler) { Writable().push_back(std::move(handler)); }

  // Takes away the handler added last among those equal to this one.
  void RemoveLast(const Handler& handler) {
    if (!handlers) return;
    const auto found = std::find(handlers->rbegin(), handlers->rend(), handler);
    if (found == handlers->rend()) return;
    const auto index = std::distance(found, handlers->rend()) - 1;
    List& list = Writable();
    list.erase(list.begin() + index);
  }

  void RemoveAll(const Handler& handler) {
    if (handlers) std::erase(Writable(), handler);
  }
  void Clear() { handlers.reset(); }

  int Count() const { return handlers ? static_cast<int>(handlers->size()) : 0; }
  const Handler& At(int index) const { return handlers->at(index); }

  // Calls the list as it stands now: a handler may clear or refill it. A handler that fails ends the call.
  void Raise(Arguments... arguments) const {
    if (!handlers) return;
    const std::shared_ptr<const List> current = handlers;
    for (const Handler& handler : *current) handler(arguments...);
  }

 private:
  using List = std::vector<Handler>;

  // Copied only when somebody is walking the list right now.
  List& Writable() {
    if (!handlers) {
      handlers = std::make_shared<List>();
    } else if (handlers.use_count() > 1) {
      handlers = std::make_shared<List>(*handlers);
    }
    return *handlers;
  }

  std::shared_ptr<List> handlers;
};

}  // namespace Engine
