#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Nuvor::Game {

// Talks of people in the building, one at a time: content/dialogues/Scene.
class DialogController {
 public:
  using Texts = std::vector<std::string>;
  using Callback = std::function<void()>;

  static void RegisterClasses();

  // {0} and {1} in its lines stand for the first two values. `begin` is called before the first line,
  // `finish` when all is said, or when there is nothing to say. A talk that still goes on ends first.
  static void DisplayDialog(const std::string& dialogName, const Texts& values, Callback begin = {},
                            Callback finish = {});

  // Only the first time in a game, then `finish` is called at once.
  static void DisplayOnce(const std::string& dialogName, Callback finish = {});

  // Ends it without another word.
  static void OnExited();
};

}  // namespace Nuvor::Game
