#pragma once

#include <functional>

namespace Engine {

// Work on threads of lowest priority. Stopping is cooperative: a running task ends by itself.
class Background {
 public:
  // `work` runs on another thread; `done` follows on the main thread, in the order of submission, also after
  // `work` has failed (which is logged).
  static void Run(std::function<void()> work, std::function<void()> done = {});

  // Waits until everything submitted so far has run. On the virtual clock the main loop does this before each
  // frame, so that play is the same on every machine.
  static void Finish();

  // For the main loop: calls what is done.
  static void DeliverDone();

  // Ends the threads after their present task and drops the results. Starts anew with the next `Run`.
  static void Stop();

  static int Waiting();
};

}  // namespace Engine
