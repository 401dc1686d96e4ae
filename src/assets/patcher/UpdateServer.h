#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "assets/patcher/VersionInfo.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Whoever hands out updates: its address stands in PackageSetting.
class UpdateServer {
 public:
  // Whether the package names one.
  static bool IsKnown();

  // Asks for the newest version and notes the answer. PKG_OUT_OF_DATE: this package can't be updated any
  // more.
  static void Ask(std::shared_ptr<VersionBrief> brief, std::function<void(LocalCode)> done);

  // Where it has the list of a version, the list of what that version fetches later, and a file. Known once
  // it has answered.
  static std::string ListOf(uint32_t version);
  static std::string OnlineListOf(uint32_t version);
  static std::string AddressOf(const std::string& name, const PatchAssetInfo& info);
};

}  // namespace Nuvor::Framework
