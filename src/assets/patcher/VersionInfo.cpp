/*
 * Turns the text of a version list into a VersionInfo, and refuses whatever the update code
 * couldn't work with, so that callers get a usable list or none.
 */
#include "assets/patcher/VersionInfo.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/storage/Files.h"

namespace Nuvor::Framework {
namespace {

// The lists of versions lie beside the files, and belong to nobody else.
bool IsAssetName(const std::string& name) {
  return Engine::Files::IsSafeName(name) && !name.starts_with("version/");
}

}  // namespace

bool VersionInfo::IsJson(const std::string& text) {
  try {
    return !Engine::Json::Parse(text).Empty();
  } catch (const Engine::ReadError&) {
    return false;
  }
}

std::optional<VersionInfo> VersionInfo::Read(std::string_view json) {
  try {
    const Engine::Json read = Engine::Json::Parse(json);
    // Without this check, a list that lacks them could pass as version 0 or as a version without
    // files.
    for (const char* member : {"verCode", "assets"}) {
      if (read[member].Empty()) return std::nullopt;
    }
    const auto info = Engine::ReadJson<VersionInfo>(read);
    const auto isListed = [&](const std::string& name) { return info.assets.Contains(name); };
    const auto isSound = [](const auto& entry) { return IsAssetName(entry.first); };
    // Launcher files must be listed among the assets, because the comparison of versions looks
    // each of them up there without a check.
    if (!std::ranges::all_of(info.launcher, isListed) ||
        !std::all_of(info.assets.begin(), info.assets.end(), isSound))
      return std::nullopt;
    return info;
  } catch (const Engine::ReadError&) {
    return std::nullopt;
  }
}

}  // namespace Nuvor::Framework
