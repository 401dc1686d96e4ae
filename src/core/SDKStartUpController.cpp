/*
 * Leads the player from consent through the platform's start, the login and the reading of the
 * cloud's record to the choice of a save, then creates the player and opens the game world. One
 * step starts the next, often from a callback: AskConsent, StartNative, ChoosePlatform, Login,
 * CheckService, ReadCloud, ChooseSave, CreatePlayer. They share the model and the counter `step`,
 * which lets an answer through only while its question is the latest one. A failed or overdue
 * platform answer leads to OfferRetry, from which the player logs in again; a closed service or a
 * player that can't be created ends in Quit.
 */
#include "core/SDKStartUpController.h"

#include <algorithm>

#include "assets/ext/EngineExtensions.h"
#include "assets/loader/LoaderMgr.h"
#include "assets/loadingscreen/SplashManager.h"
#include "assets/loadingscreen/SystemTips.h"
#include "core/ChannelDefine.h"
#include "core/GamePlayer.h"
#include "core/GameStateMgr.h"
#include "core/MakeFeature.h"
#include "core/UILoginView.h"
#include "core/UISDKStartUpView.h"
#include "core/save/DBLiteMgr.h"
#include "core/save/SaveRescue.h"
#include "core/save/SaveWatch.h"
#include "engine/app/Browser.h"
#include "engine/ui/Image.h"
#include "foundation/KnownIds.h"
#include "foundation/boot/UINode.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/native/PlatformExtension.h"
#include "foundation/settings/LoadingSetting.h"
#include "foundation/settings/PackageSetting.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/loadingscreen/UIPatcherView.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using namespace Framework;
using Base::PackageSetting;
using FirmWare::EventAdaptor;

const TextId failed{839}, title{4046}, ok{19};
// Of damaged saves
const TextId damaged{9011}, cloudDamaged{9012}, askLost{9013}, askCloudDamaged{9014}, beginAnew{9015},
    leave{9016};

// Two things depend on this: whether consent is asked for, and whether StartNative waits for the
// real-name check.
bool IsChina() { return PackageSetting::Instance().Channel == Base::Channel::China; }

// Offered only where the package knows the page's address.
void Link(const Engine::Ref<EventAdaptor>& button, const std::string& address) {
  button->Owner().SetActive(!address.empty());
  // The address is copied into the handler, which outlives this call.
  button->onPointerClick.Add([address] { Engine::OpenPage(address); });
}

}  // namespace

// Defined here, where both view classes are complete: the header only declares them, and the
// screens it owns are templates over them.
SDKStartUpController::SDKStartUpController() = default;
SDKStartUpController::~SDKStartUpController() = default;

void SDKStartUpController::OnRegisterPersistentEvent() {
  UIManager::RegisterView<UISDKStartUpView>(eVIEW_ID::SDKSTARTUP_VIEW);
  UIManager::RegisterView<UILoginView>(eVIEW_ID::LOGIN_VIEW);
  EventEmitter::Register<&SDKStartUpController::OnAgeInfo>(this);
}

void SDKStartUpController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  SaveWatch::Start();
  // Must exist before AskConsent, which reads the stored consent from it.
  model = std::make_shared<SDKStartUpModel>();
  AskConsent();
}

void SDKStartUpController::OnExited() {
  Controller::OnExited();
  // Either screen may never have been made: consent when it wasn't needed, login when the platform
  // was clear and answered well.
  if (consent) consent->Close();
  if (login) login->Close();
}

// --- Consent, in China only

void SDKStartUpController::AskConsent() {
  // The platform is initialised only in StartNative, so where consent is needed nothing of it
  // starts before the player agrees.
  if (model->SDKStartUpData->AcceptPrivacy || !IsChina()) return StartNative();
  consent = std::make_unique<Screen<UISDKStartUpView>>(
      eVIEW_ID::SDKSTARTUP_VIEW, std::nullopt, [this](UISDKStartUpView& view) {
        const Engine::Ref<UISDKStartUpView> screen(view);
        view.read1->onPointerClick.Add([screen] { screen->SetRead(true); });
        view.read2->onPointerClick.Add([screen] { screen->SetRead(false); });
        Link(view.userBtn, PackageSetting::Instance().UserAgreementPage);
        Link(view.privacyBtn, PackageSetting::Instance().PrivacyPage);
        view.disAgree->onPointerClick.Add([] {
          GameAnalytics::NewBusinessEvent("log_of", {{"success", "0"}});
          NativeMgr::Exit(false);
        });
        // Consent is stored before the platform starts, so the next run skips this screen.
        // `acceptedNow` must also be set before StartNative, whose callback reads it to report
        // "log_on" only in the run in which the player agreed.
        view.agree->onPointerClick.Add([this] {
          GameAnalytics::NewBusinessEvent("log_of", {{"success", "1"}});
          model->SetAcceptPrivacy();
          acceptedNow = true;
          consent->Close();
          StartNative();
        });
      });
  consent->Open();
}

