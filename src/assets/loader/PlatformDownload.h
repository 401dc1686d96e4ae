#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/assets/Bundle.h"
#include "engine/base/Routine.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Fetches a bundle and opens it, as patiently as a platform of mini-games wants it. Each failure is reported
// to analytics.
class PlatformDownload {
 public:
  static const PlatformDownload chatApp, videoApp;

  // FAILED and no bundle after the last attempt.
  using Answer = std::function<void(LocalCode, std::shared_ptr<const Engine::Bundle>)>;
  void DownloadFile(const std::string& url, Answer callback) const;

  const int DownloadRetryCount;
  const double pause;    // seconds after each failure
  const double timeout;  // seconds for an attempt; 0: no limit

 private:
  static Engine::Routine Run(const PlatformDownload* manners, std::string url, Answer callback);
};

}  // namespace Nuvor::Framework
