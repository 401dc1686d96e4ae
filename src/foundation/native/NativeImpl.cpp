/*
 * Gives platform calls a local result: callbacks run inside the call itself, before it returns, so
 * callers must have their own state ready before they ask. Some state is kept between calls. SetID
 * holds the account, the user properties gather in one JSON object that is reported whole after
 * each change, and NewUserEvent notes in the preferences that this device has run the game.
 */
#include "foundation/native/NativeImpl.h"

#include "engine/app/Application.h"
#include "engine/base/Encoding.h"
#include "engine/base/TypeName.h"
#include "engine/storage/Preferences.h"
#include "foundation/ext/UUID.h"
#include "foundation/log/ULogger.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Game {

using FirmWare::ULogger;

// The three callbacks go unused, as adverts here finish within the call and don't interrupt the
// game.
void NativeImpl::Init(Answer<>, Answer<>, Answer<bool>) {
  showGm = true;
  // Gives an account at once, because Login here sets none.
  SetID("pc");
  NotHere("初始化");
}

NativeTag NativeImpl::GetNativeTag() {
  ULogger::Log(0, "使用默认的接口tag");
  return NativeTag::Inner;
}

void NativeImpl::Login(LoginPlatform platform, Answer<LoginPlatform, bool, const std::string&> result) {
  result(platform, true, "1");
  ULogger::Log(0, "登陆接口未实现，默认登陆成功");
}

void NativeImpl::CheckRealName(const std::string&, const std::string&, Answer<bool, int32_t> action) {
  action(true, 20);
}

void NativeImpl::SetID(const std::string& account) {
  id = account;
  // An empty account still replaces id, while accountId keeps its earlier bytes.
  if (id.empty()) return ULogger::Error(0, "id为空");
  accountId = Engine::ToUtf16(id);
}

void NativeImpl::Pay(const std::string& iapId, int32_t, NativeCallback result, const std::string&) {
  // A product "gem" with a new id of 7 makes the order "gem-7", so buying the same product again
  // gets another number as long as newID doesn't repeat.
  const std::string order = iapId + "-" + std::to_string(Framework::UUID::newID());
  result({.businessId = order, .iapResult = IapResult::Success});
  ULogger::Log(0, "默认的支付接口，直接支付成功");
}

void NativeImpl::QueryOrder(Answer<bool, const std::vector<OrderInfo>&> orders) { orders(true, {}); }

void NativeImpl::EndOrder(const std::string&, const std::string&, int32_t) {
  // The goods must be stored before the order ends, or a crash in between could lose a paid
  // purchase.
  Engine::Preferences::Flush();
  ULogger::Log(0, "使用默认的消耗订单接口");
}

void NativeImpl::PlayAdvertising(ADType, NativeCallbackObject request, NativeCallback result) {
  // Only the result changes in this copy, so the names and cashNum come back as they were asked.
  // No start or click step is reported before.
  request.adResult = ADResult::AD_Reward_Finished;
  result(request);
}

void NativeImpl::SetEventChannel(const std::string& channelName) {
  ULogger::Dbg(0, "设置事件打点的渠道属性:{0}", channelName);
}

void NativeImpl::BusinessEvent(const std::string& current) { ULogger::Dbg(0, "游戏业务打点:{0}", current); }

void NativeImpl::BusinessEvent(const std::string& eventName, const std::string& eventVal) {
  ULogger::Dbg(0, "游戏业务打点 EventName: {0} \n eventVal {1}", eventName, eventVal);
}

void NativeImpl::TimeEvent(const std::string& eventName) {
  ULogger::Dbg(0, "开始对事件计时 EventName: {0}", eventName);
}

void NativeImpl::LogNewUserEvent(const std::string& eventName) {
  ULogger::Dbg(0, "wx新手打点 EventName: {0}", eventName);
}

void NativeImpl::LogFunnelEvent(const std::string& eventName) {
  ULogger::Dbg(0, "wx买量打点 EventName: {0}", eventName);
}

