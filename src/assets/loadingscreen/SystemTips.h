#pragma once

#include <functional>
#include <string>

#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// Messages and locks that need no other screen, text or atlas: for the start and for when something is
// missing.
class SystemTips {
 public:
  // A box with one button, which removes the box after it has called `onClick`.
  static void ShowTips(const std::string& title, const std::string& content, const std::string& btnContent,
                       std::function<void()> onClick);
  // With a second one, below: the harmless way.
  static Engine::Ref<Engine::Object> Ask(const std::string& title, const std::string& content,
                                         const std::string& btnContent, std::function<void()> onClick,
                                         const std::string& otherContent, std::function<void()> onOther);

  // For when the game can't go on without a file: what to do, and whether to try again or to quit.
  static void TellDamaged(std::function<void()> tryAgain);
  // For when any other file is damaged: the player hears of the first, and may play on without it.
  static void WatchPackage();

  // Keeps the player waiting until the answer is called.
  static std::function<void()> LockInput();
};

}  // namespace Nuvor::Framework
