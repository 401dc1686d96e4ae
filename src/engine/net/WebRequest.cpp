/*
 * Sends web requests through a libcurl that is loaded at run time, with no thread of its own. Send
 * sets up a Transfer and adds it to the one multi handle that all requests share, but bytes move
 * only while MoveOn is called. In there curl calls TakeHeader and TakeBytes, which fill the
 * WebRequest, and finished transfers are then closed by End. End keeps the answer and destroys the
 * Transfer, whose destructor takes the handle away from curl.
 */
#include "engine/net/WebRequest.h"

#include <curl/curl.h>
#include <dlfcn.h>

#include <algorithm>

#include "engine/base/AttributeValue.h"

namespace Engine {
namespace {

constexpr const char* protocols = "http,https";
constexpr long mostRedirections = 5;
constexpr long connectSeconds = 10;

// Curl brings two dozen further libraries. It is loaded with the first request, which most players never
// send.
struct Curl {
  // Turns into whatever function pointer it initialises, so each member below states its type once
  // and needs no cast.
  struct Symbol {
    void* address;
    template <class Function>
    operator Function*() const {
      return reinterpret_cast<Function*>(address);
    }
  };
  Symbol Find(const char* name) const { return {library ? dlsym(library, name) : nullptr}; }

  // Must stay the first member: the others are initialised after it, in this order, and Find reads
  // it. Without the library they are all null, so ask for `library` before calling any.
  void* library = dlopen("libcurl.so.4", RTLD_NOW);
  decltype(&curl_global_init) globalInit = Find("curl_global_init");
  decltype(&curl_multi_init) multiInit = Find("curl_multi_init");
  decltype(&curl_multi_add_handle) multiAdd = Find("curl_multi_add_handle");
  decltype(&curl_multi_remove_handle) multiRemove = Find("curl_multi_remove_handle");
  decltype(&curl_multi_poll) multiPoll = Find("curl_multi_poll");
  decltype(&curl_multi_perform) multiPerform = Find("curl_multi_perform");
  decltype(&curl_multi_info_read) multiRead = Find("curl_multi_info_read");
  decltype(&curl_easy_init) easyInit = Find("curl_easy_init");
  decltype(&curl_easy_cleanup) easyCleanup = Find("curl_easy_cleanup");
  decltype(&curl_easy_setopt) easySet = Find("curl_easy_setopt");
  decltype(&curl_easy_getinfo) easyGet = Find("curl_easy_getinfo");
  decltype(&curl_easy_strerror) easyError = Find("curl_easy_strerror");
  decltype(&curl_slist_append) listAppend = Find("curl_slist_append");
  decltype(&curl_slist_free_all) listFree = Find("curl_slist_free_all");
};

const Curl& TheCurl() {
  static const Curl& curl = *new Curl;
  return curl;
}

// All transfers of the program.
struct Network {
  CURLM* transfers = nullptr;
  // Living Transfers: Send counts up, ~Transfer counts down. At 0 MoveOn returns before it touches
  // curl, so a game without requests never loads it.
  int open = 0;
  std::string agent = "Game";

  // Null without curl.
  CURLM* Get() {
    if (!transfers && TheCurl().library) {
      TheCurl().globalInit(CURL_GLOBAL_DEFAULT);
      transfers = TheCurl().multiInit();
    }
    return transfers;
  }
};

Network& The() {
  static Network& network = *new Network;
  return network;
}

bool IsSame(std::string_view a, std::string_view b) {
  return std::ranges::equal(a, b, [](char x, char y) { return std::tolower(x) == std::tolower(y); });
}

// The pairs a = "1 2" and b = "x&y" become "a=1%202&b=x%26y". Encoding keeps a & or = inside a
// value from being taken for a separator.
std::string EncodeForm(const std::vector<std::pair<std::string, std::string>>& form) {
  std::string text;
  for (const auto& [name, value] : form) {
    if (!text.empty()) text += '&';
    text += WebRequest::EncodePath(name) + '=' + WebRequest::EncodePath(value);
  }
  return text;
}

}  // namespace

// Curl calls these from C, so nothing may be thrown in them.
struct WebRequest::Transfer {
  CURL* handle = TheCurl().easyInit();
  // Curl copies neither this list nor the posted text and writes into `error` while it works, so
  // all three live as long as the handle.
  curl_slist* headers = nullptr;
  std::string form;
  char error[CURL_ERROR_SIZE] = "";

