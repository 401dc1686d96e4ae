/*
 * Connects the game to the Android SDK for login, payments, adverts, cloud saves and gift codes.
 * Requests leave through Ask, which names the scene object and the message that the answer should
 * go to, and callbacks wait under the ticket it returns. DomesticSDKCallBack receives the messages
 * and passes each to its Hear method, which reads the JSON and takes the waiting callback out.
 * Init must come first, since it creates the receiver. Login and the identity check have a single
 * callback each instead of tickets.
 */
#include "core/native/DomesticImpl.h"

#include <utility>

#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "engine/app/Application.h"
#include "engine/app/NativeCalls.h"
#include "engine/base/Guard.h"
#include "engine/scene/Classes.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/boot/AndroidStaticCall.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/settings/SystemSetting.h"

namespace Nuvor::Game {

using Engine::Json, FirmWare::ULogger;

namespace {

// Names the scene object in Init and goes out with each question, so both uses must agree.
constexpr const char* receiverName = "#ADAdaptor";
constexpr double longestSilence = 30;  // seconds until an advert begins
const TextId advertFailed{917};

// Calls the SDK, which doesn't answer.
Json Tell(const std::string& method, const Json::List& arguments) {
  // What the call itself returns is handed back, and Ask reads its ticket from that.
  return Engine::NativeCalls::Call("com.nuvor.sdk.NuvorBridgeUtil", method, arguments);
}

// Calls the SDK, which answers with a message of this name. Gives the ticket of the answer, or 0.
int64_t Ask(const std::string& method, const std::string& answer, Json::List arguments = {}) {
  // The SDK takes its arguments by position, with these two in front. Pay thus sends receiver,
  // PayCallBack, iapId, productName and money.
  arguments.insert(arguments.begin(), {receiverName, answer});
  return Tell(method, arguments).Integer();
}

// Empty when the text can't be read.
Json Read(const std::string& text) {
  Json json;
  // After a failure json stays empty, so Succeeded finds no result and the handlers take their
  // refusal path. The log gets at most 80 characters of the text.
  Engine::Guarded([&] { json = Json::Parse(text); },
                  [&] { return "the SDK's answer \"" + text.substr(0, 80) + '"'; });
  return json;
}

bool Succeeded(const Json& answer) { return answer["result"].Text() == "succeed"; }

ADResult StepOf(const std::string& name) {
  static const Engine::OrderedMap<std::string, ADResult> steps{
      {"ad_reward_start", ADResult::AD_Reward_Start},
      {"ad_reward_clicked", ADResult::AD_Reward_Clicked},
      {"ad_reward_finished", ADResult::AD_Reward_Finished},
      {"ad_reward_failed", ADResult::AD_Reward_Failed},
      {"ad_reward_closed", ADResult::AD_Reward_Close}};
  // An unknown name gives None, as an empty one does; HearAdvert tells the two apart by the name
  // itself.
  const ADResult* const step = steps.Find(name);
  return step ? *step : ADResult::None;
}

ESubIapType RegionOf(const std::string& name) {
  if (name == "us") return ESubIapType::US;
  if (name == "korea") return ESubIapType::Korea;
  // Any name not listed here, an empty one included, counts as Old.
  return name == "japan" ? ESubIapType::Japan : ESubIapType::Old;
}

void ReportAdvert(const NativeCallbackObject& advert, bool isFinished, const Json& ecpm) {
  const std::string& place = advert.businessName;
  if (advert.adResult == ADResult::AD_Reward_Start) {
    GameAnalytics::NewBusinessEvent("ad_start", {{"view_reason", place}});
    // A missing or blank value is left out, so that it isn't reported as a number.
    if (ecpm.Empty() || ecpm == Json("")) return;
    GameAnalytics::NewBusinessEvent("ad_ecpm", {{"view_ecpm", static_cast<float>(ecpm.Number())}});
  } else if (advert.adResult == ADResult::AD_Reward_Close) {
    GameAnalytics::NewBusinessEvent("ad_end", {{"view_reason", place}, {"view_complete", isFinished}});
  } else if (advert.adResult == ADResult::AD_Reward_Failed) {
    Tips::ShowTips(advertFailed);
  }
}

}  // namespace

// Stands in the scene to receive the SDK's messages.
class DomesticSDKCallBack final : public Engine::Component {
 public:
  // Set by Init. While it is empty, messages and focus changes are dropped.
  Engine::Ref<DomesticImpl> owner;

