#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "assets/patcher/VersionInfo.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Brings the game up to date before it starts.
class Patcher {
 public:
  enum class Stage { None, CheckUpdate, UpdateSource, UpdateCompleted };

  // The screen that the player sees meanwhile. It decides, or asks the player.
  class IPatcherUI {
   public:
    using Code = std::function<void(LocalCode)>;

    // Calls back once, when it is ready.
    virtual void Init(std::function<void()> callback) = 0;
    virtual void OnStageChange(Stage stage) = 0;
    // There is much to download: SUCCESS does it, CANCELED starts the game without. A forced one is needed.
    virtual void OnForeceUpdate(Code callback) = 0;
    virtual void OnNotForceUpdate(Code callback) = 0;
    // From these two only the screen knows a way on.
    virtual void OnPkgOutOfDate() = 0;
    virtual void OnUpdateNeedRestart() = 0;
    // Whether to try again; if not, whether to start the game as it is.
    virtual void OnUpdateFaild(std::function<void(bool retry, bool allowEnterGame)> callback) = 0;

   protected:
    ~IPatcherUI() = default;
  };

  // Calls back once, when the game can start, with the load sequence of the installed version. The screen
  // must last until then.
  using Finish = std::function<void(const std::vector<std::string>& loadSequence)>;
  static void DoPatcher(Finish patchFinishCallBack, IPatcherUI& uiSync);

  // What the last look for updates has found, and how far the download is.
  static const std::shared_ptr<VersionBrief>& VerBrief();
};

}  // namespace Nuvor::Framework
