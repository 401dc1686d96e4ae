#pragma once

#include <cstdint>

#include "engine/base/Record.h"

namespace Nuvor::Framework {

// How patient and how busy downloads are.
struct ConnectionSetting {
  uint32_t commandMiniRoundTripTime = 0;     // not read
  uint32_t commandMaxRoundTripTime = 0;      // not read
  uint32_t commandMaxInitRoundTripTime = 0;  // not read
  float commandRoundTripTimeInc = 0;         // not read
  uint32_t cpuSaveThreshold = 0;             // not read
  uint32_t commandSendOnCpuSaveMode = 0;     // not read
  int32_t PeerRunTimeOut = 30000;            // not read
  int32_t PeerPingInterval = 1000;           // not read
  int32_t DISCONNECT_DATA = 123456;          // not read
  int32_t CANTCONNECT_DATA = 654321;         // not read
  int32_t PeerConnectTimeOut = 5000;         // not read
  float ReconnectInterval = 5;               // not read
  uint32_t ReconnectCountToMessageBox = 10;  // not read
  uint32_t ReturnLoginToMessageBox = 15;     // not read
  float HttpDownloadTimeout = 10;            // seconds; a download that stands still for so long begins anew
  int32_t onlineMaxParlDown = 5;             // downloads at a time during play
  int32_t onlineParlDownThreshold = 4096;    // KB; with more under way no further one begins
  int32_t patcherParl = 5;                   // files of an update at a time; 0: all

  // The one record of the run, read at its first use and open to changes.
  static ConnectionSetting& Instance();

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"commandMiniRoundTripTime", 1, &ConnectionSetting::commandMiniRoundTripTime},
        Field{"commandMaxRoundTripTime", 2, &ConnectionSetting::commandMaxRoundTripTime},
        Field{"commandMaxInitRoundTripTime", 3, &ConnectionSetting::commandMaxInitRoundTripTime},
        Field{"commandRoundTripTimeInc", 4, &ConnectionSetting::commandRoundTripTimeInc},
        Field{"cpuSaveThreshold", 5, &ConnectionSetting::cpuSaveThreshold},
        Field{"commandSendOnCpuSaveMode", 6, &ConnectionSetting::commandSendOnCpuSaveMode},
        Field{"PeerRunTimeOut", 7, &ConnectionSetting::PeerRunTimeOut},
        Field{"PeerPingInterval", 8, &ConnectionSetting::PeerPingInterval},
        Field{"DISCONNECT_DATA", 9, &ConnectionSetting::DISCONNECT_DATA},
        Field{"CANTCONNECT_DATA", 10, &ConnectionSetting::CANTCONNECT_DATA},
        Field{"PeerConnectTimeOut", 11, &ConnectionSetting::PeerConnectTimeOut},
        Field{"ReconnectInterval", 12, &ConnectionSetting::ReconnectInterval},
        Field{"ReconnectCountToMessageBox", 13, &ConnectionSetting::ReconnectCountToMessageBox},
        Field{"ReturnLoginToMessageBox", 14, &ConnectionSetting::ReturnLoginToMessageBox},
        Field{"HttpDownloadTimeout", 15, &ConnectionSetting::HttpDownloadTimeout},
        Field{"onlineMaxParlDown", 16, &ConnectionSetting::onlineMaxParlDown},
        Field{"onlineParlDownThreshold", 17, &ConnectionSetting::onlineParlDownThreshold},
        Field{"patcherParl", 18, &ConnectionSetting::patcherParl});
  }
};

}  // namespace Nuvor::Framework
