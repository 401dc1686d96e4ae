#pragma once

#include <string>
#include <string_view>

namespace Nuvor::Game {

// Commands for developers, one a line: a word in any case, perhaps with "#" before it, and its arguments.
class GMParser {
 public:
  // Runs each line and says what came of it. Throws std::invalid_argument when a command lacks an argument;
  // the lines after it aren't run then.
  static std::string HandleCommand(std::string_view values);

  // For lines that are no command. The game has no server of its own, so nothing comes of them.
  static std::string SendCommendToServer(std::string_view value);
};

}  // namespace Nuvor::Game
