#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Record.h"

namespace Nuvor::Base {

enum class ABTestChannel { Release, Atest, Random };
constexpr auto NamesOf(ABTestChannel) { return Engine::NamesInCode<ABTestChannel>(); }

// Where the package is published: China adds privacy consent, age notice and identity check; Foreign login
// choices, automatic language and local prices; ChatApp the daily share task.
enum class Channel { Normal, ChatApp, China, Foreign };
constexpr auto NamesOf(Channel) { return Engine::NamesInCode<Channel>(); }

// Which rows of the shop are offered beside the common ones.
enum class ShopChannel { Normal, Cn, Overseas };
constexpr auto NamesOf(ShopChannel) { return Engine::NamesInCode<ShopChannel>(); }

// Native: as the channel wants it. Device: as the player's device is set.
enum class DefaultLanguage { Native, kr, jp, Device };
constexpr auto NamesOf(DefaultLanguage) { return Engine::NamesInCode<DefaultLanguage>(); }

// Address of a server; a fresh one is a placeholder.
struct ServerInfo {
  std::string Name = "请修改";
  std::string IP = "192.168.0.1";
  std::string Port = "65535";

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"Name", 1, &ServerInfo::Name},
                             Engine::Field{"IP", 2, &ServerInfo::IP},
                             Engine::Field{"Port", 3, &ServerInfo::Port});
  }
};

// What this package is: channels, versions, servers.
struct PackageSetting {
  // Random puts every new install into Atest.
  Base::ABTestChannel ABTestChannel = Base::ABTestChannel::Random;
  ServerInfo PhpServer;               // asked for updates when DoPatcher is on
  ServerInfo AnalysServer;            // not read
  bool DoPatcher = false;             // check for updates before play
  bool Is64Bits = false;              // not read
  bool RunWithInterpreter = false;    // not read
  bool DoSplash = false;              // show the splash pictures, 1 s each
  std::string CurrentVersionName;     // version of the assets in the package
  uint32_t PkgVersionCode = 0;        // part of the expansion file's name
  uint32_t BaseVersionID = 0;         // not read
  uint32_t PlatformID = 0;            // not read
  uint32_t VersionRepositoryID = 0;   // which version list the update check asks for
  uint32_t PatcherSizeThreshold = 0;  // bytes from which a download asks the player first
  std::string PhpSignKey;             // not read
  bool OpenIdentityVerify = false;    // not read
  Base::Channel Channel = Base::Channel::Normal;
  Base::ShopChannel ShopChannel = Base::ShopChannel::Normal;
  std::string MinigameCDN;                                                // download root of mini-games
  Base::DefaultLanguage DefaultLanguage = Base::DefaultLanguage::Native;  // first language of a new install
  std::string UserAgreementPage, PrivacyPage;                             // addresses on the web

  // The one record of the run, read at its first use and open to changes.
  static PackageSetting& Instance();

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"ABTestChannel", 1, &PackageSetting::ABTestChannel},
                             Engine::Field{"PhpServer", 2, &PackageSetting::PhpServer},
                             Engine::Field{"AnalysServer", 3, &PackageSetting::AnalysServer},
                             Engine::Field{"DoPatcher", 4, &PackageSetting::DoPatcher},
                             Engine::Field{"Is64Bits", 5, &PackageSetting::Is64Bits},
                             Engine::Field{"RunWithInterpreter", 6, &PackageSetting::RunWithInterpreter},
                             Engine::Field{"DoSplash", 7, &PackageSetting::DoSplash},
                             Engine::Field{"CurrentVersionName", 8, &PackageSetting::CurrentVersionName},
                             Engine::Field{"PkgVersionCode", 9, &PackageSetting::PkgVersionCode},
                             Engine::Field{"BaseVersionID", 10, &PackageSetting::BaseVersionID},
                             Engine::Field{"PlatformID", 11, &PackageSetting::PlatformID},
                             Engine::Field{"VersionRepositoryID", 12, &PackageSetting::VersionRepositoryID},
                             Engine::Field{"PatcherSizeThreshold", 13, &PackageSetting::PatcherSizeThreshold},
                             Engine::Field{"PhpSignKey", 14, &PackageSetting::PhpSignKey},
                             Engine::Field{"OpenIdentityVerify", 15, &PackageSetting::OpenIdentityVerify},
                             Engine::Field{"Channel", 16, &PackageSetting::Channel},
                             Engine::Field{"ShopChannel", 17, &PackageSetting::ShopChannel},
                             Engine::Field{"MinigameCDN", 18, &PackageSetting::MinigameCDN},
                             Engine::Field{"DefaultLanguage", 19, &PackageSetting::DefaultLanguage},
                             Engine::Field{"UserAgreementPage", 20, &PackageSetting::UserAgreementPage},
                             Engine::Field{"PrivacyPage", 21, &PackageSetting::PrivacyPage});
  }
};

}  // namespace Nuvor::Base
