/*
 * Talks to web servers in routines that wait without holding up the game. Short questions go
 * through Ask, which hands the last request to the answer of Get or Post, whether it went well or
 * not. Files go through Fetch, which watches that bytes keep coming, tries again after a failure
 * and passes the body to a thread that writes it to disk. Both ways leave their last error in one
 * shared text. IsaValidUrl stands apart: it can make the caller wait for the server.
 */
#include "assets/http/HttpHelper.h"

#include <memory>
#include <regex>

#include "assets/http/ConnectionSetting.h"
#include "engine/base/Routine.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/WorkerThread.h"

namespace Nuvor::Framework {
namespace {

using Engine::Routine, Engine::Routines, Engine::WebRequest;
using FirmWare::ULogger;

constexpr double getSeconds = 5, postSeconds = 1;

std::string& Failure() {
  // Never freed, so it can still be read while the program shuts down. A later success doesn't
  // clear it.
  static auto& failure = *new std::string;
  return failure;
}

bool HasFailed(const WebRequest& request) { return request.IsNetworkError() || request.IsHttpError(); }

// Sends it until it succeeds, but not for ever.
Routine Ask(WebRequest::Question question, std::function<void(const WebRequest&)> answer) {
  std::shared_ptr<WebRequest> request;
  for (int attempt = 0; attempt < HttpHelper::DownloadRetryCount; ++attempt) {
    request = WebRequest::Send(question);
    // The wait holds a plain pointer; the shared one in this routine keeps the request alive
    // meanwhile.
    WebRequest* const present = request.get();
    co_await Engine::Until([present] { return present->IsDone(); });
    if (!HasFailed(*request)) break;
    Failure() = question.address + ": " + request->ErrorText();
  }
  answer(*request);
}

// Until it is done; one that stands still for too long is given up.
class Moving final : public Engine::RoutineWait {
 public:
  explicit Moving(WebRequest* request) : request(request) {}
  bool Over() override {
    if (request->IsDone()) return true;
    const double now = Engine::Clock::runTime;
    // Any change in the count starts the time anew, so a slow download may last as long as it
    // likes. With a limit of 10 seconds, only 10 seconds without a single byte end it.
    if (request->Received() != received) movedAt = now;
    received = request->Received();
    if (now - movedAt > ConnectionSetting::Instance().HttpDownloadTimeout) request->Abort();
    return request->IsDone();
  }

 private:
  WebRequest* request;
  double movedAt = Engine::Clock::runTime;
  int64_t received = 0;
};

// Shared by the routine that fetches and the function that reports progress, so it lives until
// both are done with it.
struct Download {
  std::string url, savePath;
  std::function<void(LocalCode)> callback;
  HttpHelper::Accept accept;
  std::shared_ptr<WebRequest> request;
  int64_t received = 0;

