#pragma once

#include <string>

#include "engine/base/Json.h"

namespace Nuvor::Game {

// Tells the makers of the game how it is played. Nothing ever comes back.
class GameAnalytics {
 public:
  static void NewBusinessEvent(const std::string& current);
  // NewBusinessEvent("page_open", {{"ID", id}, {"star", stars}})
  static void NewBusinessEvent(const std::string& eventName, const Engine::Json::Map& value);
  // Measures the time until the event of this name.
  static void NewTimeEvent(const std::string& eventName);
};

}  // namespace Nuvor::Game
