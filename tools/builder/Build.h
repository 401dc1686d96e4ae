#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <source_location>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

// Makes the package folder that the game plays from out of the content folder that authors edit.
//
// A step is a function that looks at the content and plans jobs, each of which makes one or a few files:
//
//   void PlanSounds(Plan& plan) {
//     for (const std::string& file : plan.Files("sound", ".txt")) {
//       plan.Add(file, [file](Job& job) {
//         job.Write("Sound/" + Stem(file) + ".ogg", Render(job.Read(file)));
//       });
//     }
//   }
//
// Put it into a folder of its own below tools/builder and add it to the list in Steps.cpp. Jobs run in
// parallel. One runs again only when a file that it read, the code in its folder or its result has changed,
// so all that a job uses must come from Read and Files, and equal input must give equal bytes.
namespace Builder {

// A file that can't be used; the message says which and why.
class BuildError : public std::runtime_error {
  using runtime_error::runtime_error;
};

class Source;

// What a job may do while it runs. Failures are thrown as BuildError.
class Job {
 public:
  // Whole content of a file: relative to the content folder, or absolute (fonts of the system).
  std::string Read(const std::string& file);

  // All files below a folder with this ending, every file when it is empty; relative to the content folder
  // and sorted. New and vanished files run the job again.
  std::vector<std::string> Files(const std::string& folder, std::string_view ending = "");

  // Adds a file to the package, for example "UI/View/UIHostView.xml".
  void Write(std::string path, std::string bytes);

 private:
  friend class BuildRun;
  explicit Job(Source& source) : source(source) {}

  Source& source;
  std::map<std::string, uint64_t> reads;  // file, or pattern like "sound/*.txt", to the hash of what it held
  std::map<std::string, std::string> writes;  // package path to bytes
};

class Plan {
 public:
  std::vector<std::string> Files(const std::string& folder, std::string_view ending = "") const;

  // The name stands in messages and must be unique. Jobs start in the order of adding: long ones first.
  void Add(std::string name, std::function<void(Job&)> make,
           std::source_location code = std::source_location::current());

 private:
  friend class BuildRun;
  explicit Plan(Source& source) : source(source) {}

  struct Entry {
    std::string name;
    std::function<void(Job&)> make;
    std::string codeFolder;
  };
  Source& source;
  std::vector<Entry> entries;
};

using Step = std::function<void(Plan&)>;

// All steps of the game's package.
std::vector<Step> Steps();

struct Folders {
  std::filesystem::path content, package;
  std::filesystem::path stamp;  // file that remembers what the last run made from what
};

struct BuildResult {
  int made = 0, kept = 0, failed = 0;  // jobs
};

// Brings the package up to date and removes files that nothing makes any more. The game finds files without
// regard to case and ending, so a job whose file would be confused with another one's fails. Failures are
// logged; the files that a failed job made earlier stay.
BuildResult BuildPackage(const Folders& folders, const std::vector<Step>& steps);

}  // namespace Builder
