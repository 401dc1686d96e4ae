/*
 * Keeps a flat record of texts, lists of texts, switches and numbers, and describes it with a
 * table that pairs each member with a name and a number. Code that knows nothing of this type can
 * go through the members by way of that table. One shared instance is handed out by reference, so
 * whoever fills it and whoever reads it need not pass it around.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Record.h"

namespace Nuvor::Framework {

// Words and switches that come with the answer of the update server. Only the address of a newer package is
// used; the screens have words of their own.
struct PackageWebConfig {
  std::string changeBasePacketDialogTitle, changeBasePacketDialogTips, changeBasePacketDialogConfirmText,
      changeBasePacketDumpUrl;
  // The spelling of a member and the string in Fields() are independent of each other: renaming a
  // member here leaves the name in the table as it was, odd spelling included.
  std::string onNetStateBrokenDialogTittle, onNetStateBrokenDialogTips, onNetStateBrokenDialogConfirmText;
  std::string UpdateDialogTitleText, onForceUpdateDialogTipsText;
  std::vector<std::string> onForceUpdateDialogButtonText;
  std::string onOptionalUpdateDialogTipsText;
  std::vector<std::string> onOptionUpdateDialogButtonText;
  std::string onNetStateCut2CarrierDialogTipsText;
  std::vector<std::string> onNetStateCut2CarrierDialogButtonText;
  std::string onUpdateFinshNeed2RebootDIalogTipsText, onUpdateFinshNeed2RebootDialogButtonText;
  std::string onCheckUpdateTips, onUpdatingTips, loadingDefaultTips;
  // Strings and vectors start out empty by themselves, but plain bools and integers don't. Without
  // these initial values, here and below, the instance made in Data() would hold indeterminate
  // ones.
  bool showRate = false, showCircle = false;
  std::string loginPageQualificationString, serviceAgentString;
  int32_t packetDownloadSwitch = 0, isShowProcessSlider = 0;

  // From the last answer; empty before.
  static PackageWebConfig& Data() {
    // Made at the first call and never deleted, so no destructor runs at exit and a late reader
    // still finds it. Every call returns the same object; nothing here locks it.
    static auto& data = *new PackageWebConfig;
    return data;
  }

  static constexpr auto Fields() {
    using Engine::Field;
    using Config = PackageWebConfig;
    // The numbers run from 1 to 25 without a gap, in the order of the declarations above. A new
    // member stays unknown to users of the table until it has an entry here, with a name and
    // number that no other entry has.
    return Engine::FieldList(
        Field{"changeBasePacketDialogTitle", 1, &Config::changeBasePacketDialogTitle},
        Field{"changeBasePacketDialogTips", 2, &Config::changeBasePacketDialogTips},
        Field{"changeBasePacketDialogConfirmText", 3, &Config::changeBasePacketDialogConfirmText},
        Field{"changeBasePacketDumpUrl", 4, &Config::changeBasePacketDumpUrl},
        Field{"onNetStateBrokenDialogTittle", 5, &Config::onNetStateBrokenDialogTittle},
        Field{"onNetStateBrokenDialogTips", 6, &Config::onNetStateBrokenDialogTips},
        Field{"onNetStateBrokenDialogConfirmText", 7, &Config::onNetStateBrokenDialogConfirmText},
        Field{"UpdateDialogTitleText", 8, &Config::UpdateDialogTitleText},
        Field{"onForceUpdateDialogTipsText", 9, &Config::onForceUpdateDialogTipsText},
        Field{"onForceUpdateDialogButtonText", 10, &Config::onForceUpdateDialogButtonText},
        Field{"onOptionalUpdateDialogTipsText", 11, &Config::onOptionalUpdateDialogTipsText},
        Field{"onOptionUpdateDialogButtonText", 12, &Config::onOptionUpdateDialogButtonText},
        Field{"onNetStateCut2CarrierDialogTipsText", 13, &Config::onNetStateCut2CarrierDialogTipsText},
        Field{"onNetStateCut2CarrierDialogButtonText", 14, &Config::onNetStateCut2CarrierDialogButtonText},
        Field{"onUpdateFinshNeed2RebootDIalogTipsText", 15, &Config::onUpdateFinshNeed2RebootDIalogTipsText},
        Field{"onUpdateFinshNeed2RebootDialogButtonText", 16,
              &Config::onUpdateFinshNeed2RebootDialogButtonText},
        Field{"onCheckUpdateTips", 17, &Config::onCheckUpdateTips},
        Field{"onUpdatingTips", 18, &Config::onUpdatingTips},
        Field{"loadingDefaultTips", 19, &Config::loadingDefaultTips},
        Field{"showRate", 20, &Config::showRate}, Field{"showCircle", 21, &Config::showCircle},
        Field{"loginPageQualificationString", 22, &Config::loginPageQualificationString},
        Field{"serviceAgentString", 23, &Config::serviceAgentString},
        Field{"packetDownloadSwitch", 24, &Config::packetDownloadSwitch},
        Field{"isShowProcessSlider", 25, &Config::isShowProcessSlider});
  }
};

}  // namespace Nuvor::Framework