void SDKStartUpController::OnAgeInfo(SDKAgeInfoEvent&) {
  // Once loaded, the window is only hidden and shown again, so a second request needs no loading.
  if (ageInfo) return ageInfo->SetActive(true);
  const auto show = [this](LocalCode, const Engine::Asset<Engine::Template>& file) {
    // Two requests can come before the first load ends. The later result then finds `ageInfo` set
    // and makes no second window.
    if (!file || ageInfo) return;
    ageInfo = LoaderMgr::InstanceSync(file, UINode::UiRoot());
    const Engine::Ref<Engine::Object> close = ageInfo->Find("Content/BtnClose");
    if (SplashManager::BtnClose()) close->Get<Engine::Image>()->sprite = SplashManager::BtnClose();
    close->Get<EventAdaptor>()->onPointerClick.Add([root = ageInfo] { root->SetActive(false); });
  };
  LoaderMgr::LoadAsync<Engine::Template>("UI/View/UISDKAgeInfoView.prefab",
                                         Base::LoadingSetting::Instance().GetLoadUi(), LoaderMgr::Channel::UI,
                                         LoaderMgr::Priority::UI, false, show);
}

// --- Login

void SDKStartUpController::StartNative() {
  NativeImpl& native = NativeMgr::Current();
  // Uses Await and not AwaitPlatform: the real-name check may take the player any length of time,
  // so no timer runs against it.
  const auto identified = Await<>([this] {
    if (acceptedNow) GameAnalytics::NewBusinessEvent("log_on", {{"result", "0"}});
    ChoosePlatform();
  });
  // Set before Init, so that an answer given during Init isn't missed.
  native.onRealNameFinish = identified;
  native.Init([] { EngineExtensions::SetPauseGame(true); }, [] { EngineExtensions::SetPauseGame(false); },
              [](bool paused) { GlobalAdaptor::loopAdaptor().OnPaused(paused); });
  native.SetEventChannel(ChannelDefine::GetABChannelName());
  // Elsewhere nobody waits for a real-name check. Should onRealNameFinish be called as well, the
  // second call finds `step` moved on and does nothing.
  if (!IsChina()) identified();
}

// Skips the choice where it is already clear: a single offered platform is used at once, and so is
// that of the last login. A former visitor is asked again, as is a player who never logged in.
void SDKStartUpController::ChoosePlatform() {
  const std::vector<LoginPlatform>& offered = NativeMgr::Current().LoginPlatorm;
  const auto last = static_cast<LoginPlatform>(model->SDKStartUpData->LoginPlaform);
  if (offered.size() == 1) return Login(offered.front());
  if (last != LoginPlatform::None && last != LoginPlatform::Visitor) return Login(last);
  ShowLogin([](UILoginView&) { UIPatcherView::SetShowProgressBar(false); });
}

// The screen is made on first use and then reused. `prepare` sets what it shows this time: the
// platforms to choose from, or the offer to retry.
void SDKStartUpController::ShowLogin(std::function<void(UILoginView&)> prepare) {
  if (!login) {
    login =
        std::make_unique<Screen<UILoginView>>(eVIEW_ID::LOGIN_VIEW, std::nullopt, [this](UILoginView& view) {
          const Engine::Ref<UILoginView> screen(view);
          for (const LoginPlatform platform : NativeMgr::Current().LoginPlatorm) {
            const Engine::Ref<Engine::Object> button = view.content->Find(Engine::NameOf(platform));
            // A platform needs a node of its own name under "Content"; one without it gets no
            // button.
            if (!button) continue;
            button->SetActive(true);
            button->Get<EventAdaptor>()->onPointerClick.Add([this, screen, platform] {
              FirmWare::ULogger::Log(0, "选择登陆方式{0}", platform);
              // Hides the buttons while the login runs, so that it can't be started twice.
              screen->content->SetActive(false);
              Login(platform);
            });
          }
          // Goes back to the choice of platform rather than repeating the failed call. A player
          // who was logged in automatically can so pick another way.
          view.btnRetry->onPointerClick.Add([screen] {
            screen->content->SetActive(true);
            screen->retry->SetActive(false);
            UIPatcherView::SetShowProgressBar(false);
          });
        });
  }
  login->Open(std::move(prepare));
}

