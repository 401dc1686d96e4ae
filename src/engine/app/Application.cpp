/*
 * Carries the program from its opening through its frames to its end. Open resets the one shared
 * state, sets clock and chance, then opens the files and a window or an offscreen device. Run
 * repeats Frame until the quitting flag is set; while paused it just naps and handles events.
 * Frame moves the clock first, then answers, steps, draws and cleans up in a fixed order. With a
 * window the frames follow real time; without one each takes the length given by the virtual clock
 * and doesn't wait. Close takes everything down and may start the program again.
 */
#include "engine/app/Application.h"

#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <fstream>
#include <thread>
#include <vector>

#include "engine/app/Input.h"
#include "engine/app/NativeCalls.h"
#include "engine/app/Window.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Mixer.h"
#include "engine/audio/SoundSource.h"
#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Random.h"
#include "engine/base/Routine.h"
#include "engine/effects/Particles.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Route.h"
#include "engine/motion/Tween.h"
#include "engine/net/WebRequest.h"
#include "engine/physics/Area.h"
#include "engine/render/Device.h"
#include "engine/render/DrawList.h"
#include "engine/render/Texture.h"
#include "engine/scene/Life.h"
#include "engine/scene/Messages.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerDispatcher.h"

namespace Engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr double fixedStep = 0.02;
constexpr int mostFixedSteps = 5;
constexpr double finishingMilliseconds = 2;
constexpr std::chrono::duration<double> hiddenFrame{1.0 / 20}, besideOtherWork{1.0 / 30};

// These defaults hold when Frame runs without Open: no window, no picture, and the virtual clock.
struct State {
  StartOptions options{.window = false, .draws = false};
  bool isOpen = false;
  bool quitting = false, restarting = false, runsInBackground = false;
  bool paused = false, hidden = false, focused = true;
  double fixedTime = 0, asleep = 0;
  std::chrono::duration<double> shortestFrame{1.0 / 60};
  SteadyClock::time_point lastFrame;
  Vector2 screenSize{0, 0};
};

State state;
// Little more than setting a flag of this type is allowed in a signal handler; the main loop acts
// on it later.
volatile std::sig_atomic_t signalled = 0;

void ListenToSignals() {
  for (const int number : {SIGTERM, SIGINT, SIGHUP}) std::signal(number, [](int) { signalled = 1; });
}

// Hidden counts before unfocused. Without the focus the longer length holds: a game at 60 frames a
// second drops to 30, but one set to 20 stays at 20.
std::chrono::duration<double> ShortestFrame() {
  if (state.hidden) return hiddenFrame;
  return state.focused ? state.shortestFrame : std::max(state.shortestFrame, besideOtherWork);
}

// Real time, or the steps of the virtual clock.
double NextFrameLength() {
  if (!state.options.window) return state.options.frameLength;
  const std::chrono::duration<double> shortest = ShortestFrame();
  const std::chrono::duration<double> rest = shortest - (SteadyClock::now() - state.lastFrame);
  // At 60 frames a second with 10 ms gone, about 6.7 ms are left to sleep. A rest of 1 ms or less
  // is not slept.
  if (rest.count() > 0.001) std::this_thread::sleep_for(rest);
  // Read again after the sleep, so that oversleeping counts in the length of this frame.
  const SteadyClock::time_point now = SteadyClock::now();
  const std::chrono::duration<double> length = now - state.lastFrame;
  state.lastFrame = now;
  return length.count();
}

// How long the computer has slept in all, in seconds.
double TimeAsleep() {
  const auto read = [](clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
  };
  // On Linux the first clock goes on while the computer is suspended and the second stands still,
  // so the difference grows with each sleep.
  return read(CLOCK_BOOTTIME) - read(CLOCK_MONOTONIC);
}

// For the game that was a pause.
void NoticeSleep() {
  constexpr double shortest = 1;
  const double before = std::exchange(state.asleep, TimeAsleep());
  if (state.asleep - before < shortest) return;
  Application::SetPaused(true);
  Application::SetPaused(false);
}

