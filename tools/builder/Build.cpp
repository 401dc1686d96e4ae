/*
 * Runs the jobs that the steps plan and brings the package folder in line with their results. Run
 * lets the steps fill the plan, and Keep compares each job with its stamp from the last run. The
 * outdated ones go through Make in parallel, then Sweep removes leftovers, and the new stamps are
 * written last. This works because a Job notes the hash of all that it reads and holds its results
 * in memory until it has finished.
 */
#include "builder/Build.h"

#include <filesystem>
#include <fstream>
#include <mutex>
#include <nlohmann/json.hpp>
#include <set>

#include "builder/Parallel.h"
#include "builder/Source.h"
#include "engine/assets/Package.h"
#include "engine/assets/PackageList.h"
#include "engine/base/Log.h"

namespace Builder {

namespace fs = std::filesystem;
using Engine::Log, Engine::Package;

namespace {

// What the last run knew about one job: its files with the hashes of what was in them.
struct Stamp {
  uint64_t code = 0;
  std::map<std::string, uint64_t> reads;
  std::map<std::string, uint64_t> writes;  // below the package folder
};

// The json library finds this function and the next by their names, so these must stay. A missing
// key makes at() throw, which ReadStamps takes as having no stamps.
void to_json(nlohmann::json& json, const Stamp& stamp) {
  json = {{"code", stamp.code}, {"reads", stamp.reads}, {"writes", stamp.writes}};
}

void from_json(const nlohmann::json& json, Stamp& stamp) {
  json.at("code").get_to(stamp.code);
  json.at("reads").get_to(stamp.reads);
  json.at("writes").get_to(stamp.writes);
}

std::map<std::string, Stamp> ReadStamps(const fs::path& file) {
  // A missing file lands in the handler too, as parsing an empty stream throws.
  try {
    return nlohmann::json::parse(std::ifstream(file));
  } catch (const nlohmann::json::exception&) {
    return {};  // nothing built yet, or cut off while it was written: everything is made anew
  }
}

}  // namespace

std::string Job::Read(const std::string& file) {
  std::string bytes = source.Read(file);
  // Hashes the very bytes that the job gets, for Keep to compare in the next run.
  reads[file] = Hash(bytes);
  return bytes;
}

std::vector<std::string> Job::Files(const std::string& folder, std::string_view ending) {
  const std::string pattern = folder + "*" + std::string(ending);
  reads[pattern] = source.HashOf(pattern);
  return source.Files(folder, ending);
}

void Job::Write(std::string path, std::string bytes) {
  if (!writes.emplace(std::move(path), std::move(bytes)).second) throw BuildError("writes a file twice");
}

std::vector<std::string> Plan::Files(const std::string& folder, std::string_view ending) const {
  return source.Files(folder, ending);
}

void Plan::Add(std::string name, std::function<void(Job&)> make, std::source_location code) {
  // The compiler names sources from the project's root, where the tool runs.
  const fs::path folder = fs::absolute(code.file_name()).parent_path();
  entries.push_back({std::move(name), std::move(make), folder.string() + "/"});
}

// Good for one run: the sources remember hashes, so a second Run would not see files changed
// since.
class BuildRun {
 public:
  explicit BuildRun(const Folders& folders)
      : folders(folders),
        source(folders.content),
        package(folders.package),
        plan(source),
        old(ReadStamps(folders.stamp)) {}

  BuildResult Run(const std::vector<Step>& steps) {
    for (const Step& step : steps) step(plan);
    // Pointers into the plan's entries stay valid, as no step adds any after this point.
    std::vector<const Plan::Entry*> outdated;
    for (const Plan::Entry& entry : plan.entries) {
      if (!Keep(entry)) outdated.push_back(&entry);
    }
    // Make catches a job's exceptions itself, so one failure stops neither the other jobs nor
    // Sweep.
    InParallel(outdated.size(), [&](size_t index) { Make(*outdated[index]); });
    Sweep();
    WriteFile(folders.stamp, nlohmann::json(stamps).dump(1));
    return result;
  }

 private:
  // Hash of the sources beside the one that planned the job.
  uint64_t CodeOf(const Plan::Entry& entry) {
    // First the names, then each content, so that added, removed, renamed and edited sources all
    // change the result. The folder is absolute and therefore takes the place of the content
    // folder when Source joins the two.
    uint64_t hash = source.HashOf(entry.codeFolder + "*");
    for (const std::string& file : source.Files(entry.codeFolder, "")) hash = hash * 31 + source.HashOf(file);
    return hash;
  }

