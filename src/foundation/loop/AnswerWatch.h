#pragma once

#include <typeindex>

#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {

// Waits for the answer to a piece of work. One that takes a minute is named in the log, once.
class AnswerWatch {
 public:
  void Start(std::type_index work);
  // The answer is there.
  void Stop() { TimerMgr::CancelTicker(ticker); }

 private:
  int64_t ticker = 0;
};

}  // namespace Nuvor::Framework
