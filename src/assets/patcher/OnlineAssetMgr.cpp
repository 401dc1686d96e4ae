/*
 * Fetches bundles that an update has left for later, while the game goes on. The list of a version
 * comes from the disk or, failing that, from the server; what the installed version knows but
 * doesn't have yet becomes the queue. After an update of the loop an urgent request goes out
 * first, otherwise the back of the queue, as long as the limits allow. All this works on one
 * shared State, and nothing is fetched before Listen has hooked into the loop, which Start and
 * Forestall see to.
 */
#include "assets/patcher/OnlineAssetMgr.h"

#include <algorithm>
#include <deque>
#include <optional>

#include "assets/http/ConnectionSetting.h"
#include "assets/http/HttpHelper.h"
#include "assets/loader/ABundlePath.h"
#include "assets/patcher/UpdateServer.h"
#include "assets/patcher/VersionHelper.h"
#include "engine/base/Json.h"
#include "engine/storage/Files.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/GlobalAdaptor.h"

namespace Nuvor::Framework {
namespace {

using Engine::Files, FirmWare::ULogger;
using Request = std::shared_ptr<OnlineAssetMgr::ForestallReq>;

struct State {
  std::vector<std::string> queue;  // the last comes first
  std::deque<Request> urgent;
  // In bytes. `waitingSize` covers the listed files until they arrive, `sizeUnderWay` only what
  // FetchNext has begun: urgent files count in `underWay` but not here.
  int64_t waitingSize = 0, sizeUnderWay = 0;
  int32_t downloaded = 0, underWay = 0;
  bool isRunning = false, listens = false;
  Engine::Event<const std::string&> onAssetFault;
};

State& The() {
  // Never deleted, so a callback that comes late at exit still finds it.
  static auto& state = *new State;
  return state;
}

// --- The list

std::string ListFile(uint32_t version) {
  return Engine::Format("{0}/OnlineAssets/{1}.json", ABundlePath::PatcherFolder(), version);
}

std::optional<std::vector<std::string>> ReadNames(const std::string& json) {
  try {
    const Engine::Json list = Engine::Json::Parse(json);
    if (!list.As<Engine::Json::List>()) return std::nullopt;
    const auto names = Engine::ReadJson<std::vector<std::string>>(list);
    // The names become paths below the patcher folder, so a single unfit one refuses the whole
    // list. An empty list is valid.
    if (!std::ranges::all_of(names, &Files::IsSafeName)) return std::nullopt;
    return names;
  } catch (const Engine::ReadError&) {
    return std::nullopt;
  }
}

// Null both when no version is loaded and when the version doesn't know the name.
const PatchAssetInfo* InfoOf(const std::string& name) {
  const PatchAssets* const installed = VersionHelper::AssetVersionInfo();
  return installed ? installed->Find(name) : nullptr;
}

// FetchNext adds this when a download begins and looks it up again to take it off, so its sum
// comes out even only while the installed record stays the same.
int64_t SizeOf(const std::string& name) {
  const PatchAssetInfo* const info = InfoOf(name);
  return info ? info->size : 0;
}

// The old queue is replaced, not extended, and only once the new list has been read; after a
// failure it stands as before.
LocalCode ReadFromFile(const std::string& file) {
  const std::optional<std::string> json = Files::Read(file);
  if (!json || !VersionHelper::AssetVersionInfo()) return LocalCode::FAILED;
  const auto names = ReadNames(*json);
  if (!names) return LocalCode::INVALID_JSON;
  The().queue.clear();
  The().waitingSize = 0;
  for (const std::string& name : *names) {
    // What the installed version doesn't know has no size or address, and what is there already
    // needs no download. Neither may enter `waitingSize`.
    if (!InfoOf(name) || ABundlePath::AssetExists(name)) continue;
    The().waitingSize += SizeOf(name);
    The().queue.push_back(name);
  }
  // Taking from the back of a vector moves nothing, so the list is turned round: a, b, c becomes
  // c, b, a, and a is fetched first.
  std::ranges::reverse(The().queue);
  return LocalCode::SUCCESS;
}

// --- Downloads during play

void Download(const std::string& relPath, std::function<void(LocalCode, bool existed)> cb) {
  ULogger::Dbg(0, "边玩边下 --->开始下载 :{0}", relPath);
  const std::string target = ABundlePath::PatcherFolder() + "/" + relPath;
  // An urgent request may have fetched a queued file in the meantime and taken its size off.
  // `existed` keeps CountArrival from doing that a second time.
  if (Files::Exists(target)) {
    ULogger::Log(0, "边玩边下资源下载完成:{0}", relPath);
    return cb(LocalCode::SUCCESS, true);
  }
  const PatchAssetInfo* const info = InfoOf(relPath);
  if (!info) {
    ULogger::Error(0, "边玩边下列表出现没有记录的下载资源:{0}", relPath);
    return cb(LocalCode::INVALID_RES_NAME, false);
  }
  const auto finish = [relPath, cb = std::move(cb)](LocalCode code) {
    if (code == LocalCode::SUCCESS) {
      ULogger::Dbg(0, "边玩边下 ---> 完成下载:{0}", relPath);
    } else {
      ULogger::Error(0, "边玩边下 ---> 下载失败:{0}", relPath);
    }
    cb(code, false);
  };
  // Only the length is compared: with 1000 bytes on record, an answer of 999 isn't whole.
  const auto isWhole = [size = info->size](const std::string& bytes) { return bytes.size() == size; };
  HttpHelper::DownloadFile(UpdateServer::AddressOf(relPath, *info), target, finish, isWhole);
}

// Both ways of fetching end here, and each must have raised `underWay` before.
void CountArrival(const std::string& name, LocalCode code, bool existed) {
  --The().underWay;
  if (code == LocalCode::SUCCESS && !existed) The().waitingSize -= SizeOf(name);
}

void FetchUrgent() {
  const Request request = std::move(The().urgent.front());
  The().urgent.pop_front();
  ++The().underWay;
  Download(request->relPath, [request](LocalCode code, bool existed) {
    CountArrival(request->relPath, code, existed);
    // Whoever called Forestall looks at this same object, so the code is written before `finish`
    // says that it counts. A failed request isn't queued again; that is left to the caller.
    request->code = code;
    request->finish = true;
  });
}

void FetchNext() {
  const std::string name = std::move(The().queue.back());
  The().queue.pop_back();
  // Counted before Download is called, since that calls back before it returns when the file
  // exists or its name is unknown.
  ++The().underWay;
  The().sizeUnderWay += SizeOf(name);
  Download(name, [name](LocalCode code, bool existed) {
    CountArrival(name, code, existed);
    The().sizeUnderWay -= SizeOf(name);
    if (code == LocalCode::SUCCESS) {
      ++The().downloaded;
    } else {
      // Back to the end that is taken next, so it is tried again as soon as a download may begin.
      The().queue.push_back(name);
    }
  });
}

// At most one begins each frame.
void AfterFrame(LoopAdaptor&) {
  const ConnectionSetting& limits = ConnectionSetting::Instance();
  if (The().underWay >= limits.onlineMaxParlDown) return;
  // The limit is in units of 1024 bytes: 512 means 524288. What is under way is tested without the
  // next file, so a file larger than the limit can still be fetched. Urgent requests wait for both
  // limits, too. The product is taken in 64 bits, so that a large setting doesn't overflow.
  if (The().sizeUnderWay > limits.onlineParlDownThreshold * int64_t{1024}) return;
  if (!The().urgent.empty()) {
    FetchUrgent();
  } else if (The().isRunning && !The().queue.empty()) {
    FetchNext();
  }
}

void Listen() {
  // `exchange` returns the old value, so the hooks are added once. The end of the loop resets
  // State together with this flag, and a later call hooks in again.
  if (std::exchange(The().listens, true)) return;
  GlobalAdaptor::loopAdaptor().afterUpdate.Add(&AfterFrame);
  GlobalAdaptor::loopAdaptor().onDestroy.Add([](LoopAdaptor&) { The() = {}; });
}

}  // namespace

void OnlineAssetMgr::InitPatchVersion(uint32_t versionCode, std::function<void(LocalCode)> callback) {
  const std::string file = ListFile(versionCode);
  const auto finish = [versionCode, callback = std::move(callback)](LocalCode code) {
    ULogger::Dbg(0, "改变边玩边下的的版本{0}执行结果:{1},下载总大小:{2}数量{3}列表:\n{4}", versionCode, code,
                 VersionHelper::SizeFormat(static_cast<uint64_t>(The().waitingSize)), The().queue.size(), "");
    callback(code);
  };
  // A usable list on the disk spares the server; a missing or broken one is fetched anew.
  if (ReadFromFile(file) == LocalCode::SUCCESS) return finish(LocalCode::SUCCESS);
  const auto read = [versionCode, file, finish](LocalCode code) {
    // The arrived list is read back from its file, so both ways fill the queue through the same
    // code. It can still fail here when no installed version is loaded.
    if (code == LocalCode::SUCCESS) return finish(ReadFromFile(file));
    ULogger::Error(0, "边玩边下列表失败,下载{0}版本记录文件失败.", versionCode);
    finish(LocalCode::NET_FAILED);
  };
  HttpHelper::DownloadFile(UpdateServer::OnlineListOf(versionCode), file, read,
                           [](const std::string& bytes) { return ReadNames(bytes).has_value(); });
}

const std::vector<std::string>& OnlineAssetMgr::OrderringAssets() { return The().queue; }
int64_t OnlineAssetMgr::WaitingSize() { return The().waitingSize; }
int32_t OnlineAssetMgr::DownloadedAssetsCount() { return The().downloaded; }

void OnlineAssetMgr::Start() {
  Listen();
  The().isRunning = true;
}

// Only keeps FetchNext from starting more: downloads under way run to their end, and urgent
// requests still go out.
void OnlineAssetMgr::Stop() { The().isRunning = false; }

std::shared_ptr<OnlineAssetMgr::ForestallReq> OnlineAssetMgr::Forestall(const std::string& assetPath) {
  Listen();
  const auto request = std::make_shared<ForestallReq>();
  // Callers count from the bundle root, while the installed record has that root in its names.
  request->relPath = std::string(ABundlePath::BundleRelativeRoot) + "/" + assetPath;
  The().urgent.push_back(request);
  // The request is in the list already, so a size of 1 means that no other one waits. Handlers run
  // before the caller holds the request.
  if (!The().isRunning && The().urgent.size() == 1) The().onAssetFault.Raise(request->relPath);
  ULogger::Dbg(0, "边玩边下插入优先下载资源:{0}", request->relPath);
  return request;
}

Engine::Event<const std::string&>& OnlineAssetMgr::OnAssetFault() { return The().onAssetFault; }

}  // namespace Nuvor::Framework
