/*
 * Downloads a bundle over the network, writes it to the cache folder and opens it from there.
 * DownloadFile starts a routine that makes one attempt after another, by the numbers of the chosen
 * platform, and calls back once: at the first bundle that opens, or after the last failure.
 */
#include "assets/loader/PlatformDownload.h"

#include "engine/assets/PackageList.h"
#include "engine/base/TextFormat.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"
#include "foundation/log/ULogger.h"
#include "foundation/native/GameAnalytics.h"

namespace Nuvor::Framework {

using Engine::Files, Engine::WebRequest;

// Attempts, pause, timeout. With 3, 0.3 and 20, three attempts that all time out take about 3 * 20
// + 3 * 0.3 = 60.9 s before FAILED.
const PlatformDownload PlatformDownload::chatApp{2, 1, 0}, PlatformDownload::videoApp{3, 0.3, 20};

static std::shared_ptr<const Engine::Bundle> OpenDownloaded(const std::string& url,
                                                            const std::string& bytes) {
  // The name comes from the address, so fetching the same address again overwrites its file
  // instead of adding one.
  const std::string file =
      Engine::Format("{0}/minigames/{1}.bundle", Files::Where().cache, Engine::PackageList::HashOf(url));
  return Files::Write(file, bytes) ? Engine::Bundle::Open(file) : nullptr;
}

void PlatformDownload::DownloadFile(const std::string& url, Answer callback) const {
  Engine::Routines::Start(Run(this, url, std::move(callback)));
}

// The address is taken by value because the routine outlives the call; `manners` is only pointed
// to and must last as long as the routine.
Engine::Routine PlatformDownload::Run(const PlatformDownload* manners, std::string url, Answer callback) {
  for (int attempt = 0; attempt < manners->DownloadRetryCount; ++attempt) {
    const auto request = WebRequest::Send({.address = url, .timeout = manners->timeout});
    const WebRequest* const present = request.get();
    co_await Engine::Until([present] { return present->IsDone(); });
    if (request->IsComplete() && !request->IsHttpError()) {
      if (auto bundle = OpenDownloaded(url, request->Body())) {
        callback(LocalCode::SUCCESS, std::move(bundle));
        co_return;
      }
    }
    // Without an error text the transfer itself may have worked, but its bytes couldn't be stored
    // or opened as a bundle. That counts as a failed attempt like the others.
    const std::string error = request->ErrorText().empty() ? "no bundle" : request->ErrorText();
    FirmWare::ULogger::Warn(0, "资源加载失败:{0}：{1}", url, error);
    // This also follows the last attempt, so FAILED comes only after one more pause.
    co_await Engine::RealSeconds(manners->pause);
    const char* const state = request->IsHttpError()      ? "ProtocolError"
                              : request->IsNetworkError() ? "ConnectionError"
                                                          : "DataProcessingError";
    Game::GameAnalytics::NewBusinessEvent(
        "resources_down",
        {{"result", Engine::Format("{0} code:{1} result:{2}", error, request->Status(), state)}});
  }
  callback(LocalCode::FAILED, nullptr);
}

}  // namespace Nuvor::Framework
