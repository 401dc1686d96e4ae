/*
 * Runs text commands for developers. HandleCommand cuts the text into lines, and Run splits each
 * into words, finds the first in the commands table and calls its function with all the words. The
 * functions read their arguments through WordAt and NumberAt, which throw std::invalid_argument;
 * unless a function catches it, that ends the whole HandleCommand call. Some commands only check
 * their arguments and explain why they change nothing.
 */
#include "developer/GMParser.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "assets/loader/InstancePool.h"
#include "assets/loader/LoaderMgr.h"
#include "engine/app/Application.h"
#include "engine/app/Facts.h"
#include "engine/app/Window.h"
#include "engine/base/AttributeValue.h"
#include "engine/scene/Scene.h"
#include "foundation/containers/PoolStatistic.h"
#include "foundation/ext/SystemExtensions.h"
#include "foundation/log/ULogger.h"
#include "foundation/systems/ControllerManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Format, FirmWare::ULogger, Framework::LoaderMgr;
using Words = std::vector<std::string_view>;  // the first one is the command's name

// Place 0 is the command's name, so arguments start at 1. The message uses words[0], so the list
// must not be empty; Run sees to that.
std::string_view WordAt(const Words& words, size_t place) {
  if (place < words.size()) return words[place];
  throw std::invalid_argument(Format("{0} needs more arguments", words[0]));
}

template <class T = int32_t>
T NumberAt(const Words& words, size_t place) {
  // WordAt throws first when the word is missing, so the message below can quote words[place].
  T number{};
  if (Engine::ReadAttribute(WordAt(words, place), number)) return number;
  throw std::invalid_argument(Format("{0} takes a number, not \"{1}\"", words[0], words[place]));
}

// --- The engine

std::string SetScreen(const Words& words) {
  const int32_t width = NumberAt(words, 1), height = NumberAt(words, 2);
  constexpr int32_t largest = 8192;
  // The smaller side checks the lower bound and the larger one the upper, so 0 x 600 and 9000 x
  // 600 are both refused while 8192 x 1 passes.
  if (std::min(width, height) <= 0 || std::max(width, height) > largest) return "No screen is so large";
  Engine::Window::Resize(width, height);
  return Format("{0} x {1}", width, height);
}

std::string SetFrame(const Words& words) {
  const int32_t frames = NumberAt(words, 1);
  if (frames <= 0) return "Frames must pass";
  Engine::Application::SetFrameRate(frames);
  return "设置帧率成功";
}

std::string SetLogLevel(const Words& words) {
  const int32_t level = NumberAt(words, 1);
  // A number out of range is moved to the nearest end instead of refused, and the answer shows the
  // level really set.
  ULogger::LogLv = static_cast<ULogger::LogLevel>(std::clamp(
      level, static_cast<int32_t>(ULogger::LogLevel::NONE), static_cast<int32_t>(ULogger::LogLevel::DEBUG)));
  return Format("The log shows level {0} and below", ULogger::LogLv.load());
}

std::string TellMemory(const Words&) {
  // Widened to 64 bits before the shift turns megabytes into bytes: 4096 << 20 is 4,294,967,296,
  // one more than 32 bits can hold.
  const auto used = static_cast<uint64_t>(Engine::Facts::UsedMegabytes());
  return Format("GCInfo:{0}", Framework::SystemExtensions::ToSizeString(used << 20));
}

// --- The scene

std::string Switch(const Words& words, bool isOn) {
  std::string answer;
  // Each word after the name is a node of its own, and one that isn't found doesn't stop the rest.
  // Without names the answer stays empty, and HandleCommand leaves it out.
  for (size_t i = 1; i < words.size(); ++i) {
    const auto node = Engine::Scene::FindAnywhereInAll(words[i]);
    if (node) node->SetActive(isOn);
    answer += Format("{0}{1}: {2}", i == 1 ? "" : "\n", words[i], !node ? "not found" : isOn ? "on" : "off");
  }
  return answer;
}
std::string CloseNode(const Words& words) { return Switch(words, false); }
std::string OpenNode(const Words& words) { return Switch(words, true); }

std::string OpenView(const Words& words) {
  int32_t number = 0;
  // The size is tested first, so words[1] is read only if it exists. A bad number gets an answer
  // here, not an exception, so the lines after it still run.
  if (words.size() < 2 || !Engine::ReadAttribute(words[1], number)) return "A system goes by its number";
  const auto system = static_cast<SystemEntry>(number);
  // Any integer can be cast to the enum, so the number must be known to the manager before it is
  // opened.
  if (!ControllerManager::IsRegistered(system)) return Format("There is no system {0}", number);
  ControllerManager::OpenSystem(system);
  return Format("{0} is open", system);
}

// --- What the loader holds

std::string UnloadBundle(const Words& words) {
  LoaderMgr::ReleaseAsset(std::string(WordAt(words, 1)));
  return Format("{0} has one user less", words[1]);
}

