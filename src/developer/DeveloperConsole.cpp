/*
 * Takes developer commands from the terminal and from the driver's "developer" step. Start sets a
 * ticker that calls Listen, which gathers bytes into lines and prints what Run answers; the step
 * calls Run directly and logs the answer. Run tries the panel's buttons first and hands other
 * lines to GMParser.
 */
#include "developer/DeveloperConsole.h"

#include <poll.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <stdexcept>

#include "core/MakeFeature.h"
#include "core/wallet/BagController.h"
#include "developer/Cheats.h"
#include "developer/GMParser.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Log.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Game {
namespace {

std::string typed;  // of a line that isn't finished

void Listen(Framework::TickInfoBase& ticker) {
  pollfd terminal{.fd = STDIN_FILENO, .events = POLLIN, .revents = 0};
  // A timeout of 0 makes poll return at once, so the game doesn't wait for someone to type.
  if (poll(&terminal, 1, 0) <= 0) return;
  std::array<char, 4096> letters;
  const ssize_t count = read(STDIN_FILENO, letters.data(), letters.size());
  // A count of 0 is the end of the input. poll would go on reporting it as ready, so the ticker
  // stops.
  if (count <= 0) return Framework::TimerMgr::CancelTicker(ticker.TickId);
  typed.append(letters.data(), static_cast<size_t>(count));
  // One read may bring several lines or part of one: "a\nb" runs "a" and keeps "b" for a later
  // tick.
  for (size_t end = 0; (end = typed.find('\n')) != std::string::npos; typed.erase(0, end + 1)) {
    std::puts(DeveloperConsole::Run(typed.substr(0, end)).c_str());
  }
  std::fflush(stdout);
}

}  // namespace

void DeveloperConsole::Start() {
  Engine::Application::SetRunInBackground(true);  // while the terminal has the focus
  Framework::EventEmitter::Emit(GMEvent{.isActive = true});
  constexpr double pause = 0.1;
  Framework::TimerMgr::StartTimeTick(pause, {}, Listen, {}, INT32_MAX, pause, true);
}

std::string DeveloperConsole::Run(std::string_view line) {
  // The whole trimmed line must equal the name, case included: "btncash" goes to the parser
  // instead.
  const auto cheat = std::ranges::find(Cheat::All(), Engine::Trim(line), &Cheat::name);
  if (cheat != Cheat::All().end())
    return BagController::bagModel ? cheat->use() : "The game is still loading";
  try {
    return GMParser::HandleCommand(line);
  } catch (const std::invalid_argument& problem) {
    return problem.what();
  }
}

class DeveloperSteps {
 public:
  static void Add() {
    Engine::Driver::Add(
        {"developer", "COMMAND", "a developer command, or a button of the developer panel like BtnCash",
         [](std::string_view line) { Engine::Log::Information("{0}", DeveloperConsole::Run(line)); }});
  }
};

template void Features::AddStepsOf<DeveloperSteps>();

}  // namespace Nuvor::Game
