#pragma once

#include <functional>
#include <memory>

#include "core/SDKStartUpModel.h"
#include "core/SaveChoice.h"
#include "foundation/events/StartEvents.h"
#include "foundation/native/NativeImpl.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

class UILoginView;
class UISDKStartUpView;

// Takes the player from the loading screen into the game world: consent, identity, login, choice of the save.
class SDKStartUpController final : public Controller {
 public:
  SDKStartUpController();
  ~SDKStartUpController() override;

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void AskConsent();
  void StartNative();
  void ChoosePlatform();
  void ShowLogin(std::function<void(UILoginView&)> prepare);
  void OfferRetry();
  void Login(LoginPlatform platform);
  void OnLogin(LoginPlatform platform, bool succeeded, const std::string& message);
  void CheckService();
  void ReadCloud();
  void ChooseSave(const std::string& record, const std::string& version, int64_t time);
  // Goes on when the player has read it, and agrees.
  void TellOfSave(SaveChoice::Word word, std::function<void()> goOn);
  void CreatePlayer();
  void Quit(const std::string& reason);
  void OnAgeInfo(SDKAgeInfoEvent&);

  // Only the first answer to the step that waits now is heard.
  template <class... Results, class Then>
  NativeImpl::Answer<Results...> Await(Then&& then) {
    return [this, asked = ++step, then = std::forward<Then>(then)](Results... results) {
      if (asked != step || !IsOpen) return;
      ++step;
      then(results...);
    };
  }

  // The same for what only the platform can answer: when it says nothing, the player can try again.
  template <class... Results, class Then>
  NativeImpl::Answer<Results...> AwaitPlatform(Then&& then) {
    const NativeImpl::Answer<Results...> answer = Await<Results...>(std::forward<Then>(then));
    WatchSilence();
    return answer;
  }
  void WatchSilence();

  std::shared_ptr<SDKStartUpModel> model;
  std::unique_ptr<Framework::Screen<UISDKStartUpView>> consent;
  std::unique_ptr<Framework::Screen<UILoginView>> login;
  Engine::Ref<Engine::Object> ageInfo;
  LoginPlatform loginPlatform = LoginPlatform::None;
  bool acceptedNow = false, uploadData = false;
  uint32_t step = 0;
};

}  // namespace Nuvor::Game