  bool Keep(const Plan::Entry& entry) {
    const auto found = old.find(entry.name);
    if (found == old.end() || found->second.code != CodeOf(entry)) return false;
    const Stamp& stamp = found->second;
    for (const auto& [file, hash] : stamp.reads) {
      if (source.HashOf(file) != hash) return false;
    }
    for (const auto& [path, hash] : stamp.writes) {
      if (package.HashOf(path) != hash) return false;  // missing or damaged
    }
    // Reached only when everything matched, so an outdated job leaves no trace here. No lock is
    // needed, since Run calls Keep before any thread starts. Kept jobs thereby own their names
    // before new ones claim theirs.
    for (const auto& [path, hash] : stamp.writes) owners[Package::NameOf(path)] = {path, entry.name};
    stamps[entry.name] = stamp;
    ++result.kept;
    return true;
  }

  void Make(const Plan::Entry& entry) {
    try {
      Job job(source);
      entry.make(job);
      // Claimed before anything is written, so that a job whose name is taken can't overwrite the
      // owner's file.
      Claim(entry.name, job);
      Stamp stamp{CodeOf(entry), std::move(job.reads), {}};
      for (const auto& [path, bytes] : job.writes) {
        WriteFile(folders.package / path, bytes);
        stamp.writes[path] = Hash(bytes);
      }
      // Taken only now, so that jobs compute and write side by side.
      const std::lock_guard lock(mutex);
      stamps[entry.name] = std::move(stamp);
      ++result.made;
    } catch (const std::exception& error) {
      Log::Error("{0}: {1}", entry.name, error.what());
      const std::lock_guard lock(mutex);
      failed.insert(entry.name);
      ++result.failed;
    }
  }

  void Claim(const std::string& name, const Job& job) {
    const std::lock_guard lock(mutex);
    for (const auto& [path, bytes] : job.writes) {
      // Compares the names by which the game finds files, not the paths. Two files of the same job
      // can clash here as well.
      const auto [owner, isFree] = owners.try_emplace(Package::NameOf(path), Owner{path, name});
      if (isFree) continue;
      throw BuildError("the game can't tell " + path + " from " + owner->second.path + " (made from " +
                       owner->second.job + ")");
    }
  }

  // Removes what no job makes any more; a failed one's files of earlier stay.
  void Sweep() {
    Engine::PackageList wanted;
    for (const auto& [name, stamp] : stamps) wanted.hashes.insert(stamp.writes.begin(), stamp.writes.end());
    for (const std::string& name : failed) {
      for (const auto& [path, hash] : old[name].writes) {
        // An earlier file is kept only if its game name has not been claimed in this run.
        if (!owners.contains(Package::NameOf(path))) wanted.hashes.emplace(path, hash);
      }
      // With this code the stamp counts as outdated, so the job is tried again next time, even
      // with unchanged input. The rest of the stamp stays, so that its files are still known after
      // several failures in a row.
      old[name].code = 0;
      stamps[name] = old[name];
    }
    WriteFile(folders.package / wanted.fileName, wanted.ToText());
    std::vector<fs::path> emptied;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folders.package)) {
      const std::string path = entry.path().lexically_relative(folders.package).generic_string();
      if (entry.is_directory()) {
        emptied.push_back(entry.path());
      } else if (path != wanted.fileName && !wanted.hashes.contains(path)) {
        fs::remove(entry.path());
      }
    }
    // A folder is listed before those inside it, so going backwards empties the inner ones first:
    // "UI/View" is removed before "UI" is looked at.
    for (auto folder = emptied.rbegin(); folder != emptied.rend(); ++folder) {
      if (fs::is_empty(*folder)) fs::remove(*folder);
    }
  }

  struct Owner {
    std::string path, job;
  };

  // Only a reference: the caller's folders must outlive the run. The sources stand before plan,
  // which refers to one of them and is constructed after it.
  const Folders& folders;
  Source source, package;
  Plan plan;
  std::map<std::string, Stamp> old;

  std::mutex mutex;  // guards all below
  std::map<std::string, Stamp> stamps;
  std::map<std::string, Owner> owners;  // by game name
  std::set<std::string> failed;
  BuildResult result;
};

BuildResult BuildPackage(const Folders& folders, const std::vector<Step>& steps) {
  return BuildRun(folders).Run(steps);
}

}  // namespace Builder
