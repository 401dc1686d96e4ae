/*
 * Sends an answer to a scene object from a timer, changed on the way by the asker's mishap.
 */
#include "desktop/Asker.h"

#include "engine/base/TextFormat.h"
#include "engine/scene/Messages.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Desktop {
namespace {

constexpr double longDelay = 20, pauseBetween = 0.2;  // seconds

}  // namespace

void Asker::Tell(const std::string& text, const std::function<void()>& onHeard) const {
  if (mishap == Mishap::never) return;
  std::string said = text;
  // {"a":1} becomes {"ticket":7,"a":1}; lists and plain texts go without a ticket.
  if (text.starts_with("{\"")) said.insert(1, Engine::Format("\"ticket\":{0},", ticket));
  if (mishap == Mishap::damaged) said.resize(said.size() / 2);
  const auto send = [=, *this](Framework::TickInfoBase&) {
    Engine::Messages::Send(object, message, said);
    // A damaged answer doesn't count as heard. One sent twice calls onHeard twice, so onHeard must
    // bear repeating.
    if (onHeard && mishap != Mishap::damaged) Framework::TimerMgr::StartFrameTick(2, onHeard);
  };
  const double delay = mishap == Mishap::late ? longDelay : 0;
  Framework::TimerMgr::StartTimeTick(delay, send, true);
  if (mishap == Mishap::twice) Framework::TimerMgr::StartTimeTick(pauseBetween, send, true);
}

}  // namespace Nuvor::Desktop
