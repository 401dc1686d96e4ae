#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Record.h"

namespace Nuvor::Base {

// Switches and limits of a run, mostly for development.
struct DebugSetting {
  enum class Level { NONE, ERROR, WARN, LOG, DEBUG };
  friend constexpr auto NamesOf(Level) { return Engine::NamesInCode<Level>(); }

  enum class Language { en, cn, tc, jp, kr, tai, vn, id };
  friend constexpr auto NamesOf(Language) { return Engine::NamesInCode<Language>(); }

  int32_t MainThreadID = -1;                           // not read
  Level LogLevel = Level::LOG;                         // not read
  bool CheckReactor = false;                           // not read
  int32_t EventLimit = INT32_MAX;                      // not read
  int32_t ReactorPerEvent = INT32_MAX;                 // handlers of one event from which an error is logged
  int32_t EventCallLayer = INT32_MAX;                  // not read
  int32_t EventCallCount = INT32_MAX;                  // not read
  int32_t UIEventPenetrateLayerMax = INT32_MAX;        // not read
  int32_t UIRebuildThreshold = INT32_MAX;              // not read
  bool Prof = false;                                   // not read
  bool PrintTableObsolateFileds = false;               // not read
  bool CheckObjectPool = false;                        // not read
  bool WaitForInterpreterDebuggerAttach = false;       // not read
  bool ShowNetMsgLog = false;                          // not read
  bool AutoReconnect = false;                          // not read
  bool RedpointProcessInSubThread = true;              // work badges out in the background
  int32_t RedpointEventRefreshCountLimit = INT32_MAX;  // not read
  float frameTimeout = 0.015f;  // seconds; after a longer frame no load is started. The package must say more
                                // than a frame takes
  bool frameTimeoutMonitor = false;           // not read
  float moveTimeSpanMax = 0.5f;               // not read
  bool UseNativeImpl = true;                  // false: payments, adverts and sign-in succeed at once
  bool WaitSdkdInit = true;                   // not read
  Language UseLanguage = Language::cn;        // not read
  bool BundleRealUnload = true;               // not read
  bool PrintInstanceRefenceCount = false;     // log counts of instances,
  bool PrintAssetRefenceCount = false;        // of assets
  bool PrintAssetBundleRefenceCount = false;  // and of bundles

  // The one record of the run, read at its first use and open to changes.
  static DebugSetting& Instance();

  static constexpr auto Fields() {
    return Engine::FieldList(
        Engine::Field{"MainThreadID", 1, &DebugSetting::MainThreadID},
        Engine::Field{"LogLevel", 2, &DebugSetting::LogLevel},
        Engine::Field{"CheckReactor", 3, &DebugSetting::CheckReactor},
        Engine::Field{"EventLimit", 4, &DebugSetting::EventLimit},
        Engine::Field{"ReactorPerEvent", 5, &DebugSetting::ReactorPerEvent},
        Engine::Field{"EventCallLayer", 6, &DebugSetting::EventCallLayer},
        Engine::Field{"EventCallCount", 7, &DebugSetting::EventCallCount},
        Engine::Field{"UIEventPenetrateLayerMax", 8, &DebugSetting::UIEventPenetrateLayerMax},
        Engine::Field{"UIRebuildThreshold", 9, &DebugSetting::UIRebuildThreshold},
        Engine::Field{"Prof", 10, &DebugSetting::Prof},
        Engine::Field{"PrintTableObsolateFileds", 11, &DebugSetting::PrintTableObsolateFileds},
        Engine::Field{"CheckObjectPool", 12, &DebugSetting::CheckObjectPool},
        Engine::Field{"WaitForInterpreterDebuggerAttach", 13,
                      &DebugSetting::WaitForInterpreterDebuggerAttach},
        Engine::Field{"ShowNetMsgLog", 14, &DebugSetting::ShowNetMsgLog},
        Engine::Field{"AutoReconnect", 15, &DebugSetting::AutoReconnect},
        Engine::Field{"RedpointProcessInSubThread", 16, &DebugSetting::RedpointProcessInSubThread},
        Engine::Field{"RedpointEventRefreshCountLimit", 17, &DebugSetting::RedpointEventRefreshCountLimit},
        Engine::Field{"frameTimeout", 18, &DebugSetting::frameTimeout},
        Engine::Field{"frameTimeoutMonitor", 19, &DebugSetting::frameTimeoutMonitor},
        Engine::Field{"moveTimeSpanMax", 20, &DebugSetting::moveTimeSpanMax},
        Engine::Field{"UseNativeImpl", 21, &DebugSetting::UseNativeImpl},
        Engine::Field{"WaitSdkdInit", 22, &DebugSetting::WaitSdkdInit},
        Engine::Field{"UseLanguage", 23, &DebugSetting::UseLanguage},
        Engine::Field{"BundleRealUnload", 24, &DebugSetting::BundleRealUnload},
        Engine::Field{"PrintInstanceRefenceCount", 25, &DebugSetting::PrintInstanceRefenceCount},
        Engine::Field{"PrintAssetRefenceCount", 26, &DebugSetting::PrintAssetRefenceCount},
        Engine::Field{"PrintAssetBundleRefenceCount", 27, &DebugSetting::PrintAssetBundleRefenceCount});
  }
};

}  // namespace Nuvor::Base
