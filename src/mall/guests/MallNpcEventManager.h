#pragma once

#include <cstdint>

namespace Nuvor::Game {

// Visitors of the mall: one who has cash for the player, and one who keeps a store's cooks from their work.
// They come by day, stay for a while, and don't come back for longer.
class MallNpcEventManager {
 public:
  // The scene stands: they begin to wait.
  static void Init() { NotifyRestartCD(); }
  // Every frame.
  static void OnUpdate();

  static void NotifyPositiveNpc();
  static void NotifyNegativeNpc(uint32_t storeId);
  // All leave, and nobody comes until NotifyRestartCD.
  static void NotifyLockCheck();
  static void NotifyRestartCD();

  // The view goes to them.
  static void NotifyFocusPositiveNpc();
  static void NotifyFocusNegativeNpc();

  static inline bool IsPositiveAppear = false;  // he is here, or on his way

 private:
  static inline bool isLocked = false;
  static inline float untilPositive = 0, untilNegative = 0;  // seconds until they come
};

}  // namespace Nuvor::Game