  // The caller's check sees the body only when the request itself went well. Without a check any
  // body will do.
  bool Succeeded() const { return !HasFailed(*request) && (!accept || accept(request->Body())); }
  std::string Reason() const { return HasFailed(*request) ? request->ErrorText() : "not what was asked for"; }
};

// Writes one file after another, beside the game.
WorkerThread& Writer() {
  static std::unique_ptr<WorkerThread> writer;
  if (!writer) {
    writer = std::make_unique<WorkerThread>();
    // The thread ends with the game's loop, not with the statics of the program.
    GlobalAdaptor::loopAdaptor().onDestroy.Add([](LoopAdaptor&) { writer.reset(); });
  }
  return *writer;
}

void Save(const Download& download) {
  // Takes the path and the bytes along, so the writing needs nothing of the download, whose
  // request is dropped right after.
  const auto write = [path = download.savePath, bytes = download.request->TakeBody()] {
    return Engine::Files::Write(path, bytes) ? LocalCode::SUCCESS : LocalCode::FILE_FAILED;
  };
  Writer().Work(write, download.callback);
}

Routine Fetch(std::shared_ptr<Download> download) {
  // Nothing is sent before the next frame, so the caller has its progress function before the
  // callback can come.
  co_await Engine::NextFrame();
  for (int attempt = 1;; ++attempt) {
    download->request = WebRequest::Send({.address = download->url});
    co_await Moving(download->request.get());
    if (download->Succeeded()) break;
    // With a limit of 3, the first two failures lead back to the top, and the third is logged and
    // reported.
    if (attempt < HttpHelper::DownloadRetryCount) continue;
    Failure() = download->url + ": " + download->Reason();
    ULogger::Error(0, "下载文件:{0}失败,错误内容:{1}", download->url, download->Reason());
    download->callback(LocalCode::NET_FAILED);
    co_return;
  }
  // Noted before the request goes, because the progress function falls back to this number once
  // there is none.
  download->received = download->request->Received();
  Save(*download);
  download->request = nullptr;
}

}  // namespace

const std::string& HttpHelper::LastFailure() { return Failure(); }

void HttpHelper::Get(const std::string& urlStr, std::function<void(LocalCode, const std::string&)> CB) {
  const auto answer = [CB = std::move(CB)](const WebRequest& request) {
    // The question is sent even when nobody wants the answer.
    if (!CB) return;
    HasFailed(request) ? CB(LocalCode::FAILED, request.ErrorText()) : CB(LocalCode::SUCCESS, request.Body());
  };
  Routines::Start(Ask({.address = urlStr, .timeout = getSeconds, .isFresh = true}, answer));
}

std::function<int64_t()> HttpHelper::DownloadFile(const std::string& url, const std::string& savePath,
                                                  std::function<void(LocalCode)> callback, Accept accept) {
  const auto download =
      std::make_shared<Download>(Download{url, savePath, std::move(callback), std::move(accept), {}});
  Routines::Start(Fetch(download));
  // Gives 0 until the first request is out, and starts from 0 again with each new try.
  return [download] { return download->request ? download->request->Received() : download->received; };
}

void HttpHelper::Post(const std::string& urlStr, Form form,
                      std::function<void(const std::string&, const std::string&)> cb) {
  // With an empty form nothing is sent, and the callback isn't called either.
  if (form.empty()) return;
  const auto answer = [urlStr, cb = std::move(cb)](const WebRequest& request) {
    const bool failed = HasFailed(request);
    if (failed) ULogger::Error(0, "接收Web消息发生错误,URL : {0} 内容 : {1}", urlStr, request.ErrorText());
    // The error text comes first and the body second; after a failure the body is empty.
    if (cb) cb(request.ErrorText(), failed ? std::string() : request.Body());
  };
  Routines::Start(Ask({urlStr, WebRequest::Method::Post, std::move(form), postSeconds}, answer));
}

bool HttpHelper::IsaValidUrl(const std::string& url, int64_t& lenth, bool onlineCheck, int32_t timeOut) {
  static const std::regex address(
      R"((https?|ftp)://(([\w.\-]+\.[A-Za-z]{2,6})|(\d{1,3}(\.\d{1,3}){3}))(:\d{1,4})*(/[\w&%.\-/-~]*)?)");
  // Set at once, so the length is 0 whenever the server isn't asked.
  lenth = 0;
  if (!std::regex_search(url, address)) return false;
  if (!onlineCheck) return true;
  // Milliseconds become seconds, 500 giving 0.5. Zero and negative values count as 1 millisecond.
  const double patience = std::max(1, timeOut) / 1000.0;
  const auto request =
      WebRequest::Send({.address = url, .method = WebRequest::Method::Head, .timeout = patience});
  while (!request->IsDone()) WebRequest::MoveOn(0.01);
  // A negative length counts as 0. The length is filled in even when the result below is false.
  lenth = std::max<int64_t>(0, request->Length());
  return request->Status() == 200 && !HasFailed(*request);
}

}  // namespace Nuvor::Framework
