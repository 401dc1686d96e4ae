/*
 * Turns the difference between two versions into tasks, one for each file, and runs them group by
 * group: side by side within a group, while the next group waits. The tasks share the brief, which
 * holds the list being built and the sizes of the download. That list is written to the disk after
 * each file.
 */
#include "assets/patcher/PatchDownload.h"

#include <algorithm>

#include "assets/http/ConnectionSetting.h"
#include "assets/http/HttpHelper.h"
#include "assets/loader/ABundlePath.h"
#include "assets/patcher/UpdateServer.h"
#include "assets/patcher/VersionFiles.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using BriefHold = std::shared_ptr<VersionBrief>;

// A crash loses at most the files whose arrival wasn't noted.
LocalCode Note(VersionBrief& brief) {
  return VersionFiles::Write(VersionFiles::Patching(), brief.PatchingInfo) ? LocalCode::SUCCESS
                                                                           : LocalCode::FILE_FAILED;
}

LocalCode NoteArrival(VersionBrief& brief, const std::string& name, const PatchAssetInfo& info) {
  // The entry is in memory before the disk is tried. A failed write gives FILE_FAILED, even though
  // the file itself has arrived.
  brief.PatchingInfo.assets.Set(name, info);
  return Note(brief);
}

void Download(const BriefHold& brief, const std::string& name, const PatchAssetInfo& info,
              const TaskDone& done) {
  const auto finish = [=](LocalCode code) {
    // Taken out whatever the result, and before the size goes into `_DownSize_`, so that no file
    // stands in both.
    brief->singleDownloadSizes.Remove(name);
    if (code == LocalCode::SUCCESS) {
      code = NoteArrival(*brief, name, info);
      brief->_DownSize_ += info.size;
    }
    done(code);
  };
  const auto isWhole = [size = info.size](const std::string& bytes) { return bytes.size() == size; };
  // This stores what DownloadFile returns, so it relies on `finish` being called later; otherwise
  // Remove would come before Set.
  brief->singleDownloadSizes.Set(
      name, HttpHelper::DownloadFile(UpdateServer::AddressOf(name, info),
                                     ABundlePath::PatcherCacheFolder() + "/" + name, finish, isWhole));
}

void Leave(const BriefHold& brief, const std::string& name, const PatchAssetInfo& info,
           const TaskDone& done) {
  // Answers on a later tick, not from inside the call. Nothing is added to `_DownSize_`, as
  // nothing was downloaded.
  TimerMgr::StartFrameTick(1, [=](TickInfoBase&) { done(NoteArrival(*brief, name, info)); });
}

}  // namespace

void PatchDownload::Start(BriefHold brief, std::vector<std::string> excludeFiles, TaskDone callback) {
  // With 4, ten files make groups of 4, 4 and 2. Zero or less gives 0, which `count` never equals
  // after a file, so all files form one group.
  const auto groupSize = static_cast<size_t>(std::max(0, ConnectionSetting::Instance().patcherParl));
  TaskList groups, group;
  size_t count = 0;
  const auto close = [&] {
    if (count == 0) return;
    // The task takes a copy of the group, which can then be emptied for the next files.
    groups.Add([group](const TaskDone& done) { AsyncHelper::Parallel(group, done, false); });
    group = TaskList();
    count = 0;
  };
  for (const auto& [name, info] : brief->PatchingDiff) {
    const bool isLater = std::ranges::count(excludeFiles, name) > 0;
    group.Add([=, name = name, info = info](const TaskDone& done) {
      isLater ? Leave(brief, name, info, done) : Download(brief, name, info, done);
    });
    if (++count == groupSize) close();
  }
  close();
  const auto finish = [brief, callback = std::move(callback)](LocalCode code) {
    // After a failure the old version number stays, beside the files noted so far.
    if (code != LocalCode::SUCCESS) return callback(code);
    brief->PatchingInfo.verCode = brief->LatestVersion;
    callback(Note(*brief));
  };
  AsyncHelper::Waterfall(groups, finish, false);
}

}  // namespace Nuvor::Framework