// Serves two commands, "assetclear" and "unloadunused".
std::string ClearAssets(const Words&) {
  LoaderMgr::ClearCache(LoaderMgr::ClearFlag::All);
  return "What nobody uses is gone";
}

std::string PrintAssetRef(const Words& words) {
  const std::string held = LoaderMgr::PrintAssetRefCount(NumberAt(words, 1));
  return held.empty() ? "Nothing is held" : held;
}

std::string PrintPool(const Words&) {
  Framework::PoolStatistic::PrintStatistic();
  Framework::InstancePool::PrintPoolUsageStatistics();
  return "The log tells what the pools hold, from level 3";
}

// --- Known, and without effect

std::string AddItem(const Words& words) {
  // Both numbers are still required and checked, though nothing is added to the bag.
  const auto id = NumberAt<uint32_t>(words, 1), count = NumberAt<uint32_t>(words, 2);
  return Format("添加道具：{0}数量：{1}", id, count) + " (only the developer panel grants it)";
}

std::string LocalMove(const Words& words) {
  try {
    // The numbers are read only to check them. A bad one is caught below, logged and answered, so
    // unlike with other commands the following lines go on.
    NumberAt<float>(words, 1), NumberAt<float>(words, 2);
    if (words.size() > 3) NumberAt(words, 3);
    return "There is nobody to move";
  } catch (const std::invalid_argument& problem) {
    ULogger::Error(0, problem.what());
    return problem.what();
  }
}

std::string EnterCopy(const Words& words) {
  // Checks up to three arguments and ignores more. None is required: "entercopy" alone gets the
  // usage text, but a word that is no number throws.
  for (size_t i = 1; i < std::min<size_t>(words.size(), 4); ++i) NumberAt<float>(words, i);
  return "entercopy [场景ID] [位置X] [位置Z]";
}

std::string RefuseMonitor(const Words&) {
  constexpr const char* why = "Release模式下不能开启UI调试相关功能";
  ULogger::Error(0, why);
  return why;
}

std::string SetQuality(const Words& words) {
  // Read only for the exception it throws when the number is missing or wrong.
  NumberAt(words, 1);
  return "There is only one quality, the best";
}

struct Command {
  std::string_view name;
  std::string (*run)(const Words& words);
};

// Names must be in lower case here, because Run lowers the typed word before it compares.
constexpr Command commands[] = {
    {"setscreen", SetScreen},
    {"nav",
     [](const Words&) { return std::string("Routes are made with the package: there is nothing to scan"); }},
    {"move", LocalMove},
    {"uimonitor", RefuseMonitor},
    {"unloadbundle", UnloadBundle},
    {"assetclear", ClearAssets},
    {"setframe", SetFrame},
    {"closenode", CloseNode},
    {"opennode", OpenNode},
    {"add", AddItem},
    {"openview", OpenView},
    {"printassetref", PrintAssetRef},
    {"gccollect",
     [](const Words&) { return std::string("Memory is given back at once: there is nothing to collect"); }},
    {"printpool", PrintPool},
    {"playanim", [](const Words&) { return std::string("Clips play by themselves"); }},
    {"quality", SetQuality},
    {"loglevel", SetLogLevel},
    {"gcinfo", TellMemory},
    {"entercopy", EnterCopy},
    {"unloadunused", ClearAssets},
    {"bubbleword", [](const Words&) { return std::string("Nobody says anything"); }},
};

std::string Run(std::string_view line) {
  Words words;
  // The words are views into the line, so they hold only as long as the caller's text does.
  for (std::string_view rest = line; !rest.empty();) words.push_back(Engine::TakePart(rest, ' '));
  if (words.empty()) return {};
  // Drops every "#" in front: "##SetFrame" leaves "SetFrame". For a word of nothing but "#" the
  // search gives npos, which min turns into the word's length, so substr returns empty text
  // instead of throwing.
  std::string name(words[0].substr(std::min(words[0].find_first_not_of('#'), words[0].size())));
  // Only A to Z change, by the distance of 32 between the cases in ASCII; other bytes stay.
  // Arguments keep their case, since only this copy of the name is lowered.
  std::ranges::transform(name, name.begin(), [](char letter) {
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 32) : letter;
  });
  const auto command = std::ranges::find(commands, name, &Command::name);
  return command == std::end(commands) ? GMParser::SendCommendToServer(line) : command->run(words);
}

}  // namespace

// Answers are logged one by one and returned together. When a command throws, the answers gathered
// so far aren't returned, but they are in the log already.
std::string GMParser::HandleCommand(std::string_view values) {
  std::string answers;
  while (!values.empty()) {
    const std::string answer = Run(Engine::TakePart(values, '\n'));
    // An empty line has an empty answer and is passed over, so it leaves no gap in the text.
    if (answer.empty()) continue;
    ULogger::Dbg(0, answer);
    answers += (answers.empty() ? "" : "\n") + answer;
  }
  return answers;
}

std::string GMParser::SendCommendToServer(std::string_view value) {
  return Format("There is no command \"{0}\"", value);
}

}  // namespace Nuvor::Game
