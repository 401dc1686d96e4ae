#pragma once

namespace Nuvor::Game {

class TaskItem;

// A task of its own where the game can be shared with friends: so many times a day, for cash.
class ShareTask {
 public:
  // Whether today's reward still waits.
  static bool IsOpen();
  static void Init(TaskItem& card);
  static void Show(TaskItem& card);

 private:
  static void Tap(TaskItem& card);
  static void Claim(TaskItem& card);
};

}  // namespace Nuvor::Game
