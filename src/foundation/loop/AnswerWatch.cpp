/*
 * Starts a ticker that logs a type's name after 60 seconds unless cancelled; it holds no pointer
 * to the watch.
 */
#include "foundation/loop/AnswerWatch.h"

#include "engine/base/TypeName.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

void AnswerWatch::Start(std::type_index work) {
  ticker = TimerMgr::StartTimeTick(60, [work](TickInfoBase&) {
    FirmWare::ULogger::Warn(0, "no answer for a minute: {0}", Engine::FullName(work));
  });
}

}  // namespace Nuvor::Framework
