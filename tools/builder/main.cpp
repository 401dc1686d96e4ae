/*
 * Runs one of the commands build, format, check and pack and turns its outcome into the exit code:
 * 0 for success, 1 for failure, 2 for a call it doesn't understand. Building and packing are left
 * to other functions; Format rewrites the sources in place through FormatFiles, and Check collects
 * Problems from several checks before it prints them. The fixed paths are relative, so the working
 * folder must be the one that holds "content".
 */
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <string>

#include "builder/Build.h"
#include "builder/Source.h"
#include "builder/check/Content.h"
#include "builder/dialogues/Words.h"
#include "builder/pack/Pack.h"
#include "builder/tables/Tables.h"
#include "core/Entry.h"
#include "core/Features.h"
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

// Every file below the folder with that ending, in the form that `change` gives it.
bool FormatFiles(const char* folder, const char* ending,
                 const std::function<std::string(const std::filesystem::path&, std::string_view)>& change) {
  bool isRight = true;
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
    if (file.path().extension() != ending) continue;
    // Inside the loop, so a BuildError in one file is logged and the others still get their turn;
    // isRight keeps the failure for the exit code.
    try {
      const std::string before = ReadFile(file), after = change(file, before);
      // Files already in form aren't written again, which leaves their times alone.
      if (after == before) continue;
      WriteFile(file, after);
      Engine::Log::Information("formatted {0}", file.path().string());
    } catch (const BuildError& error) {
      Engine::Log::Error("{0}: {1}", file.path().string(), error.what());
      isRight = false;
    }
  }
  return isRight;
}

// Brings the tables into one form, so that changes show only what changed, and shows in dialogues what is
// said.
int Format() {
  std::vector<std::string> files;
  for (const auto& file : std::filesystem::directory_iterator("content/texts")) files.push_back(file.path());
  Problems problems;
  // Read before the dialogues are formatted, as the function given to FormatFiles for them looks
  // up words here.
  const Texts texts = ReadTexts(
      files, [](const std::string& file) { return ReadFile(file); }, problems);
  const bool tables = FormatFiles("content/tables", ".csv", [](const auto& file, std::string_view text) {
    return NormalForm(file.stem(), text);
  });
  // Kept apart from the && below, which would skip the dialogues after a failure in the tables.
  const bool dialogues = FormatFiles("content/dialogues", ".txt", [&](const auto&, std::string_view text) {
    return WithWords(text, texts);
  });
  return tables && dialogues ? 0 : 1;
}

// Looks for faults that the build can't see, in the content and the package made from it.
int Check(const std::filesystem::path& folder) {
  Problems problems;
  // "content" gives "content/../package", the package beside the folder.
  const Content content = ReadContent(folder, folder / "../package", problems);
  Nuvor::Game::Features::RegisterControllers();
  CheckAll(content, problems);
  CheckNodes(content, problems);
  CheckLessons(content, problems);
  for (const std::string& line : problems.Lines()) std::printf("%s\n", line.c_str());
  std::printf("%zu problems\n", problems.Lines().size());
  return problems.Empty() ? 0 : 1;
}

// What players and web servers get.
int PackFor(const std::string& folder, const std::string& package) {
  try {
    std::printf("%s holds version %u\n", folder.c_str(), Pack(package, folder));
    return 0;
  } catch (const std::exception& error) {
    Engine::Log::Error("{0}", error.what());
    return 1;
  }
}

}  // namespace

int main(int count, char** arguments) {
  // Comes before the choice of command, so that each of them runs with the classes registered.
  Nuvor::Game::Entry::RegisterClasses();
  const std::string command = count > 1 ? arguments[1] : "";
  if (command == "build" && count == 2) return Build();
  if (command == "format" && count == 2) return Format();
  // The program's name counts too: "check" alone makes 2, with a folder 3.
  if (command == "check" && count <= 3) return Check(count == 3 ? arguments[2] : "content");
  if (command == "pack" && count <= 4) {
    return PackFor(count > 2 ? arguments[2] : "published", count > 3 ? arguments[3] : "package");
  }
  Engine::Log::Error("usage: tools/content build | format | check [FOLDER] | pack [FOLDER [PACKAGE]]");
  return 2;
}
