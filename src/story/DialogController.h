#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Nuvor::Game {

// Talks of people in the building. There are none yet: each is over at once.
class DialogController {
 public:
  // {0} and {1} in its lines stand for the values. `begin` is called before the first line.
  static void DisplayDialog(const std::string& /*dialogName*/, const std::vector<std::string>& /*values*/,
                            const std::function<void()>& begin) {
    if (begin) begin();
  }
};

}  // namespace Nuvor::Game