// The interface follows the size of the window. Tests may set a safe area of their own in between.
void FitScreen() {
  const Vector2 size = Device::Size();
  // An unchanged size leaves the canvas alone, which is what lets a safe area set by a test last.
  // After a reset the size is 0 x 0, so the first real one gets through.
  if (state.screenSize == size) return;
  state.screenSize = size;
  Canvas::SetScreen(size, {{0, 0}, size});
}

void LookAtWindow() {
  if (Window::IsOpen()) Window::HandleEvents();
  FitScreen();
  if (signalled) Application::Quit();
}

void Answer(double length) {
  // Virtual play is the same on every machine: nothing that was asked for by now is answered later.
  if (!state.options.window) Background::Finish();
  Background::DeliverDone();
  // The web keeps its own time, so on the virtual clock frames wait for it.
  WebRequest::MoveOn(state.options.window ? 0 : length);
  // With a window, loading gets 2 ms a frame and may spread over several; on the virtual clock the
  // limit is too high to matter.
  Assets::FinishLoaded(state.options.window ? finishingMilliseconds : 1e9);
  SoundSource::TellEnds();
  MainThread::RunPosted();
  Messages::Deliver();
}

// They follow real time and go on when the game is paused: loads are started there.
void FixedSteps() {
  if (Clock::frameNumber == 1) state.fixedTime = 0;
  state.fixedTime += Clock::frameTime;
  // Frames of 1/60 first give 0.0167, so no step, then 0.0333: one step, and 0.0133 stays for the
  // next frame.
  for (int i = 0; i < mostFixedSteps && state.fixedTime >= fixedStep; ++i) {
    state.fixedTime -= fixedStep;
    Life::FixedStep();
  }
  // Of what five steps couldn't use up, one step at most is kept: a frame of 0.5 seconds leaves
  // 0.4, cut to 0.02, so the game doesn't race to catch up.
  state.fixedTime = std::min(state.fixedTime, fixedStep);
}

void Move() {
  Tweens::Step();
  ClipPlayer::StepAll();
  RouteMover::StepAll();
  Particles::StepAll();
}

void Draw() {
  if (state.hidden) return;
  if (state.options.draws) DrawList::Draw();
  if (Window::IsOpen()) Window::Show();
}

void CleanUp() {
  Life::DestroyDead();
  Assets::DropUnused();
  Mixer::DropFinished();
  Preferences::EndOfFrame();
}

// With the arguments that the program was started with.
void BeginAnew() {
  std::ifstream line("/proc/self/cmdline");
  std::vector<std::string> words;
  for (std::string word; std::getline(line, word, '\0');) words.push_back(word);
  // The pointers are gathered once all words are in, since a growing vector moves its strings and
  // would leave earlier pointers dangling.
  std::vector<char*> arguments;
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  execv("/proc/self/exe", arguments.data());
}

}  // namespace

// What the game reads, and the player's saves. Says why when it can't.
static bool OpenFiles(const StartOptions& options) {
  Places places = Places::Usual(options.folderName);
  if (!options.packageFolder.empty()) places.package = options.packageFolder;
  if (!options.dataFolder.empty()) places.data = options.dataFolder;
  Files::SetPlaces(places);
  if (!Package::Open(places.package)) {
    if (options.window) Window::ShowMessage(options.title, "Its files are missing. Start it with ./play.");
    return false;
  }
  Files::MakeFolders(places.data);
  if (!Preferences::Open(places.data + "/preferences.db")) {
    if (options.window) {
      Window::ShowMessage(
          options.title, Preferences::IsInUse()
                             ? "It is running already."
                             : "Its saves can't be opened. Do they belong to somebody else?\n" + places.data);
    }
    return false;
  }
  return true;
}