void SDKStartUpController::OfferRetry() {
  ShowLogin([](UILoginView& view) {
    view.content->SetActive(false);
    view.retry->SetActive(true);
  });
}

// Races the platform's answer. If `step` was 3, Await made it 4 and both the answer and this timer
// remember 4; whichever comes first moves it to 5, and the other finds a different number and
// returns.
void SDKStartUpController::WatchSilence() {
  constexpr double longest = 25;  // seconds: before the loading screen gives up
  TimerMgr::StartTimeTick(
      longest,
      [self = Engine::Ref(this), asked = step](TickInfoBase&) {
        // The controller may be gone or closed when the timer fires, so the reference is checked
        // before anything is read through it.
        if (!self || asked != self->step || !self->IsOpen) return;
        // Moved on before the retry is offered, so that a late answer can't carry on behind that
        // screen.
        ++self->step;
        self->OfferRetry();
      },
      true);
}

void SDKStartUpController::Login(LoginPlatform platform) {
  // Kept for CreatePlayer, which stores it only after a player was created.
  loginPlatform = platform;
  NativeMgr::Current().Login(platform,
                             AwaitPlatform<LoginPlatform, bool, const std::string&>(
                                 [this](LoginPlatform by, bool succeeded, const std::string& message) {
                                   OnLogin(by, succeeded, message);
                                 }));
}

void SDKStartUpController::OnLogin(LoginPlatform platform, bool succeeded, const std::string& message) {
  // A success counts only with the message "1". With any other the game says it failed and exits,
  // and no login event is sent.
  if (succeeded && message != "1") return Quit(LanguageUtility::ToWords(failed));
  GameAnalytics::NewBusinessEvent(
      "login_archive",
      {{"login_result", succeeded}, {"archive_result", true}, {"login_type", Engine::NameOf(platform)}});
  if (!succeeded) return OfferRetry();
  UIPatcherView::SetShowProgressBar(true);
  // Read only after a successful login, and before the steps that create the player from the
  // model.
  model->UserID = NativeMgr::Current().openId();
  UIPatcherView::SetInitialProgressBar(45);
  CheckService();
}

void SDKStartUpController::CheckService() {
  // With the service closed, the platform's own information becomes the text of the farewell.
  NativeMgr::Current().serviceStatus ? ReadCloud() : Quit(NativeMgr::Current().information);
}

// --- The save

void SDKStartUpController::ReadCloud() {
  NativeMgr::Current().GetRemoteData(
      AwaitPlatform<LocalCode, const std::string&, const std::string&, int64_t>(
          [this](LocalCode code, const std::string& record, const std::string& version, int64_t time) {
            // Only SUCCESS may go on, because an empty record then means an empty cloud, which
            // ChooseSave answers with an upload. A failed read taken for that could send up a
            // poorer save than the one already there.
            code == LocalCode::SUCCESS ? ChooseSave(record, version, time) : OfferRetry();
          }));
}

