/*
 * Compares the installed version with the server's, works out which files differ, and has them
 * downloaded and installed. CheckPatcher runs a chain of steps that fill a fresh VersionBrief;
 * Patch works on that brief, so a check must come first. Between the two, and across restarts,
 * progress lives in the patching list and the cache folder. The brief and the cached list of
 * installed files sit in one shared State, and an installation must drop that cached list. When a
 * check or a patch ends with FILE_FAILED, MakeRoom frees what was downloaded, unless it is
 * complete.
 */
#include "assets/patcher/VersionHelper.h"

#include <algorithm>
#include <cstdio>
#include <optional>

#include "assets/http/HttpHelper.h"
#include "assets/loader/ABundlePath.h"
#include "assets/patcher/OnlineAssetMgr.h"
#include "assets/patcher/PatchDownload.h"
#include "assets/patcher/UpdateServer.h"
#include "assets/patcher/VersionFiles.h"
#include "engine/storage/Files.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/AsyncHelper.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/NativeMgr.h"

namespace Nuvor::Framework {
namespace {

using Engine::Files, FirmWare::ULogger;

struct State {
  std::shared_ptr<VersionBrief> brief;
  std::optional<PatchAssets> installed;  // once somebody has asked
};

State& The() {
  // Never deleted, so code that runs while the program shuts down can still use it.
  static auto& state = *new State;
  return state;
}

uint32_t PkgVersionCode() { return Game::NativeMgr::Current().GetAppVersion(); }

// --- What has to be downloaded

// Only versions count: what has another size under the same one is the same.
PatchAssets GetDifferenceInStage(const PatchAssets& from, const PatchAssets& to,
                                 const std::vector<std::string>& names) {
  PatchAssets difference;
  for (const std::string& name : names) {
    // Each name must be in the target list, as its entry is used unchecked; VersionInfo::Read
    // makes sure of that for launcher files. A file at version 3 before and 5 after is taken, one
    // at 5 in both is not.
    const PatchAssetInfo *const before = from.Find(name), &after = *to.Find(name);
    if (!before || before->version != after.version) difference.Set(name, after);
  }
  return difference;
}

int64_t AllFileSize(const PatchAssets& assets, const std::vector<std::string>& excludeFiles) {
  // Wider than the 32-bit sizes it adds, as their sum may pass 4 GB.
  int64_t bytes = 0;
  for (const auto& [name, info] : assets) {
    if (!std::ranges::count(excludeFiles, name)) bytes += info.size;
  }
  return bytes;
}

// What arrived earlier, unless the server has moved on since. Else a list that begins as what is installed.
std::optional<VersionInfo> TakePatching(const VersionInfo& installed, uint32_t latest) {
  std::optional<VersionInfo> patching = VersionFiles::Read(VersionFiles::Patching());
  // The list keeps the installed number while files arrive and has the latest one when all are
  // there. With 10 installed and 13 the latest, a list of 10 or 13 is continued; one of 12 is
  // dropped with its files.
  if (patching && (patching->verCode == installed.verCode || patching->verCode == latest)) return patching;
  // The files go first. If the new list were written before that and the game ended, the next
  // check would accept the list and leave outdated files in the cache, to be installed with the
  // others.
  const bool isNew = Files::Delete(ABundlePath::PatcherCacheFolder()) &&
                     VersionFiles::Write(VersionFiles::Patching(), installed);
  return isNew ? std::optional(installed) : std::nullopt;
}

LocalCode CalDiffVersionInfo(const std::vector<std::string>& excludeFiles, const VersionInfo& installed,
                             const VersionInfo& latest) {
  VersionBrief& brief = *The().brief;
  std::optional<VersionInfo> patching = TakePatching(installed, brief.LatestVersion);
  if (!patching) return LocalCode::FILE_FAILED;
  brief.PatchingInfo = std::move(*patching);
  brief.PatchingInfo.loadSequence = latest.loadSequence;
  // Compared with what is installed, not with what has arrived: a launcher file that waits in the
  // cache still changes at the installation.
  brief.Restart = !GetDifferenceInStage(installed.assets, latest.assets, latest.launcher).Empty();
  if (brief.PatchingInfo.verCode != brief.LatestVersion) {
    // Compared with the patching list, so files that arrived earlier are neither fetched nor
    // counted again.
    brief.PatchingDiff = GetDifferenceInStage(brief.PatchingInfo.assets, latest.assets, latest.assets.Keys());
    brief.PatcherSize = AllFileSize(brief.PatchingDiff, excludeFiles);
    return LocalCode::SUCCESS;
  }
  if (Files::Exists(ABundlePath::PatcherCacheFolder())) return LocalCode::SUCCESS;  // only to be installed
  // All files are in place already and an earlier installation stopped before its lists were done.
  // Finishing that here leaves nothing to download.
  return VersionHelper::Install() ? LocalCode::NO_PATCHER_VALID : LocalCode::FILE_FAILED;
}

// What has arrived would take the room that the player's saves need. Once everything is there, it may be half
// in place already and stays.
void MakeRoom(VersionBrief& brief) {
  brief.lacksRoom = true;
  const std::optional<VersionInfo> patching = VersionFiles::Read(VersionFiles::Patching());
  if (patching && patching->verCode == brief.LatestVersion) return;
  // The list goes before the files. If it outlived them, the next check would count files as
  // arrived that are gone.
  Files::Delete(VersionFiles::Patching());
  Files::Delete(ABundlePath::PatcherCacheFolder());
}

// --- The check

void DownloadList(uint32_t version, const std::string& path, std::optional<VersionInfo>& list,
                  const TaskDone& done) {
  // The list is held by reference, so the caller must keep it alive until done is called.
  // CheckPatcher does so with a shared Lists that its steps hold.
  const auto read = [path, &list, done](LocalCode code) {
    if (code != LocalCode::SUCCESS) return done(code);
    list = VersionFiles::Read(path);
    if (list) return done(code);
    ULogger::Error(0, "下载版本记录文件反序列化失败,文件内容:{0}", Files::Read(path).value_or(""));
    Files::Delete(path);
    done(LocalCode::INVALID_JSON);
  };
  HttpHelper::DownloadFile(UpdateServer::ListOf(version), path, read, &VersionInfo::IsJson);
}

// Which version is installed. A newer package has everything that was ever updated.
std::optional<VersionInfo> ReadInstalled() {
  const std::string path = VersionFiles::Current();
  std::optional<VersionInfo> installed = VersionFiles::Read(path);
  // With 10 installed and a package of 12, the whole folder goes and the caller falls back on 12.
  // Equal numbers keep the folder.
  if (installed && installed->verCode < PkgVersionCode()) {
    ULogger::Warn(0, "当前版本{0}低于底包版本{1},删除Patcher目录并下载底包版本文件", installed->verCode,
                  PkgVersionCode());
    VersionFiles::Discard();
    The().installed.reset();
    return std::nullopt;
  }
  if (installed) return installed;
  if (Files::Exists(path)) {
    ULogger::Warn(0, "当前版本文件损坏,无法反序列化,使用底包版本:{0}", path);
    Files::Delete(path);
  } else {
    ULogger::Log(0, "当前版本记录文件不存在:{0},准备下载底包版本记录文件", path);
  }
  return std::nullopt;
}

}  // namespace

void VersionHelper::PutInOrder() {
  if (!Files::Exists(ABundlePath::PatcherFolder())) return;
  The().installed.reset();
  const std::optional<VersionInfo> installed = ReadInstalled();
  if (!installed) return VersionFiles::Discard();
  const auto patching = VersionFiles::Read(VersionFiles::Patching());
  // A number other than the installed one means that everything had arrived, so the installation
  // is finished here. With the same number the download is still under way and its files stay for
  // the next check. This calls VersionFiles directly, because VersionHelper::Install needs a
  // brief.
  if (patching && patching->verCode != installed->verCode) VersionFiles::Install();
}

void VersionHelper::CheckPatcher(std::function<void(LocalCode, std::shared_ptr<VersionBrief>)> callback) {
  ULogger::Log(0, "开始检查更新:{0}", TimerMgr::RealtimeSinceStartup());
  const auto brief = The().brief = std::make_shared<VersionBrief>();
  struct Lists {
    std::optional<VersionInfo> installed, latest;
  };
  const auto lists = std::make_shared<Lists>();
  const auto isUpToDate = [brief, lists](const TaskDone& done) {
    // One that was withdrawn may leave the server with less than the package has.
    const bool isOlder = brief->LatestVersion < PkgVersionCode();
    // With a package of 12, a latest version of 11 counts as no update, even though the numbers
    // differ.
    if (brief->CurVersion != brief->LatestVersion && !isOlder) return done(LocalCode::SUCCESS);
    ULogger::Log(0, "当前版本{0}与最新版本{1}相同,无需更新", brief->CurVersion, brief->LatestVersion);
    brief->PatchingInfo = *lists->installed;
    done(LocalCode::NO_PATCHER_VALID);
  };
  // The order matters: the installed version is known before the server is asked, and both lists
  // are filled before the last step dereferences them. So a step that reports anything but SUCCESS
  // has to end the chain.
  const TaskList steps{
      [brief, lists](const TaskDone& done) {
        lists->installed = ReadInstalled();
        brief->CurVersion = lists->installed ? lists->installed->verCode : PkgVersionCode();
        done(LocalCode::SUCCESS);
      },
      [brief](const TaskDone& done) { UpdateServer::Ask(brief, done); },
      [brief, lists](const TaskDone& done) {
        if (lists->installed) return done(LocalCode::SUCCESS);
        DownloadList(brief->CurVersion, VersionFiles::Current(), lists->installed, done);
      },
      [brief](const TaskDone& done) { OnlineAssetMgr::InitPatchVersion(brief->CurVersion, done); },
      isUpToDate,
      [brief, lists](const TaskDone& done) {
        DownloadList(brief->LatestVersion, VersionFiles::Latest(), lists->latest, done);
      },
      [lists](const TaskDone& done) {
        done(CalDiffVersionInfo(OnlineAssetMgr::OrderringAssets(), *lists->installed, *lists->latest));
      }};
  AsyncHelper::Waterfall(steps, [brief, callback = std::move(callback)](LocalCode code) {
    ULogger::Log(0, "结束检查更新:时间{0}，code:{1}", TimerMgr::RealtimeSinceStartup(), code);
    if (code == LocalCode::FILE_FAILED) MakeRoom(*brief);
    callback(code, brief);
  });
}

void VersionHelper::Patch(Code callback) {
  ULogger::Log(0, "开始更新:{0}", TimerMgr::RealtimeSinceStartup());
  const auto brief = The().brief;
  const TaskList steps{
      [brief](const TaskDone& done) { OnlineAssetMgr::InitPatchVersion(brief->LatestVersion, done); },
      [brief](const TaskDone& done) {
        PatchDownload::Start(brief, OnlineAssetMgr::OrderringAssets(), done);
      }};
  AsyncHelper::Waterfall(steps, [brief, callback = std::move(callback)](LocalCode code) {
    ULogger::Log(0, "结束更新:{0}", TimerMgr::RealtimeSinceStartup());
    // Installs only after a full download. A refusal here is treated like one during the download,
    // and a restart is asked for only once the new version is in place.
    if (code == LocalCode::SUCCESS && !Install()) code = LocalCode::FILE_FAILED;
    if (code == LocalCode::FILE_FAILED) MakeRoom(*brief);
    if (code == LocalCode::SUCCESS && brief->Restart) code = LocalCode::NEED_RESTART;
    callback(code);
  });
}

bool VersionHelper::Install() {
  ULogger::Dbg(0, "开始将缓存迁移至资源目录:{0}", TimerMgr::RealtimeSinceStartup());
  if (!VersionFiles::Install()) return false;
  VersionBrief& brief = *The().brief;
  brief.CurVersion = brief.LatestVersion;
  brief.CurVersionName = brief.LatestVersionName;
  // The next AssetVersionInfo reads the new list. Pointers it returned earlier are invalid from
  // here on.
  The().installed.reset();
  ULogger::Dbg(0, "迁移完成,当前版本名称:{0}", brief.CurVersionName);
  return true;
}

const std::shared_ptr<VersionBrief>& VersionHelper::Brief() { return The().brief; }

const PatchAssets* VersionHelper::AssetVersionInfo() {
  // A missing list isn't remembered, so it is looked for again at the next call. A damaged one
  // gives an empty list instead of null.
  if (!The().installed && Files::Exists(VersionFiles::Current()))
    The().installed = VersionFiles::Read(VersionFiles::Current()).value_or(VersionInfo()).assets;
  return The().installed ? &*The().installed : nullptr;
}

std::string VersionHelper::SizeFormat(uint64_t size) {
  if (size < 1024) return std::to_string(size) + "B";
  auto number = static_cast<double>(size) / 1024;
  size_t unit = 0;
  // Stops at T, the last letter there is. 1536 bytes give 1.50KB without a turn of the loop;
  // 1048576 bytes start as 1024 K and become 1.00MB after one.
  for (; number >= 1024 && unit < 3; ++unit) number /= 1024;
  char text[32];
  std::snprintf(text, sizeof text, "%.2f%cB", number, "KMGT"[unit]);
  return text;
}

}  // namespace Nuvor::Framework