  void OnFocused(bool isFocused) override {
    if (owner && owner->onFocusChange) owner->onFocusChange(isFocused);
  }

  static void Register() {
    // These names must match the answer names given to Ask letter for letter, or the answer finds
    // no handler.
    Engine::Classes::Add<DomesticSDKCallBack>(
        "DomesticSDKCallBack",
        {On<&DomesticImpl::HearDeveloperSwitch>("AndroidSetGM"),
         On<&DomesticImpl::HearIdentity>("RealNameCheckCallBack"),
         On<&DomesticImpl::HearLogin>("LoginCallBack"), On<&DomesticImpl::HearPrices>("OnInitPayCallBack"),
         On<&DomesticImpl::HearPayment>("PayCallBack"),
         On<&DomesticImpl::HearOrders>("AndroidToGameQueryOrder"),
         On<&DomesticImpl::HearAdvert>("AdRewardCallBack"),
         On<&DomesticImpl::HearCloudWrite>("SaveDataCallBack"),
         On<&DomesticImpl::HearCloudRead>("GetDataCallBack"),
         On<&DomesticImpl::HearCloudDelete>("DeleteDataCallBack"),
         On<&DomesticImpl::HearExchangeState>("GetExchangeState"),
         On<&DomesticImpl::HearExchangeCode>("ExchangeCodeCallBack")});
  }

