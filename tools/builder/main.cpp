#include <chrono>
#include <cstring>

#include "builder/Build.h"
#include "engine/base/Log.h"

using namespace Builder;

int main(int count, char** arguments) {
  if (count != 2 || std::strcmp(arguments[1], "build") != 0) {
    Engine::Log::Error("usage: tools/content build");
    return 2;
  }
  const auto start = std::chrono::steady_clock::now();
  const BuildResult result = BuildPackage({"content", "package", "build/content.json"}, Steps());
  const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
  Engine::Log::Information("{0} made, {1} unchanged, {2} failed in {3:F1} s", result.made, result.kept,
                           result.failed, seconds.count());
  return result.failed == 0 ? 0 : 1;
}
