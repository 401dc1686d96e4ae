#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

// A question to a server of the web. Only http and https, also after a redirection; certificates are checked.
// It goes on by itself, and whoever asked looks now and then whether it is done. Main thread only.
class WebRequest {
 public:
  enum class Method { Get, Post, Head };
  struct Question {
    std::string address;
    Method method = Method::Get;
    std::vector<std::pair<std::string, std::string>> form;  // what is posted
    double timeout = 0;                                     // seconds for the whole request; 0: no limit
    int64_t mostBytes = 256 << 20;                          // an answer that grows beyond is broken off
    bool isFresh = false;                                   // no copy that a cache on the way still has
  };

  // Who asks, from now on. Many servers refuse whoever doesn't say it.
  static void SetAgent(std::string name);

  // Of a request that wasn't kept nobody hears again: it is broken off.
  static std::shared_ptr<WebRequest> Send(Question question);
  ~WebRequest();
  WebRequest(const WebRequest&) = delete;

  // The answer as it stands. Bytes move whenever some arrive, also when the server doesn't say how many come.
  bool IsDone() const { return done; }
  bool IsComplete() const { return done && !networkError; }  // the whole body is there
  int64_t Received() const { return static_cast<int64_t>(body.size()); }
  double Progress() const;  // 0 to 1; 0 while nobody knows

  // Two things: nobody answered as agreed; or somebody did, but with a refusal like 404.
  bool IsNetworkError() const { return networkError; }
  bool IsHttpError() const { return status >= 400; }
  int Status() const { return status; }  // 200 and the like; 0 before the answer
  const std::string& ErrorText() const { return errorText; }

  const std::string& Body() const { return body; }
  std::string TakeBody() { return std::move(body); }
  // Without regard to case; empty when the server didn't send it.
  std::string Header(std::string_view name) const;
  int64_t Length() const { return length; }  // as the server says; -1 when it doesn't

  // Ends it with a network error.
  void Abort();

  // Makes a path part of an address: "16+.png" becomes "16%2B.png"; slashes stay.
  static std::string EncodePath(std::string_view path);

  // For the main loop: takes what has arrived. While requests are under way it may wait so many seconds for
  // more.
  static void MoveOn(double patience = 0);

 private:
  WebRequest() = default;

  struct Transfer;
  void ReadHead();
  void End(std::string error);

  std::unique_ptr<Transfer> transfer;
  bool done = false, networkError = false;
  int status = 0;
  int64_t length = -1, mostBytes = 0;
  std::string errorText, body;
  std::vector<std::pair<std::string, std::string>> headers;
};

}  // namespace Engine
