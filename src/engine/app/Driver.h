#pragma once

#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/app/Application.h"

namespace Engine {

// What a step throws when the game isn't as the script says.
class StepFailed : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// Plays the program by a script, without a window, on the virtual clock. One step a line, "#" starts a
// comment. The first line that fails ends the run, and so does an error in the log that no "log" line
// expects.
class Driver {
 public:
  struct Step {
    std::string name, usage, help;
    std::function<void(std::string_view arguments)> run;
  };
  // Further steps of the game itself.
  static void Add(Step step);

  struct Game {
    StartOptions options;                               // title and the like
    std::function<void()> start;                        // begins play in the opened application
    std::function<void(const std::string& json)> fill;  // puts a prepared save into the preferences
  };

  // Plays the script and answers the exit code. `--help` in place of a script explains all steps. The
  // program's own arguments are needed because a simulated crash replaces the process and goes on in a new
  // one.
  static int Run(const Game& game, const std::vector<std::string>& arguments);

  // --- For steps

  // Plays another step, written as in a script.
  static void Play(std::string_view line);
  // The next word of the arguments, which must be a whole number from 0 on.
  static uint32_t TakeNumber(std::string_view& arguments);
  // Lets so many seconds pass.
  static void Pass(double seconds);
  // Lets time pass until the test holds; fails after `limit` seconds, saying what was awaited.
  static void PassUntil(const std::function<bool()>& test, double limit, const std::string& awaited);
};

}  // namespace Engine
