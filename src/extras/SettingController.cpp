/*
 * Wires the settings screen's controls and keeps what they show in step with the stored settings.
 * Init attaches the handlers and gives the view to the cloud, mini-game and town-page parts;
 * ShowView then fills everything in from the present state, so the parts need Init before their
 * Show. Taps go to SettingModel, the language matcher, the platform or ControllerManager. Handlers
 * that touch the view later reach it through screen, while those without captures need no
 * controller at all.
 */
#include "extras/SettingController.h"

#include <utility>

#include "core/ChannelDefine.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/RoomEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tips/Tips.h"
#include "engine/motion/Tween.h"
#include "extras/SettingModel.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/DebugSetting.h"
#include "foundation/settings/LanguageMatcher.h"
#include "foundation/settings/SystemSetting.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId versionText{244}, onText{808}, offText{809}, nextStartText{8420}, notErasedText{8443};
const SoundId questionSound{14};

// Of the languages to choose from, by their place.
std::string CodeOf(int place) {
  // The table's number for this place is cast to the Language enum and the enumerator's name
  // becomes the code. Place has to lie between 0 and GetLangCount() - 1.
  return std::string(Engine::NameOf(static_cast<Base::DebugSetting::Language>(tGlobal::GetLang(place))));
}

// Finds the place by comparing the chosen code with that of each language on offer. When none
// matches, the drop-down falls back to place 0.
int ChosenLanguage() {
  const std::string chosen = Framework::LanguageMatcher::Chosen();
  for (int place = 0; place < tGlobal::GetLangCount(); ++place) {
    if (CodeOf(place) == chosen) return place;
  }
  return 0;
}

// Has to keep the table's order without gaps: the position of a name in this list comes back to
// ChooseLanguage as the place.
std::vector<std::string> LanguageNames() {
  std::vector<std::string> names;
  for (int place = 0; place < tGlobal::GetLangCount(); ++place)
    names.push_back(LanguageUtility::ToWords(tGlobal::GetLangTextID(place)));
  return names;
}

// The group in which players help each other.
bool HasHelp(NativeImpl& platform) {
  return platform.showCustomerService || platform.GetNativeTag() == NativeTag::Partner;
}

}  // namespace

void SettingController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&SettingController::AskForGiftCodes>(this);
}

// The answer arrives through a callback and is merely stored. ShowView reads it, so an answer that
// comes while the screen is open shows on the gift button only the next time. Until then the
// button stays hidden.
void SettingController::AskForGiftCodes(InitFurFinishEvent&) {
  NativeMgr::Current().GetExchangeState([this](bool has) { hasGiftCodes = has; });
}

void SettingController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([this](UISettingView& view) { ShowView(view); });
}

void SettingController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void SettingController::Init(UISettingView& view) {
  cloud.Init(view);
  minigames.Init(view.minigames);
  pages.Init(view);
  UIHelper::OnClose(view.btnClose, [] { ControllerManager::ExitSystem(SystemEntry::SettingController); });
  UIHelper::OnSwitch(view.btnBGM.button, [this] {
    // The model is switched first and then asked again, so the knob shows what was stored.
    The<SettingModel>().SetBgmState(!The<SettingModel>().IsBgmOn());
    ChangeToggleState(screen->btnBGM, The<SettingModel>().IsBgmOn(), 0.3f);
  });
  UIHelper::OnSwitch(view.btnSound.button, [this] {
    The<SettingModel>().SetSoundState(!The<SettingModel>().IsSoundOn());
    ChangeToggleState(screen->btnSound, The<SettingModel>().IsSoundOn(), 0.3f);
  });
  view.dlLanguage->onTapped.Add([] { UIHelper::PlayTap(); });
  view.dlLanguage->onChanged.Add(&SettingController::ChooseLanguage);
  UIHelper::OnButton(view.btnGift, [] { ControllerManager::OpenSystem(SystemEntry::Gift); });
  UIHelper::OnButton(view.BtnWx, [] { NativeMgr::Current().OpenPlayersGroup(); });
  // Only opens the question. Nothing is erased before btnResetSure is tapped.
  UIHelper::OnClick(view.btnReset, [this] {
    AudioT::PlayGeneralAudio(questionSound);
    screen->resetRoot->SetActive(true);
  });
  UIHelper::OnClose(view.btnResetCancel, [this] { screen->resetRoot->SetActive(false); });
  UIHelper::OnButton(view.btnResetSure, [] { EraseAll(); });
  view.BtnLeft->onPointerClick.Add([this] { CountTap(); });
}