void SDKStartUpController::ChooseSave(const std::string& record, const std::string& version, int64_t time) {
  // Looks at the save on this device before any player is created from it, and tests whether the
  // cloud's record can be read.
  const SaveRescue rescue(GamePlayer::playerId, record);
  const SDKStartUpData& kept = *model->SDKStartUpData;
  // An empty record counts as readable, since nothing in it is damaged. The device's stars are the
  // higher of the remembered and the found number: with 120 remembered and 115 found, a cloud save
  // of 118 doesn't replace it.
  const SaveChoice choice =
      SaveChoice::Make({record, version, record.empty() || rescue.IsCloudReadable()},
                       {.hasSave = rescue.HasSave(),
                        .stars = rescue.HasSave() ? std::max(kept.DataVersion, rescue.StarCount()) : 0,
                        .wantsCloud = kept.UserRemote,
                        .isDamaged = rescue.IsDamaged() || Engine::Preferences::WasDamaged(),
                        .isLost = rescue.IsLost()});
  // The player may answer long after this call has returned, so the lambda holds copies of the
  // record, the rescue and the choice. Nothing is changed until then: who leaves instead finds
  // everything as it was.
  TellOfSave(choice.word, [=, this] {
    if (rescue.IsDamaged()) rescue.Save();
    // Set aside before CreatePlayer, which in this case uploads the save of this run.
    if (!record.empty() && !rescue.IsCloudReadable()) DBLiteMgr::KeepDamaged("RemoteData", record);
    model->NewUser = choice.isNewUser;
    // The stars and time of the cloud's save are passed on even when the device's save is played;
    // an empty string marks that case.
    model->ReadRemoteData(choice.takesCloud ? record : "", choice.cloudStars, time);
    uploadData = choice.uploads;
    // The wish for the cloud's save holds for one start. Left set, it would put the cloud's save
    // over the device's again next time.
    if (model->SDKStartUpData->UserRemote) model->SetUserRemote(false);
    CreatePlayer();
  });
}

// None goes on within this call; the others wait for a button. A notice has one button, which goes
// on, while a question also lets the player leave the game without beginning anew.
void SDKStartUpController::TellOfSave(SaveChoice::Word word, std::function<void()> goOn) {
  const auto tell = [&](uint32_t text) {
    SystemTips::ShowTips(LanguageUtility::ToWords(title), LanguageUtility::ToWords(text),
                         LanguageUtility::ToWords(ok), goOn);
  };
  const auto ask = [&](uint32_t text) {
    SystemTips::Ask(LanguageUtility::ToWords(title), LanguageUtility::ToWords(text),
                    LanguageUtility::ToWords(beginAnew), goOn, LanguageUtility::ToWords(leave),
                    [] { NativeMgr::Exit(false); });
  };
  switch (word) {
    case SaveChoice::Word::None:
      return goOn();
    case SaveChoice::Word::Damaged:
      return tell(damaged);
    case SaveChoice::Word::CloudDamaged:
      return tell(cloudDamaged);
    case SaveChoice::Word::AskLost:
      return ask(askLost);
    case SaveChoice::Word::AskCloudDamaged:
      return ask(askCloudDamaged);
  }
}

void SDKStartUpController::CreatePlayer() {
  // Must be read before SetLoginPlaform below overwrites the 0 that marks a device without an
  // earlier login.
  const bool isNewInstall = model->SDKStartUpData->LoginPlaform == 0;
  if (!GamePlayer::CreatMainPlayer(model)) return Quit(LanguageUtility::ToWords(failed));
  model->SetLoginPlaform(static_cast<int32_t>(loginPlatform));
  // Strong phones get the animation on the first login only, so a later choice of the player's
  // isn't overruled.
  if (isNewInstall && PlatformExtension::BenchLevel == PhoneBenchLevel::High) {
    model->SetFigureAnimation(true);
  }
  // Comes after the player was created, so that a start that failed doesn't replace the copy.
  Engine::Preferences::KeepCopy();
  // Has to wait until here because it is the new main player that uploads.
  if (uploadData) GamePlayer::MainPlayer()->ForceUploadLocalData({});
  ControllerManager::ExitSystem(SystemEntry::SDKStartUp);
  UIPatcherView::SetInitialProgressBar(55);
  NativeMgr::Current().NewUserEvent("loading_55");
  GameStateMgr::Next(StateCode::GameWorld);
}

void SDKStartUpController::Quit(const std::string& reason) {
  // The game exits once the player confirms, so the reason can be read first.
  SystemTips::ShowTips(LanguageUtility::ToWords(title), reason, LanguageUtility::ToWords(ok),
                       [] { NativeMgr::Exit(false); });
}

// Instantiates the factory here, where the controller is complete, so that other files can link to
// it.
template std::shared_ptr<Controller> Features::NewController<SDKStartUpController>();

}  // namespace Nuvor::Game