bool Application::Open(const StartOptions& options) {
  // Pictures on their way to the textures are large blocks. The system gets them back at once, in place of
  // each thread keeping the last ones.
  mallopt(M_MMAP_THRESHOLD, 1 << 20);
  state = {};
  state.options = options;
  ListenToSignals();
  ClockControl::Reset();
  ClockControl::SetZone(options.zone);
  if (options.wall) ClockControl::SetVirtualWall(*options.wall);
  // Needs the wall time set above: without a given seed, that time becomes the seed.
  const uint64_t seed = options.seed ? options.seed : static_cast<uint64_t>(Clock::Wall());
  Random::Play().Seed(seed);
  // Two generators, so that draws from one don't shift the other; seed + 1 keeps them from running
  // alike.
  Random::Show().Seed(seed + 1);

  if (!OpenFiles(options)) return false;
  const bool screen = options.window ? Window::Open(options.title, options.width, options.height)
                                     : !options.draws || Device::OpenOffscreen(options.width, options.height);
  if (!screen) return false;
  // Without drawing, too, places on the screen are computed.
  if (!options.window) Device::Resize(options.width, options.height);
  if (options.window) {
    if (const auto icon = Assets::Load<Texture>(options.icon)) Window::SetIcon(*icon);
    Mixer::Open();
  }
  Layout::Install();
  FitScreen();
  // Taken near the end, so that the time spent on opening doesn't count in the first frame.
  state.lastFrame = SteadyClock::now();
  state.asleep = TimeAsleep();
  state.isOpen = true;
  return true;
}

void Application::Frame() { Frame(NextFrameLength()); }

void Application::Frame(double length) {
  ClockControl::NextFrame(length);
  if (state.isOpen) LookAtWindow();
  Input::StartFrame();
  Answer(length);
  Life::StartNew();
  FixedSteps();
  Life::Frame();
  Routines::Resume();
  Move();
  Areas::UpdateZones();
  Life::AfterFrame();
  Draw();
  Routines::ResumeAtEndOfFrame();
  CleanUp();
}

void Application::Run() {
  while (!state.quitting) {
    // No frame runs, so the game's clock stands still. Events are still handled, since one of them
    // may end the pause.
    if (state.paused) {
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
      Window::HandleEvents();
      if (signalled) Quit();
    } else {
      NoticeSleep();
      Frame();
    }
  }
}

// Sets a flag that only Run reads: the frame under way is finished, and code that calls Frame
// itself isn't stopped.
void Application::Quit() { state.quitting = true; }

void Application::Restart() {
  state.restarting = true;
  Quit();
}

// The order matters: the scene goes while the things it may use are still open, the window's place
// is noted before the preferences close, and the assets are let go before the window or device.
void Application::Close() {
  Scene::Clear();
  Routines::Clear();
  Tweens::Clear();
  Background::Stop();
  MainThread::Clear();
  Window::RememberPlace();
  Preferences::Close();
  Assets::Clear();
  Package::Close();
  Mixer::Close();
  Input::Reset();
  PointerDispatcher::Reset();
  NativeCalls::Clear();
  const bool isPlayed = Window::IsOpen();
  isPlayed ? Window::Close() : Device::Close();
  // Worked out before the state is wiped. Without a window, Restart does no more than Quit.
  const bool restarts = isPlayed && state.restarting;
  state = {};
  // Last of all, because replacing the process runs no destructors: what is still open here would
  // not be closed properly.
  if (restarts) BeginAnew();
}

void Application::SetFrameRate(int framesPerSecond) {
  // Clamped, so 0 gives one frame a second in place of a division by zero, and 1000 gives 240.
  state.shortestFrame = std::chrono::duration<double>(1.0 / std::clamp(framesPerSecond, 1, 240));
}

void Application::SetDrawing(bool draws) { state.options.draws = draws; }
void Application::SetRunInBackground(bool run) { state.runsInBackground = run; }

void Application::SetPaused(bool paused) {
  if (state.paused == paused) return;
  state.paused = paused;
  // Sound needs the game to be neither paused nor hidden. SetHidden reckons the same way, so
  // either may change first.
  Mixer::SetPaused(paused || state.hidden);
  Life::Pause(paused);
  if (paused) return;
  // Else the whole pause would count as one long frame.
  state.lastFrame = SteadyClock::now();
  state.asleep = TimeAsleep();  // that was part of the pause
}

void Application::SetHidden(bool hidden) {
  if (state.hidden == hidden) return;
  state.hidden = hidden;
  Mixer::SetPaused(state.paused || hidden);
}

void Application::SetFocused(bool focused) {
  state.focused = focused;
  if (!focused) Input::Post({.kind = InputEvent::Kind::FocusLost});
  Life::Focus(focused);
  if (!state.runsInBackground) SetPaused(!focused);
}

}  // namespace Engine