void SettingController::ShowView(UISettingView& view) {
  NativeImpl& platform = NativeMgr::Current();
  // Taps are counted afresh each time the screen is shown; they don't add up over several visits.
  taps = 0;
  cloud.Hide();
  minigames.Show();
  pages.Show();
  view.resetRoot->SetActive(false);
  // With a duration of 0 the knobs are put in place without sliding, since nothing was changed by
  // the player.
  ChangeToggleState(view.btnBGM, The<SettingModel>().IsBgmOn(), 0);
  ChangeToggleState(view.btnSound, The<SettingModel>().IsSoundOn(), 0);
  // Where the platform has switches of its own
  const bool isLoudnessOurs = platform.GetNativeTag() != NativeTag::VideoApp;
  // The button sits on the switch's own node, so hiding its owner takes the knob and the text
  // below it along.
  for (const SettingToggle* const toggle : {&view.btnBGM, &view.btnSound})
    toggle->button->Owner().SetActive(isLoudnessOurs);
  view.dlLanguage->SetChoices(LanguageNames(), ChosenLanguage());
  // The platform has to have reported gift codes, and the system that the button opens has to be
  // registered.
  view.btnGift->Owner().SetActive(hasGiftCodes && ControllerManager::IsRegistered(SystemEntry::Gift));
  view.BtnWx->Owner().SetActive(HasHelp(platform));
  view.verson->SetText(LanguageUtility::ToWords(
      versionText, Engine::Format("{0}.{1}", platform.GetAppVersionName(),
                                  static_cast<int32_t>(ChannelDefine::GetChannel()))));
  view.ID->SetText(platform.showID && !platform.openId().empty() ? "ID:" + platform.openId() : "");
}

// The knob travels the width of the switch less its own: with 120 and 50 it stands at 70 when on
// and at 0 when off. Tweens still running are stopped before the sizes are put to use, or two
// quick taps would pull the knob both ways.
void SettingController::ChangeToggleState(const SettingToggle& toggle, bool isOn, float seconds) {
  Engine::Object& knob = toggle.knob->Owner();
  const float way = toggle.button->Owner().GetBox()->Size().x - knob.GetBox()->Size().x;
  Engine::Tweens::StopAll(knob);
  // Colour and text change only when the knob arrives. The callback runs later, so it holds its
  // own references and the state instead of the toggle passed in.
  Engine::MoveAnchoredTo(knob, {isOn ? way : 0, knob.GetBox()->Position().y}, seconds)
      .OnEnd([knob = toggle.knob, text = toggle.text, isOn] {
        knob->sprite = Framework::AtlasMgr::GetSprite(isOn ? "btn-green" : "btn-grey");
        text->SetText(LanguageUtility::ToWords(isOn ? onText : offText));
      });
}

// The choice is kept in two forms: the matcher gets the code, the saved settings get the table's
// number. Texts already on the screen aren't touched, hence the tip about the next start.
void SettingController::ChooseLanguage(int place) {
  Framework::LanguageMatcher::Choose(CodeOf(place));
  The<SettingModel>().SetLanguageIndex(tGlobal::GetLang(place));
  Tips::ShowTips(nextStartText);
}

void SettingController::EraseAll() {
  using Framework::LanguageMatcher;
  // The language is read while the callback is being made, thus before anything is erased. The
  // input lock travels inside the callback, so it holds until the answer comes.
  GamePlayer::MainPlayer()->ClearAllData(
      [lock = Framework::InputLock(true), language = LanguageMatcher::Chosen()](bool isCleared) {
        if (!isCleared) {
          // After a failure the game goes on, so input has to be given back.
          lock.End();
          return Tips::ShowTips(notErasedText);
        }
        // What is to survive must be written after the wipe and before the restart. If the
        // platform reports that it can't restart the game, the game is left instead.
        LanguageMatcher::Choose(language);
        The<SettingModel>().Outlive();
        if (!NativeMgr::Current().RestartGame()) NativeMgr::Exit(true);
      });
}

// Both flags have to be set or the tap isn't even counted. The twentieth tap emits the event and
// sets the count back to 0, so the next event takes another twenty.
void SettingController::CountTap() {
  constexpr int32_t enough = 20;
  if (!Framework::SystemSetting::Instance().EnableGM || !NativeMgr::Current().showGm) return;
  if (++taps < enough) return;
  taps = 0;
  EventEmitter::Emit(GMEvent{.isActive = true});
}

template std::shared_ptr<Controller> Features::NewController<SettingController>();

}  // namespace Nuvor::Game
