#include "foundation/events/EventEmitter.h"

#include <unordered_map>
#include <vector>

#include "engine/base/Guard.h"
#include "engine/base/TypeName.h"
#include "foundation/log/ULogger.h"
#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger;

using ReactorsByType = std::unordered_map<std::type_index, std::vector<OnEvent>>;

// Kept alive for ever: handlers may hold what destructors of other static objects still use.
ReactorsByType& The() {
  static ReactorsByType& reactors = *new ReactorsByType;
  return reactors;
}

}  // namespace

void EventEmitter::Register(std::type_index t, OnEvent reactor) {
  The()[t].push_back(std::move(reactor));
  const int32_t count = Count(t);
  if (count > 1 && count > Base::DebugSetting::Instance().ReactorPerEvent) {
    ULogger::Error(0, "Event[{0}] reactor[{1}] to much", Engine::FullName(t), count);
  }
}

void EventEmitter::Unregister(std::type_index t, const OnEvent& reactor) {
  if (const auto found = The().find(t); found != The().end()) std::erase(found->second, reactor);
}

void EventEmitter::Raise(std::type_index t, Event& ev) {
  const auto found = The().find(t);
  if (found == The().end()) return;
  // Handlers may register and unregister others: whoever joins still hears this event.
  const std::vector<OnEvent>& reactors = found->second;
  for (size_t i = 0; i < reactors.size(); ++i) {
    const OnEvent reactor = reactors[i];
    Engine::Guarded([&] { reactor(ev); }, [&] { return Engine::FullName(t); });
  }
}

int32_t EventEmitter::Count(std::type_index t) {
  const auto found = The().find(t);
  return found == The().end() ? 0 : static_cast<int32_t>(found->second.size());
}

void EventEmitter::Clear() { The().clear(); }

}  // namespace Nuvor::Framework