void NativeImpl::TrackUserProperty() {
  ULogger::Dbg(0, "设置事件打点的用户属性:{0}", userSuperProperty.Write());
}

void NativeImpl::SetUserSuperProperty(const std::string& property, Engine::Json value) {
  userSuperProperty.Set(property, std::move(value));
  TrackUserProperty();
}

void NativeImpl::NewUserEvent(const std::string& eventName) {
  // Decided once for each object, because the first event itself writes the key: asking the
  // preferences again would turn a first run into a later one. The key begins with the tag's name,
  // so each tag has its own first run.
  if (run == Run::Unknown) {
    const std::string key = std::string(Engine::NameOf(GetNativeTag())) + "new";
    run = Engine::Preferences::Has(key) ? Run::Later : Run::First;
    if (run == Run::First) Engine::Preferences::Set(key, std::string_view("1"));
  }
  if (run == Run::First) LogNewUserEvent(eventName);
}

void NativeImpl::SaveData(const std::string&, const std::string&, Answer<LocalCode, int64_t> callback) {
  callback(LocalCode::SUCCESS, 0);
  ULogger::Log(0, "保存数据到远端接口未实现");
}

void NativeImpl::GetRemoteData(Answer<LocalCode, const std::string&, const std::string&, int64_t> onResult) {
  // Success with empty texts, so callers must be ready for a save that holds nothing.
  onResult(LocalCode::SUCCESS, {}, {}, 0);
  ULogger::Log(0, "获取远端数据接口未实现");
}

void NativeImpl::DeleteRemoteData(Answer<bool> onFinish) {
  onFinish(true);
  ULogger::Log(0, "删除远端数据接口未实现");
}

void NativeImpl::GetExchangeState(Answer<bool> action) {
  action(false);
  ULogger::Log(0, "兑换码开关未实现");
}

void NativeImpl::ExchangeCode(const std::string&, Answer<int32_t, const std::string&> callback) {
  callback(-1, "兑换码功能当前渠道未实现");
  ULogger::Log(0, "兑换码功能未实现");
}

void NativeImpl::QuiteGame(bool) { Engine::Application::Quit(); }

void NativeImpl::NotHere(std::string_view what) {
  // typeid of the object gives the derived class when one calls this. The cut keeps what follows
  // the last colon; without a colon rfind gives npos, and npos + 1 wraps to 0, which keeps the
  // whole name.
  const std::string name = Engine::FullName(typeid(*this));
  ULogger::Warn(0, "平台接口:{0},{1} 接口未实现", name.substr(name.rfind(':') + 1), what);
}

bool NativeImpl::SupportScore() {
  NotHere("评分");
  return false;
}

bool NativeImpl::ShareAppMessage() {
  ULogger::Log(0, "分享方法未实现");
  return true;
}

static void RecordNothing(const NativeImpl::Answer<int32_t, const std::string&>& callback) {
  callback(0, {});
  ULogger::Log(0, "录屏方法未实现");
}
void NativeImpl::StartRecord(Answer<int32_t, const std::string&> callback) { RecordNothing(callback); }
void NativeImpl::StopRecord(Answer<int32_t, const std::string&> callback) { RecordNothing(callback); }
void NativeImpl::ShareRecord(const std::string&, const std::string&, const std::string&,
                             Answer<int32_t, const std::string&> callback) {
  RecordNothing(callback);
}

void NativeImpl::ShowKeyboard(Answer<const std::string&>, Answer<>) { ULogger::Log(0, "打开键盘方法未实现"); }
void NativeImpl::HideKeyBoard() { ULogger::Log(0, "关闭键盘方法未实现"); }

uint32_t NativeImpl::GetAppVersion() { return Base::PackageSetting::Instance().PkgVersionCode; }

std::string NativeImpl::GetAppVersionName() { return Base::PackageSetting::Instance().CurrentVersionName; }

bool NativeImpl::RestartGame() {
  Engine::Application::Restart();
  return true;
}

}  // namespace Nuvor::Game
