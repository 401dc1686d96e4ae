/*
 * Keeps a table of functions under joined names such as "Shop.buy", which Answer fills and Call
 * looks up and runs. The table has no lock, so its users belong on one thread.
 */
#include "engine/app/NativeCalls.h"

#include <unordered_map>

#include "engine/base/Guard.h"

namespace Engine {
namespace {

std::unordered_map<std::string, NativeCalls::Method>& StandIns() {
  // Made at first use and never destroyed, so code that runs while the program exits can still
  // reach it.
  static auto& standIns = *new std::unordered_map<std::string, NativeCalls::Method>;
  return standIns;
}

}  // namespace

void NativeCalls::Answer(const std::string& className, const std::string& method, Method standIn) {
  StandIns()[className + "." + method] = std::move(standIn);
}

Json NativeCalls::Call(const std::string& className, const std::string& method, const Json::List& arguments) {
  const std::string name = className + "." + method;
  const auto found = StandIns().find(name);
  if (found == StandIns().end()) {
    Log::Error("nobody answers {0}", name);
    return {};
  }
  Json result;
  const Method standIn = found->second;  // it may be replaced meanwhile
  Guarded([&] { result = standIn(arguments); }, [&] { return name; });
  return result;
}

void NativeCalls::Clear() { StandIns().clear(); }

}  // namespace Engine
