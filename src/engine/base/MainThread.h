#pragma once

#include <functional>

namespace Engine {

// Calls that wait for the main thread's next turn of answers.
class MainThread {
 public:
  // From any thread. Calls run in the order in which they were posted, each behind its own error boundary;
  // what is posted meanwhile waits for the next frame.
  static void Post(std::function<void()> call);

  // For the main loop.
  static void RunPosted();

  // Drops what still waits, at the end of the program.
  static void Clear();
};

}  // namespace Engine
