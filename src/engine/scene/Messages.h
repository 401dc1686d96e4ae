#pragma once

#include <string>

namespace Engine {

// Calls by name, for those who know nothing of each other's classes.
class Messages {
 public:
  // Calls the operation on the first object of that name, in the next frame's turn of answers, also while the
  // game is paused. Logged when there is no such object or operation.
  static void Send(std::string objectName, std::string operation, std::string text = {});

  // For the main loop.
  static void Deliver();
};

}  // namespace Engine
