#pragma once

#include <string>
#include <string_view>

namespace Nuvor::Game {

// For `./play --developer`: the main screen shows the way to the developer panel, and the terminal takes
// commands.
class DeveloperConsole {
 public:
  static void Start();

  // A command, or a button of the panel by its name. Says what came of it.
  static std::string Run(std::string_view line);
};

}  // namespace Nuvor::Game