 private:
  // Each handler gets a PassOn of its own, since Op needs a member function of this component that
  // is known at compile time.
  template <auto hear>
  void PassOn(const std::string& json) {
    if (owner) (owner.Get()->*hear)(json);
  }
  template <auto hear>
  static constexpr Engine::Operation On(const char* message) {
    return Engine::Op<&DomesticSDKCallBack::PassOn<hear>>(message);
  }
};

DomesticImpl::DomesticImpl() { DomesticSDKCallBack::Register(); }

DomesticImpl::~DomesticImpl() {
  // The receiver belongs to the scene, so it has to be removed by hand. It is empty when Init
  // never ran.
  if (receiver) receiver->Destroy();
}

void DomesticImpl::Init(Answer<> onGamePause, Answer<> onGameResume, Answer<bool>) {
  // Channels other than these two keep the default tag, login platforms and flags.
  if (IsOn(Base::Channel::Foreign)) {
    tag = NativeTag::Haiwai;
    LoginPlatorm = {LoginPlatform::Visitor, LoginPlatform::Friends, LoginPlatform::Mail};
    supportMinigame = false;
  } else if (IsOn(Base::Channel::China)) {
    tag = NativeTag::Partner;
    showID = false;
  }
  showGm = true;
  pauseGame = std::move(onGamePause);
  resumeGame = std::move(onGameResume);
  // Must stand before the first Ask below, whose answer is addressed to it.
  receiver = Engine::Scene::Lasting()->AddRoot(receiverName);
  receiver->Add<DomesticSDKCallBack>()->owner = this;

  Tell("initSDK", {nullptr});
  if (IsOn(Base::Channel::China)) Ask("checkRealName", "RealNameCheckCallBack");
  Ask("getGMSwitch", "AndroidSetGM");
}

void DomesticImpl::HearDeveloperSwitch(const std::string& json) {
  // Only 1 turns the switch on; any other answer turns it off, even if it was on before.
  Framework::SystemSetting::Instance().EnableGM = Read(json)["open"].Integer() == 1;
}

void DomesticImpl::HearIdentity(const std::string& json) {
  // A failed check leaves the callback waiting, so a later success can still use it.
  if (!Succeeded(Read(json)) || !onRealNameFinish) return;
  GameAnalytics::NewBusinessEvent("log_on", {{"result", "1"}});
  // Emptied before the call, so a second success stops at the test above and the callback runs
  // once.
  std::exchange(onRealNameFinish, {})();
}

// --- The account

void DomesticImpl::Login(LoginPlatform platform, Answer<LoginPlatform, bool, const std::string&> result) {
  // Remembered because HearLogin reports the platform from here, not from the answer.
  loginPlatform = platform;
  login = std::move(result);
  Ask("login", "LoginCallBack", {std::to_string(static_cast<int>(platform))});
}

void DomesticImpl::HearLogin(const std::string& json) {
  if (!login) return;  // a repeated answer must not change the account of a running game
  const Json answer = Read(json);
  const std::string& account = answer["userId"].Text();
  // Success without an account id counts as a failed login.
  const bool isIn = Succeeded(answer) && !account.empty();
  if (isIn) {
    SetID(account);
    if (IsOn(Base::Channel::Foreign)) region = RegionOf(answer["subpackage"].Text());
    friendsUrl = answer["param"]["Friends"].Text();
    chatUrl = answer["param"]["Chat"].Text();
    // Prices are asked for only now, after a login that succeeded.
    InitPay();
  }
  // The member is emptied before the call, so the callback may start another login without having
  // it wiped afterwards. A failed login is reported here too.
  std::exchange(login, {})(loginPlatform, isIn, std::string("1"));
}

// --- Payments

void DomesticImpl::InitPay() {
  Json::List products;
  for (const auto& price : Table<Tables::tShopPrice>::TableValues()) {
    // Sends the whole price table as one JSON text, a list of entries with the shop name as Key
    // and the product id as Value.
    products.push_back(Json::Map{{"Key", price.GetShopName()}, {"Value", price.GetIapId()}});
  }
  Ask("pullProductInfoList", "OnInitPayCallBack", {Json(std::move(products)).Write()});
}

void DomesticImpl::HearPrices(const std::string& json) {
  if (IsOn(Base::Channel::China) || IsOn(Base::Channel::ChatApp)) return;  // their prices are fixed
  ULogger::Log(0, "支付初始化{0}", json);
  const Json answer = Read(json);
  for (const auto& price : Table<Tables::tShopPrice>::TableValues()) {
    // Looked up by the same product id that InitPay sent. A product that the answer lacks keeps
    // the price text it had.
    const std::string& shown = answer["productInfo"][price.GetIapId()].Text();
    if (!shown.empty()) price.priceShow_server = shown;
  }
}

void DomesticImpl::Pay(const std::string& iapId, int32_t money, NativeCallback result,
                       const std::string& productName) {
  // The callback waits under the purchase's ticket until HearPayment takes it out, so several
  // purchases can be open at once.
  payments[Ask("purchase", "PayCallBack", {iapId, productName, std::to_string(money)})] = std::move(result);
}

// What is neither paid nor refused counts as refused: if it was paid after all, the order is still open.
void DomesticImpl::HearPayment(const std::string& json) {
  const Json answer = Read(json);
  const std::string& order = answer["order_id"].Text();
  payments.Take(answer)(
      {.msg = answer["result"].Text(),
       .businessId = order,
       .iapResult = Succeeded(answer) && !order.empty() ? IapResult::Success : IapResult::Fail});
}

void DomesticImpl::QueryOrder(Answer<bool, const std::vector<OrderInfo>&> orders) {
  orderQueries[Ask("queryOrder", "AndroidToGameQueryOrder")] = std::move(orders);
}

void DomesticImpl::HearOrders(const std::string& json) {
  std::vector<OrderInfo> orders;
  // Empty or unreadable text means unknown, which the caller must be able to tell from a list
  // without open orders.
  const bool isKnown =
      !json.empty() && Engine::Guarded([&] { orders = Engine::ReadJson<std::vector<OrderInfo>>(json); },
                                       [] { return "the SDK's open orders"; });
  // The answer is a bare list with no field for a ticket, so there is none to pass on.
  orderQueries.Take({})(isKnown, orders);
}

void DomesticImpl::EndOrder(const std::string& orderId, const std::string&, int32_t) {
  // The save must reach storage before the order is consumed. The other way round, a crash in
  // between could lose the goods with no open order left to restore them from.
  if (!Engine::Preferences::Flush()) {
    return Engine::Log::Error("order {0} stays open: what was bought can't be saved", orderId);
  }
  Tell("consume", {orderId});
}

// --- Adverts

void DomesticImpl::PlayAdvertising(ADType adType, NativeCallbackObject request, NativeCallback result) {
  // For other kinds the game isn't paused and the callback isn't called.
  if (adType != ADType::RewardAD) return;
  pauseGame();
  const int64_t ticket = Ask("showRewardVideoAd", "AdRewardCallBack", {request.businessName});
  // Made up in advance with the advert's own ticket, so that a timeout takes the same path through
  // HearAdvert as a failure from the SDK.
  const std::string failure = Json(Json::Map{{"result", "ad_reward_failed"}, {"ticket", ticket}}).Write();
  Advert& advert = adverts[ticket];
  // A ticket can come up again, such as 0 when Ask got none. The old timer would then report the
  // new advert as failed.
  Framework::TimerMgr::CancelTicker(advert.watch);
  advert = {std::move(result), std::move(request)};
  // Set after the entry was replaced, since the assignment above would overwrite it.
  advert.watch = Framework::TimerMgr::StartTimeTick(
      longestSilence, [this, failure](Framework::TickInfoBase&) { HearAdvert(failure); });
}

// An empty answer means that the advert was watched to its end.
void DomesticImpl::HearAdvert(const std::string& json) {
  const Json answer = json.empty() ? Json::Map{{"result", "ad_reward_finished"}} : Read(json);
  const std::string& name = answer["result"].Text();
  const ADResult step = StepOf(name);
  // Start and click leave the game paused. All else resumes it, even an unreadable answer or one
  // without a matching advert, so this comes before the lookup.
  if (step != ADResult::AD_Reward_Start && step != ADResult::AD_Reward_Clicked) resumeGame();
  Advert* const advert = adverts.Find(answer);
  if (!advert) return;
  // Any message for this advert ends the wait, so the 30 seconds cover only the time until the
  // first one.
  Framework::TimerMgr::CancelTicker(advert->watch);
  const bool isReadable = !name.empty();
  // A readable but unknown step is ignored. An unreadable answer goes on and reaches the callback
  // as None with error code -1.
  if (isReadable && step == ADResult::None) return;
  // The first finish finds false and goes on; a repeat finds true and stops, so it can't earn a
  // second reward. The flag also tells the closing report whether the advert was watched through.
  if (step == ADResult::AD_Reward_Finished && std::exchange(advert->isFinished, true)) return;

  advert->result.adResult = step;
  advert->result.errorCode = isReadable ? 0 : -1;
  advert->result.msg = isReadable ? "" : "Json data Error";
  ReportAdvert(advert->result, advert->isFinished, answer["ecpm"]);
  // Closing takes the entry out, while other steps copy it. The callback runs on its own copy, so
  // it may start another advert and change the entries meanwhile.
  const Advert current = step == ADResult::AD_Reward_Close ? adverts.Take(answer) : *advert;
  current.callback(current.result);
}

// --- Analytics

void DomesticImpl::BusinessEvent(const std::string& current) { Tell("trackEvent", {current, ""}); }

// The form with one argument sends an empty value, so trackEvent gets two arguments either way.
void DomesticImpl::BusinessEvent(const std::string& eventName, const std::string& eventVal) {
  Tell("trackEvent", {eventName, eventVal});
}

void DomesticImpl::TrackUserProperty() { Tell("setSuperProperties", {userSuperProperty.Write()}); }

void DomesticImpl::AfEvent(const std::string& name,
                           const Engine::OrderedMap<std::string, std::string>& values) {
  // On other channels the event is dropped.
  if (IsOn(Base::Channel::Foreign)) Tell("afLogEvent", {name, Engine::WriteJson(values)});
}

// --- The save in the cloud

void DomesticImpl::SaveData(const std::string& data, const std::string& ver,
                            Answer<LocalCode, int64_t> callback) {
  cloudWrites[Ask("uploadGameDataByVer", "SaveDataCallBack", {data, ver})] = std::move(callback);
}

void DomesticImpl::HearCloudWrite(const std::string& json) {
  const Json answer = Read(json);
  const bool isSaved = Succeeded(answer);
  GameAnalytics::NewBusinessEvent(
      "login_archive", {{"login_result", true}, {"archive_result", isSaved}, {"login_type", "Visitor"}});
  // The time comes from the answer only after a success; a failure reports 0.
  cloudWrites.Take(answer)(isSaved ? LocalCode::SUCCESS : LocalCode::FAILED,
                           isSaved ? answer["last_time"].Integer() : 0);
}

void DomesticImpl::GetRemoteData(
    Answer<LocalCode, const std::string&, const std::string&, int64_t> onResult) {
  cloudReads[Ask("requestGameData", "GetDataCallBack")] = std::move(onResult);
}

void DomesticImpl::HearCloudRead(const std::string& json) {
  const Json answer = Read(json);
  // Taken out before the result is checked, so a failure is answered too and leaves no callback
  // waiting.
  const auto asker = cloudReads.Take(answer);
  if (!Succeeded(answer)) return asker(LocalCode::FAILED, "", "", 0);
  asker(LocalCode::SUCCESS, answer["gameData"].Text(), answer["ver"].Text(), answer["last_time"].Integer());
}

void DomesticImpl::DeleteRemoteData(Answer<bool> onFinish) {
  cloudDeletes[Ask("deleteGameData", "DeleteDataCallBack")] = std::move(onFinish);
}

void DomesticImpl::HearCloudDelete(const std::string& json) {
  const Json answer = Read(json);
  cloudDeletes.Take(answer)(Succeeded(answer));
}

// --- Gift codes

void DomesticImpl::GetExchangeState(Answer<bool> action) {
  exchangeStates[Ask("redeemCodeSwitch", "GetExchangeState")] = std::move(action);
}

void DomesticImpl::HearExchangeState(const std::string& json) {
  const Json answer = Read(json);
  // A failed request looks the same as a closed switch: both give false.
  exchangeStates.Take(answer)(Succeeded(answer) && answer["open"].Integer() == 1);
}

void DomesticImpl::ExchangeCode(const std::string& code, Answer<int32_t, const std::string&> callback) {
  exchangeCodes[Ask("useRedeemCode", "ExchangeCodeCallBack", {code})] = std::move(callback);
}

void DomesticImpl::HearExchangeCode(const std::string& json) {
  const Json answer = Read(json);
  const auto asker = exchangeCodes.Take(answer);
  // The caller gets -1 with no text for a failure, and 200 with the data for a success.
  if (!Succeeded(answer)) return asker(-1, "");
  const Json& data = answer["data"];
  // Text is passed on without JSON quotes, and anything else as written JSON: "abc" arrives as
  // abc, while {"id":1} keeps its form.
  asker(200, data.As<std::string>() ? data.Text() : data.Write());
}

// --- The rest

void DomesticImpl::DoScore(const std::string& title, const std::string& msg) { Tell("review", {title, msg}); }

void DomesticImpl::OpenPlayersGroup() {
  if (IsOn(Base::Channel::China))
    Engine::NativeCalls::Call("com.nuvor.game.MainActivity", "joinPlayersGroup");
}

void DomesticImpl::QuiteGame(bool isDeleteData) {
  // After the data was deleted the application quits directly; otherwise the SDK's exit call
  // decides what follows.
  if (isDeleteData) return Engine::Application::Quit();
  Framework::AndroidStaticCall::CallSdk("onExit");
}

}  // namespace Nuvor::Game
