#pragma once

#include <cstdint>
#include <vector>

#include "core/tables/StoryTables.h"

namespace Nuvor::Game {

// Chats on the player's phone that begin when something has happened.
class ChatEventManager {
 public:
  using Trigger = ChatTrigger;
  using enum ChatTrigger;

  // When the main screen starts: before that nobody writes.
  static void InitChatMgr();

  // With the id of the company, car, building, chat or house, or the number of stars. Telling the same again
  // begins nothing twice.
  static void ConditionToStart(Trigger type, uint32_t data);
  // Whether anybody writes then.
  static bool IsAwaited(Trigger type, uint32_t data) { return !GetTriggerId(type, data).empty(); }
  // After an absence: whoever finds no other letter gets one, as long as there are any.
  static void WelcomeBack();

 private:
  static std::vector<uint32_t> GetTriggerId(Trigger type, uint32_t data);
};

}  // namespace Nuvor::Game
