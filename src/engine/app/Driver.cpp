#include "engine/app/Driver.h"

#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <set>

#include "engine/app/DriverScript.h"
#include "engine/app/DriverTarget.h"
#include "engine/app/Input.h"
#include "engine/app/SpoiltPackage.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Clock.h"
#include "engine/base/Encoding.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Request.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Device.h"
#include "engine/render/DrawList.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/TextInput.h"

namespace Engine {
namespace {

constexpr double usualLimit = 60;

// What a script has come to. It outlives the process: a simulated crash hands it to the next one.
struct Progress {
  std::string script, dataFolder, startArguments;
  int32_t step = 0;  // the one being played, from 1
  int64_t wall = 0;
  std::vector<std::string> errors;  // of the log since the last step
  std::vector<std::string> lines;   // of the whole log
  static constexpr auto Fields() {
    return FieldList(Field{"script", 1, &Progress::script}, Field{"dataFolder", 2, &Progress::dataFolder},
                     Field{"startArguments", 3, &Progress::startArguments}, Field{"step", 4, &Progress::step},
                     Field{"wall", 5, &Progress::wall}, Field{"errors", 6, &Progress::errors},
                     Field{"lines", 7, &Progress::lines});
  }
};

struct State {
  Driver::Game game;
  Progress progress;
  std::vector<ScriptStep> script;
  bool running = false;
};

State& The() {
  static State& state = *new State;
  return state;
}

void Hear(LogLevel level, std::string_view line) {
  The().progress.lines.emplace_back(line);
  if (level == LogLevel::Error) The().progress.errors.emplace_back(line);
}

// --- Arguments of steps

std::vector<std::string_view> Words(std::string_view text) {
  std::vector<std::string_view> words;
  for (text = Trim(text); !text.empty(); text = Trim(text)) words.push_back(TakePart(text, ' '));
  return words;
}

double Number(std::string_view word) {
  double number = 0;
  if (!ReadAttribute(word, number)) throw StepFailed("\"" + std::string(word) + "\" is no number");
  return number;
}

std::vector<double> Numbers(std::string_view text, size_t count) {
  std::vector<double> numbers;
  for (const std::string_view word : Words(text)) numbers.push_back(Number(word));
  if (numbers.size() != count) throw StepFailed("needs " + std::to_string(count) + " numbers");
  return numbers;
}

// A number at the end belongs to the step, the rest is a path, which may hold blanks.
double TakeSeconds(std::string_view& path, double usual) {
  const size_t blank = path.rfind(' ');
  double seconds = 0;
  if (blank == std::string_view::npos || !ReadAttribute(path.substr(blank + 1), seconds)) return usual;
  path = Trim(path.substr(0, blank));
  return seconds;
}

Ref<Object> Wanted(std::string_view path) {
  const Ref<Object> object = FindTarget(path);
  if (!object) throw StepFailed("there is no " + std::string(path));
  if (!object->IsActive()) throw StepFailed(object->Path() + " is switched off");
  return object;
}

// Scripts count as on the pictures: from the upper left corner.
Vector2 PixelAt(double x, double y) {
  return {static_cast<float>(x), static_cast<float>(Device::Size().y - y)};
}

// --- Starting, ending, starting again

std::string OwnFolder() {
  return (std::filesystem::temp_directory_path() / ("drive-" + std::to_string(getpid()))).string();
}

int64_t ReadWall(std::string_view text) {
  LocalTime time;
  const std::string copy(text);
  if (std::sscanf(copy.c_str(), "%d-%d-%dT%d:%d:%d", &time.year, &time.month, &time.day, &time.hour,
                  &time.minute, &time.second) < 5) {
    throw StepFailed("a time looks like 2026-03-01T09:00");
  }
  return Clock::FromLocal(time);
}

void SetLogLevel(std::string_view name) {
  if (name == "info") return Log::SetLevel(LogLevel::Information);
  if (name == "warning") return Log::SetLevel(LogLevel::Warning);
  if (name == "error") return Log::SetLevel(LogLevel::Error);
  throw StepFailed("log levels are info, warning, error");
}

void OpenGame(bool again) {
  // The same texts on every machine.
  unsetenv("LANGUAGE");
  setenv("LANG", "zh_CN.UTF-8", 1);
  State& state = The();
  StartOptions options = state.game.options;
  options.window = false;
  options.draws = true;
  options.seed = 1;
  options.wall = state.progress.wall;
  std::string save, wall;
  std::string_view preference;
  for (std::string_view word : Words(state.progress.startArguments)) {
    const std::string_view name = TakePart(word, '=');
    if (name == "fresh") {
      if (!again) std::filesystem::remove_all(state.progress.dataFolder);
    } else if (name == "save") {
      save = word;
    } else if (name == "data") {
      state.progress.dataFolder = word;
    } else if (name == "set") {
      preference = word;
    } else if (name == "lacking" || name == "damaged") {
      options.packageFolder = state.progress.dataFolder + ".package";
      SpoiltPackage::Make(options.packageFolder, Places::Usual(options.folderName).package, std::string(word),
                          name == "damaged");
    } else if (name == "size") {
      options.width = static_cast<int>(Number(TakePart(word, 'x')));
      options.height = static_cast<int>(Number(word));
    } else if (name == "wall") {
      wall = word;
    } else if (name == "zone") {
      options.zone = word;
    } else if (name == "log") {
      SetLogLevel(word);
    } else {
      throw StepFailed("start knows no \"" + std::string(name) + "\"");
    }
  }
  ClockControl::SetZone(options.zone);
  if (!again && !wall.empty()) options.wall = ReadWall(wall);
  options.dataFolder = state.progress.dataFolder;
  if (!Application::Open(options)) throw StepFailed("the game does not start");
  Application::SetDrawing(false);
  state.running = true;
  if (!again && !save.empty()) {
    const std::optional<std::string> json = Files::Read("tests/saves/" + save + ".json");
    if (!json) throw StepFailed("there is no tests/saves/" + save + ".json");
    state.game.fill(*json);
  }
  if (!again && !preference.empty()) {
    const std::string_view key = TakePart(preference, ':');
    Preferences::Set(key, preference);
  }
  state.game.start();
  Application::Frame();
}

// Goes on with the next line in a new process, as after a crash.
[[noreturn]] void Replace() {
  State& state = The();
  state.progress.wall = Clock::Wall();
  const std::string file = state.progress.dataFolder + ".progress";
  Files::Write(file, WriteJson(state.progress));
  std::fflush(nullptr);
  execl("/proc/self/exe", "drive", "--drive-on", file.c_str(), nullptr);
  throw StepFailed("the process can't be replaced");
}

void Start(std::string_view arguments) {
  State& state = The();
  state.progress.startArguments = arguments;
  if (state.running) {
    Application::Close();
    --state.progress.step;  // the new process plays this line again
    Replace();
  }
  OpenGame(false);
}

void Restart(std::string_view) {
  Application::Close();
  Replace();
}

void Kill(std::string_view) { Replace(); }

// --- What a player does

void Frames(int count) {
  for (int i = 0; i < count; ++i) Application::Frame();
}

void Press(Vector2 pixel) {
  Input::Post({.kind = InputEvent::Kind::MouseMove, .position = pixel});
  Input::Post({.kind = InputEvent::Kind::MouseDown, .position = pixel});
  Frames(2);
}

void Release(Vector2 pixel) {
  Input::Post({.kind = InputEvent::Kind::MouseUp, .position = pixel});
  Frames(2);
}

Vector2 PixelOf(std::string_view target) {
  const std::vector<std::string_view> words = Words(target);
  double x = 0, y = 0;
  if (words.size() == 2 && ReadAttribute(words[0], x) && ReadAttribute(words[1], y)) return PixelAt(x, y);
  return TapPixel(*Wanted(target));
}

void Tap(std::string_view target) {
  const Vector2 pixel = PixelOf(target);
  Press(pixel);
  Release(pixel);
}

void Hold(std::string_view target) {
  const double seconds = TakeSeconds(target, 1);
  const Vector2 pixel = PixelOf(target);
  Press(pixel);
  Driver::Pass(seconds);
  Release(pixel);
}

void Drag(std::string_view arguments) {
  const std::vector<double> n = Numbers(arguments, 5);
  const Vector2 from = PixelAt(n[0], n[1]), to = PixelAt(n[2], n[3]);
  Press(from);
  const double start = Clock::runTime;
  for (float part = 0; part < 1;) {
    part = std::min(1.0f, static_cast<float>((Clock::runTime - start + 1.0 / 60) / std::max(n[4], 0.01)));
    Input::Post({.kind = InputEvent::Kind::MouseMove, .position = from + (to - from) * part});
    Frames(1);
  }
  Release(to);
}

void Wheel(std::string_view arguments) {
  const std::vector<double> n = Numbers(arguments, 3);
  Input::Post({.kind = InputEvent::Kind::Wheel,
               .position = PixelAt(n[0], n[1]),
               .notches = static_cast<float>(n[2])});
  Frames(1);
}

void Pinch(std::string_view arguments) {
  const std::vector<double> n = Numbers(arguments, 5);
  const Vector2 middle = PixelAt(n[0], n[1]);
  const auto post = [&](InputEvent::Kind kind, double distance) {
    const Vector2 half(static_cast<float>(distance / 2), 0);
    Input::Post({.kind = kind, .position = middle - half, .finger = 1});
    Input::Post({.kind = kind, .position = middle + half, .finger = 2});
    Frames(1);
  };
  post(InputEvent::Kind::FingerDown, n[2]);
  const int steps = std::max(1, static_cast<int>(n[4] * 60));
  for (int i = 1; i <= steps; ++i) post(InputEvent::Kind::FingerMove, n[2] + (n[3] - n[2]) * i / steps);
  post(InputEvent::Kind::FingerUp, n[3]);
}

void PressKey(std::string_view name) {
  const std::pair<std::string_view, Key> keys[]{
      {"back", Key::Escape}, {"enter", Key::Enter}, {"backspace", Key::Backspace}};
  const auto key = std::ranges::find(keys, name, &std::pair<std::string_view, Key>::first);
  if (key == std::end(keys)) throw StepFailed("the keys are back, enter, backspace");
  Input::Post({.kind = InputEvent::Kind::KeyDown, .key = key->second});
  Frames(1);
}

// Letter by letter.
void Type(std::string_view text) {
  while (!text.empty()) {
    if (!TextInput::Focused()) throw StepFailed("no text field has the focus: tap one first");
    const std::string_view before = text;
    TakeCharacter(text);
    Input::Post(
        {.kind = InputEvent::Kind::Text, .text = std::string(before.substr(0, before.size() - text.size()))});
    Frames(1);
  }
}

// --- Checks

bool IsThere(std::string_view path) {
  const Ref<Object> object = FindTarget(path);
  return object && object->IsActive();
}

void At(std::string_view seconds) {
  const double left = Number(seconds) - Clock::runTime;
  if (left < 0) throw StepFailed(Format("it has run for {0:0} seconds", Clock::runTime));
  Driver::Pass(left);
}

void Until(std::string_view path) {
  const double limit = TakeSeconds(path, usualLimit);
  Driver::PassUntil([&] { return IsThere(path); }, limit, std::string(path) + " to be there");
}

void Gone(std::string_view path) {
  const double limit = TakeSeconds(path, usualLimit);
  Driver::PassUntil([&] { return !IsThere(path); }, limit, std::string(path) + " to be gone");
}

void Expect(std::string_view arguments) {
  const size_t equals = arguments.find(" = ");
  const Ref<Object> object = Wanted(Trim(arguments.substr(0, equals)));
  if (equals == std::string_view::npos) return;
  const std::string shown = ShownText(*object);
  if (shown != Trim(arguments.substr(equals + 3))) throw StepFailed("it shows \"" + shown + "\"");
}

void Absent(std::string_view path) {
  if (IsThere(path)) throw StepFailed(FindTarget(path)->Path() + " is there");
}

// What the log must hold is checked for the whole script, see CheckLog.
void ExpectLog(std::string_view) {}

// --- Time and the rest

void SetClock(std::string_view by) {
  if (by.size() < 2) throw StepFailed("looks like +8h, -30m, +2d or +10s");
  const double unit = by.back() == 'd' ? 86400 : by.back() == 'h' ? 3600 : by.back() == 'm' ? 60 : 1;
  if (by.front() == '+') by.remove_prefix(1);
  ClockControl::ShiftWall(static_cast<int64_t>(Number(by.substr(0, by.size() - 1)) * unit * 1000));
  Frames(1);
}

void Pause(std::string_view seconds) {
  Application::SetPaused(true);
  ClockControl::ShiftWall(static_cast<int64_t>(Number(seconds) * 1000));
  Application::SetPaused(false);
  Frames(1);
}

// Sprites and glyphs are fetched when they are first drawn, so that takes some frames.
void TakePicture(std::string_view file) {
  const std::filesystem::path path = std::filesystem::path("build/pictures") / std::filesystem::path(file);
  Files::MakeFolders(path.parent_path().string());
  Application::SetDrawing(true);
  Frames(1);
  for (int i = 0; i < 30 && !Pending().empty(); ++i) Frames(1);
  Frames(1);
  DrawList::Screenshot(path.string());
  Frames(1);
  Application::SetDrawing(false);
}

// The whole game makes room, with what outlives scenes.
void ShowFile(std::string_view file) {
  const std::optional<std::string> xml = Files::Read(std::string(file));
  if (!xml) throw StepFailed("there is no such file");
  for (const auto& scene : Scene::All()) {
    for (const Ref<Object>& root : scene->Roots()) root->Destroy();
  }
  Template::Parse(*xml, std::string(file))->MakeAll();
  Frames(1);
}

void Switch(std::string_view arguments) {
  const size_t blank = arguments.rfind(' ');
  const std::string_view path = arguments.substr(0, blank);
  const std::string_view state = blank == std::string_view::npos ? "" : arguments.substr(blank + 1);
  if (state != "on" && state != "off") throw StepFailed("ends with on or off");
  const Ref<Object> object = FindTarget(path);
  if (!object) throw StepFailed("there is no " + std::string(path));
  object->SetActive(state == "on");
  Frames(1);
}

void ShowTree(std::string_view path) {
  if (!path.empty()) {
    std::printf("%s", DescribeTree(*Wanted(path)).c_str());
    return;
  }
  for (const auto& scene : Scene::All()) std::printf("%s", DescribeTree(scene->Top()).c_str());
}

void ShowPending(std::string_view expected) {
  for (const std::string& name : Pending()) std::printf("waits: %s\n", name.c_str());
  if (expected == "none" && !Pending().empty()) throw StepFailed("something still waits for an answer");
}

std::vector<Driver::Step>& Steps() {
  static auto& steps = *new std::vector<Driver::Step>{
      {"start",
       "[fresh] [save=NAME] [set=KEY:TEXT] [data=DIR] [lacking=FILE] [damaged=FILE] [size=WxH] "
       "[wall=2026-03-01T09:00] [zone=Asia/Shanghai] [log=LEVEL]",
       "starts the game; fresh: on an empty data folder; save: on a prepared one from tests/saves/; set: "
       "with one more preference, like UseLanguage:en; lacking, damaged: with a fault in a file of the "
       "package",
       Start},
      {"wait", "SECONDS", "time passes", [](std::string_view seconds) { Driver::Pass(Number(seconds)); }},
      {"at", "SECONDS", "time passes until the game has run for so long; fails when it has run for longer", At},
      {"until", "PATH [SECONDS]", "time passes until the object is there and active, 60 s at most", Until},
      {"gone", "PATH [SECONDS]", "time passes until the object is no longer there or active", Gone},
      {"tap", "PATH or X Y", "a tap; fails when something else than the object would get it", Tap},
      {"hold", "PATH SECONDS", "a long press", Hold},
      {"drag", "X Y X Y SECONDS", "from one point to another; points count from the upper left corner", Drag},
      {"wheel", "X Y N", "so many notches of the wheel", Wheel},
      {"pinch", "X Y FROM TO SECONDS", "two fingers about a point change their distance", Pinch},
      {"type", "TEXT", "into the field that was tapped; fails when there is none", Type},
      {"key", "back|enter|backspace", "one of these keys", PressKey},
      {"expect", "PATH [= TEXT]", "the object is there and active, and shows the text", Expect},
      {"absent", "PATH", "the object is not there, or inactive", Absent},
      {"log", "TEXT", "a line with this text was or will be written to the log", ExpectLog},
      {"clock", "+8h", "the device's clock is set: +2d, -30m, +10s", SetClock},
      {"pause", "SECONDS", "the game is in the background for a while", Pause},
      {"restart", "", "the game ends properly and starts again on the same data", Restart},
      {"kill", "", "the game ends at once, as by a crash, and starts again on the same data", Kill},
      {"picture", "FILE.png", "the screen, as a file in build/pictures/", TakePicture},
      {"show", "FILE.xml", "a template, in place of the game", ShowFile},
      {"switch", "PATH on|off", "shows a part of a screen that the game hides, or hides it", Switch},
      {"tree", "[PATH]", "prints the objects with their components", ShowTree},
      {"pending", "[none]", "prints what still waits for an answer; none: fails when there is any",
       ShowPending}};
  return steps;
}

// --- The script

void Play(std::string_view line) {
  const std::string_view name = TakePart(line, ' ');
  const auto step = std::ranges::find(Steps(), name, &Driver::Step::name);
  if (step == Steps().end()) throw StepFailed("there is no such step");
  if (name != "start" && !The().running) throw StepFailed("the game has not been started");
  step->run(Trim(line));
}

// Every "log" line of the script must come true, and names errors that are no surprise, wherever it stands.
void CheckLog(bool atEnd) {
  Progress& progress = The().progress;
  std::vector<std::string_view> unexpected(progress.errors.begin(), progress.errors.end());
  for (size_t i = 0; i < The().script.size(); ++i) {
    std::string_view step = The().script[i].text;
    if (TakePart(step, ' ') != "log") continue;
    const auto names = [text = Trim(step)](std::string_view line) {
      return line.find(text) != std::string_view::npos;
    };
    std::erase_if(unexpected, names);
    if (!atEnd || std::ranges::any_of(progress.lines, names)) continue;
    progress.step = static_cast<int32_t>(i) + 1;
    throw StepFailed("no such line was written to the log");
  }
  if (!unexpected.empty())
    throw StepFailed("unexpected error in the log: " + std::string(unexpected.front()));
  progress.errors.clear();
}

int Fail(const std::exception& failure) {
  const State& state = The();
  const ScriptStep step =
      state.progress.step > 0 ? state.script[static_cast<size_t>(state.progress.step - 1)] : ScriptStep{};
  std::fprintf(stderr, "%s:%d: %s\n  %s\n", state.progress.script.c_str(), step.line, step.text.c_str(),
               failure.what());
  return 1;
}

int PlayAll() {
  State& state = The();
  try {
    while (state.progress.step < static_cast<int32_t>(state.script.size())) {
      Play(state.script[static_cast<size_t>(state.progress.step++)].text);
      CheckLog(false);
    }
    CheckLog(true);
  } catch (const std::exception& failure) {
    return Fail(failure);
  }
  return 0;
}

void PrintHelp() {
  std::printf("./drive SCRIPT plays the game without a window. One step a line, # starts a comment:\n\n");
  for (const Driver::Step& step : Steps()) {
    std::printf("  %s %s\n      %s\n", step.name.c_str(), step.usage.c_str(), step.help.c_str());
  }
  std::printf(
      "\nPATH is a path of objects whose first name is searched everywhere. A text in quotes behind it, or "
      "alone,\n"
      "picks the element that shows it: tap UIShopView \"Buy\"\n\n"
      "Lines between \"define NAME WORDS\" and \"end\" are a step of the script's own; {WORD} stands there "
      "for what\nit is called with.\n");
}

bool ReadScript() {
  const std::optional<std::string> text = Files::Read(The().progress.script);
  if (!text) {
    std::fprintf(stderr, "There is no script %s.\n", The().progress.script.c_str());
    return false;
  }
  The().script = ReadScriptSteps(*text);
  return true;
}

}  // namespace

void Driver::Add(Step step) { Steps().push_back(std::move(step)); }

void Driver::Pass(double seconds) {
  const double end = Clock::runTime + seconds - 1e-9;
  while (Clock::runTime < end) Application::Frame();
}

void Driver::PassUntil(const std::function<bool()>& test, double limit, const std::string& awaited) {
  const double end = Clock::runTime + limit;
  while (!test()) {
    if (Clock::runTime >= end) throw StepFailed("waited in vain for " + awaited);
    Application::Frame();
  }
}

int Driver::Run(const Game& game, const std::vector<std::string>& arguments) {
  State& state = The();
  state.game = game;
  const bool isOn = arguments.size() == 2 && arguments[0] == "--drive-on";
  if (!isOn && (arguments.size() != 2 || arguments[1] == "--help")) {
    PrintHelp();
    return arguments.size() == 2 ? 0 : 2;
  }
  Log::SetListener(Hear);
  if (isOn) {
    const std::optional<std::string> saved = Files::Read(arguments[1]);
    if (!saved) return 2;
    state.progress = ReadJson<Progress>(*saved);
    Files::Delete(arguments[1]);
  } else {
    state.progress.script = arguments[1];
    state.progress.dataFolder = OwnFolder();
    state.progress.wall = Clock::Wall();
  }
  if (!ReadScript()) return 2;
  const auto next = static_cast<size_t>(state.progress.step);
  if (isOn && (next >= state.script.size() || !state.script[next].text.starts_with("start "))) {
    try {
      OpenGame(true);
    } catch (const std::exception& failure) {
      return Fail(failure);
    }
  }
  const int code = PlayAll();
  if (state.running) Application::Close();
  Log::SetListener({});
  std::filesystem::remove_all(state.progress.dataFolder + ".package");
  if (state.progress.dataFolder == OwnFolder()) std::filesystem::remove_all(state.progress.dataFolder);
  return code;
}

}  // namespace Engine