  // The order matters: the handle has to leave the multi handle before it is cleaned up, and the
  // list may go only when no handle points to it. This also breaks off a transfer that is still
  // under way.
  ~Transfer() {
    TheCurl().multiRemove(The().Get(), handle);
    TheCurl().easyCleanup(handle);
    TheCurl().listFree(headers);
    --The().open;
  }

  // What it asks for, and that the answers go to this request.
  void SetUp(const Question& question, WebRequest& request) {
    // The curl function is variadic and converts nothing, so each value must already have the type
    // its option expects: hence 1L and the long constants. A timeout of 2.5 seconds goes in as
    // 2500; 0 means no limit to curl too.
    const auto set = [this](CURLoption option, auto value) { TheCurl().easySet(handle, option, value); };
    set(CURLOPT_URL, question.address.c_str());
    set(CURLOPT_USERAGENT, The().agent.c_str());
    set(CURLOPT_PROTOCOLS_STR, protocols);
    set(CURLOPT_REDIR_PROTOCOLS_STR, protocols);
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, mostRedirections);
    set(CURLOPT_CONNECTTIMEOUT, connectSeconds);
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(question.timeout * 1000));
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_ERRORBUFFER, error);
    set(CURLOPT_PRIVATE, &request);
    set(CURLOPT_WRITEFUNCTION, &TakeBytes);
    set(CURLOPT_WRITEDATA, &request);
    set(CURLOPT_HEADERFUNCTION, &TakeHeader);
    set(CURLOPT_HEADERDATA, &request);
    if (question.isFresh) {
      headers = TheCurl().listAppend(nullptr, "Cache-Control: no-cache");
      set(CURLOPT_HTTPHEADER, headers);
    }
    if (question.method == Method::Head) set(CURLOPT_NOBODY, 1L);
    if (question.method == Method::Post) {
      // Curl measures this text up to its zero byte. The encoding writes such a byte as %00, so
      // none can cut the form short.
      form = EncodeForm(question.form);
      set(CURLOPT_POSTFIELDS, form.c_str());
    }
  }

  static size_t TakeBytes(const char* bytes, size_t, size_t count, void* to) noexcept {
    auto& request = *static_cast<WebRequest*>(to);
    // Taking fewer bytes than offered makes curl give up, and MoveOn then ends the request with a
    // network error. With a limit of 100 and 90 bytes there, 10 more still fit, but a piece of 16
    // is refused whole.
    if (request.Received() + static_cast<int64_t>(count) > request.mostBytes) return 0;
    request.body.append(bytes, count);
    return count;
  }

  static size_t TakeHeader(const char* bytes, size_t, size_t count, void* to) noexcept {
    auto& request = *static_cast<WebRequest*>(to);
    std::string_view line(bytes, count);
    // Each answer of a chain of redirections begins anew.
    if (line.starts_with("HTTP/")) {
      request.headers.clear();
      request.body.clear();
    }
    // The empty line closes the head, so status and length are known before the body comes in.
    if (Trim(line).empty()) request.ReadHead();
    const std::string_view name = TakePart(line, ':');
    // What is left of the line is the value. When nothing is left, nothing is stored.
    if (!line.empty()) request.headers.emplace_back(name, Trim(line));
    return count;
  }
};

void WebRequest::SetAgent(std::string name) { The().agent = std::move(name); }

