/*
 * Asks the update server for the newest version and builds the addresses of its files. Ask fetches
 * one JSON text, and ReadReply goes through it in order: the error code, the extra words, the
 * oldest package that can be patched, then the version itself. An accepted version fills the brief
 * and sets DownRoot, on which the three address functions rest, so Ask must have succeeded before
 * they are used.
 */
#include "assets/patcher/UpdateServer.h"

#include "assets/http/HttpHelper.h"
#include "assets/http/PackageWebConfig.h"
#include "engine/base/Guard.h"
#include "engine/base/Json.h"
#include "engine/base/TextFormat.h"
#include "engine/net/WebRequest.h"
#include "foundation/log/ULogger.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

using Base::PackageSetting, Engine::Format, Engine::Json, FirmWare::ULogger;

// Where all its files are, without a slash at the end.
std::string& DownRoot() {
  // Empty until ReadVersion accepts an answer.
  static auto& root = *new std::string;
  return root;
}

bool IsWebAddress(std::string_view text) {
  return text.starts_with("http://") || text.starts_with("https://");
}

std::string EntryUrl() {
  const Base::ServerInfo& server = PackageSetting::Instance().PhpServer;
  // The setting may hold a bare host, which gets http in front, or one with its scheme, which
  // stays as it is. A port follows after a colon, so host and 8080 end in host:8080.
  return (IsWebAddress(server.IP) ? "" : "http://") + server.IP +
         (server.Port.empty() ? "" : ":" + server.Port);
}

LocalCode Refuse(const char* reason, const std::string& text) {
  ULogger::Error(0, reason, text);
  return LocalCode::INVALID_JSON;
}

// The game's own codes aren't the server's to give.
LocalCode CodeOf(int64_t error) {
  // Compared in 64 bits before the cast, so that a number too low for 32 bits becomes FAILED and
  // isn't cut down to some other code. The upper end needs no test of its own, since everything
  // from FAILED upwards is caught.
  const bool isOurs = error >= static_cast<int64_t>(LocalCode::FAILED) || error < INT32_MIN;
  return isOurs ? LocalCode::FAILED : static_cast<LocalCode>(error);
}

void ReadWords(VersionBrief& brief, const std::string& exten) {
  brief.ExpandField = exten;
  ULogger::Dbg(0, "检查更新返回数据拓展字符数据:{0}", exten);
  // Cleared first, so that no words of an earlier answer remain when this one has none. Unreadable
  // words don't stop the update: nothing is reported back.
  PackageWebConfig::Data() = {};
  if (!VersionInfo::IsJson(exten)) return;
  Engine::Guarded([&] { PackageWebConfig::Data() = Engine::ReadJson<PackageWebConfig>(exten); },
                  [] { return "words of the update server"; });
}

// False when something is missing or can't be.
bool ReadVersion(VersionBrief& brief, const Json& json) {
  VersionReply reply;
  bool isWhole = true;
  // Every field of VersionReply must be in the answer; a single missing one refuses it before
  // anything is read.
  Engine::ForEachField<VersionReply>([&](const auto& field) { isWhole &= !json[field.name].Empty(); });
  const bool isRead = isWhole && Engine::Guarded([&] { reply = Engine::ReadJson<VersionReply>(json); },
                                                 [] { return "answer of the update server"; });
  // Up to here neither DownRoot nor the version in the brief has changed, so a refused answer
  // leaves both as they were.
  if (!isRead || !(reply.downloadRoot.empty() || IsWebAddress(reply.downloadRoot))) return false;
  // An empty root means that the files lie where the answer came from.
  DownRoot() = reply.downloadRoot.empty() ? EntryUrl() : reply.downloadRoot;
  brief.LatestVersion = reply.latest;
  brief.Force = reply.force;
  ULogger::Dbg(0, "最新版本号:{0}", reply.latest);
  ULogger::Dbg(0, "是否强制更新:{0}", reply.force);
  brief.CurVersionName = reply.currentName;
  brief.LatestVersionName = reply.latestName;
  ULogger::Dbg(0, "当前版本名称:{0},最新版本名称:{1}", reply.currentName, reply.latestName);
  return true;
}

LocalCode ReadReply(VersionBrief& brief, const std::string& text) {
  constexpr const char* notValid = "PHP检查更新时返回数据非有效的JSON文件:\n{0}";
  // Text that isn't JSON becomes an empty value, which is no map either, so the next line refuses
  // both cases.
  const Json json = VersionInfo::IsJson(text) ? Json::Parse(text) : Json();
  if (!json.As<Json::Map>()) return Refuse(notValid, text);
  const int64_t* const error = json["errcode"].As<int64_t>();
  // A missing code isn't taken for 0, which would mean success.
  if (!error) return Refuse("PHP检查更新时返回JSON非法,不含错误码errcode:\n{0}", text);
  if (*error != 0) {
    ULogger::Error(0, "检查更新失败,PHP返回错误码:{0},内容:{1}", *error, text);
    return CodeOf(*error);
  }
  // Read before the package is judged, so the words are there even when it turns out to be too
  // old.
  ReadWords(brief, json["exten"].Text());
  const int64_t patchFrom = json["patchFrom"].Integer(), package = Game::NativeMgr::Current().GetAppVersion();
  ULogger::Dbg(0, "最低要求底包版本{0},当前底包版本:{1}", patchFrom, package);
  // The limit itself still passes: with 5 required, package 5 goes on and package 4 is out of
  // date.
  if (package < patchFrom) {
    ULogger::Error(0, "底包已过时,需要更换整包");
    return LocalCode::PKG_OUT_OF_DATE;
  }
  return ReadVersion(brief, json) ? LocalCode::SUCCESS : Refuse(notValid, text);
}

}  // namespace

bool UpdateServer::IsKnown() {
  const PackageSetting& setting = PackageSetting::Instance();
  return setting.DoPatcher && !setting.PhpServer.IP.empty();
}

void UpdateServer::Ask(std::shared_ptr<VersionBrief> brief, std::function<void(LocalCode)> done) {
  // Built on EntryUrl, since DownRoot is known only from the answer to this request.
  const std::string address =
      Format("{0}/RepositoryID{1}.json", EntryUrl(), PackageSetting::Instance().VersionRepositoryID);
  ULogger::Log(0, "请求检查更新URL:{0}", address);
  // The callback holds the brief, which thus lasts until the answer is there.
  HttpHelper::Get(
      address, [brief = std::move(brief), done = std::move(done)](LocalCode code, const std::string& text) {
        ULogger::Log(0, "PHP检查更新时返回数据:\n{0}", text);
        done(code == LocalCode::SUCCESS ? ReadReply(*brief, text) : code);
      });
}

std::string UpdateServer::ListOf(uint32_t version) {
  return Format("{0}/Versions/{1}.json", DownRoot(), version);
}

std::string UpdateServer::OnlineListOf(uint32_t version) {
  return Format("{0}/OnlineAssets/{1}.json", DownRoot(), version);
}

std::string UpdateServer::AddressOf(const std::string& name, const PatchAssetInfo& info) {
  // The folder is the version in the file's own record, not the newest one: version 3 and "a/b"
  // give 3/a/b below the root. Only the name is encoded.
  return Format("{0}/{1}/{2}", DownRoot(), info.version, Engine::WebRequest::EncodePath(name));
}

}  // namespace Nuvor::Framework
