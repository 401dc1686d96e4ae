#pragma once

#include <iterator>
#include <map>

#include "engine/scene/Object.h"
#include "foundation/native/NativeImpl.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Game {

// The phone's SDK. It answers by name, as JSON, to an object of the scene made by Init; each question of the
// game's is answered at most once, whatever the SDK repeats, and whatever was asked since. An answer that
// can't be read counts as a refusal.
class DomesticImpl final : public NativeImpl, public Engine::Referable {
 public:
  DomesticImpl();
  ~DomesticImpl() override;

  bool SupportAutoLanguage() override { return IsOn(Base::Channel::Foreign); }
  NativeTag GetNativeTag() override { return tag; }
  ESubIapType GetSubIapType() override { return region; }

  void Init(Answer<> onGamePause, Answer<> onGameResume, Answer<bool> pauseChange) override;
  void Login(LoginPlatform platform, Answer<LoginPlatform, bool, const std::string&> result) override;

  void Pay(const std::string& iapId, int32_t money, NativeCallback result,
           const std::string& productName) override;
  void QueryOrder(Answer<bool, const std::vector<OrderInfo>&> orders) override;
  void EndOrder(const std::string& orderId, const std::string& itemId, int32_t price) override;

  // The game stands still, silently, until the advert has ended in whatever way.
  void PlayAdvertising(ADType adType, NativeCallbackObject request, NativeCallback result) override;

  void BusinessEvent(const std::string& current) override;
  void BusinessEvent(const std::string& eventName, const std::string& eventVal) override;
  void AfEvent(const std::string& name, const Engine::OrderedMap<std::string, std::string>& values) override;

  void SaveData(const std::string& data, const std::string& ver,
                Answer<LocalCode, int64_t> callback) override;
  void GetRemoteData(Answer<LocalCode, const std::string&, const std::string&, int64_t> onResult) override;
  void DeleteRemoteData(Answer<bool> onFinish) override;

  void GetExchangeState(Answer<bool> action) override;
  void ExchangeCode(const std::string& code, Answer<int32_t, const std::string&> callback) override;

  bool SupportScore() override { return IsOn(Base::Channel::Foreign); }
  void DoScore(const std::string& title, const std::string& msg) override;
  void OpenPlayersGroup() override;
  void QuiteGame(bool isDeleteData) override;

 private:
  friend class DomesticSDKCallBack;

  static bool IsOn(Base::Channel channel) { return Base::PackageSetting::Instance().Channel == channel; }
  void TrackUserProperty() override;

  // The SDK's answers, as JSON.
  void HearDeveloperSwitch(const std::string& json);
  void HearIdentity(const std::string& json);
  void HearLogin(const std::string& json);
  void HearPrices(const std::string& json);
  void HearPayment(const std::string& json);
  void HearOrders(const std::string& json);
  void HearAdvert(const std::string& json);
  void HearCloudWrite(const std::string& json);
  void HearCloudRead(const std::string& json);
  void HearCloudDelete(const std::string& json);
  void HearExchangeState(const std::string& json);
  void HearExchangeCode(const std::string& json);

  void InitPay();

  // Who waits for answers to one kind of question, by the tickets that the SDK gives for them and repeats in
  // its answers. One without tickets has room for a single asker: who asks again takes the place of the
  // first.
  template <class Asker>
  class Waiting {
   public:
    Asker& operator[](int64_t ticket) { return askers[ticket]; }
    // An answer that doesn't say whom it is for is the last one's. None when nobody waits for it.
    Asker* Find(const Engine::Json& answer) {
      const auto found = Place(answer);
      return found == askers.end() ? nullptr : &found->second;
    }
    // Nobody can be taken twice.
    Asker Take(const Engine::Json& answer) {
      const auto found = Place(answer);
      if (found == askers.end()) return {};
      Asker asker = std::move(found->second);
      askers.erase(found);
      return asker;
    }

   private:
    auto Place(const Engine::Json& answer) {
      const int64_t ticket = answer["ticket"].Integer();
      return ticket == 0 && !askers.empty() ? std::prev(askers.end()) : askers.find(ticket);
    }

    std::map<int64_t, Asker> askers;
  };

  // Hears of every step until the advert closes.
  struct Advert {
    NativeCallback callback;
    NativeCallbackObject result;
    bool isFinished = false;
    int64_t watch = 0;  // ticker
  };

  Engine::Ref<Engine::Object> receiver;
  NativeTag tag = NativeTag::Inner;
  ESubIapType region = ESubIapType::Old;
  Answer<> pauseGame, resumeGame;

  LoginPlatform loginPlatform = LoginPlatform::None;
  Answer<LoginPlatform, bool, const std::string&> login;
  Waiting<Advert> adverts;
  Waiting<NativeCallback> payments;
  Waiting<Answer<bool, const std::vector<OrderInfo>&>> orderQueries;
  Waiting<Answer<LocalCode, int64_t>> cloudWrites;
  Waiting<Answer<LocalCode, const std::string&, const std::string&, int64_t>> cloudReads;
  Waiting<Answer<bool>> cloudDeletes, exchangeStates;
  Waiting<Answer<int32_t, const std::string&>> exchangeCodes;
};

}  // namespace Nuvor::Game
