#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Record.h"

namespace Nuvor::Framework {

// One file of a version.
struct PatchAssetInfo {
  uint32_t version = 0;  // in which it changed last; it lies in the server's folder of that name
  uint32_t size = 0;     // bytes

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"version", 1, &PatchAssetInfo::version},
                             Engine::Field{"size", 2, &PatchAssetInfo::size});
  }
};

using PatchAssets = Engine::OrderedMap<std::string, PatchAssetInfo>;

// All files of a version, as the server lists them. `tools/content pack` writes it.
struct VersionInfo {
  uint32_t verCode = 0;
  std::vector<std::string> launcher;      // files whose change needs a restart
  PatchAssets assets;                     // by path; they are downloaded in this order
  std::vector<std::string> loadSequence;  // for whoever starts the game

  // Whether a text is JSON at all: the login page of a public network isn't.
  static bool IsJson(const std::string& text);
  // None when it isn't such a list, or names files that would leave their folder.
  static std::optional<VersionInfo> Read(std::string_view json);

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"verCode", 1, &VersionInfo::verCode},
                             Engine::Field{"launcher", 2, &VersionInfo::launcher},
                             Engine::Field{"assets", 3, &VersionInfo::assets},
                             Engine::Field{"loadSequence", 4, &VersionInfo::loadSequence});
  }
};

// What the server answers to the question for updates.
struct VersionReply {
  int32_t errcode = 0;       // 0, or why it refuses
  std::string exten;         // a PackageWebConfig as text
  int32_t patchFrom = 0;     // packages below can't be updated any more
  std::string downloadRoot;  // where all files are; empty: where this reply came from
  uint32_t latest = 0;
  bool force = false;  // the player can't do without
  std::string currentName, latestName;

  static constexpr auto Fields() {
    return Engine::FieldList(
        Engine::Field{"errcode", 1, &VersionReply::errcode}, Engine::Field{"exten", 2, &VersionReply::exten},
        Engine::Field{"patchFrom", 3, &VersionReply::patchFrom},
        Engine::Field{"downloadRoot", 4, &VersionReply::downloadRoot},
        Engine::Field{"latest", 5, &VersionReply::latest}, Engine::Field{"force", 6, &VersionReply::force},
        Engine::Field{"currentName", 7, &VersionReply::currentName},
        Engine::Field{"latestName", 8, &VersionReply::latestName});
  }
};

// What came of one look for updates.
struct VersionBrief {
  int64_t _DownSize_ = 0;  // bytes of the files that have arrived whole
  uint32_t CurVersion = 0, LatestVersion = 0;
  std::string CurVersionName, LatestVersionName;
  bool Force = false;
  PatchAssets PatchingDiff;  // to be downloaded
  VersionInfo PatchingInfo;  // what is installed, and what has arrived since
  bool Restart = false;
  int64_t PatcherSize = 0;  // bytes to be downloaded before play
  bool lacksRoom = false;   // the disk refused what arrived
  std::string ExpandField;
  Engine::OrderedMap<std::string, std::function<int64_t()>> singleDownloadSizes;  // of files on their way

  int64_t batchDownLoadedSize() const {
    int64_t bytes = 0;
    for (const auto& [name, received] : singleDownloadSizes) bytes += received();
    return bytes;
  }
  int64_t DownSize() const { return _DownSize_ + batchDownLoadedSize(); }
};

}  // namespace Nuvor::Framework
