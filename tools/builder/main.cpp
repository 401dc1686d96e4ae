#include <chrono>
#include <fstream>
#include <string>

#include "builder/Build.h"
#include "builder/Source.h"
#include "builder/tables/Tables.h"
#include "engine/base/Log.h"

using namespace Builder;

namespace {

int Build() {
  const auto start = std::chrono::steady_clock::now();
  const BuildResult result = BuildPackage({"content", "package", "build/content.json"}, Steps());
  const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
  Engine::Log::Information("{0} made, {1} unchanged, {2} failed in {3:F1} s", result.made, result.kept,
                           result.failed, seconds.count());
  return result.failed == 0 ? 0 : 1;
}

// Brings the table files into one form, so that changes show only what changed.
int Format() {
  for (const auto& file : std::filesystem::directory_iterator("content/tables")) {
    if (file.path().extension() != ".csv") continue;
    const std::string before = ReadFile(file), after = NormalForm(file.path().stem(), before);
    if (after == before) continue;
    std::ofstream(file.path(), std::ios::binary) << after;
    Engine::Log::Information("formatted {0}", file.path().string());
  }
  return 0;
}

}  // namespace

int main(int count, char** arguments) {
  const std::string command = count == 2 ? arguments[1] : "";
  if (command == "build") return Build();
  if (command == "format") return Format();
  Engine::Log::Error("usage: tools/content build | format");
  return 2;
}
