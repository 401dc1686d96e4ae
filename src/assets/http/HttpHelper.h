#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Fetches texts and files from the web. What fails is tried three times; each call is answered once, in a
// later frame.
class HttpHelper {
 public:
  static constexpr int DownloadRetryCount = 3;

  // Address and cause of the last request that nobody answered as wanted.
  static const std::string& LastFailure();

  // SUCCESS and the text, or FAILED and the reason. An attempt takes 5 seconds at most.
  static void Get(const std::string& urlStr, std::function<void(LocalCode, const std::string& text)> CB);

  // Whether these bytes are what was asked for: a public network answers everything with its login page.
  using Accept = std::function<bool(const std::string& bytes)>;
  // Calls back when the file is on the disk; NET_FAILED when it can't be had, FILE_FAILED when it can't be
  // written. What was there before stays until then. An attempt may take any time, but ends when nothing
  // arrives for ConnectionSetting::HttpDownloadTimeout. The answer tells how many bytes the present attempt
  // has brought.
  static std::function<int64_t()> DownloadFile(const std::string& url, const std::string& savePath,
                                               std::function<void(LocalCode)> callback, Accept accept = {});

  // An attempt takes 1 second at most. The error is empty when all went well.
  using Form = std::vector<std::pair<std::string, std::string>>;
  static void Post(const std::string& urlStr, Form form,
                   std::function<void(const std::string& error, const std::string& text)> cb);

  // Whether a text holds an address of the web or of a file server. With onlineCheck the server is asked,
  // too, which holds up the game for at most `timeOut` milliseconds, and tells the length of the file.
  static bool IsaValidUrl(const std::string& url, int64_t& lenth, bool onlineCheck, int32_t timeOut);
};

}  // namespace Nuvor::Framework
