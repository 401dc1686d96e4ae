/*
 * Plays a script against the game, line by line, on the virtual clock. Run reads the script, then
 * PlayAll hands each line to Driver::Play, which looks up the step in one shared table, and
 * CheckLog judges the log after it. The start step opens the game. To simulate a crash or a
 * restart, Replace writes the progress to a file and puts a new process in place of this one,
 * which reads it back, opens the game again and goes on with the next line. Steps fail by
 * throwing; Fail turns that into a message and an exit code.
 */
#include "engine/app/Driver.h"

#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <iterator>

#include "engine/app/DriverScript.h"
#include "engine/app/DriverSteps.h"
#include "engine/app/SpoiltData.h"
#include "engine/app/SpoiltPackage.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Clock.h"
#include "engine/base/DeviceClock.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"

namespace Engine {
namespace {

// What a script has come to. It outlives the process: a simulated crash hands it to the next one.
struct Progress {
  std::string script, dataFolder, startArguments;
  int32_t step = 0;  // the one being played, from 1
  // The time at which the game opens next: a fixed date at first, later the moment at which the
  // process was replaced.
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

// Never deleted, so it is still there for whatever runs while the process exits.
State& The() {
  static State& state = *new State;
  return state;
}

// Errors go into both lists: one is emptied after each step that passes, the other is kept for the
// check at the end.
void Hear(LogLevel level, std::string_view line) {
  The().progress.lines.emplace_back(line);
  if (level == LogLevel::Error) The().progress.errors.emplace_back(line);
}

// --- Starting, ending, starting again

std::string OwnFolder() {
  // The process number keeps scripts that are played side by side apart. Replacing the process by
  // exec keeps that number, so the next one arrives at the same folder.
  return (std::filesystem::temp_directory_path() / ("drive-" + std::to_string(getpid()))).string();
}

// Beside the data folder, not in it, so that emptying the data leaves the kept copy alone.
std::string KeptFolder() { return The().progress.dataFolder + ".kept"; }

void CopyFolder(const std::string& from, const std::string& to) {
  // Else files that the source lacks would stay behind in the copy.
  std::filesystem::remove_all(to);
  std::filesystem::copy(from, to, std::filesystem::copy_options::recursive);
}

int64_t ReadWall(std::string_view text) {
  LocalTime time;
  const std::string copy(text);
  // The seconds may be left out: "2026-03-01T09:00" fills five fields, which is enough. The copy
  // is there because sscanf needs a terminated string.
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

// What the words behind "start" ask for.
struct Wishes {
  StartOptions options;
  std::string save, wall;  // only for the first start, as are
  std::vector<std::string> preferences;
};

// Carries out the words from left to right, so their order counts: "data=DIR fresh" empties DIR,
// but "fresh data=DIR" empties the folder used before. When the game opens again after a crash,
// words that change the data are passed over, since the data must stay as the crash left it;
// options such as size and seed are applied once more.
Wishes ReadWishes(bool again) {
  State& state = The();
  Wishes wishes{.options = state.game.options};
  // Chance is the same in each run unless the script gives a seed; 0 would mean another one each
  // time.
  wishes.options.seed = 1;
  StartOptions& options = wishes.options;
  for (std::string_view word : Words(state.progress.startArguments)) {
    const std::string_view name = TakePart(word, '=');
    if (name == "fresh") {
      if (!again) std::filesystem::remove_all(state.progress.dataFolder);
    } else if (name == "keep") {
      if (!again) CopyFolder(state.progress.dataFolder, KeptFolder());
    } else if (name == "back") {
      if (!again) CopyFolder(KeptFolder(), state.progress.dataFolder);
    } else if (name == "save") {
      wishes.save = word;
    } else if (name == "data") {
      state.progress.dataFolder = word;
    } else if (name == "set") {
      wishes.preferences.emplace_back(word);
    } else if (name == "package") {
      options.packageFolder = word;
    } else if (name == "lacking" || name == "damaged") {
      options.packageFolder = state.progress.dataFolder + ".package";
      SpoiltPackage::Make(options.packageFolder, Places::Usual(options.folderName).package, std::string(word),
                          name == "damaged");
    } else if (name == "spoilt") {
      if (!again) SpoiltData::Spoil(state.progress.dataFolder, word);
    } else if (name == "gone") {
      if (!again) Files::Delete(state.progress.dataFolder + "/" + std::string(word));
    } else if (name == "size") {
      // Of "size=720x1280" the name is cut off already; this takes 720 and leaves 1280 for the
      // height.
      options.width = static_cast<int>(Number(TakePart(word, 'x')));
      options.height = static_cast<int>(Number(word));
    } else if (name == "wall") {
      wishes.wall = word;
    } else if (name == "blind") {
      options.draws = false;
    } else if (name == "frames") {
      // At least 1, so "frames=0" gives frames of one second in place of a division by zero.
      options.frameLength = 1 / std::max(Number(word), 1.0);
    } else if (name == "seed") {
      options.seed = static_cast<uint64_t>(Number(word));
    } else if (name == "zone") {
      options.zone = word;
    } else if (name == "log") {
      SetLogLevel(word);
    } else {
      throw StepFailed("start knows no \"" + std::string(name) + "\"");
    }
  }
  return wishes;
}

// The single preferences come after the save, so they win where both set the same key.
// "UseLanguage:en" is split into the key UseLanguage and the value en.
void FillData(const Wishes& wishes) {
  if (!wishes.save.empty()) {
    const std::optional<std::string> json = Files::Read("tests/saves/" + wishes.save + ".json");
    if (!json) throw StepFailed("there is no tests/saves/" + wishes.save + ".json");
    The().game.fill(*json);
  }
  for (std::string_view preference : wishes.preferences) {
    const std::string_view key = TakePart(preference, ':');
    Preferences::Set(key, preference);
  }
}

void OpenGame(bool again) {
  // The same texts on every machine.
  unsetenv("LANGUAGE");
  setenv("LANG", "zh_CN.UTF-8", 1);
  State& state = The();
  Wishes wishes = ReadWishes(again);
  StartOptions& options = wishes.options;
  options.window = false;
  options.dataFolder = state.progress.dataFolder;
  // Set before Open does it too, because ReadWall below reads its text as local time in this zone.
  ClockControl::SetZone(options.zone);
  // After a crash the time goes on from where the old process stopped; "wall=" counts for the
  // first start alone.
  options.wall = again || wishes.wall.empty() ? state.progress.wall : ReadWall(wishes.wall);
  if (!Application::Open(options)) throw StepFailed("the game does not start");
  // Turned off after opening, not before: unless the start is blind, the offscreen device exists
  // and drawing can be switched on later.
  Application::SetDrawing(false);
  // Set before the data is filled in and play begins, so that Run still closes the application
  // when a start line fails there.
  state.running = true;
  if (!again) FillData(wishes);
  state.game.start();
  Application::Frame();
}

// Goes on with the next line in a new process, as after a crash.
[[noreturn]] void Replace() {
  State& state = The();
  state.progress.wall = DeviceClock::Now();
  // A disk that is played as full must not keep the progress from being written.
  SpoiltData::SetDiskFull(false);
  const std::string file = state.progress.dataFolder + ".progress";
  Files::Write(file, WriteJson(state.progress));
  // Replacing the process throws away output that is still buffered.
  std::fflush(nullptr);
  execl("/proc/self/exe", "drive", "--drive-on", file.c_str(), nullptr);
  throw StepFailed("the process can't be replaced");
}

void Start(std::string_view arguments) {
  State& state = The();
  state.progress.startArguments = arguments;
  if (state.running) {
    Application::Close();
    // PlayAll has counted this line already. For a second start at index 4 the step is 5 and goes
    // back to 4; the new process finds "start" there and lets that line open the game.
    --state.progress.step;  // the new process plays this line again
    Replace();
  }
  OpenGame(false);
}

void Restart(std::string_view) {
  // Closing first is the whole difference from Kill, after which only what had already reached the
  // disk is left.
  Application::Close();
  Replace();
}

void Kill(std::string_view) { Replace(); }

// What the log must hold is checked for the whole script, see CheckLog.
void ExpectLog(std::string_view) {}

std::vector<Driver::Step> UsualSteps() {
  std::vector<Driver::Step> steps{
      {"start",
       "[fresh|keep|back] [spoilt=FILE[:TEXT]] [gone=FILE] [save=NAME] [set=KEY:TEXT] [data=DIR] "
       "[package=DIR] [lacking=FILE] "
       "[damaged=FILE] [size=WxH] "
       "[wall=2026-03-01T09:00] [zone=Asia/Shanghai] [log=LEVEL] [frames=60] [seed=1] [blind]",
       "starts the game; fresh: on an empty data folder, else on that of the game so far; keep: "
       "which is kept like this for a later start; back: on what was kept; spoilt, gone: "
       "after a file there was cut to half or, behind each TEXT, has got another letter, or was deleted; "
       "save: on a prepared save from tests/saves/; set: "
       "with one more preference, like UseLanguage:en; package: with another one; lacking, damaged: with a "
       "fault in a file of the package; frames: so many a second; seed: of all chance; blind: much faster, "
       "without any "
       "pictures",
       Start},
      {"restart", "", "the game ends properly and starts again on the same data", Restart},
      {"kill", "", "the game ends at once, as by a crash, and starts again on the same data", Kill},
      {"log", "TEXT", "a line with this text was or will be written to the log", ExpectLog}};
  std::ranges::move(PlaySteps(), std::back_inserter(steps));
  return steps;
}

std::vector<Driver::Step>& Steps() {
  static auto& steps = *new std::vector<Driver::Step>(UsualSteps());
  return steps;
}

// --- The script

// Every "log" line of the script must come true, and names errors that are no surprise, wherever it stands.
void CheckLog(bool atEnd) {
  Progress& progress = The().progress;
  // These are views into the errors, so the errors may be cleared only when the views are done
  // with.
  std::vector<std::string_view> unexpected(progress.errors.begin(), progress.errors.end());
  for (size_t i = 0; i < The().script.size(); ++i) {
    std::string_view step = The().script[i].text;
    if (TakePart(step, ' ') != "log") continue;
    const auto names = [text = Trim(step)](std::string_view line) {
      return line.find(text) != std::string_view::npos;
    };
    std::erase_if(unexpected, names);
    // During play a missing line may still be written later, so it counts as a failure only at the
    // end.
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
  // Steps count from 1; at 0 none has been played, and an empty one is printed.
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
      // Counted up before the step runs: a failure then names this line, and a crash simulated in
      // it goes on with the one after.
      Driver::Play(state.script[static_cast<size_t>(state.progress.step++)].text);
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
      "for what\nit is called with. \"use FILE\" brings in what a file beside the script defines.\n");
}

bool ReadScript() {
  const std::optional<std::string> text = Files::Read(The().progress.script);
  if (!text) {
    std::fprintf(stderr, "There is no script %s.\n", The().progress.script.c_str());
    return false;
  }
  const std::filesystem::path folder = std::filesystem::path(The().progress.script).parent_path();
  bool isWhole = true;
  The().script = ReadScriptSteps(*text, [&](const std::string& file) {
    const std::optional<std::string> shared = Files::Read((folder / file).string());
    if (!shared) std::fprintf(stderr, "There is no %s beside the script.\n", file.c_str());
    isWhole &= shared.has_value();
    // A missing file reads as empty, so that reading goes on and further missing ones are reported
    // too.
    return shared.value_or("");
  });
  return isWhole;
}

// A script from its beginning or, in the next process, from where a simulated crash has left it. False when
// that is lost.
bool ReadProgress(const std::string& file, bool isOn) {
  Progress& progress = The().progress;
  if (isOn) {
    const std::optional<std::string> saved = Files::Read(file);
    if (!saved) return false;
    progress = ReadJson<Progress>(*saved);
    Files::Delete(file);
  } else {
    progress.script = file;
    progress.dataFolder = OwnFolder();
    progress.wall = ReadWall("2026-03-01T10:00");  // whenever it is played, all goes the same
  }
  return true;
}

void RemoveOwnFolders() {
  const std::string& data = The().progress.dataFolder;
  std::filesystem::remove_all(data + ".package");
  std::filesystem::remove_all(KeptFolder());
  // A folder that the script named with "data=" stays; only the temporary one is removed.
  if (data == OwnFolder()) std::filesystem::remove_all(data);
}

}  // namespace

void Driver::Add(Step step) { Steps().push_back(std::move(step)); }

void Driver::Play(std::string_view line) {
  const std::string_view name = TakePart(line, ' ');
  // The first of a name is taken, so a step added later can't replace a usual one.
  const auto step = std::ranges::find(Steps(), name, &Step::name);
  if (step == Steps().end()) throw StepFailed("there is no such step");
  if (name != "start" && !The().running) throw StepFailed("the game has not been started");
  step->run(Trim(line));
}

void Driver::Pass(double seconds) {
  // The margin absorbs rounding: if 60 frames of 1/60 add up to a hair less than 1, Pass(1) would
  // otherwise play a 61st.
  const double end = Clock::runTime + seconds - 1e-9;
  while (Clock::runTime < end) Application::Frame();
}

uint32_t Driver::TakeNumber(std::string_view& arguments) {
  uint32_t number = 0;
  if (!ReadAttribute(TakePart(arguments, ' '), number)) throw StepFailed("a number is missing");
  return number;
}

void Driver::PassUntil(const std::function<bool()>& test, double limit, const std::string& awaited) {
  const double end = Clock::runTime + limit;
  while (!test()) {
    // The test is asked before the time, so what comes true with the last frame still counts, and
    // a limit of 0 asks once without playing a frame.
    if (Clock::runTime >= end) throw StepFailed("waited in vain for " + awaited);
    Application::Frame();
  }
}

// The arguments come without the program's name: an option, then the script. The exit code is 0
// when all was played or help was asked for, 1 when a line failed, 2 when nothing could be played.
int Driver::Run(const Game& game, const std::vector<std::string>& arguments) {
  State& state = The();
  state.game = game;
  const bool isOn = arguments.size() == 2 && arguments[0] == "--drive-on";
  if (!isOn && (arguments.size() != 2 || arguments[1] == "--help")) {
    PrintHelp();
    return arguments.size() == 2 ? 0 : 2;
  }
  Log::SetListener(Hear);
  if (!ReadProgress(arguments[1], isOn) || !ReadScript()) return 2;
  const auto next = static_cast<size_t>(state.progress.step);
  // A next line that is a start opens the game itself; otherwise it is opened here, even when the
  // crash was the last line. The added space lets a bare "start" match, but not a longer word that
  // begins with it.
  if (isOn && (next >= state.script.size() || !(state.script[next].text + ' ').starts_with("start "))) {
    try {
      OpenGame(true);
    } catch (const std::exception& failure) {
      return Fail(failure);
    }
  }
  const int code = PlayAll();
  if (state.running) Application::Close();
  Log::SetListener({});
  RemoveOwnFolders();
  return code;
}

}  // namespace Engine