// Never gives null: without curl the request comes back already ended, with a network error. Curl
// holds plain pointers to the request, which stay good because the request owns the Transfer and
// takes it along when it goes.
std::shared_ptr<WebRequest> WebRequest::Send(Question question) {
  const std::shared_ptr<WebRequest> request(new WebRequest);
  request->mostBytes = question.mostBytes;
  if (!The().Get()) {
    request->End("there is no libcurl");
    return request;
  }
  request->transfer = std::make_unique<Transfer>();
  // Directly after the Transfer is made, since its destructor will count down.
  ++The().open;
  request->transfer->SetUp(question, *request);
  TheCurl().multiAdd(The().Get(), request->transfer->handle);
  return request;
}

// Here and not in the header, because the unique_ptr needs the whole Transfer to delete it.
WebRequest::~WebRequest() = default;

// 300 bytes of a stated 1200 give 0.25. A request that failed keeps its fraction and never shows 1
// unless that much had come.
double WebRequest::Progress() const {
  if (IsComplete()) return 1;
  return length > 0 ? std::min(1.0, static_cast<double>(Received()) / static_cast<double>(length)) : 0;
}

// Of a header sent several times this gives the first.
std::string WebRequest::Header(std::string_view name) const {
  const auto found =
      std::ranges::find_if(headers, [&](const auto& each) { return IsSame(each.first, name); });
  return found == headers.end() ? std::string() : found->second;
}

// Needs a living transfer. The variables have the types curl writes, long and curl_off_t, and are
// converted only afterwards.
void WebRequest::ReadHead() {
  long said = 0;
  curl_off_t stated = -1;
  TheCurl().easyGet(transfer->handle, CURLINFO_RESPONSE_CODE, &said);
  TheCurl().easyGet(transfer->handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &stated);
  status = static_cast<int>(said);
  length = stated;
}

void WebRequest::Abort() {
  if (!done) End("aborted");
}

// Whether it is a network error is settled before the status text is added: a 404 gets an error
// text but still counts as complete. The Transfer goes last, and status, headers and body stay
// readable.
void WebRequest::End(std::string error) {
  done = true;
  networkError = !error.empty();
  errorText = std::move(error);
  if (errorText.empty() && IsHttpError()) errorText = "HTTP status " + std::to_string(status);
  transfer = nullptr;
}

std::string WebRequest::EncodePath(std::string_view path) {
  constexpr std::string_view plain = "/-_.~", digits = "0123456789ABCDEF";
  std::string text;
  for (const char letter : path) {
    const auto byte = static_cast<unsigned char>(letter);
    // The test for 0x80 keeps the locale from letting other letters through: an é in UTF-8 becomes
    // "%C3%A9".
    if ((byte < 0x80 && std::isalnum(byte)) || plain.find(letter) != std::string_view::npos) {
      text += letter;
    } else {
      text += {'%', digits[byte >> 4], digits[byte & 15]};
    }
  }
  return text;
}

void WebRequest::MoveOn(double patience) {
  if (The().open == 0) return;
  CURLM* const transfers = The().Get();
  int running = 0;
  // Waits until something arrives, at most the given time: 0.01 is 10 milliseconds.
  if (patience > 0) TheCurl().multiPoll(transfers, nullptr, 0, static_cast<int>(patience * 1000), nullptr);
  TheCurl().multiPerform(transfers, &running);
  int left = 0;
  while (const CURLMsg* const message = TheCurl().multiRead(transfers, &left)) {
    if (message->msg != CURLMSG_DONE) continue;
    // End removes the handle, and curl's message is invalid from then on, so everything needed
    // from it is read before.
    const CURLcode code = message->data.result;
    WebRequest* request = nullptr;
    TheCurl().easyGet(message->easy_handle, CURLINFO_PRIVATE, &request);
    // Before End, which needs the status to tell a refusal and destroys the transfer that is asked
    // here.
    request->ReadHead();
    const std::string said = request->transfer->error;
    // The text in the buffer says more than the general one for the code, but curl doesn't fill it
    // for each failure.
    request->End(code == CURLE_OK ? "" : said.empty() ? TheCurl().easyError(code) : said);
  }
}

}  // namespace Engine
