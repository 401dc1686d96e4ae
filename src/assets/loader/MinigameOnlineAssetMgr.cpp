/*
 * Turns each path asked for into a request in a queue, which the fixed update empties into
 * downloads. A success marks the request as finished, and its owner finds that out by looking. A
 * failure puts it back at the end of the queue; the first to fail also locks the input and shows a
 * box, and nothing more starts until the player answers it. All this shares one State, which is
 * reset when the loop is destroyed.
 */
#include "assets/loader/MinigameOnlineAssetMgr.h"

#include <deque>

#include "assets/loader/ABundlePath.h"
#include "assets/loader/PlatformDownload.h"
#include "assets/loadingscreen/StartTexts.h"
#include "assets/loadingscreen/SystemTips.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger, Game::NativeMgr, Game::NativeTag;
using Request = MinigameOnlineAssetMgr::Request;

struct State {
  std::deque<Request> queue;
  // Set together with ErrorHandle on the request that failed first, and called when that request
  // succeeds.
  std::function<void()> unlock;            // while a failure is being handled
  bool isPaused = false, listens = false;  // waits for the player
};

State& The() {
  static auto& state = *new State;
  return state;
}

void OnFailure(const Request& request) {
  The().queue.push_back(request);
  if (!The().unlock) {
    request->ErrorHandle = true;
    The().unlock = SystemTips::LockInput();
  }
  // When A fails and then B, both wait in the queue, but B shows no second box. When A fails
  // again, its box comes back under the same lock.
  if (!request->ErrorHandle) return;
  The().isPaused = true;
  SystemTips::ShowTips(StartTexts::notice, StartTexts::noNetwork, StartTexts::connectAgain,
                       [] { The().isPaused = false; });
}

void OnAnswer(const Request& request, LocalCode code) {
  if (code != LocalCode::SUCCESS) return OnFailure(request);
  // Taken out before it is called, so the next failure finds the place empty and locks anew.
  if (std::exchange(request->ErrorHandle, false)) std::exchange(The().unlock, nullptr)();
  request->code = code;
  request->finish = true;
}

void Download(const Request& request) {
  ULogger::Dbg(0, "边玩边下 --->开始下载 :{0}", request->relPath);
  const NativeTag tag = NativeMgr::Current().GetNativeTag();
  // Here the request succeeds at once and its bundle stays empty, so `finish` alone doesn't
  // promise a bundle.
  if (!MinigameOnlineAssetMgr::IsNeeded()) {
    ULogger::Error(0, "不支持的平台{0}", tag);
    ULogger::Log(0, "边玩边下资源下载完成:{0}", request->relPath);
    return OnAnswer(request, LocalCode::SUCCESS);
  }
  const std::string address = Base::PackageSetting::Instance().MinigameCDN + "/" + request->relPath;
  const PlatformDownload& platform =
      tag == NativeTag::ChatApp ? PlatformDownload::chatApp : PlatformDownload::videoApp;
  // The answer shares ownership of the request, which thus lives on when its asker has let go of
  // it.
  platform.DownloadFile(address, [request](LocalCode code, std::shared_ptr<const Engine::Bundle> bundle) {
    request->bundle = std::move(bundle);
    OnAnswer(request, code);
  });
}

void StartWaiting(LoopAdaptor&) {
  // The pause only keeps waiting requests from starting; downloads under way still answer.
  while (!The().queue.empty() && !The().isPaused) {
    const Request next = std::move(The().queue.front());
    The().queue.pop_front();
    Download(next);
  }
}

Request Add(const std::string& path) {
  // One registration serves all requests. The reset clears `listens` too, so a later request
  // registers again.
  if (!std::exchange(The().listens, true)) {
    GlobalAdaptor::loopAdaptor().fixedUpdate.Add(&StartWaiting);
    GlobalAdaptor::loopAdaptor().onDestroy.Add([](LoopAdaptor&) { The() = {}; });
  }
  const auto request = std::make_shared<MinigameOnlineAssetMgr::MinigameForestallReq>();
  request->relPath = std::string("PackagedAssets/") + ABundlePath::PlatformString + "/" + path;
  The().queue.push_back(request);
  return request;
}

}  // namespace

Request MinigameOnlineAssetMgr::Forestall(const std::string& assetPath) {
  return Add("AssetBundles/" + assetPath);
}

Request MinigameOnlineAssetMgr::ForestallFullPath(const std::string& fullPath) { return Add(fullPath); }

bool MinigameOnlineAssetMgr::IsNeeded() {
  const NativeTag tag = NativeMgr::Current().GetNativeTag();
  return tag == NativeTag::ChatApp || tag == NativeTag::VideoApp;
}

}  // namespace Nuvor::Framework
