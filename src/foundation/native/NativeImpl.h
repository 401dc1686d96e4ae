#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"
#include "foundation/loop/LocalCode.h"
#include "foundation/native/Device.h"
#include "foundation/native/NativeCallbackObject.h"

namespace Nuvor::Game {

enum class LoginPlatform { None, Visitor, Friends, Phone, Mail };
constexpr auto NamesOf(LoginPlatform) { return Engine::NamesInCode<LoginPlatform>(); }

// Through which shop the game came to the player: decides on prices and product ids.
enum class NativeTag : uint8_t { Inner, ChatApp, Partner, Haiwai, OtherPhone, DomesticOtherPhone, VideoApp };
constexpr auto NamesOf(NativeTag) { return Engine::NamesInCode<NativeTag>(); }

// Region of the account's shop.
enum class ESubIapType { Old, US, Korea, Japan };

// An order that was paid and not yet ended.
struct OrderInfo {
  std::string order_id, product_id;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"order_id", 1, &OrderInfo::order_id},
                             Engine::Field{"product_id", 2, &OrderInfo::product_id});
  }
};

// What the platform does for the game: sign-in, payments, adverts, cloud save, gift codes, analytics. This
// class answers everything at once and kindly, for development; DomesticImpl asks the phone's SDK, which
// answers later. Each answer reaches whoever asked for it: bind the callback to what it is about, since other
// screens may be open by then.
class NativeImpl : public Device {
 public:
  template <class... Results>
  using Answer = Engine::Delegate<void(Results...)>;

  // --- What there is to show

  bool showIap = true;  // offers for real money
  bool showGm = false;  // the way to the developer panel, if the settings allow it, too
  bool showID = true;   // the account's number on the settings screen
  bool showCustomerService = false;
  bool supportMinigame = true;
  std::string friendsUrl, chatUrl;  // known after the login

  // False when the game must not start now; then the player reads `information`.
  bool serviceStatus = true;
  std::string information;

  std::vector<LoginPlatform> LoginPlatorm = {LoginPlatform::Visitor};  // to choose from

  virtual bool SupportAutoLanguage() { return false; }
  virtual NativeTag GetNativeTag();
  virtual ESubIapType GetSubIapType() { return ESubIapType::Old; }

  // --- The account

  // Before everything else but analytics. The callbacks stop and resume the game around adverts.
  virtual void Init(Answer<> onGamePause, Answer<> onGameResume, Answer<bool> pauseChange);

  // The message is "1" unless the account may not play.
  virtual void Login(LoginPlatform platform, Answer<LoginPlatform, bool, const std::string&> result);
  Answer<> onRealNameFinish;  // the identity check was passed
  virtual void CheckRealName(const std::string& name, const std::string& idNum, Answer<bool, int32_t> action);

  // Where the law protects young players. Here everybody is grown up.
  virtual bool UserIsCertification() { return true; }
  virtual void ShowCertificationWindow() {}
  virtual bool AgeCanPlay() { return true; }
  virtual int32_t GetUserAge() { return 18; }
  virtual bool RechargeConfirm(float /*moneyCent*/) { return true; }  // may spend so much
  virtual void RechargeRecord(float /*moneyCent*/) {}                 // has spent so much

  const std::string& openId() const { return id; }
  // The bytes that stand for the player's account in saves; known after the login.
  static inline std::string accountId;
  // Saves are bound to the account from now on.
  void SetID(const std::string& account);

  // --- Payments

  // The price is in cents. Answers once: with the number of the order in businessId, or with Fail.
  virtual void Pay(const std::string& iapId, int32_t money, NativeCallback result,
                   const std::string& productName);
  // Orders that were paid, but whose goods the player may not have yet. False when nobody could tell.
  virtual void QueryOrder(Answer<bool, const std::vector<OrderInfo>&> orders);
  // The player has the goods. All saves are on the disk before the order ends.
  virtual void EndOrder(const std::string& orderId, const std::string& itemId, int32_t price);

  // --- Adverts. Ask through NativeExtension.

  // Calls back with the request at every step of the advert, until it closes.
  virtual void PlayAdvertising(ADType adType, NativeCallbackObject request, NativeCallback result);
  virtual void PlayBannerAd(bool /*show*/) {}

  // --- Analytics: values are JSON objects as texts.

  virtual void SetEventChannel(const std::string& channelName);
  virtual void BusinessEvent(const std::string& current);
  virtual void BusinessEvent(const std::string& eventName, const std::string& eventVal);
  virtual void TimeEvent(const std::string& eventName);
  virtual void LogNewUserEvent(const std::string& eventName);
  virtual void LogFunnelEvent(const std::string& eventName);
  virtual void AfEvent(const std::string& /*name*/,
                       const Engine::OrderedMap<std::string, std::string>& /*values*/) {}
  // How far new players get: heard only in the first run on this device.
  void NewUserEvent(const std::string& eventName);
  void SetUserSuperProperty(const std::string& property, Engine::Json value);

  // --- The save in the cloud, with the text that tells its version and the time when it got there.

  using LocalCode = Framework::LocalCode;
  virtual void SaveData(const std::string& data, const std::string& ver, Answer<LocalCode, int64_t> callback);
  virtual void GetRemoteData(
      Answer<LocalCode, const std::string& /*data*/, const std::string& /*ver*/, int64_t> onResult);
  virtual void DeleteRemoteData(Answer<bool> onFinish);

  // --- Gift codes: 200 and what is granted, or -1.

  virtual void GetExchangeState(Answer<bool> action);
  virtual void ExchangeCode(const std::string& code, Answer<int32_t, const std::string&> callback);

  // --- The rest

  virtual bool SupportScore();
  virtual void DoScore(const std::string& /*title*/, const std::string& /*msg*/) {}
  virtual void OpenPlayersGroup() {}
  virtual bool ShareAppMessage();
  virtual void StartRecord(Answer<int32_t, const std::string&> callback);
  virtual void StopRecord(Answer<int32_t, const std::string&> callback);
  virtual void ShareRecord(const std::string& title, const std::string& content, const std::string& videoPath,
                           Answer<int32_t, const std::string&> callback);
  virtual void ShowKeyboard(Answer<const std::string&> onValueChange, Answer<> onKeybroadHide);
  virtual void HideKeyBoard();
  virtual uint32_t GetAppVersion();
  virtual std::string GetAppVersionName();
  virtual bool RestartGame();
  // Ends the program; without saving when the player's data was just deleted.
  virtual void QuiteGame(bool isDeleteData);

 protected:
  // The properties have changed.
  virtual void TrackUserProperty();

  // Logs that this platform lacks something.
  void NotHere(std::string_view what);

  Engine::Json userSuperProperty{Engine::Json::Map{}};

 private:
  std::string id;
  enum class Run { Unknown, First, Later } run = Run::Unknown;
};

}  // namespace Nuvor::Game
